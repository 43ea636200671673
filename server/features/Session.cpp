/*
 * Opens a player's session and answers two small commands that run within it. A login checks the
 * account, brings the player's state up to date, runs the registered hooks and returns the session
 * key, with the data of the first screens as pushes. It is an open command, which is handed no
 * Player, so it builds one itself from the account.
 */
#include "engine/base/Json.h"
#include "server/Become.h"
#include "server/Commands.h"
#include "server/Missing.h"
#include "server/Team.h"
#include "server/Tutorial.h"
#include "server/World.h"
#include "server/features/Energy.h"

namespace server {

namespace {

// Each wish is granted only once, so that a player who goes on playing keeps his progress.
void grantWish(World& world, Player& player) {
    const Value& wish = world.settings.become;
    // The wish is stored as its JSON text, so a wish that is changed in the settings is granted
    // once more.
    if (!wish.isObject() || player.data("become")["wish"] == engine::writeJson(wish))
        return;
    become(world, player, wish);
    player.data("become").set("wish", engine::writeJson(wish));
}

// Sends what the first screens need before the login's own result.
Value logIn(const Commands& commands, Call& call) {
    World& world = call.world;
    Account& account = world.accounts.checked(call.params[0].text(), call.params[1].text());
    if (!account.player(call.server).isObject())
        throw Refusal(Codes::CREATE_NEW_USER);
    // A login runs without an account, so nothing else would undo its changes.
    world.undo.keep(account.player(call.server));
    setAsideTheMissing(world, call.server);
    Player player(account.player(call.server));
    grantWish(world, player);
    tutorial::resume(world, player);
    player.forgetTold();
    // Hooks and deeds push into a call of their own. Their pushes are appended to the real call at
    // the end, so clients get the user and the team first.
    Call notices{world, call.server, call.params, &account};
    for (const auto* hooks : {&commands.batchHooks(), &commands.loginHooks()}) {
        for (const Commands::Hook& hook : *hooks)
            hook(player, notices);
    }
    notices.did(Deeds::kLoggedIn);
    commands.tellDeeds(player, notices);
    call.push("CONN_ST", world.now());
    call.push("U_SetUser", Value::list({player.user(), player.steps(), !tutorial::isGuided(player)}));
    // A deep copy, because later changes to the user must not alter the record of what the client
    // was told.
    player.told().set("user", player.user().deepCopy());
    call.push("T_SetTeam", Value::list({teamWithCards(player)}));
    call.pushes.insert(call.pushes.end(), notices.pushes.begin(), notices.pushes.end());
    return done({{"skey", world.accounts.startSession(account, call.server)}});
}

Value keepAlive(Player&, Call& call) {
    call.push("CONN_ST", call.world.now());
    return done();
}

Value sendFigures(Player& player, Call& call) {
    noteNextEnergyPoint(player, call);
    call.push("U_CH", player.user());
    return done();
}

} // namespace

void addSession(Commands& commands) {
    using namespace param;
    commands.addOpen("U_FLOGIN", [&commands](Call& call) { return logIn(commands, call); },
                     {text, text, text, edition});
    commands.add("KEEP", keepAlive);
    commands.add("U_USERINFO", sendFigures);
}

} // namespace server
