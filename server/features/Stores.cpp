#include "engine/base/Json.h"
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/World.h"

namespace server {

namespace {

// The client sends the digest of what it has; when that is out of date, it gets everything.
struct Store {
    std::string_view command;
    std::string_view section;
    std::string_view replaceCode;
    Params params = {param::text};
};
const Store kStores[] = {
    // Sorts, first place and number: clients always ask for the whole bag.
    {"B_GET",
     "item",
     Codes::BAG_MD5_DIFF,
     {param::text, param::oneOf(3), param::oneOf(0), param::oneOf(10000)}},
    {"B_FRAG", "frag", Codes::ERR_FRAG_MD5_DIFF},
    {"B_GETSUIT", "suit", Codes::ERR_SUIT_MD5_DIFF},
    {"B_GETOTHER", "other", Codes::ERR_OTHER_MD5_DIFF},
    {"B_GET_UNIONS", "unions", Codes::ERR_UNIONS_MD5_DIFF},
    {"B_GET_EQUIP", "equip", Codes::ERR_EQUIP_MD5_DIFF},
    {"B_GET_EQUIP_FRAG", "equip_frag", Codes::ERR_EQUIP_FRAG_MD5_DIFF},
};

Value compare(const Store& store, Player& player, Call& call) {
    const Value items = player.store(store.section);
    Value reply = done();
    if (!(call.params[0] == digestOf(items)))
        reply = Value::object({{"r", store.replaceCode}, {"i", engine::writeJson(items)}});
    if (store.section == "item")
        reply.set("m", call.world.vipRow(player)["bag"]);
    return reply;
}

} // namespace

void addStores(Commands& commands) {
    for (const Store& store : kStores) {
        commands.add(
            store.command, [&store](Player& player, Call& call) { return compare(store, player, call); },
            store.params);
    }
}

} // namespace server
