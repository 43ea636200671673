/*
 * Finds cards by id, falling back from the id of a copy or fragment to that of the card.
 */
#include "client/configs/CardConfigManager.h"

#include "engine/base/Run.h"

namespace client {

CardConfigManager& CardConfigManager::instance() {
    return engine::service<CardConfigManager>();
}

void CardConfigManager::initConfig(const Value& table) {
    m_cards = RecordTable<CardConfigInfo>(table);
}

Ref<CardConfigInfo> CardConfigManager::getCardConfigBySourceID(std::string_view id) const {
    if (Ref<CardConfigInfo> card = m_cards.find(id))
        return card;
    if (!id.starts_with('2') && !id.starts_with('9'))
        return nullptr;
    // "21000123", when not in the table itself, is looked up as "11000123".
    return m_cards.find("1" + std::string(id.substr(1)));
}

bool CardConfigManager::isExpCard(std::string_view id) {
    // Text compares character by character, so "210000015" also lies between the bounds; the
    // length keeps it out.
    return id >= "21000001" && id <= "21000009" && id.size() == 8;
}

} // namespace client
