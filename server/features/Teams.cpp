/*
 * Answers for a single card and saves the player's team. A save is checked completely before the
 * stored team is touched, so a refusal leaves the old team as it was. The stored team names cards
 * by their source, while the client sends the ids of owned cards, and the loop translates between
 * the two.
 */
#include <algorithm>

#include "server/Commands.h"
#include "server/OwnedCard.h"
#include "server/Team.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int kSlots = 6;
constexpr int kClosedSlot = 1; // Nobody can stand there.

Value cardInfo(Player& player, Call& call) {
    const Value card = player.cards()[call.params[0].toText()];
    if (!card.isList())
        throw Refusal(Codes::ERR_NOT_ENOUGH_ITEM);
    return done({{"i", card}});
}

// Parameters: six places with the ids of the player's cards, the captain's id, and "".
Value saveTeam(Player& player, Call& call) {
    const Value& places = call.params[0];
    const Value& captain = call.params[1];
    if (std::ssize(places.items()) != kSlots)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    Value members = Value::list();
    std::string master;
    int cost = 0;
    for (int slot = 0; slot < kSlots; ++slot) {
        if (!places[slot].isTrue()) {
            // Keeps the list aligned with the slots: a card in slot 3 stays at index 3 even if
            // slot 2 is empty.
            members.append("");
            continue;
        }
        const OwnedCard card = cardOf(player, places[slot].toText());
        // Compares sources, not ids, so two different copies of one card are refused as well.
        for (const Value& other : members.items()) {
            if (other == card.source())
                throw Refusal(Codes::ERR_OUT_OF_RANGE);
        }
        if (slot == kClosedSlot)
            throw Refusal(Codes::ERR_OUT_OF_RANGE);
        members.append(card.source());
        // The cost depends on the card's stars. The sum may equal the player's leadership: with 50
        // to spend, 50 passes and 51 is refused.
        cost += call.world.tables["ci"][card.source()]["starleader"][card.star()].toInt();
        if (captain == card.id())
            master = card.source();
    }
    const bool isEmpty = std::ranges::none_of(members.items(), &Value::isTrue);
    // A captain's id that matches no placed card leaves the master empty and is refused too, even
    // when all six places are empty.
    if (master.empty() && (!isEmpty || captain.isTrue())) // Only an empty team has none.
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    if (cost > call.world.leadershipOf(player))
        throw Refusal(Codes::ERR_NOT_ENOUGH_LEADER);
    Value team = player.team();
    team.set("members", members);
    team.set("master", master);
    call.push("T_SetTeam", Value::list({teamWithCards(player)}));
    return done();
}

} // namespace

void addTeams(Commands& commands) {
    using namespace param;
    commands.add("T_GINFO", cardInfo, {text});
    commands.add("T_SAVE", saveTeam, {listOf(orNone(text)), orNone(text), oneOf("")});
}

} // namespace server
