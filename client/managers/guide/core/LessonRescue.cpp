#include "client/managers/guide/core/LessonRescue.h"

#include <algorithm>
#include <utility>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Say.h"
#include "client/managers/ItemStores.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/guide/control/GuideControlHelper.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/panels/GuideModules.h"
#include "client/native/AneManager.h"
#include "client/net/Codes.h"
#include "client/subsys/fight/BattleRoad.h"
#include "engine/app/App.h"
#include "engine/base/Trace.h"
#include "engine/display/Stage.h"

namespace client::guide {

namespace {

constexpr double kPatienceMilliseconds = 20'000;
constexpr double kMomentMilliseconds = 500;
constexpr std::string_view kOfLessons = "NEW_"; // The server refuses these only when something is wrong.
constexpr std::string_view kOfStores = "B_";    // The client sends these by itself after a refusal.
// No lesson waits for these.
constexpr std::string_view kInBackground[] = {"KEEP", "U_USERINFO", "MSG_READ"};
// What lessons have the player do. After one of these, the hand may well ask for the same thing again.
constexpr std::string_view kDeeds[] = {kOfLessons, "CS_", "EQUIP_", "ACT_SELECTCARD", "ACT_SHORTTIME"};
constexpr int kMostRequests = 4;

// Whether the mask is there, and leaves only its hole open.
bool isHandAsking() {
    const MutualMasker& masker = controls().masker();
    return masker.parent() && masker.isVisible() && masker.darkens() && !masker.hole().isEmpty();
}

std::pair<int, int> placeOfHand() {
    const engine::Rectangle& hole = controls().masker().hole();
    return {static_cast<int>(hole.x), static_cast<int>(hole.y)};
}

} // namespace

void LessonRescue::hear(std::string_view command, const Value& reply) {
    const std::string_view lesson = GuideManager::instance().isUpdateData() ? runningLesson() : "";
    if (lesson != m_lesson)
        m_doubted.clear();
    m_lesson = lesson;
    if (isDone(reply) &&
        std::ranges::any_of(kDeeds, [&](std::string_view deed) { return command.starts_with(deed); }))
        m_requests.clear();
    if (lesson.empty() || std::ranges::count(kInBackground, command) > 0)
        return;
    if (command == m_doubted && isDone(reply)) {
        m_doubted.clear();
    } else if (command == m_doubted) {
        offerAfter(kMomentMilliseconds);
    } else if (reply["r"] == Codes::FAILED || (command.starts_with(kOfLessons) && !isDone(reply))) {
        m_doubted = command;
        ItemStores::doubtAll(); // The command may have given what the lesson needs next.
        offerAfter(kPatienceMilliseconds);
    } else if (!m_doubted.empty() && !command.starts_with(kOfStores) && isDone(reply)) {
        offerAfter(kPatienceMilliseconds); // The player still gets on, so wait again.
    }
}

void LessonRescue::onHandMoved() {
    if (!m_touches)
        m_touches = engine::App::instance().gameStage().on(
            engine::event::kTouch,
            whileAlive([this](const engine::Event& event) { onTouch(*event.data<engine::Touch>()); }));
    countRequest();
}

// A tap that leaves the hand where it is.
void LessonRescue::onTouch(const engine::Touch& touch) {
    const engine::Container& layer = *LayerManager::instance().messageParent;
    if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled && layer.isTouchable() &&
        isHandAsking() && controls().masker().hole().contains(touch.positionIn(layer)))
        countRequest();
}

void LessonRescue::countRequest() {
    if (isHandAsking() && !runningLesson().empty() && ++m_requests[placeOfHand()] >= kMostRequests)
        offerSkip();
}

bool LessonRescue::isAskingInVain() const {
    const auto found = isHandAsking() ? m_requests.find(placeOfHand()) : m_requests.end();
    return found != m_requests.end() && found->second >= kMostRequests;
}

// A moment later, as the last tap may have helped.
void LessonRescue::offerSkip() {
    if (std::exchange(m_isSkipDue, true))
        return;
    engine::Timers::instance().after(
        kMomentMilliseconds, whileAlive([this] {
            m_isSkipDue = false;
            const std::string lesson(runningLesson());
            if (lesson.empty() || !isAskingInVain())
                return;
            if (MessageBoxManager::instance().topBox() || !engine::App::instance().gameStage().isTouchable())
                return offerSkip();
            engine::trace("the lesson " + lesson + " gets no further");
            m_requests.clear();
            say::ask("GUIDE_SKIP", whileAlive([this, lesson] { skip(lesson); }), "GUIDE_SKIP_YES",
                     "GUIDE_SKIP_NO");
        }));
}

// If the server doesn't record this, it has the lesson taught again at the next login.
void LessonRescue::skip(const std::string& lesson) {
    GuideBattleModule::instance().SaveStep(lesson, kComplete, [lesson](const Value&) {
        if (isRunning(lesson))
            GuideManager::instance().endStep(lesson);
        ItemStores::doubtAll(); // The server may have given what the next lesson needs.
        Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
    });
}

void LessonRescue::offerAfter(double milliseconds) {
    if (m_timer)
        m_timer->stop();
    m_timer = engine::Timers::instance().after(milliseconds, whileAlive([this] { offer(); }));
}

void LessonRescue::offer() {
    if (m_doubted.empty() || runningLesson() != m_lesson)
        return;
    if (MessageBoxManager::instance().topBox() || fight::isBattleUnderWay())
        return offerAfter(kMomentMilliseconds);
    say::ask(
        "GUIDE_STUCK", [] { AneManager::instance().ane().reloadApp(); }, "GUIDE_STUCK_RESTART");
    offerAfter(kPatienceMilliseconds);
}

} // namespace client::guide
