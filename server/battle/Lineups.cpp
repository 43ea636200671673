/*
 * Builds the sides that meet in a fight: a player's team from its own cards, and monsters fitted
 * to a level. The functions for rounds and bounties look up captain, level, strength and seed and
 * leave the rest to the `sideOf` for monsters. That one chooses companions, grows the cards, makes
 * fighters of them and at last scales the whole side to a wanted power. Seeds come from the
 * round's id or the bounty's key, so the same one brings the same companions while the rules stay
 * the same.
 */
#include "server/battle/Lineups.h"

#include <algorithm>
#include <stdexcept>

#include "server/Chance.h"
#include "server/battle/Skills.h"

namespace server::battle {

namespace {

// Filled in this order: three monsters stand on the slots 4, 0 and 2.
constexpr int kMonsterSlots[kSlots] = {4, 0, 2, 3, 5, 1}; // The captain stands at the back, in the middle.

// The tables with rounds, and their sections with the level that a battle needs.
constexpr std::pair<std::string_view, std::string_view> kBattleTables[] = {{"ba", "B"},
                                                                           {"ah", "BATTLEFIELD_INFO"}};

// Where a round was found. `index` is its place in the battle's list "round", and "roundmaster"
// and "roundmap" are read at the same place.
struct Round {
    Value battle;
    int index;
    int level;
};

Round findRound(const Tables& tables, std::string_view id) {
    for (const auto& [key, section] : kBattleTables) {
        const Value table = tables[key];
        for (const auto& [name, battle] : table["M"].entries()) {
            const auto rounds = battle["round"].items();
            if (auto found = std::ranges::find(rounds, Value(id)); found != rounds.end())
                return {battle, static_cast<int>(found - rounds.begin()),
                        table[section][battle["bid"].toText()]["needlv"].toInt()};
        }
    }
    throw std::runtime_error("there is no round " + std::string(id));
}

// A figure of the typical player at this level, interpolated between the levels in the rules.
double usual(const Value& players, std::string_view key, int level) {
    // Starts at 1 so that there is a row below. The rules need at least two rows, rising by level.
    int above = 1;
    while (above + 1 < std::ssize(players.items()) && players[above]["level"].toInt() < level)
        ++above;
    const Value& low = players[above - 1];
    const Value& high = players[above];
    // Between level 10 with 1000 and level 20 with 3000, level 15 is half way and gives 2000.
    // Beyond the last row the same line goes on: level 22 gives 3400.
    const double way = (level - low["level"].toReal()) / (high["level"].toReal() - low["level"].toReal());
    return low[key].toReal() + way * (high[key].toReal() - low[key].toReal());
}

std::vector<std::string> chooseMonsters(const Value& followers, const Monsters& monsters, int count) {
    std::vector<std::string> cards;
    for (const Value& card : followers.items()) {
        // The captain is left out here and put in front after the shuffle, so it comes once and
        // survives the cut below.
        if (!(card == monsters.captain))
            cards.push_back(card.toText());
    }
    // The captain is mixed into the seed, so two captains with the same seed number can have
    // different company.
    engine::Random(seedOf(monsters.captain, monsters.seed)).shuffle(cards);
    if (!monsters.captain.empty())
        cards.insert(cards.begin(), monsters.captain);
    // Leaves at least one place, so a captain that was asked for is never cut.
    cards.resize(std::min<std::size_t>(cards.size(), std::clamp(count, 1, kSlots)));
    return cards;
}

} // namespace

Fighter fighterOf(World& world, int slot, const OwnedCard& card, const Figures& figures) {
    // The deep copy keeps the battle's card apart from the player's. Health starts at 0 because
    // its greatest value can only be asked of the finished fighter.
    Fighter fighter{slot, OwnedCard(card.array().deepCopy()), figures, 0,
                    1 + Repertoire(world, card).traits.vigour};
    fighter.health = fighter.greatestHealth();
    return fighter;
}

Side sideOf(World& world, Player& player) {
    const Value team = player.team();
    Side side{player.id(), player.figure("unionsId").toText(), world.levelOf(player),
              team["master"].toText()};
    const Value title = world.tables["ti"][player.figure("titlelv").toText()];
    const Bonus guild = guildBonus(world.tables, player.figure("kills"));
    std::vector<std::pair<int, OwnedCard>> cards;
    for (int slot = 0; slot < kSlots; ++slot) {
        // A slot without a card that the player owns stays empty; the other cards keep their
        // places.
        if (const Value card = player.cards()[team["members"][slot].toText()]; card.isList())
            cards.emplace_back(slot, OwnedCard(card));
    }
    auto isCaptain = [&](const auto& member) { return member.second.source() == side.captain; };
    // When the team's master is not among the cards, the card in the lowest slot leads. This must
    // be settled before the figures, since the title counts for the captain alone.
    if (!cards.empty() && std::ranges::none_of(cards, isCaptain))
        side.captain = cards.front().second.source();
    for (const auto& [slot, card] : cards) {
        const Figures figures =
            figuresOf(world.tables, card, card.source() == side.captain ? title : Value(), guild);
        side.fighters.push_back(fighterOf(world, slot, card, figures));
    }
    return side;
}

Side sideOf(World& world, const Monsters& monsters) {
    const Value& rules = world.sharedRules("monsters");
    if (!monsters.captain.empty() && !world.tables["ci"].has(monsters.captain))
        throw std::runtime_error("there is no card " + monsters.captain);
    Side side{.level = std::max(monsters.level, 1)};
    // The typical number of cards is cut to a whole one: 3.8 means three monsters.
    const int count =
        monsters.count > 0 ? monsters.count : static_cast<int>(usual(rules["players"], "cards", side.level));
    for (const std::string& source : chooseMonsters(rules["followers"], monsters, count)) {
        OwnedCard card = OwnedCard::fresh("", source);
        card.growTo(world.tables, side.level);
        // The number of fighters so far picks the slot, so the first card, the captain, gets slot
        // 4.
        side.fighters.push_back(
            fighterOf(world, kMonsterSlots[side.fighters.size()], card, figuresOf(world.tables, card)));
    }
    // Must come before the sort, which moves the captain from the front. When no captain was
    // named, the first of the shuffled cards leads.
    side.captain = side.fighters.front().card.source();
    // The field keeps this order, and with it the cards take their turns.
    std::ranges::sort(side.fighters, {}, &Fighter::slot);
    // If such a player has 5000 and the strength is 1.2, the goal is 6000; a side of 4000 then
    // gets 0.5 more. A side above the goal gets a negative share. Skill stays as it is, because a
    // card's power grows in step with these three only while the skill is fixed.
    const double more = usual(rules["players"], "power", side.level) * monsters.strength / side.power() - 1;
    side.boost({.str = more, .intelligence = more, .com = more});
    return side;
}

Side sideOfRound(World& world, std::string_view id) {
    const Round round = findRound(world.tables, id);
    const Value& rules = world.sharedRules("monsters");
    const Value& own = rules["battles"][round.battle["bid"].toText()];
    // Rules for this very battle go before those for the first character of the id, which is "6"
    // for "60002_1".
    const Value& kind = own.isObject() ? own : rules["rounds"][id.substr(0, 1)];
    const bool isLast = round.index + 1 == std::ssize(round.battle["round"].items());
    return sideOf(world, {.captain = round.battle["roundmaster"][round.index].toText(),
                          .level = round.level,
                          .strength = kind[isLast ? "last" : "strength"].toReal(),
                          .seed = seedOf(id)});
}

std::string landOfRound(World& world, std::string_view id) {
    const Round round = findRound(world.tables, id);
    return round.battle["roundmap"][round.index].toText();
}

Side sideOfBounty(World& world, std::string_view key) {
    const Value team = world.tables["unions"]["UNIONS_RAVIK_TEAM"][key];
    if (!team.isObject())
        throw std::runtime_error("there is no bounty " + std::string(key));
    const Value& rules = world.sharedRules("monsters")["bounty"];
    // With a level of 10 and a step of 5 in the rules, key "1" means level 10 and key "3" level
    // 20. The key must therefore be a number.
    return sideOf(world,
                  {.captain = team["master"].toText(),
                   .level = rules["level"].toInt() + (Value(key).toInt() - 1) * rules["levelStep"].toInt(),
                   .strength = rules["strength"].toReal(),
                   .seed = seedOf(key)});
}

} // namespace server::battle
