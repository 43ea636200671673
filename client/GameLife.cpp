#include "client/GameLife.h"

#include "client/Game.h"
#include "client/managers/CatchUp.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/native/AneManager.h"
#include "client/native/AneType.h"
#include "client/net/Connecter.h"
#include "client/platform/PlatformManager.h"
#include "client/subsys/fight/BattleRoad.h"
#include "engine/app/App.h"
#include "engine/app/Device.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"

namespace client {

namespace {

constexpr int kFrameRate = 60;
constexpr double kLookMilliseconds = 1000;    // Between two looks at the date.
constexpr double kClosingMilliseconds = 2000; // The window closes, whether the server answers or not.
constexpr double kMomentMilliseconds = 50;
constexpr double kAheadSeconds = 1;       // Of the server's clock, at most, as it tells whole ones.
constexpr double kCorrectionSeconds = 30; // Of our idea of that clock: a reply may be as late.

// By the server's clock, as the server begins the day's prices, tries and gifts. Grows with every day.
int dayAt(double deviceSeconds) {
    const engine::LocalTime time =
        engine::Time::instance().localAt(deviceSeconds + Connecter::instance().ServerTimeDelay());
    return (time.year * 12 + time.month) * 31 + time.day;
}

// A moment of the day that it is now, too far from midnight for a correction to take it to another one.
double safelyToday(double now) {
    const bool hasJustBegun = dayAt(now - 2 * kCorrectionSeconds) != dayAt(now);
    return hasJustBegun ? now + kCorrectionSeconds : now - kCorrectionSeconds;
}

// The overlay gets the key first: a show that plays there may use it.
void onKeyDown(engine::Event& event) {
    engine::Event offered(engine::event::kKeyDown, *event.data<int>());
    engine::App::instance().overlayStage().raise(offered);
    if (offered.isPrevented())
        event.preventDefault();
    else
        PlatformManager::GetPlatform().onkeyDown(event);
}

// What the player has done last may still wait for its turn.
void exitOnceDelivered() {
    const Connecter& connecter = Connecter::instance();
    if (connecter.isChanging() && !connecter.isAsking())
        engine::Timers::instance().after(kMomentMilliseconds, exitOnceDelivered);
    else
        engine::App::instance().exit();
}

// The screen may have something to save.
void onClosing(engine::Event& event) {
    if (Connecter::instance().isAsking()) // Nothing leaves any more.
        return;
    event.preventDefault();
    engine::Timers::instance().after(kClosingMilliseconds, [] { engine::App::instance().exit(); });
    Connecter::instance().dropQuestions();
    Game::instance().leaveScreen(exitOnceDelivered);
}

} // namespace

GameLife& GameLife::instance() {
    return engine::service<GameLife>();
}

void GameLife::begin() {
    engine::App& app = engine::App::instance();
    app.gameClock().add(&SoundManager::instance());
    app.on(engine::event::kActivate, whileAlive([this] { onActivate(); }));
    app.on(engine::event::kDeactivate, whileAlive([this] { onDeActivate(); }));
    app.on(engine::event::kKeyDown, onKeyDown);
    app.on(engine::event::kClosing, onClosing);
    m_lookAtDay = make<engine::Timer>(kLookMilliseconds);
    m_lookAtDay->on(engine::event::kTimer, whileAlive([this] { lookAtDay(); }));
    m_lookAtDay->start();
}

void GameLife::onLogin() {
    m_shownDay = safelyToday(engine::Time::instance().wallSeconds());
}

void GameLife::lookAtDay() {
    if (m_shownDay == 0 || !UserInfoManager::s_user())
        return;
    if (fight::isBattleUnderWay()) // A screen must not change under it.
        return;
    const double now = engine::Time::instance().wallSeconds();
    const int surely = dayAt(now - kAheadSeconds);
    const bool isNewDay = dayAt(m_shownDay) < surely;
    if (surely == dayAt(now)) // In the first second of a day, the next look tells.
        m_shownDay = safelyToday(now);
    if (!isNewDay)
        return;
    DarkProgressManager::instance().vipTicket = 0; // The dark land asks for the new day's.
    UserInfoManager::s_user()->energyBuyCount = 0; // The server need not tell that.
    catchUp::tellOutdated();
}

void GameLife::onDeActivate() {
    // Windows goes on: there a game is often left in the background on purpose.
    if (engine::Device::instance().systemName().find("Windows") == std::string::npos) {
        engine::App& app = engine::App::instance();
        app.setFrameRate(0);
        SoundManager::instance().setResting(true);
        app.gameClock().stop();
    }
    AneManager::instance().ane().trigger(AneType::ON_DEACTIVATE);
    PlatformManager::GetPlatform().onDeActive();
}

void GameLife::onActivate() {
    engine::App& app = engine::App::instance();
    app.setFrameRate(kFrameRate);
    SoundManager::instance().setResting(false);
    app.gameClock().start();
    AneManager::instance().ane().trigger(AneType::ON_ACTIVATE);
    PlatformManager::GetPlatform().onActive();
}

} // namespace client
