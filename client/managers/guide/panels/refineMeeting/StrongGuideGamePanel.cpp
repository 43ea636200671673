/*
 * Adapts the trial to the lesson and passes its events on as hooks. The constructor prepares a
 * label, a sort rule and the picker's callbacks; setNamespace then switches between the normal
 * screen and the lesson. That mode also decides how the reward is claimed and who handles the end
 * of its animation.
 */
#include "client/managers/guide/panels/refineMeeting/StrongGuideGamePanel.h"

#include "client/components/Labels.h"
#include "client/components/TextureLabel.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/GuideModules.h"
#include "client/managers/guide/panels/PickerGuide.h"
#include "client/net/Codes.h"
#include "client/subsys/selectCardPanel/SortFields.h"
#include "client/utils/LanguageHelper.h"

namespace client::guide {

namespace {

constexpr engine::Rectangle kFreeLabel{355, 647, 215, 30};
constexpr double kFreeLabelSize = 20;
constexpr std::string_view kAdmittedFirst = "admitted>";

} // namespace

StrongGuideGamePanel::StrongGuideGamePanel() {
    m_freeLabel =
        addLabel(*this, kFreeLabel, LanguageHelper::T("REFINE_FIRST_FREE"), centred(kFreeLabelSize));
    m_freeLabel->setVisible(false);
    // With direction 1, an admitted a and an a b that is not admitted give 1 * (0 - 1) = -1, which
    // puts a first. Two cards that are alike in this give 0.
    auto admittedFirst = [](const auto& a, const auto& b, int direction) {
        return direction * (refineMeeting::isAdmitted(b.actualSourceId()) -
                            refineMeeting::isAdmitted(a.actualSourceId()));
    };
    p_sortField->addSortFuncMap(std::string(kAdmittedFirst), admittedFirst, 1);
    // The hooks are looked up when the event happens, so their owner may set or replace them long
    // after construction.
    p_selectCardPanel->onShow = whileAlive([this] { tell(onSelectCardPanelShow); });
    p_selectCardPanel->onShowComplete = whileAlive([this] { tell(onSelectCardPanelShowComplete); });
    p_selectCardPanel->onHideComplete = whileAlive([this] { tell(onSelectCardPanelHideComplete); });
}

void StrongGuideGamePanel::setNamespace(PageMode mode) {
    m_mode = mode;
    // The panel is also built during other lessons, when the speed-up has its price.
    m_freeLabel->setVisible(mode != PageMode::Normal);
    p_speed10Diamond->setVisible(mode == PageMode::Normal);
    // Each key is put in front in turn, so the last one, kAdmittedFirst, ends up ahead of the
    // captain's key. Normal mode takes both out again.
    for (std::string_view key : {selectCardPanel::SortFields::ISCAPTAIN_1_0, kAdmittedFirst})
        mode == PageMode::Normal ? takeOut(*p_sortField, key) : putFirst(*p_sortField, key);
}

void StrongGuideGamePanel::cardSelectHandler() {
    GamePanel::cardSelectHandler();
    tell(onCardSelect1);
}

// The lesson has its own last words, and its end leads home.
void StrongGuideGamePanel::confirmGetRewardAnimComplete() {
    if (m_mode == PageMode::Normal)
        GamePanel::confirmGetRewardAnimComplete();
    else
        tell(onRewardGettedAnim);
}

void StrongGuideGamePanel::shortTimeServer(const std::string& cardId, int count, OnReply done) {
    auto onFailed = whileAlive([this](const Value& reply) { tell(onSpeedFailed, reply); });
    // The usual handling of the reply comes first, so the lesson reacts to a state that is already
    // up to date. The reply may outlive this panel, so the lambda holds no bare this, just the
    // wrapped onFailed.
    GamePanel::shortTimeServer(cardId, count, [done = std::move(done), onFailed](const Value& reply) {
        done(reply);
        if (!isDone(reply))
            onFailed(reply);
    });
}

void StrongGuideGamePanel::getRewardServer(OnReply done) {
    if (m_mode == PageMode::Normal)
        return GamePanel::getRewardServer(std::move(done));
    // The lesson's claim carries the step and kComplete, so the server learns of both in one
    // request.
    GuideRefineMeetingModule::instance().GetAward(GuideType::REFINE_MEETING_OPERATE, kComplete,
                                                  std::move(done));
}

} // namespace client::guide
