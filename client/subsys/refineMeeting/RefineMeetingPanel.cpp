/*
 * Builds the trial screen at its first show and asks the server for the state at every show. The
 * reply goes through `updateDisplay` to the `GamePanel`, which does the rest. The panel must be
 * built before the request, because the reply is written into it.
 */
#include "client/subsys/refineMeeting/RefineMeetingPanel.h"

#include <utility>

#include "client/components/CurrencyBar.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/CatchUp.h"
#include "client/module/RefineMeetingModule.h"
#include "client/subsys/activity/Activity.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::refineMeeting {

namespace {

constexpr engine::Point kBannerPos{17, 108};
constexpr engine::Point kCurrenciesPos{4, 222};
constexpr engine::Point kGamePos{17, 264};

} // namespace

RefineMeetingPanel::Assets RefineMeetingPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/refine_meeting/refine_meeting"});
}

void RefineMeetingPanel::onShow() {
    // The flag is set and its old value tested in one step, so the screen is built once.
    if (!std::exchange(p_isCreated, true)) {
        engine::Container& content =
            activity::addFrame(*this, {.title = kPictures["title"], .foot = ScreenFrame::Foot::None})
                ->content();
        content.add<engine::Image>(kBannerPos, kPictures["title_image"]);
        content.add<CurrencyBar>(kCurrenciesPos);
        // Made by a replaceable function, so a derived class can supply its own kind of
        // `GamePanel` if it sets one before the first show.
        p_gamePanel = p_gamePanelClass();
        p_gamePanel->setPosition(kGamePos);
        content.addChild(p_gamePanel);
        // The qualified call runs this `onShow` even if a derived class overrides it. The building
        // is skipped by then, so it just asks for the state again.
        catchUp::whenOutdated(*this, [this] { RefineMeetingPanel::onShow(); });
    }
    RefineMeetingModule::instance().GetInfo(whileAlive([this](const Value& reply) {
        if (isDone(reply))
            updateDisplay(RefineMeetingData(reply));
        else
            say::alert(LanguageHelper::T("REFINE_GETINFO_FAIL") + reply["r"].toText());
    }));
}

void RefineMeetingPanel::updateDisplay(const RefineMeetingData& data) {
    p_gamePanel->initData(data);
}

} // namespace client::refineMeeting
