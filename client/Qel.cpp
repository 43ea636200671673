/*
 * Leads from the bare engine to the running game in a chain of callbacks. `start` makes the
 * services, sets the configuration loading and shows the first picture; the end of each picture
 * calls the next step. The game begins only after the pictures are over, the files are checked and
 * the platform has given its word.
 */
#include "client/Qel.h"

#include "client/GameLife.h"
#include "client/GameStart.h"
#include "client/Splash.h"
#include "client/configs/ConfigManager.h"
#include "client/configs/Updates.h"
#include "client/managers/CatchUp.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/OpenMatters.h"
#include "client/native/AneManager.h"
#include "client/net/Connecter.h"
#include "client/platform/PlatformManager.h"
#include "client/tools/Pool.h"
#include "client/utils/DBStore.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr std::string_view kFirstPicture = "Default.png";
constexpr std::string_view kSecondPicture = "platform_logo.png";
constexpr double kFirstMilliseconds = 4000;
constexpr double kSecondMilliseconds = 1600;

// Half of the time goes to each fade, so 4000 ms means 2000 in and 2000 out. The fade times are
// set before `addChild`, because coming on the stage starts the splash. Position and scale follow
// the design surface, since `TopLeft` leaves the picture as it is.
void showSplash(const std::string& file, double milliseconds, std::function<void()> onEnd) {
    auto splash = make<Splash>(file, std::move(onEnd), milliseconds, Splash::Scale::TopLeft);
    splash->fadeInTime = splash->fadeOutTime = milliseconds / 2;
    const DesignSurface surface = DesignSurface::current();
    splash->setPosition(surface.gap);
    splash->setScale(surface.scale);
    engine::App::instance().overlayStage().addChild(splash);
}

} // namespace

Qel& Qel::instance() {
    return engine::service<Qel>();
}

void Qel::start() {
    engine::trace("TIMER QEL");
    createServices();
    ConfigManager::instance().StartLoad();
    showFirstSplash();
}

// Runs before the loading and the first picture, so the connection's handles are in place by then.
// The language configuration is parsed before the language file is loaded.
void Qel::createServices() {
    MessageBoxManager::instance();
    engine::Run::current().create<UpdateService, Updates>();
    DBStore::FindAllPaths();
    LanguageHelper::instance().ParseConfig();
    LanguageHelper::instance().LoadFile();
    PlatformManager::GetPlatform().Init();
    AneManager::instance();
    Connecter::instance().restartHandle = [] { AneManager::instance().ane().reloadApp(); };
    Connecter::instance().doubtHandle = catchUp::doubt;
    Connecter::instance().resultHandle = openMatters::read;
    Pool::InitPool();
    NotificationManager::instance(); // Made now, so that it hears the server from the first message on.
}

// If the picture cannot be loaded, the splash still lasts its 4000 ms and then goes on.
void Qel::showFirstSplash() {
    std::string file = engine::Files::instance().find(kFirstPicture, engine::Files::Place::Shipped);
    showSplash(file, kFirstMilliseconds, [this] { showSecondSplash(); });
}

void Qel::showSecondSplash() {
    const DBStore::File logo = DBStore::OldGetFile(kSecondPicture);
    // Two waits, one inside the other: first the file check, then the platform's own preparation.
    // Both must call back, or the game does not start.
    auto next = [this] {
        ConfigManager::instance().whenFilesAreChecked(
            [this] { PlatformManager::GetPlatform().BeforeStageStart([this] { startGame(); }); });
    };
    // Without a logo the 1600 ms are skipped, but the two waits remain.
    if (logo.exists())
        showSplash(logo.nativePath(), kSecondMilliseconds, next);
    else
        next();
}

void Qel::startGame() {
    engine::trace("TIMER the game starts");
    GameStart::instance().begin();
    GameLife::instance().begin();
    engine::trace("TIMER the game has started");
}

} // namespace client
