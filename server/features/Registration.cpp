#include "engine/base/Text.h"
#include "server/Commands.h"
#include "server/Secrets.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::size_t kShortestName = 4;
constexpr std::size_t kLongestName = 64;
constexpr std::size_t kGuestPasswordLength = 12;

void checkName(std::string_view name) {
    if (name.size() < kShortestName || name.size() > kLongestName)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
}

Value registerAccount(Call& call) {
    const std::string name = call.params[0].toText();
    const std::string password = call.params[1].toText();
    checkName(name);
    if (password.empty())
        throw Refusal(Codes::ERR_USER_PASSWORD);
    // "@" is for the names that a channel gives.
    if (name.find('@') != name.npos || call.world.accounts.find(name))
        throw Refusal(Codes::ERR_USER_ALREADY_EXIST);
    call.world.accounts.create(name, sealed(password));
    return done({{"u", name}, {"p", password}});
}

// For players who just want to look: an account with a name of its own.
Value createGuest(Call& call) {
    const std::string name = "guest" + std::to_string(call.world.accounts.nextNumber());
    const std::string password = randomKey().substr(0, kGuestPasswordLength);
    call.world.accounts.create(name, sealed(password));
    return done({{"u", name}, {"p", password}, {"sig", randomKey()}});
}

// The practice channel knows nobody's secret: it vouches for a player with a fresh token at every login. The
// game's own login then asks for that token.
Value logInThroughChannel(Call& call) {
    Accounts& accounts = call.world.accounts;
    // An account is called "name@number".
    const std::string channelName = engine::replaceAll(call.params[0].toText(), "@", "＠");
    const std::string token = call.params[1].toText();
    checkName(channelName + "@00");
    if (token.empty() || !token.starts_with(call.world.settings.channelWord))
        throw Refusal(Codes::ERR_USER_PASSWORD);
    Account* account = accounts.findChannelPlayer(channelName, call.server);
    if (account)
        account->data.set("secret", fingerprint(token));
    else
        account =
            &accounts.create(channelName + "@" + std::to_string(accounts.nextNumber()), fingerprint(token));
    return Value::object({{"r", account->player(call.server).isObject() ? "0" : Codes::CREATE_NEW_USER},
                          {"p", Value::object({{"uid", account->name}})}});
}

} // namespace

void addRegistration(Commands& commands) {
    using namespace param;
    commands.addOpen("U_REG", registerAccount, {text, text, text});
    commands.addOpen("U_FML", createGuest);
    commands.addOpen("U_PFLOGIN", logInThroughChannel, {text, text, text, edition});
}

} // namespace server
