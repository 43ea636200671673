#include "tests/support/sensible/SensiblePlayer.h"

#include <cstdio>
#include <utility>

#include "tests/support/sensible/Errands.h"
#include "tests/support/sensible/Growing.h"

namespace server::sensible {

namespace {

constexpr std::string_view kStarters[] = {"13000043", "13000001", "13000002"};
constexpr int kNoon = 12;
constexpr int kEvening = 19;

std::string describeTeam(Session& session) {
    const Tables& tables = session.world().tables;
    std::string text;
    for (const OwnedCard& card : membersOf(session))
        text += card.row(tables)["color"].toText() + "/" + std::to_string(card.level(tables)) + "/" +
                std::to_string(card.star()) + "/" + std::to_string(card.stage()) + " ";
    return text;
}

} // namespace

std::string Day::line() const {
    char text[256];
    std::snprintf(text, sizeof text,
                  "day %2d  level %2d  power %5d  journeys %2d elite %2d dark %2d  won %2d lost %2d  "
                  "coins %7lld pearls %3lld  title %2d  %-45s",
                  number, level, power, journeys, eliteJourneys, darkBattles, fightsWon, fightsLost,
                  static_cast<long long>(coins), static_cast<long long>(pearls), title, team.c_str());
    return text + (obstacle.empty() ? "" : " held up by " + obstacle);
}

SensiblePlayer::SensiblePlayer(std::uint64_t seed)
    : m_session(seed, kStarters[seed % std::size(kStarters)]) {}

Day SensiblePlayer::playDay() {
    if (++m_day > 1)
        visit(kNoon);
    visit(kEvening);
    return {.number = m_day,
            .level = m_session.level(),
            .power = m_session.power(),
            .journeys = m_adventures.journeys(),
            .eliteJourneys = m_adventures.eliteJourneys(),
            .darkBattles = m_adventures.darkBattles(),
            .fightsWon = std::exchange(m_session.fightsWon, 0),
            .fightsLost = std::exchange(m_session.fightsLost, 0),
            .coins = m_session.coins(),
            .pearls = m_session.pearls(),
            .title = m_session.player().figure("titlelv").toInt(),
            .team = describeTeam(m_session),
            .obstacle = m_adventures.obstacle()};
}

void SensiblePlayer::visit(int hour) {
    m_session.logIn(m_day, hour);
    claimRewards(m_session);
    summon(m_session);
    growTeam(m_session);
    m_adventures.pressOn();
    takePart(m_session);
    m_adventures.harvest();
    claimRewards(m_session);
    growTeam(m_session);
    m_session.wait(0); // The energy that he has just spent begins to come back.
}

} // namespace server::sensible
