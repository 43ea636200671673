/*
 * Turns the server's reply into the state of the trial and works out the tier of its chance.
 * Prices and chances are kept by card colour, and `colorOf` links a card's id to them through the
 * card configs. `tier` is worked out afresh from `leaveTime` and `speedCount`, so it follows the
 * changes that the clock and `GamePanel` make.
 */
#include "client/subsys/refineMeeting/RefineMeetingData.h"

#include <algorithm>

#include "client/configs/CardConfigManager.h"

namespace client::refineMeeting {

namespace {

// Must stay in rising order for the binary search in `tier`.
constexpr double kProRange[] = {0.015, 0.03, 0.1, 0.2, 0.5, 0.8, 1}; // The last tier has no upper end.
constexpr double kChanceOfASpeedUp = 0.1;
constexpr int kFirstRefusedColor = 5;

} // namespace

RefineMeetingData::RefineMeetingData(const Value& reply) : challegeCount(reply["laveNums"].toInt()) {
    // The keys are card colours. The discount is taken off here, once: 10 at 0.8 is stored as 8.
    for (const auto& [key, entry] : reply["cardUseInfo"].entries()) {
        const int color = Value(key).toInt();
        const double discount = entry["discount"].toReal();
        fitCards[color] = {color, entry["probability"].toReal(),
                           Value(entry["goldpoint"].toReal() * discount).toInt(),
                           Value(entry["goldpointTen"].toReal() * discount).toInt(), discount};
    }
    // Without a running trial the defaults stay: no card, no time, no speed-ups.
    if (const Value& running = reply["lastFBInfo"]; running.isObject()) {
        leaveTime = std::max(0.0, running["laveTime"].toReal());
        speedCount = running["clicks"].toInt();
        cardId = running["card"].toText();
    }
}

FitCardData RefineMeetingData::fitCard() const {
    const auto found = fitCards.find(colorOf(cardId));
    return found == fitCards.end() ? FitCardData() : found->second;
}

int RefineMeetingData::tier() const {
    // A trial counts as at least one minute old, so the chance doesn't start at 0.
    const double minutes = std::max((kTrialSeconds - leaveTime) / 60, 1.0);
    const double chance = speedCount * kChanceOfASpeedUp + minutes * fitCard().proBase;
    // Counts the bounds not above the chance. One speed-up at the start gives 0.1 + 30 minutes *
    // 0.0001 = 0.103, which passes three bounds: tier 3. From 1 upwards it is 7.
    return static_cast<int>(std::ranges::upper_bound(kProRange, chance) - std::begin(kProRange));
}

int colorOf(std::string_view cardId) {
    // A card without a config has colour 0.
    const auto card = CardConfigManager::instance().getCardConfigBySourceID(cardId);
    return card ? card->color : 0;
}

bool isAdmitted(std::string_view cardId) {
    return colorOf(cardId) < kFirstRefusedColor;
}

} // namespace client::refineMeeting
