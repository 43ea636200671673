#pragma once

#include <string_view>

#include "client/configs/datas/CardConfigInfo.h"

namespace client {

// The card table "ci".
class CardConfigManager final {
public:
    static CardConfigManager& instance();
    void initConfig(const Value& table);

    // A card's copy (leading "2") and its fragment (leading "9") give the card. Null when there is none.
    Ref<CardConfigInfo> getCardConfigBySourceID(std::string_view id) const;
    const RecordTable<CardConfigInfo>& getAllCards() const { return m_cards; }

    // The nine cards that serve only as upgrade material, "21000001" to "21000009".
    static bool isExpCard(std::string_view id);

private:
    RecordTable<CardConfigInfo> m_cards;
};

} // namespace client
