/*
 * Turns experience into levels and back, and works out what a card gives as upgrade material. Each
 * colour has its own list, whose entry at index n is the experience at which level n + 1 begins.
 */
#include "client/configs/CardExpConfig.h"

#include "client/configs/CardConfigManager.h"
#include "client/configs/ConfigManager.h"
#include "client/utils/data/CardInfo.h"
#include "engine/base/Run.h"

namespace client {

namespace {

constexpr double kOwnExpShare = 0.8;

const Value& levelsOf(int colour) {
    return ConfigManager::instance().configInfo["ce"][std::to_string(colour)];
}

} // namespace

CardExpConfig& CardExpConfig::instance() {
    return engine::service<CardExpConfig>();
}

// Counts the entries up to `exp`, which must be in rising order: with 0, 100 and 300, 150 gives
// level 2 and 300 gives 3. A negative `exp` still gives 1 when the first entry is 0.
int CardExpConfig::GetLvByExpTable(int exp, const Value& table) {
    int level = 0;
    for (const Value& begin : table.items()) {
        if (begin.toInt() > exp)
            return begin.toInt() == 0 ? 1 : level;
        ++level;
    }
    return level;
}

int CardExpConfig::GetLv(int exp, int colour) const {
    return GetLvByExpTable(exp, levelsOf(colour));
}

int CardExpConfig::GetCardMaxExp(int colour, int level) const {
    return GetExpByLv(level, colour);
}

int CardExpConfig::GetExpByLv(int level, int colour) const {
    return level > 0 ? levelsOf(colour)[level - 1].toInt() : 0;
}

int CardExpConfig::lastLevel(int colour) const {
    return static_cast<int>(levelsOf(colour).size());
}

int CardExpConfig::GetCardExp(std::string_view id) const {
    Ref<CardConfigInfo> card = CardConfigManager::instance().getCardConfigBySourceID(id);
    return card ? card->comExp : 0;
}

int CardExpConfig::getCardHelpExp(const CardInfo& card) const {
    // With a base of 100, `starLv` 2 and `exp` 50 this is 100 * 3 + 40 = 340; a fraction is cut
    // off after adding.
    return static_cast<int>(GetCardExp(card.sourceID) * (card.starLv + 1) + card.exp * kOwnExpShare);
}

} // namespace client
