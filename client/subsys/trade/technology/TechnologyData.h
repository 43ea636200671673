#pragma once

#include <string>
#include <vector>

#include "client/configs/datas/TradeSkillConfigInfo.h"

namespace client::trade {

// What the guild has researched, and with what.
struct TechnologyData {
    explicit TechnologyData(const Value& reply);

    bool hasLearned() const; // Any skill at all.
    void setLevel(std::size_t skill, int level);

    struct Skill {
        std::string key;
        int level = 0;
        Ref<TradeSkillConfigInfo> row; // Of that level; an empty one where the table has none.
    };
    std::vector<Skill> skills; // In the table's order.

    Value summary; // For the `TopInfoBar`.
    int tradeSkillPoint;
    int tradeLv;
    int donate;
    int personalDonate;
    std::string offical;
};

Ref<TradeSkillConfigInfo> skillRow(std::string_view key, int level); // Never null.
std::string bonusText(const TradeSkillConfigInfo& row);              // "+12.5%"
std::string effectText(const TradeSkillConfigInfo& row); // The same, after the name of what it raises.

} // namespace client::trade
