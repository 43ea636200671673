#include "server/Commands.h"
#include "server/Pages.h"
#include "server/World.h"

namespace server {

namespace {

// Runs before every batch, since its commands may take a card away.
void noteCards(Player& player, Call&) {
    Value met = player.data("album");
    const Value cards = player.cards();
    for (const auto& [id, card] : cards.entries())
        met.set(id, 1);
}

// Parameters: the page, from 1, and its size. Monsters have cards, too, but no place in the album.
Value listPage(Player& player, Call& call) {
    noteCards(player, call);
    const Value met = player.data("album");
    const std::string prefix = call.world.rules("album")["idsBeginWith"].toText();
    const Value table = call.world.tables["ci"];
    Value places = Value::list();
    int count = 0;
    for (const auto& [id, row] : table.entries()) {
        if (!id.starts_with(prefix))
            continue;
        places.append(met.has(id) ? id : "");
        count += met.has(id);
    }
    return done({{"list", pageOf(places, call.params[0].toInt(), call.params[1].toInt())},
                 {"itemcount", count},
                 {"maxitemcount", places.size()}});
}

} // namespace

void addAlbum(Commands& commands) {
    using namespace param;
    commands.beforeBatch(noteCards);
    commands.add("V_CARDMEET", listPage, {count, count});
}

} // namespace server
