#include "server/Commands.h"
#include "server/Team.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::string_view kNoSuchCard = "9003";
constexpr std::string_view kBadTeam = "9004";
constexpr std::string_view kTooLittleLeadership = "9509";
constexpr int kSlots = 6;
constexpr int kClosedSlot = 1; // Nobody can stand there.

// Positions in a card array.
constexpr int kInstance = 0;
constexpr int kSource = 1;
constexpr int kStar = 3;

Value cardInfo(Player& player, Call& call) {
    const Value card = player.cards()[call.params[0].toText()];
    if (!card.isList())
        throw Refusal(kNoSuchCard);
    return done({{"i", card}});
}

Value cardByInstance(Player& player, const Value& id) {
    const Value cards = player.cards();
    for (const auto& [source, card] : cards.entries()) {
        if (card[kInstance] == id)
            return card;
    }
    throw Refusal(kNoSuchCard);
}

// Parameters: six places with the ids of the player's cards, and the captain's id.
Value saveTeam(Player& player, Call& call) {
    const Value& places = call.params[0];
    const Value& captain = call.params[1];
    Value members = Value::list();
    std::string master;
    int cost = 0;
    for (int slot = 0; slot < kSlots; ++slot) {
        if (!places[slot].isTrue()) {
            members.append("");
            continue;
        }
        const Value card = cardByInstance(player, places[slot]);
        for (const Value& other : members.items()) {
            if (other == card[kSource])
                throw Refusal(kBadTeam);
        }
        if (slot == kClosedSlot)
            throw Refusal(kBadTeam);
        members.append(card[kSource]);
        cost += call.world.tables["ci"][card[kSource].text()]["starleader"][card[kStar].toInt()].toInt();
        if (master.empty() || card[kInstance] == captain)
            master = card[kSource].toText();
    }
    if (cost > call.world.leadershipOf(player))
        throw Refusal(kTooLittleLeadership);
    Value team = player.team();
    team.set("members", members);
    team.set("master", master);
    call.push("T_SetTeam", Value::list({teamWithCards(player)}));
    return done();
}

} // namespace

void addTeams(Commands& commands) {
    commands.add("T_GINFO", cardInfo);
    commands.add("T_SAVE", saveTeam);
}

} // namespace server
