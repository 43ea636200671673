// The part of `PlayDriver` that brings a test quickly to the place where it begins.
#include <stdexcept>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/configs/ConfigManager.h"
#include "client/native/PracticeChannel.h"
#include "client/net/Connecter.h"
#include "engine/base/Time.h"
#include "server/Become.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/ServerTest.h"

namespace client {

namespace {

// 12 steps of 0.5 seconds let 6 seconds pass for the splashes.
constexpr int kSplashSteps = 12;
constexpr double kSplashStepSeconds = 0.5;
// Well above the usual 0.02 seconds of `serverSeconds`; a test that raises that beyond 0.5 needs
// longer pauses than `jump` makes.
constexpr double kReplySeconds = 0.5;
constexpr std::string_view kStarter = "13000001";
constexpr std::string_view kToken = "token";

} // namespace

PlayDriver::Result PlayDriver::startAtHome(std::string_view state, std::string_view name) {
    m_name = std::string(name);
    launch();
    for (int step = 0; step < kSplashSteps; ++step)
        app().step(kSplashStepSeconds);
    if (Result result = waitForScreen(MenuBtnEnum::ENTRY); !result)
        return result;
    if (Result result = closeNotices(); !result)
        return result;

    // Says what the channel would say once the player had filled in its login box.
    ConfigManager& config = ConfigManager::instance();
    // The token is the same at every start, so one left from an earlier login would end the wait
    // below at once.
    config.loginpass.clear();
    dynamic_cast<PracticeChannel&>(engine::Run::current().service<ChannelExtension>())
        .vouchFor(m_name, std::string(kToken));
    if (Result result = waitFor([&] { return config.loginpass == kToken; }); !result)
        return result << " for the channel's login";
    // Must stand between login and "enter": the account has to exist by now, and the client should
    // enter with the state already in place.
    prepareCharacter(state);

    if (Result result = tap("enter"); !result)
        return result;
    // A lesson may be taken up on another screen.
    if (hasTutorial)
        waitFor([] { return Game::instance().getCurrentPanelType() != MenuBtnEnum::ENTRY; });
    // With the tutorial, whichever screen is up now is the one to wait for; without it, only the
    // home screen will do.
    Result result =
        waitForScreen(hasTutorial ? Game::instance().getCurrentPanelType() : std::string(MenuBtnEnum::MAIN));
    return result ? closeNotices() : result;
}

PlayDriver::Result PlayDriver::followRestart() {
    // Does nothing while the program is running, so it can be called at any time, as
    // `Pupil::follow` does on each look.
    return app().isExiting() ? become("{}") : testing::AssertionSuccess();
}

void PlayDriver::prepareCharacter(std::string_view state) {
    const std::string gameServer = Connecter::instance().gameserver()["id"].toText();
    server::World& world = server().world();
    // Holds only after the channel's login, which gives the account and the chosen game server.
    const server::Account& account = *world.accounts.findChannelPlayer(m_name, gameServer);
    if (!account.player(gameServer).isObject()) {
        const Value params = Value::list({account.name, kToken, kStarter, m_name, "rollOperate", "-1", "ZN"});
        // The character is made by the server's own command, so it begins like any new one. The
        // reply is not read; the check below tells whether it worked.
        server().reply(server::batchTarget(gameServer, "0", 0, "NEW_CREATE", params));
    }
    if (!account.player(gameServer).isObject())
        throw std::invalid_argument("no character can have the name " + m_name);
    server::Player player(account.player(gameServer));
    server::become(world, player, server::json(state));
}

server::Player PlayDriver::onServer() const {
    const server::Account* account = server().world().accounts.find(ConfigManager::instance().loginaccount);
    if (!account)
        throw std::logic_error("nobody has logged in");
    return server::Player(account->player(account->data["session"]["server"].text()));
}

void PlayDriver::jump(double seconds) {
    pass(kReplySeconds); // Lets open requests end, which would time out otherwise.
    // The leap comes between two short passes, with no request left open across it. `jump(3600)`
    // moves the time on by 3601.5 seconds in all.
    engine::Time::instance().advance(seconds);
    pass(kReplySeconds);
    // Pushed messages travel in the replies to commands, so something must be sent for the client
    // to hear what the leap has changed on the server.
    Connecter::instance().Send("KEEP", Value::list(), {});
    pass(kReplySeconds);
}

} // namespace client
