/*
 * Bends three actions of the sea chart to the state of the guide before WorldMapPanel carries them
 * out. Scrolling may be sent to another page, the pop-up of a finished journey may be withheld,
 * and a challenge may open a guide line first. The guide's steps are shared state here, so what
 * one call opens or marks decides how later calls behave.
 */
#include "client/managers/guide/panels/worldMap/WeakGuideWorldMapPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Say.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"

#include <string_view>

namespace client::guide {

namespace {

using namespace GuideType;

constexpr std::string_view kTurnedKey = "worldMapjumpToNextPage";
constexpr int kLevelThatKnowsPages = 12;
constexpr int kSecondPage = 1;

} // namespace

void WeakGuideWorldMapPanel::scrollToPage(int page, int verticalPage, double seconds) {
    // At level 11 with the third journey done, a request for page 0 becomes page 1; at level 12 it
    // stays 0.
    if (!steps().getIsLineStepComplete(kTurnedKey) &&
        UserInfoManager::s_user()->level() < kLevelThatKnowsPages &&
        CopyProgressManager::instance().isDone(journeys::kThird)) {
        page = kSecondPage;
        markSeen(kTurnedKey);
    }
    WorldMapPanel::scrollToPage(page, verticalPage, seconds);
}

void WeakGuideWorldMapPanel::showSelectPanel(const std::string& copyId) {
    if (steps().getIsLineStepComplete(FRAG_OPERATION_2) || !CopyProgressManager::instance().isDone(copyId))
        WorldMapPanel::showSelectPanel(copyId);
    else
        say::tip("GUIDE_THREE_TO_OPEN");
}

void WeakGuideWorldMapPanel::onChallenge(const std::string& id) {
    const bool beginsLesson = journeys::teachesEvents(id) && !steps().getIsLineStepOpen(JYCOPY);
    if (beginsLesson)
        steps().openLine(JYCOPY); // Comes first, because it decides which dungeon screen is built.
    WorldMapPanel::onChallenge(id);
    // Without a fight on screen the line opened above is taken back. One that was open before the
    // call stays, because beginsLesson is false then.
    if (beginsLesson && Game::instance().getCurrentPanelType() != MenuBtnEnum::FIGHT)
        steps().stepsStateHash.remove(JYCOPY);
}

} // namespace client::guide
