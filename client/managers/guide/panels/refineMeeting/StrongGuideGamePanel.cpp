#include "client/managers/guide/panels/refineMeeting/StrongGuideGamePanel.h"

#include "client/components/Labels.h"
#include "client/components/TextureLabel.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/GuideModules.h"
#include "client/managers/guide/panels/PickerGuide.h"
#include "client/subsys/selectCardPanel/SortFields.h"
#include "client/utils/LanguageHelper.h"

namespace client::guide {

namespace {

constexpr engine::Rectangle kFreeLabel{355, 647, 215, 30};
constexpr double kFreeLabelSize = 20;

} // namespace

StrongGuideGamePanel::StrongGuideGamePanel() {
    m_freeLabel =
        addLabel(*this, kFreeLabel, LanguageHelper::T("REFINE_FIRST_FREE"), centred(kFreeLabelSize));
    m_freeLabel->setVisible(false);
    p_selectCardPanel->onShow = whileAlive([this] { tell(onSelectCardPanelShow); });
    p_selectCardPanel->onShowComplete = whileAlive([this] { tell(onSelectCardPanelShowComplete); });
    p_selectCardPanel->onHideComplete = whileAlive([this] { tell(onSelectCardPanelHideComplete); });
}

void StrongGuideGamePanel::setNamespace(PageMode mode) {
    m_mode = mode;
    // The panel is also built during other lessons, when the speed-up has its price.
    m_freeLabel->setVisible(mode != PageMode::Normal);
    p_speed10Diamond->setVisible(mode == PageMode::Normal);
    if (mode == PageMode::Normal)
        takeOut(*p_sortField, selectCardPanel::SortFields::ISCAPTAIN_1_0);
    else
        putFirst(*p_sortField, selectCardPanel::SortFields::ISCAPTAIN_1_0);
}

void StrongGuideGamePanel::cardSelectHandler() {
    GamePanel::cardSelectHandler();
    tell(onCardSelect1);
}

void StrongGuideGamePanel::getRewardServer(OnReply done) {
    if (m_mode == PageMode::Normal)
        return GamePanel::getRewardServer(std::move(done));
    GuideRefineMeetingModule::instance().GetAward(GuideType::REFINE_MEETING_OPERATE, kComplete,
                                                  std::move(done));
}

} // namespace client::guide
