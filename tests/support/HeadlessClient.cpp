/*
 * Walks a player from the server list to the loaded stores by calling the client's own services
 * and waiting for each answer. The order is `loadServerList`, `enterServer`, `logIn`, if needed
 * `create`, then `loadStores`. `logIn` leaves the account and token behind that `create` sends.
 * All waiting goes through `waitFor`, which runs frames until a condition holds or its patience
 * ends.
 */
#include "tests/support/HeadlessClient.h"

#include <memory>
#include <optional>

#include "client/configs/ConfigManager.h"
#include "client/managers/BagManager.h"
#include "client/managers/ItemStores.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/UserModule.h"
#include "client/net/Connecter.h"
#include "engine/base/Time.h"
#include "tests/support/NoUpdates.h"

namespace client {

namespace {

constexpr double kFrameSeconds = 0.02;
constexpr double kPatienceSeconds = 60;

// An answer that may arrive after the caller has stopped waiting for it.
struct Reply {
    // Shared with the callback, so an answer that comes after the caller has returned still writes
    // into living memory.
    std::shared_ptr<std::optional<Value>> value = std::make_shared<std::optional<Value>>();
    std::function<void(const Value&)> taker() const {
        return [value = value](const Value& reply) { *value = reply; };
    }
};

} // namespace

HeadlessClient::HeadlessClient(const std::string& folder, double wallSeconds)
    : ClientRun(folder, wallSeconds) {
    run.create<UpdateService, NoUpdates>();
    // A test may replace this, but its frame has to move the clock, or `waitFor` would never reach
    // its end.
    frame = [this] { pass(kFrameSeconds); };
    NotificationManager::instance();
    TeamInfoManager::instance().init();
    UserInfoManager::instance().init();
    TradeInfoManager::instance().init();
    BagManager::instance().init();
}

bool HeadlessClient::waitFor(const std::function<bool()>& isTrue) {
    // Measured on the engine's clock: with the usual frame of 0.02 s, a minute is about 3000
    // frames.
    const std::int64_t end = engine::Time::instance().milliseconds() + std::int64_t(kPatienceSeconds * 1000);
    while (!isTrue() && engine::Time::instance().milliseconds() < end)
        frame();
    // Asked once more, because the last frame may have made it true just as time ran out.
    return isTrue();
}

bool HeadlessClient::loadServerList() {
    ConfigManager& config = ConfigManager::instance();
    config.StartLoad();
    config.SetHandel({}, {}, {});
    return waitFor([&] { return config.hasGetConnectConfig; });
}

bool HeadlessClient::enterServer(std::string_view id) {
    ConfigManager& config = ConfigManager::instance();
    // The server has to be chosen before its configuration is checked.
    Connecter::instance().setGameserver(config.GetServerObjectByServerID(id));
    // The handler stays in the manager after this method has returned, so the flag must not be a
    // local variable.
    auto isComplete = std::make_shared<bool>(false);
    config.completeHandler = [isComplete] { *isComplete = true; };
    config.StartCheckServerConfig();
    return waitFor([&] { return *isComplete; });
}

Value HeadlessClient::logIn(std::string_view name) {
    // Made from the name alone, so the same name brings the same token in every run.
    m_token = "token of " + std::string(name);
    Reply account;
    // The first of two logins: the channel's reply yields the account id with which the second one
    // enters the game.
    UserModule::instance().PfLogin(name, m_token, "", {}, account.taker());
    if (!waitFor([&] { return account.value->has_value(); }))
        return {};
    m_account = (**account.value)["p"]["uid"].toText();
    Reply login;
    UserModule::instance().Login(m_account, m_token, "", {}, login.taker());
    if (!waitFor([&] { return login.value->has_value(); }))
        return {};
    // A refused login sets no session key, but its reply is still returned, so that the caller can
    // read the code and go on to `create`.
    if ((**login.value)["r"] == "0")
        Connecter::instance().SetSessionKey((**login.value)["skey"].toText());
    return **login.value;
}

Value HeadlessClient::create(std::string_view card, std::string_view name) {
    return ask("NEW_CREATE", Value::list({m_account, m_token, card, name, "rollOperate", "-1", "ZN"}));
}

bool HeadlessClient::loadStores() {
    auto isDone = std::make_shared<bool>(false);
    ItemStores::load({}, [isDone] { *isDone = true; });
    return waitFor([&] { return *isDone; });
}

Value HeadlessClient::ask(std::string_view command, Value params) {
    Reply reply;
    Connecter::instance().Send(command, std::move(params), reply.taker());
    waitFor([&] { return reply.value->has_value(); });
    // Null when no reply came in time.
    return reply.value->value_or(Value());
}

} // namespace client
