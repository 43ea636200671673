/*
 * Ranks the people of a server afresh at each request and shows single cards of theirs. The three
 * rankings share `rankBy`, which gets a function that makes a claim from a person and the key
 * under which the client expects the figure. It sorts the claims, cuts them to the places in the
 * rules and returns one page with the player's own rank.
 */
#include "server/Commands.h"
#include "server/Pages.h"
#include "server/People.h"
#include "server/battle/Figures.h"

namespace server {

namespace {

// Sent as the player's own rank when they are below the last listed place.
constexpr int kUnranked = -1;

// What a player is ranked by, and the card that stands for it.
struct Claim {
    std::int64_t figure = 0;
    std::string card;
};
using ClaimOf = Claim (*)(const World& world, Person& person);

Claim power(const World&, Person& person) {
    return {person.power, person.captain};
}

Claim coins(const World&, Person& person) {
    return {person.coins, person.captain};
}

// By the card's own figures, whatever its owner's title and guild add.
Claim bestCard(const World& world, Person& person) {
    // Someone without cards keeps a figure of 0 and an empty card. Of equal cards, the first one
    // found stays.
    Claim best;
    const Value cards = person.player.cards();
    for (const auto& [source, card] : cards.entries()) {
        if (const int figure = battle::figuresOf(world.tables, OwnedCard(card)).power(); figure > best.figure)
            best = {figure, source};
    }
    return best;
}

// The handler keeps only a view of `key`, so the text must outlive it, as the literals in
// `addRanks` do.
Commands::Handler rankBy(ClaimOf claimOf, std::string_view key) {
    return [=](Player& player, Call& call) {
        std::vector<std::pair<Claim, Person>> claims;
        for (Person& person : everybody(call.world, call.server))
            claims.emplace_back(claimOf(call.world, person), person);
        // Only the figures are compared, and people with equal ones stay in the order of
        // `everybody`.
        std::ranges::stable_sort(claims, std::greater(), [](const auto& one) { return one.first.figure; });
        // With 50 places and 30 people, only 30 rows are made.
        const int places = std::min<int>(call.world.sharedRules("ranks")["places"].toInt(), claims.size());
        Value rows = Value::list();
        int own = kUnranked;
        for (int rank = 1; rank <= places; ++rank) {
            const auto& [claim, person] = claims[rank - 1];
            if (person.id == player.id())
                own = rank;
            rows.append(Value::object({{"master", claim.card},
                                       {"name", person.name},
                                       {"vip", person.vip},
                                       {"rank", rank},
                                       {key, claim.figure}}));
        }
        // The limit is applied before adding 1, so that even the greatest int can't overflow. With
        // 50 places it becomes page 51, which is past the end.
        const int page = std::min(call.params[0].toInt(), places) + 1; // These commands count from 0.
        return done({{"ranks", pageOf(rows, page, call.params[1].toInt())},
                     {"self", Value::object({{"rank", own}})}});
    };
}

Value showCard(Player&, Call& call) {
    std::optional<Person> owner = findPersonNamed(call.world, call.server, call.params[0].toText());
    if (!owner)
        throw Refusal(Codes::ERR_USER_NOT_EXIST);
    return done({{"i", cardOfSource(owner->player, call.params[1].toText()).array()}});
}

} // namespace

void addRanks(Commands& commands) {
    using namespace param;
    commands.add("RANK_POWERS", rankBy(power, "power"), {number, count});
    commands.add("RANK_GAMEPOINT", rankBy(coins, "gamepoint"), {number, count});
    commands.add("RANK_CARD_POWER", rankBy(bestCard, "power"), {number, count});
    commands.add("T_OTHER_CARDINFO", showCard, {text, text});
}

} // namespace server
