#include "client/managers/guide/core/LessonRescue.h"

#include <algorithm>

#include "client/components/Say.h"
#include "client/managers/ItemStores.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/native/AneManager.h"
#include "client/net/Codes.h"
#include "client/subsys/fight/BattleRoad.h"

namespace client::guide {

namespace {

constexpr double kPatienceMilliseconds = 20'000;
constexpr double kMomentMilliseconds = 500;
constexpr std::string_view kOfLessons = "NEW_"; // The server refuses these only when something is wrong.
constexpr std::string_view kOfStores = "B_";    // The client sends these by itself after a refusal.
// No lesson waits for these.
constexpr std::string_view kInBackground[] = {"KEEP", "U_USERINFO", "MSG_READ"};

} // namespace

void LessonRescue::hear(std::string_view command, const Value& reply) {
    const std::string_view lesson = GuideManager::instance().isUpdateData() ? runningLesson() : "";
    if (lesson != m_lesson)
        m_doubted.clear();
    m_lesson = lesson;
    if (lesson.empty() || std::ranges::count(kInBackground, command) > 0)
        return;
    if (command == m_doubted && isDone(reply)) {
        m_doubted.clear();
    } else if (command == m_doubted) {
        offerAfter(kMomentMilliseconds);
    } else if (codeOf(reply) == Codes::FAILED || (command.starts_with(kOfLessons) && !isDone(reply))) {
        m_doubted = command;
        ItemStores::doubtAll(); // The command may have given what the lesson needs next.
        offerAfter(kPatienceMilliseconds);
    } else if (!m_doubted.empty() && !command.starts_with(kOfStores) && isDone(reply)) {
        offerAfter(kPatienceMilliseconds); // The player still gets on, so wait again.
    }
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
