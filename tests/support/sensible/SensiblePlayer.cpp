/*
 * Plays one day as a fixed round of errands over a shared Session. playDay() empties the day's
 * purchases, makes a noon visit except on the first day, then an evening one, and checks the
 * client against the server before it fills the Day. visit() claims and draws before it grows the
 * team and fights, and grows the team once more near the end, when the visit's gains are in.
 */
#include "tests/support/sensible/SensiblePlayer.h"

#include <cstdio>
#include <utility>

#include "client/utils/data/Card.h"
#include "server/Tables.h"
#include "tests/support/sensible/Activities.h"
#include "tests/support/sensible/Errands.h"
#include "tests/support/sensible/Growing.h"
#include "tests/support/sensible/Guild.h"
#include "tests/support/sensible/Shopping.h"
#include "tests/support/sensible/Team.h"

namespace client::sensible {

namespace {

constexpr double kNoon = 12;
constexpr double kEvening = 19.25; // He is still there when the city war lets fighters in.
constexpr int kPauses = 4;         // Of a visit, while his sweeps run.
// Four pauses of 905 seconds make 3620, so an evening that begins at 19:15 is past 20:15 when the
// city war is tried.
constexpr double kPauseSeconds = 905;
constexpr int kWeek = 7;
constexpr int kWeeklyOffer = 3; // Of the recharge table.

std::string describeTeam() {
    std::string text;
    for (const Ref<CardInfo>& card : members())
        text += std::to_string(card->statusConfig->color) + "/" + std::to_string(Card(card).lv()) + "/" +
                std::to_string(card->starLv) + "/" + std::to_string(card->equipColor - 1) + " ";
    return text;
}

} // namespace

std::string Day::line() const {
    char text[256];
    std::snprintf(text, sizeof text,
                  "day %2d  level %2d  power %5d  journeys %2d elite %2d dark %2d  won %2d lost %2d  "
                  "coins %6d pearls %4d  title %2d  %-45s",
                  number, level, power, journeys, eliteJourneys, darkBattles, fightsWon, fightsLost, coins,
                  pearls, title, team.c_str());
    // The obstacle is appended outside the buffer, so the 256 characters that bound the rest don't
    // cut it.
    return text + (obstacle.empty() ? "" : " held up by " + obstacle);
}

Day SensiblePlayer::playDay() {
    m_session.memory.boughtToday.clear();
    if (++m_day > 1)
        visit(kNoon);
    visit(kEvening);
    m_session.compareWithServer();
    // The fights are taken out and set to zero here, so that the next day counts afresh.
    return {.number = m_day,
            .level = user().level(),
            .power = teamPower(),
            .journeys = Adventures::journeys(),
            .eliteJourneys = Adventures::eliteJourneys(),
            .darkBattles = Adventures::darkBattles(),
            .fightsWon = std::exchange(m_session.fightsWon, 0),
            .fightsLost = std::exchange(m_session.fightsLost, 0),
            .coins = static_cast<int>(user().gamePoint),
            .pearls = user().paygold(),
            .title = user().titlelv,
            .team = describeTeam(),
            .obstacle = m_adventures.obstacle()};
}

void SensiblePlayer::visit(double hour) {
    m_session.logIn(m_day, hour);
    // The first day has an evening only, so what should happen once on each day belongs to this
    // visit.
    if (hour == kEvening) {
        recharge();
        buyTrifle(m_session);
    }
    claimOnlineGift(m_session);
    claimGifts(m_session);
    draw(m_session);
    growTeam(m_session);
    m_adventures.pressOn();
    visitHub(m_session);
    m_adventures.walkAgain();
    m_adventures.hunt();
    serveGuild(m_session);
    for (int pause = 0; pause < kPauses; ++pause) {
        buyEnergy(m_session);
        // Pauses 0 and 2 bring fights, while energy and sweeps get their turn in all four.
        if (pause % 2 == 0) {
            fightInArena(m_session);
            fightForGuild(m_session);
        }
        m_adventures.startSweeps(Adventures::Sweep::Middling);
        m_session.wait(kPauseSeconds);
    }
    goToCityWar(m_session);
    greetFriends(m_session);
    claimTasks(m_session);
    growTeam(m_session);
    m_adventures.startSweeps(Adventures::Sweep::Long);
    // No time passes, but the user's figures are fetched again, ahead of the comparison that
    // follows the evening.
    m_session.wait(0);
}

void SensiblePlayer::recharge() {
    if (!m_session.habits.pays)
        return;
    const Value offers = m_session.tables()["recharge"];
    const auto pay = [this](const Value& offer) {
        m_session.pay(offer["id"].toText(), offer["num"].toInt());
    };
    if (m_day == 1) {
        pay(offers["MONTH"]);
        pay(offers["GOLD_POINT_MONTH"]);
    }
    // True on days 1, 8, 15 and so on.
    if (m_day % kWeek == 1)
        pay(offers["GOODS_INFO"][kWeeklyOffer]);
}

} // namespace client::sensible
