/*
 * Turns the server's reply into the guild's skills, each paired with its config row, and words a
 * row's bonus for display. The constructor and setLevel() both go through skillRow(), so level and
 * row stay in step.
 */
#include "client/subsys/trade/technology/TechnologyData.h"

#include <algorithm>
#include <cmath>

#include "client/configs/TradeConfigManager.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

TechnologyData::TechnologyData(const Value& reply)
    : summary(reply),
      tradeSkillPoint(reply["lavekillpoint"].toInt()),
      tradeLv(reply["unionsLv"].toInt()),
      donate(reply["donations"].toInt()),
      personalDonate(reply["personDonations"].toInt()),
      offical(reply["officalRank"].toText()) {
    for (const Value& key : TradeConfigManager::instance().getSkillSort().items()) {
        const int level = reply["killsInfo"][key.text()].toInt();
        skills.push_back({key.toText(), level, skillRow(key.text(), level)});
    }
}

bool TechnologyData::hasLearned() const {
    return std::ranges::any_of(skills, [](const Skill& skill) { return skill.level > 0; });
}

void TechnologyData::setLevel(std::size_t skill, int level) {
    // at() throws on an index out of range, so the unchecked access below is reached only with a
    // valid one.
    skills.at(skill).level = level;
    skills[skill].row = skillRow(skills[skill].key, level);
}

Ref<TradeSkillConfigInfo> skillRow(std::string_view key, int level) {
    const Ref<TradeSkillConfigInfo> row = TradeConfigManager::instance().getSkillLvConfig(key, level);
    return row ? row : make<TradeSkillConfigInfo>();
}

std::string bonusText(const TradeSkillConfigInfo& row) {
    // The share is rounded to two decimals of a percent: 0.12344 gives 1234.4, then 1234, then
    // 12.34. With no entries it is 0.
    const double share = row.skillret.isEmpty() ? 0 : row.skillret.entries()[0].value.toReal();
    return "+" + Value(std::round(share * 10'000) / 100).toText() + "%";
}

std::string effectText(const TradeSkillConfigInfo& row) {
    const std::string key = "TECH_EFFECT_" + row.skill;
    const std::string words = LanguageHelper::T(key);
    // A text equal to its key counts as missing, and the row's own desc takes its place.
    return (words == key ? row.desc : words) + bonusText(row);
}

} // namespace client::trade
