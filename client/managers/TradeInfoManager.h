#pragma once

#include <string>
#include <string_view>

#include "client/managers/ItemStore.h"

namespace client {

// The guild's goods, and what the player's own guild skills add to every card.
class TradeInfoManager final : public ItemStore {
public:
    static TradeInfoManager& instance();
    TradeInfoManager();

    void init(); // Listens to the server and the notice centre; once a run.

    static std::string_view GetGoodsId(std::string_view key);
    static std::string GetGoodsName(std::string_view key);

    // What the skill for that figure ("str", "com", "int" or "skill") adds, as a fraction.
    double getSkillAddition(std::string_view stat) const;
    const Value& tradeSkillInfos() const { return m_tradeSkillInfos; } // The levels that the guild has.

private:
    void onGuildNotice(const Value& notice);
    void updateSkills(const Value& levels);

    Value m_tradeSkillInfos;
};

} // namespace client
