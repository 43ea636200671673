/*
 * Plays through guided lessons by looking at the screen again and again and making at most one
 * move per look. `follow` drives the loop until its goal holds, taking up the game again after a
 * restart and counting the looks that led to nothing. Each look goes through `act`, which deals
 * with boxes first, then with speech, then with buttons known by name, and leaves the rest to
 * `followHand`. Nothing about the lesson is remembered between looks; it is read anew from the
 * game's own managers.
 */
#include "tests/support/Pupil.h"

#include "client/Game.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/guide/control/GuideControlHelper.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/ui/TeamBar.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/controls/Button.h"
#include "engine/display/Stage.h"

namespace client {

namespace {

using namespace guide;

constexpr double kLookSeconds = 0.4;
constexpr double kReadSeconds = 0.4; // A box takes no hastier answer.
constexpr int kMostLooks = 3000;
// At 0.4 seconds a look, 200 idle ones are about 80 seconds, and the 3000 above are at least 20
// minutes unless the goal comes first.
constexpr int kMostIdleLooks = 200; // A battle that can't be skipped takes a while.
constexpr int kLooksUntilLost = 10;
constexpr engine::Point kMiddle{320, 480};
constexpr engine::Point kNowhere{320, 100};
constexpr engine::Point kMedicine{270, 876};

engine::Point middleOf(const engine::Rectangle& area) {
    return {area.x + area.width / 2, area.y + area.height / 2};
}

engine::Point placeOfFirstAnswer(const MessageBox& box) {
    // Looks only at direct children, and measures them against the whole game, which is what
    // `tapAt` expects. A box without a button is tapped in the middle.
    for (const Ref<engine::DisplayObject>& part : box.children()) {
        if (dynamic_cast<engine::Button*>(part.get()))
            return middleOf(part->bounds(&Game::instance()));
    }
    return kMiddle;
}

} // namespace

PlayDriver::Result Pupil::follow(const Goal& isReached) {
    for (int look = 0, idle = 0; look < kMostLooks && idle < kMostIdleLooks && !isReached(); ++look) {
        if (PlayDriver::Result result = m_player.followRestart(); !result)
            return result;
        // Any move sets the count back to 0, so `whenLost` comes after 10, 20, 30 idle looks in a
        // row.
        idle = act() ? 0 : idle + 1;
        if (whenLost && idle > 0 && idle % kLooksUntilLost == 0)
            whenLost();
        m_player.waitFor(isReached, kLookSeconds);
    }
    // Waits no longer, but turns the goal into a result that names the lesson in its failure.
    return m_player.waitFor(isReached, 0) << ", stuck in the lesson \"" << lesson() << '"';
}

PlayDriver::Result Pupil::finishLessons() {
    return follow([] { return steps().getIsStepComplete(GuideType::VIP) && lesson().empty(); });
}

std::string Pupil::lesson() {
    return std::string(runningLesson());
}

bool Pupil::isPointedAt() {
    return controls().masker().parent() && LayerManager::instance().messageParent->isTouchable() &&
           engine::App::instance().gameStage().isTouchable();
}

// Tells whether a move was made. While data is missing or the screen is locked it makes none, and
// the look counts as idle.
bool Pupil::act() {
    if (!GuideManager::instance().isUpdateData() || !m_player.app().gameStage().isTouchable() ||
        !LayerManager::instance().messageParent->isTouchable())
        return false;
    // With the mask in this layer the box is not answered, and the look goes on to speech, buttons
    // or the hand.
    const bool isMaskOnTop = controls().masker().parent() == LayerManager::instance().frameParent.get();
    if (const Ref<MessageBox> box = MessageBoxManager::instance().topBox(); box && !isMaskOnTop) {
        announce("box");
        m_player.pass(kReadSeconds);
        // Must be counted before the tap, which may close the box.
        skips += m_player.find(LanguageHelper::T("GUIDE_SKIP")) != nullptr;
        m_player.tapAt(placeOfFirstAnswer(*box));
    } else if (controls().dialogView().parent() ||
               MessageBoxManager::instance().isShowing(controls().descPanel())) {
        announce(controls().dialogView().parent() ? "dialogue" : "explanation");
        m_player.tapAt(kMiddle);
    } else {
        return tapAny({"option0", "dialog", "skip", "closeResult", "closeDraw", "closeNotice", "main"}) ||
               followHand();
    }
    return true;
}

bool Pupil::followHand() {
    const MutualMasker& masker = controls().masker();
    const copy::FightPanel* dungeon = Game::instance().fightPanel();
    // In a dungeon the hand is obeyed only while the mask darkens the rest; otherwise the
    // dungeon's own buttons below come first.
    if (isPointedAt() && (masker.darkens() || !dungeon)) {
        announce("hand");
        m_player.tapAt(masker.target());
        return true;
    }
    if (!dungeon || !dungeon->isRunning()) {
        if (LayerManager::instance().messageParent->childCount() > 0)
            m_player.tapAt(kNowhere); // A reward's show waits for it.
        // Idle even after the tap, so that tapping at nothing can't keep `follow` going up to its
        // limit of 3000.
        return false;
    }
    if (tapAny({"close", "LABEL_NO", "LABEL_YES"}))
        return true;
    if (!dungeon->mapPanel().canRoll())
        return false;
    // The medicine doesn't end the look: the roll is still tried right after it.
    if (dungeon->uiLayer().teamBar->checkIsHaveWarn().isAny())
        m_player.tapAt(kMedicine);
    else if (isPointedAt())
        announce("hand");
    return tapAny({"roll"});
}

// Goes by object names alone, while `tap` also accepts shown text. Asking `reach` first keeps
// `tap` from spending its 20 seconds on something covered. The first word within reach decides,
// even if its tap fails.
bool Pupil::tapAny(std::initializer_list<std::string_view> words) {
    for (std::string_view word : words) {
        const auto found =
            m_player.findIf([&](const engine::DisplayObject& object) { return object.name() == word; });
        if (found && m_player.reach(*found))
            return m_player.tap(word);
    }
    return false;
}

void Pupil::announce(std::string_view what) {
    if (beforeTap)
        beforeTap(what);
}

} // namespace client
