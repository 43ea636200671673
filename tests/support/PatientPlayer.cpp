/*
 * Taps its way to the home screen, with a look every half second. goHome() first lets a Pupil
 * finish a lesson that is under way, then takes turns between isHome() and tryAWay() until home
 * has stayed calm for several looks. lookAround() has the last word: it fails if something is
 * still locked or left over there. Which target tryAWay() takes depends on how often it was chosen
 * before, so the order of taps shifts as the search goes on.
 */
#include "tests/support/PatientPlayer.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/WorkQueue.h"
#include "engine/web/WebView.h"
#include "server/Player.h"
#include "tests/support/Pupil.h"

namespace client {

namespace {

using namespace std::string_literals;

constexpr double kLookSeconds = 0.5; // After each tap.
constexpr int kMostLooks = 600;      // A long battle may have to be watched.
constexpr int kLooksAtHome = 3;      // An effect or a reply may still open something.
constexpr int kTriesOfAWay = 4;      // After that, it is tapped no more often than others.
constexpr int kGuessesPerBlindTap = 3;
constexpr int kMostBoxesInALesson = 12;

// Parts of the names of ways out, the likeliest first. The last ones lead in from the entry screen.
constexpr std::string_view kWaysOut[] = {"home",  "mainbtn_up", "close", "Close", "取消", "关闭",
                                         "back",  "Back",       "返回",  "skip",  "跳过", "exit",
                                         "leave", "确定",       "enter", "登录",  "ok"};
constexpr std::string_view kTyped = "mira2026"; // Will do as an account, a password and a name.

} // namespace

PlayDriver::Result PatientPlayer::goHome() {
    if (const std::string lesson = m_player.hasTutorial ? Pupil::lesson() : ""; !lesson.empty()) {
        Pupil pupil(m_player);
        pupil.whenLost = [this] { tryAWay(); };
        int boxes = 0;
        pupil.beforeTap = [&](std::string_view what) { boxes += what == "box"; };
        // Stops when the lesson changes or the 13th box is counted. Too many boxes are a failure
        // even if follow() itself succeeds, as the lesson then goes round in circles.
        const PlayDriver::Result result =
            pupil.follow([&] { return Pupil::lesson() != lesson || boxes > kMostBoxesInALesson; });
        if (!result || boxes > kMostBoxesInALesson)
            return testing::AssertionFailure() << result.message() << withinReach() << ", after " << boxes
                                               << " boxes in the lesson \"" << lesson << '"';
        // The next lesson has begun, which is as far as he goes. Only when no lesson follows does
        // he walk home.
        if (!Pupil::lesson().empty())
            return result;
    }
    for (int look = 0, looksAtHome = 0; look < kMostLooks; ++look) {
        // The looks must follow each other: a single one that isn't home sets the count back to 0.
        // The waits of 600 looks add up to 300 s, and what fillIn() and chooseCaptain() spend
        // comes on top.
        looksAtHome = isHome() ? looksAtHome + 1 : 0;
        if (looksAtHome == kLooksAtHome)
            return lookAround();
        // At home he keeps his hands still, since a tap would lead away again.
        if (looksAtHome == 0)
            tryAWay();
        m_player.pass(kLookSeconds);
    }
    return testing::AssertionFailure()
           << "no way home from " << Game::instance().getCurrentPanelType() << withinReach();
}

std::string PatientPlayer::withinReach() const {
    std::string text = ", with " + std::to_string(LayerManager::instance().messageParent->childCount()) +
                       " things on the message layer; within reach:";
    for (const Finger::Target& target : m_finger.targets())
        text += ' ' + target.word;
    return text;
}

bool PatientPlayer::isCovered() const {
    // The hand of a hint is a child of the message layer too. While it points and no lesson runs,
    // one child covers nothing, but two do.
    const int hands = m_player.hasTutorial && Pupil::isPointedAt() && Pupil::lesson().empty() ? 1 : 0;
    return LayerManager::instance().messageParent->childCount() > hands;
}

bool PatientPlayer::isHome() const {
    const Game& game = Game::instance();
    const Ref<PanelBase_SL> home = game.findMenu(MenuBtnEnum::MAIN);
    // A running request or queued work makes this false even on the uncovered home screen, so the
    // count in goHome() starts again.
    return home && game.isCurrent(*home) && home->isShow() && !isCovered() &&
           engine::Http::instance().runningCount() == 0 && engine::WorkQueue::instance().pendingCount() == 0;
}

void PatientPlayer::tryAWay() {
    if (Game::instance().getCurrentPanelType() == MenuBtnEnum::MAIN && !isCovered())
        return; // It only takes time.
    if (m_player.find(LanguageHelper::T("FORMATION_NO_CAPTAIN")))
        return chooseCaptain();
    fillIn();
    const std::vector<Finger::Target> targets = m_finger.targets();
    // The words are the outer loop, so a likelier word wins wherever its target stands in the
    // list. A target chosen four times is passed over, which keeps a button that leads nowhere
    // from holding him for good.
    for (std::string_view way : kWaysOut) {
        for (const Finger::Target& target : targets) {
            if (target.word.find(way) != std::string::npos && m_finger.timesChosen(target) < kTriesOfAWay)
                return m_finger.tap(m_finger.choose({target})->place);
        }
    }
    // Some animations end only with a tap on an empty place.
    const bool tapsNothing = targets.empty() || ++m_guesses % kGuessesPerBlindTap == 0;
    // Without targets the count stays as it is, since || stops early. With targets, the 3rd, 6th
    // and 9th guess go to anywhere() and the others to a target.
    m_finger.tap(tapsNothing ? m_finger.anywhere() : m_finger.choose(targets)->place);
}

// No form lets on who leaves a field empty.
void PatientPlayer::fillIn() {
    std::vector<engine::Point> empty;
    // Returning false for each object keeps the search going past the first field. The places are
    // only gathered here, because tapping and typing may change the screen that is being searched.
    m_player.findIf([&](engine::DisplayObject& object) {
        const auto* field = dynamic_cast<const engine::TextInput*>(&object);
        if (const auto place = field && field->text().empty() ? m_player.reach(object) : std::nullopt)
            empty.push_back(*place);
        return false;
    });
    for (const engine::Point place : empty) {
        // typeText() names no field, so the tap has to choose it first.
        m_finger.tap(place);
        m_player.pass(kLookSeconds);
        m_player.app().typeText(kTyped);
    }
}

// Does what the box asks for: the formation can't be left without a captain.
void PatientPlayer::chooseCaptain() {
    // The server still knows the captain, and his button carries that value: with "12" as master,
    // the word is "pick:12".
    const std::string former = m_player.onServer().team()["master"].toText();
    for (const std::string& word : {"确定"s, "captain"s, "pick:" + former, "pickConfirm"s}) {
        // The result is dropped on purpose: a word that doesn't turn up costs 2 s, and the next
        // one is tried.
        m_player.tap(word, kLookSeconds * kTriesOfAWay);
        m_player.pass(kLookSeconds);
    }
}

PlayDriver::Result PatientPlayer::lookAround() const {
    const LayerManager& layers = LayerManager::instance();
    const engine::App& app = m_player.app();
    // Each pair holds what must be true and what to say if it isn't. All are worked out at once,
    // but only the first that fails is told.
    const std::pair<bool, std::string_view> checks[] = {
        {app.gameStage().isTouchable() && app.gameStage().isVisible(), "the game scene is locked"},
        {app.overlayStage().isVisible(), "the overlay is hidden"},
        {app.gameClock().isRunning(), "the game's clock stands"},
        {layers.gameParent->isTouchable(), "the game layer is locked"},
        {layers.messageParent->isTouchable(), "the message layer is locked"},
        {layers.nativeParent->isTouchable(), "the overlay's layer is locked"},
        {!UserInfoManager::instance().p_caching(), "changes of the player's figures are held back"},
        {!m_player.find<engine::TextInput>(), "a field is left over"},
        {!m_player.find<engine::WebView>(), "a web page is left over"},
        {!m_finger.targets().empty(), "nothing can be tapped"},
    };
    for (const auto& [holds, fault] : checks) {
        if (!holds)
            return testing::AssertionFailure() << "at home, " << fault;
    }
    return testing::AssertionSuccess();
}

} // namespace client
