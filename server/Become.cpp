/*
 * Brings a player into a described state by applying its parts in a fixed order. Later steps build
 * on earlier ones: the level comes first because cards given for the team grow to it, and the
 * captain comes after the team, which sets one itself. Unknown top-level keys are refused before
 * anything changes, but a wrong card or growth key throws midway, with the earlier parts already
 * applied.
 */
#include "server/Become.h"

#include <algorithm>
#include <stdexcept>

#include "server/Goods.h"

namespace server {

namespace {

constexpr int kTeamSlots = 6;

void checkKeys(const Value& object, std::initializer_list<std::string_view> known) {
    for (const std::string& key : object.entries().keys()) {
        if (std::ranges::find(known, key) == known.end())
            throw std::invalid_argument("nobody can become \"" + key + '"');
    }
}

void setAll(Value object, const Value& changes) {
    // Copied deeply, so that the player shares no nested values with the description, which may be
    // used again.
    for (const auto& [key, value] : changes.entries())
        object.set(key, value.deepCopy());
}

OwnedCard own(World& world, Player& player, const std::string& source) {
    if (!source.starts_with('1') || !world.tables["ci"].has(source))
        throw std::invalid_argument("there is no card " + source);
    // A card that the player has is not given twice.
    if (!player.cards().has(source))
        giveKnown(world, player, goodsOf("item", source, 1));
    return cardOfSource(player, source);
}

// Always fills six slots. From "13000002", "", "13000001" the master becomes "13000002", the first
// that isn't empty.
void lineUp(World& world, Player& player, const Value& sources) {
    Value members = Value::list();
    std::string first;
    for (int slot = 0; slot < kTeamSlots; ++slot) {
        const std::string source = sources[slot].toText();
        members.append(source);
        // Only cards given here grow to the player's level; those from "cards" keep the growth set
        // before.
        if (!source.empty() && !player.cards().has(source))
            own(world, player, source).growTo(world.tables, world.levelOf(player));
        if (first.empty())
            first = source;
    }
    player.team().set("members", members);
    player.team().set("master", first);
}

} // namespace

void become(World& world, Player& player, const Value& state) {
    checkKeys(state, {"level", "vip", "user", "goods", "cards", "team", "captain", "data", "steps"});
    if (state.has("level")) {
        const Value rows = world.tables["ue"];
        // Level 30 reads row 29; levels below 1 or beyond the table take its first or last row.
        player.set("exp",
                   rows[std::clamp(state["level"].toInt(), 1, static_cast<int>(rows.size())) - 1]["needexp"]);
    }
    if (state.has("vip")) {
        player.set("vipLv", state["vip"]);
        // Looks up the row by the level set just above, so the order matters.
        player.set("vipexp", world.vipRow(player)["exp"]);
    }
    setAll(player.user(), state["user"]);
    giveKnown(world, player, state["goods"]);
    for (const auto& [source, growth] : state["cards"].entries())
        grow(world.tables, own(world, player, source), growth);
    if (state.has("team"))
        lineUp(world, player, state["team"]);
    if (state.has("captain"))
        player.team().set("master", state["captain"].toText());
    for (const auto& [feature, data] : state["data"].entries())
        setAll(player.data(feature), data);
    setAll(player.steps(), state["steps"]);
}

void grow(const Tables& tables, OwnedCard card, const Value& growth) {
    checkKeys(growth, {"level", "exp", "star", "breaks", "training", "equipment", "stage"});
    if (growth.has("breaks")) {
        std::vector<int> breaks;
        for (const Value& levels : growth["breaks"].items())
            breaks.push_back(levels.toInt());
        card.setBreaks(breaks);
    }
    if (growth.has("level"))
        card.growTo(tables, growth["level"].toInt());
    // After the level, so that an exp given as well has the last word.
    if (growth.has("exp"))
        card.setExp(growth["exp"].toInt());
    if (growth.has("star"))
        card.setStar(growth["star"].toInt());
    if (growth.has("stage"))
        card.setStage(growth["stage"].toInt());
    if (const Value& training = growth["training"]; training.isList())
        card.setTraining({training[0].toInt(), training[1].toInt(), training[2].toInt()});
    // Slots beyond the end of the list keep what they wear.
    for (int slot = 0; slot < std::ssize(growth["equipment"].items()); ++slot)
        card.wear(slot, growth["equipment"][slot].toText());
}

} // namespace server
