#include "tests/support/sensible/Adventures.h"

#include <algorithm>

#include "server/dungeon/Party.h"
#include "tests/support/Wanderer.h"
#include "tests/support/sensible/Growing.h"

namespace server::sensible {

namespace {

constexpr int kLossesToTurnBack = 3;
constexpr double kGrowthToTryAgain = 1.04;
constexpr double kHealthToWalkOn = 0.75;
constexpr int kEnergyForAWalk = 20; // In rolls.
constexpr int kHuntsAVisit = 6;
constexpr int kSweepLevel = 1; // The middle one.
constexpr int kSweepsAVisit = 8;
constexpr int kFirstJourney = 60001;

} // namespace

Adventures::Adventures(Session& session)
    : m_session(session), m_campaign(session.world(), session.player()) {}

void Adventures::pressOn() {
    const Value copies = m_session.table("ba")["B"];
    for (const auto& [copy, row] : copies.entries()) {
        const bool isOpen = !row["pid"].isTrue() || m_campaign.isCleared(row["pid"].toText());
        const bool isOnChart = !copy.starts_with('1') || copy == "10000";
        const int energy =
            kEnergyForAWalk * m_session.rules("dungeon")["energyARoll"][row["type"].text()].toInt();
        if (isOpen && isOnChart && !m_campaign.isCleared(copy) && dares(copy, row) &&
            m_session.energy() >= energy && (m_campaign.runs().has(copy) || canStart(copy)))
            walk(copy);
    }
    const Value battles = m_session.table("ah")["BATTLEFIELD_INFO"];
    for (const auto& [id, row] : battles.entries()) {
        if (darkWins().has(id))
            continue;
        if (!dares(id, row) || m_session.energy() < row["enegy"].toInt() || !fightInTheDark(id))
            break;
    }
}

void Adventures::harvest() {
    for (int hunt = 0; hunt < kHuntsAVisit && huntFragments();)
        ++hunt;
    const std::int64_t seconds = m_session.rules("sweeps")["pro"][kSweepLevel]["date"].toInt();
    for (int sweeps = 0; sweeps < kSweepsAVisit && startSweep(); ++sweeps) {
        sweeps += startSweep();
        m_session.wait(seconds);
    }
}

int Adventures::journeys() const {
    return cleared('6');
}

int Adventures::eliteJourneys() const {
    return cleared('8');
}

int Adventures::darkBattles() const {
    return static_cast<int>(darkWins().size());
}

std::string Adventures::obstacle() const {
    const std::string next = std::to_string(kFirstJourney + journeys());
    const Value row = m_session.table("ba")["B"][next];
    if (row.isNull())
        return "";
    if (row["needlv"].toInt() > m_session.level())
        return "level " + row["needlv"].toText();
    return m_beatenAt.contains(next) ? "the monsters" : "energy";
}

bool Adventures::dares(const std::string& id, const Value& row) const {
    const auto beaten = m_beatenAt.find(id);
    return row["needlv"].toInt() <= m_session.level() &&
           (beaten == m_beatenAt.end() || m_session.power() >= beaten->second * kGrowthToTryAgain);
}

// As the chart shows it: fights left today, neither twin being swept, and a free one of the two places.
bool Adventures::canStart(const std::string& copy) const {
    try {
        m_campaign.needFreeToStart(copy);
    } catch (const Refusal&) {
        return false;
    }
    return m_campaign.fightsLeft(copy) > 0;
}

int Adventures::cleared(char firstDigit) const {
    int count = 0;
    const Value copies = m_session.table("ba")["B"];
    for (const auto& [copy, row] : copies.entries())
        count += copy.starts_with(firstDigit) && m_campaign.isCleared(copy);
    return count;
}

void Adventures::walk(const std::string& copy) {
    dungeon::Wanderer wanderer(
        m_session.world().tables, copy,
        [this](client::Command command, const Value& params) { return m_session.ask(command, params); },
        [&] { return m_campaign.runs()[copy]; });
    wanderer.standAtEntry(m_session.ask("BA_ENTERB", Value::list({copy, true})));
    const int energyARoll =
        m_session.rules("dungeon")["energyARoll"][m_campaign.isElite(copy) ? "pro" : "normal"].toInt();
    while (m_campaign.runs().has(copy) && m_session.energy() >= energyARoll) {
        if (wanderer.fightsLost < kLossesToTurnBack && healIfHurt(copy)) {
            wanderer.takeTurn();
        } else {
            m_session.ask("BA_GIVEUP", Value::list({copy}));
            m_beatenAt[copy] = m_session.power();
        }
    }
    m_session.fightsWon += wanderer.fightsWon;
    m_session.fightsLost += wanderer.fightsLost;
}

bool Adventures::healIfHurt(const std::string& copy) {
    const Value run = m_campaign.runs()[copy];
    const battle::Side team = dungeon::Party(m_session.world(), m_session.player(), run).side();
    if (team.health() >= team.greatestHealth() * kHealthToWalkOn)
        return true;
    if (m_session.held("other", "healing") == 0 &&
        m_session.coins() < m_session.rules("dungeon")["medicinePrice"].toInt())
        return false;
    m_session.ask("BA_HEALING", Value::list({copy}));
    return true;
}

bool Adventures::fightInTheDark(const std::string& id) {
    const Value rounds = m_session.table("ah")["M"][id]["round"];
    const bool isWon = std::ranges::all_of(rounds.items(), [this](const Value& round) {
        return m_session.ask("DARK_FIGHT", Value::list({round}))["iswin"].isTrue();
    });
    m_session.countFight(isWon);
    if (!isWon)
        m_beatenAt[id] = m_session.power();
    return isWon;
}

// In the battle where the first that he lacks is most likely.
bool Adventures::huntFragments() {
    const Value table = m_session.table("ah");
    const Value wins = darkWins();
    for (const std::string& fragment : wantedFragments(m_session)) {
        std::string best;
        for (const auto& [id, deaths] : wins.entries()) {
            const Value drops = table["M"][id]["drops"];
            if (std::ranges::count(drops.items(), Value(fragment)) > 0 &&
                dares(id, table["BATTLEFIELD_INFO"][id]) &&
                (best.empty() || drops.size() <= table["M"][best]["drops"].size()))
                best = id;
        }
        if (best.empty() || m_session.energy() < table["BATTLEFIELD_INFO"][best]["enegy"].toInt())
            continue;
        if (wins[best] == 0 && m_session.held("other", "redisCard") > 0)
            m_session.ask("DARK_RAIDS", Value::list({best, 1, 0}));
        else
            fightInTheDark(best);
        return true;
    }
    return false;
}

// Of the farthest journey that is free, the elite one if he has won it.
bool Adventures::startSweep() {
    constexpr int kToElite = 20000;
    for (int journey = kFirstJourney + journeys() - 1; journey >= kFirstJourney; --journey) {
        for (const std::string& copy : {std::to_string(journey + kToElite), std::to_string(journey)}) {
            const Value level =
                m_session.rules("sweeps")[m_campaign.isElite(copy) ? "pro" : "normal"][kSweepLevel];
            if (m_campaign.isCleared(copy) && m_session.energy() >= level["energy"].toInt() &&
                canStart(copy)) {
                m_session.ask("BA_RAIDS", Value::list({copy, level["id"], 0, 0}));
                return true;
            }
        }
    }
    return false;
}

} // namespace server::sensible
