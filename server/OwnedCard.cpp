/*
 * Gives names to the places of a card array and does the reckoning behind them. The level is not
 * stored: it follows from the experience through the table for the card's colour, and is capped by
 * a limit that starts at 30 and rises with each break. Breaks share one packed integer, and each
 * training is a text of three numbers. Lookups go by source id; the one by full id builds on that
 * and then compares the whole id.
 */
#include "server/OwnedCard.h"

#include <algorithm>
#include <numeric>

#include "engine/base/Text.h"
#include "server/Commands.h"

namespace server {

namespace {

// Three bits hold 0 to 7, and ten breaks take 30 bits, which fits an int.
constexpr int kBitsABreak = 3;
constexpr int kBestDrawnBreak = 5;
constexpr std::string_view kUntrained = "0|0|0";

// Ids of cards and pieces end with their source id.
std::string_view sourceOf(std::string_view id) {
    // Without a "|" the search gives `npos`, and adding 1 makes that 0, so the whole id comes
    // back.
    return id.substr(id.rfind('|') + 1);
}

} // namespace

OwnedCard OwnedCard::fresh(std::string_view owner, std::string_view source) {
    const std::string id = (owner.empty() ? "" : std::string(owner) + "|-|") + std::string(source);
    const Value slots = Value::list(std::vector<Value>(kEquipmentSlots, ""));
    // The order must match the places from `kId` to `kStage`.
    return OwnedCard(Value::list({id, source, 0, 0, 0, kUntrained, kUntrained, slots, 0}));
}

int OwnedCard::level(const Tables& tables) const {
    return std::min(levelOfExp(tables), levelLimit());
}

int OwnedCard::levelOfExp(const Tables& tables) const {
    const Value begins = tables["ce"][row(tables)["color"].toText()];
    // The table holds the experience at which each level begins, and must ascend. With 0, 100, 250
    // and an experience of 100, two beginnings are reached, which is level 2.
    const auto reached =
        std::ranges::upper_bound(begins.items(), exp(), {}, &Value::toInt) - begins.items().begin();
    return std::max(static_cast<int>(reached), 1);
}

int OwnedCard::expOfLevel(const Tables& tables, int level) const {
    const Value begins = tables["ce"][row(tables)["color"].toText()];
    // The way back from `levelOfExp`: level 2 reads the second beginning. Levels outside the table
    // are drawn to its nearest end.
    return begins[std::min(std::max(level, 1), static_cast<int>(begins.size())) - 1].toInt();
}

void OwnedCard::growTo(const Tables& tables, int level) {
    std::vector<int> opened = breaks();
    while (levelLimit() < level && std::ssize(opened) < kMostBreaks) {
        // Breaks larger than a player can draw come only with levels that no player's card can reach.
        const int breaksLeft = kMostBreaks - static_cast<int>(opened.size());
        // What is still lacking, spread over the breaks left and rounded up. For level 60 that is
        // 3, raised to 5, so six breaks are opened; for level 100 it is 7, ten times.
        const int share = (level - levelLimit() + breaksLeft - 1) / breaksLeft;
        opened.push_back(std::clamp(share, kBestDrawnBreak, kMostLevelsABreak));
        // Written back in each round, because `levelLimit` reads the breaks from the array.
        setBreaks(opened);
    }
    // Exactly where the level begins, even if the card had more experience. With ten breaks of 7
    // the limit is 100, so a wish for 120 ends there.
    setExp(expOfLevel(tables, std::min(level, levelLimit())));
}

std::vector<int> OwnedCard::breaks() const {
    std::vector<int> opened;
    for (int i = kMostBreaks - 1; i >= 0; --i) {
        // The first break lies in the highest bits in use, and empty places above it read as 0 and
        // are skipped.
        if (const int levels = (m_array[kBreaks].toInt() >> (i * kBitsABreak)) & kMostLevelsABreak)
            opened.push_back(levels);
    }
    return opened;
}

// Each value must be 1 to 7: a larger one would spill into its neighbour, and a 0 would be lost on
// reading. Breaks of 5 and 7 become 5 * 8 + 7 = 47.
void OwnedCard::setBreaks(const std::vector<int>& breaks) {
    int packed = 0;
    for (int levels : breaks)
        packed = packed << kBitsABreak | levels;
    m_array.set(kBreaks, packed);
}

int OwnedCard::levelLimit() const {
    const std::vector<int> opened = breaks();
    return std::accumulate(opened.begin(), opened.end(), kFirstLevelLimit);
}

std::string OwnedCard::worn(int slot) const {
    return std::string(sourceOf(m_array[kEquipment][slot].text()));
}

void OwnedCard::wear(int slot, std::string_view id) {
    Value slots = m_array[kEquipment];
    slots.set(slot, id);
}

OwnedCard::Training OwnedCard::trainingAt(int place) const {
    std::vector<std::string> parts = engine::split(m_array[place].toText(), "|");
    // Brings a text with fewer or more parts to three, so that the reads below stay within the
    // vector.
    parts.resize(3);
    return {Value(parts[0]).toInt(), Value(parts[1]).toInt(), Value(parts[2]).toInt()};
}

void OwnedCard::setTrainingAt(int place, Training training) {
    m_array.set(place, std::to_string(training.str) + '|' + std::to_string(training.intelligence) + '|' +
                           std::to_string(training.com));
}

// Finds the card by its source and then compares the full id. For "8|-|12" the player's card
// "7|-|12" is found but refused, as it would be for "12" alone.
OwnedCard cardOf(Player& player, std::string_view id) {
    const OwnedCard card = cardOfSource(player, sourceOf(id));
    if (id != card.id())
        throw Refusal(Codes::ERR_NOT_ENOUGH_ITEM);
    return card;
}

OwnedCard cardOfSource(Player& player, std::string_view source) {
    const OwnedCard card(player.cards()[source]);
    if (!card.array().isList())
        throw Refusal(Codes::ERR_NOT_ENOUGH_ITEM);
    return card;
}

} // namespace server
