/*
 * Reports the player's progress to the trace, and builds the address for push messages. `trigger`
 * receives the moments of the program's life by name; a login reports level and all currencies, a
 * later change only what it touched. The figures are read from the current `UserInfo`, so a player
 * must be there before either of these moments is told. Restart and exit go through `engine::App`.
 */
#include "client/native/AndroidAne.h"

#include "client/Edition.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/MessageService.h"
#include "client/managers/UserInfoManager.h"
#include "client/native/AneType.h"
#include "client/net/Connecter.h"
#include "client/net/ProtocolHelper.h"
#include "client/platform/PlatformManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

// What the maker's figures call the three currencies, by the key that the server changes.
struct Currency {
    std::string_view key;
    std::string_view label;
    double UserInfo::*amount;
};
// Adding a row is enough for a currency to be reported, both at login and on a change.
constexpr Currency kCurrencies[] = {
    {"point", "代金", &UserInfo::point},
    {"gamepoint", "金币", &UserInfo::gamePoint},
    {"goldpoint", "钻石", &UserInfo::goldPoint},
};

void analytics(std::string_view what) {
    engine::trace("analytics: " + std::string(what));
}

void reportCurrency(const Currency& currency, const UserInfo& user) {
    analytics(std::string(currency.label) + " " + std::to_string(Value(user.*currency.amount).toInt()));
}

void reportLevel(const UserInfo& user) {
    analytics("level " + std::to_string(user.level()));
}

} // namespace

AndroidAne::AndroidAne() {
    analytics("initialised for the channel " + Edition::instance().platform);
    // Captures nothing, so the handler doesn't depend on this object still being there at exit.
    engine::App::instance().on(engine::event::kExiting, [] { analytics("logout"); });
}

void AndroidAne::trigger(std::string_view name, const Value& params) {
    // Names without a branch here, such as `MAP_START`, are ignored.
    if (name == AneType::LOGIN_SUCCESS)
        onLoginSuccess();
    else if (name == AneType::ON_ACTIVATE)
        analytics("resume");
    else if (name == AneType::ON_DEACTIVATE)
        analytics("pause");
    else if (name == AneType::ON_USERINFOCHANGE)
        onPlayerChanged(params);
}

std::string AndroidAne::pushAddress() {
    ConfigManager& config = ConfigManager::instance();
    const Value& servers = config.connectConfig["server"];
    const std::string& player = UserInfoManager::s_user()->id;
    // Without a list of servers last used, the first configured push server gets the player's id
    // directly. Otherwise the address leads to the last server.
    if (!servers["lastLoginGameServer"].isList())
        return servers["pushserver"][0].toText() + "/?uid=" + player;
    const Value& server = config.GetLastLoginServer();
    // The address carries a whole `PUSH_GET` request in its query, which is why the encoded text
    // is percent-encoded too.
    Value request = Connecter::instance().CreateRequestInfo("PUSH_GET", Value::list({player}))->ToObj();
    return "http://" + server["iport"].toText() + "/push/" + server["id"].toText() + "/0?" +
           engine::percentEncode(ProtocolHelper::Encode(Value::list({request})));
}

void AndroidAne::onLoginSuccess() {
    const UserInfo& user = *UserInfoManager::s_user();
    // Tells only whether there is an address, as the address itself contains the player's id.
    engine::trace(pushAddress().empty() ? "push: no server" : "push: started");
    analytics("login on the server " + Connecter::instance().gameserver()["id"].toText());
    reportLevel(user);
    for (const Currency& currency : kCurrencies)
        reportCurrency(currency, user);
    analytics("start");
}

void AndroidAne::onPlayerChanged(const Value& change) {
    const UserInfo& user = *UserInfoManager::s_user();
    if (change.has("exp")) {
        reportLevel(user);
        PlatformManager::GetPlatform().CheckLevelChange();
    }
    // Only the keys of `change` matter here; the amounts come from `user`, which must be updated
    // first. A change with just "gamepoint" reports the one line for 金币.
    for (const Currency& currency : kCurrencies) {
        if (change.has(currency.key))
            reportCurrency(currency, user);
    }
}

void AndroidAne::reloadApp() {
    engine::App::instance().restart();
}

// Nothing here installs packages: the file stays, and the player is told where.
void AndroidAne::installFile(const std::string& path) {
    engine::trace("installer: the package is kept");
    // The button's number is ignored: whichever is pressed, the program ends.
    MessageService::instance().Alert({}, LanguageHelper::T("INSTALL_MAN") + "\n" + path,
                                     [](int) { engine::App::instance().exit(); });
}

} // namespace client
