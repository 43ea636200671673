#include "server/World.h"

#include <stdexcept>

#include "engine/base/Json.h"
#include "server/Disk.h"

namespace server {

namespace {

constexpr std::int64_t kDaySeconds = 86'400;
constexpr std::int64_t kZoneSeconds = 8 * 3600; // The game's day is that of its players.

} // namespace

World::World(Settings given)
    : settings(std::move(given)),
      tables(settings.content),
      accounts(settings.state + "/accounts"),
      random(settings.seed) {}

int World::today() const {
    return static_cast<int>((now() + kZoneSeconds) / kDaySeconds);
}

Value World::rules(const std::string& name) {
    if (!m_rules.contains(name)) {
        const std::string file = settings.content + "/rules/" + name + ".json";
        auto rules = engine::parseJson(disk::read(file).value_or(""), file);
        if (!rules)
            throw std::runtime_error(rules.reason());
        m_rules[name] = *rules;
    }
    return m_rules[name].deepCopy();
}

int World::levelOf(const Player& player) const {
    const Value rows = tables["ue"];
    int level = 0;
    while (rows.has(std::to_string(level)) && rows[level]["needexp"].toInt64() <= player.amount("exp"))
        ++level;
    return level;
}

Value World::levelRow(const Player& player) const {
    return tables["ue"][std::to_string(levelOf(player) - 1)];
}

int World::leadershipOf(const Player& player) const {
    return levelRow(player)["ctl"].toInt() +
           tables["ti"][player.figure("titlelv").toText()]["ctlvalue"].toInt();
}

bool World::isNameTaken(std::string_view server, std::string_view name) const {
    for (const auto& [account, owner] : accounts.all()) {
        if (owner->player(server)["user"]["nick"] == name)
            return true;
    }
    return false;
}

} // namespace server
