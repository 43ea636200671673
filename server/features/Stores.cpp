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
};
constexpr Store kStores[] = {
    {"B_GET", "item", "9012"},
    {"B_FRAG", "frag", "9014"},
    {"B_GETSUIT", "suit", "9015"},
    {"B_GETOTHER", "other", "9016"},
    {"B_GET_UNIONS", "unions", "9017"},
    {"B_GET_EQUIP", "equip", "9018"},
    {"B_GET_EQUIP_FRAG", "equip_frag", "9019"},
};

Value compare(const Store& store, Player& player, Call& call) {
    const Value items = player.store(store.section);
    Value reply = done();
    if (!(call.params[0] == digestOf(items)))
        reply = Value::object({{"r", store.replaceCode}, {"i", engine::writeJson(items)}});
    if (store.section == "item")
        reply.set("m", call.world.tables["uv"]["VIP_MAIN"][player.figure("vipLv").toText()]["bag"]);
    return reply;
}

} // namespace

void addStores(Commands& commands) {
    for (const Store& store : kStores) {
        commands.add(store.command,
                     [&store](Player& player, Call& call) { return compare(store, player, call); });
    }
}

} // namespace server
