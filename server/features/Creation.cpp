#include "engine/base/Digest.h"
#include "engine/base/Text.h"
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/Team.h"
#include "server/Tutorial.h"
#include "server/Words.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::size_t kShortestName = 3;
constexpr std::size_t kLongestName = 6;

bool isStarter(const Value& rules, const Value& card) {
    for (const Value& starter : rules["starters"].items()) {
        if (starter == card)
            return true;
    }
    return false;
}

Value newPlayer(World& world, const std::string& id, const std::string& name, const std::string& card) {
    const Value rules = world.rules("newplayer");
    Value data = Value::object({{"user", rules["user"]}});
    Player player(data);
    player.set("uid", id);
    player.set("nick", name);
    player.data("life").set("created", world.now());
    player.data("life").set("day", world.today());
    giveKnown(world, player, Value::object({{"item", Value::object({{card, 1}})}}));
    giveKnown(world, player, rules["goods"]);
    standAlone(player, card);
    tutorial::enrol(world, player);
    return data;
}

// Parameters: account, password, card, name, the step of the tutorial that this is, its state, and the
// publishing channel.
Value create(Call& call) {
    World& world = call.world;
    Account& account = world.accounts.checked(call.params[0].text(), call.params[1].text());
    const std::string card = call.params[2].toText();
    const std::string typed = call.params[3].toText();
    const std::string name = engine::trimName(typed);
    const std::size_t length = engine::unitCount(typed);
    if (length < kShortestName || length > kLongestName || !isStarter(world.rules("newplayer"), card))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    // The only code that makes the client ask for another name.
    if (!isPlainName(name) || engine::unitCount(name) < kShortestName)
        throw Refusal(Codes::ERR_USER_ALREADY_EXIST);

    const Value present = account.player(call.server);
    // The character was made before, but the reply got lost: the client asks again.
    if (present.isObject() && present["user"]["nick"] == name)
        return done({{"uid", present["user"]["uid"]}});
    if (present.isObject() || world.isNameTaken(call.server, name))
        throw Refusal(Codes::ERR_USER_ALREADY_EXIST);

    // Never used before: an earlier character may have been lost with its file, and come back.
    const std::string id = engine::md5(call.server + "/" + account.name + "/" + std::to_string(world.now()));
    Value data = newPlayer(world, id, name, card);
    Player(data).steps().set(call.params[4].toText(), call.params[5]);
    Value players = account.data["players"];
    players.set(call.server, data);
    return done({{"uid", id}});
}

} // namespace

void addCreation(Commands& commands) {
    using namespace param;
    commands.addOpen("NEW_CREATE", create, {text, text, text, text, oneOf("rollOperate"), oneOf("-1"), text});
}

} // namespace server
