/*
 * Fights battles with resolve and checks the outcome against the record of steps that a client
 * would play. Teams are drawn at random or built from the tables, then often boosted or wounded,
 * and resolve takes them with a seed of its own. In a record, d is the first side given and u the
 * second, and replay applies the steps to the starting members to find what is left. The last
 * tests keep records and ask for them by id.
 */
#include "server/battle/Battle.h"

#include <set>

#include "engine/base/Json.h"
#include "tests/support/ServerTest.h"

namespace server::battle {

namespace {

class ServerBattle : public ServerTest {
protected:
    // Draws keys from the card table until one begins with 1, so a card may come twice in a team.
    // The figures are taken last, because they must count the level and the stars.
    Side anyTeam(int count) {
        const Value cards = world().tables["ci"];
        Side side;
        for (int slot = 0; slot < count; ++slot) {
            std::string source;
            while (!source.starts_with('1'))
                source = cards.entries()[random.integer(0, int(cards.size()))].key;
            OwnedCard card = OwnedCard::fresh("7", source);
            card.growTo(world().tables, random.integer(65, 80));
            card.setStar(3); // With three stars a card has all its skills.
            side.fighters.push_back(fighterOf(world(), slot, card, figuresOf(world().tables, card)));
        }
        return side;
    }

    double winRate(double powerRatio) {
        constexpr int kFights = 200;
        int wins = 0;
        for (int seed = 0; seed < kFights; ++seed) {
            Side lower = anyTeam(5);
            const Side upper = anyTeam(5);
            // Brings lower to powerRatio times upper's power, as boost adds a share to each
            // figure. With powers of 1000 and 1200 and a ratio of 1.3, more is 1.3 * 1200 / 1000 -
            // 1 = 0.56.
            const double more = powerRatio * upper.power() / lower.power() - 1;
            lower.boost({more, more, more});
            wins += resolve(world(), lower, upper, seed).isWon;
        }
        return double(wins) / kFights;
    }

    engine::Random random;
};

// What a client has left on the field after the last step.
Value replay(const Value& record) {
    // The copy must be deep: the set calls below reach through own and other into field, and the
    // record itself is compared again later.
    const Value field = record.deepCopy();
    for (const Value& step : record["r"].items()) {
        const Value own = field[step["w"].text()]["members"];
        const Value other = field[step["w"] == "u" ? "d" : "u"]["members"];
        Value actor = own[step["a"][0].toInt()];
        EXPECT_GT(actor[9].toInt(), 0) << "the fallen act";
        if (step.has("army"))
            actor.set(9, step["army"][0]);
        for (int i = 0; i < std::ssize(step["d"].items()); ++i) {
            Value target = step.has("b") ? other[step["b"][i].toInt()] : own[step["c"][i].toInt()];
            EXPECT_GT(target[9].toInt(), 0) << "the fallen are struck";
            const Value& change = step["d"][i];
            const int damage = change[0].toInt() + change[1].toInt() + change[2].toInt();
            // A negative sum heals. With 50 of 100 left, -80 would give 130 and is cut to 100,
            // while a blow beyond what is left ends at 0.
            target.set(9, std::clamp(target[9].toInt() - damage, 0, target[10].toInt()));
        }
    }
    return field;
}

} // namespace

TEST_F(ServerBattle, TheRecordLeadsToTheOutcome) {
    std::set<std::string> skills;
    for (int seed = 0; seed < 200; ++seed) {
        Side lower = anyTeam(random.integer(2, 7));
        // The first fighter starts fallen and the second with half its health, so lower needs at
        // least two to have anyone standing.
        lower.setHealthShares(Value::list({0, 0.5}));
        const Side upper = anyTeam(random.integer(1, 7));
        const Outcome outcome = resolve(world(), lower, upper, seed);
        const Value field = replay(outcome.record);
        ASSERT_EQ(engine::writeJson(field["d"]), engine::writeJson(outcome.lower.toValue())) << seed;
        ASSERT_EQ(engine::writeJson(field["u"]), engine::writeJson(outcome.upper.toValue())) << seed;
        EXPECT_GT((outcome.isWon ? outcome.lower : outcome.upper).standing(), 0);
        // The same sides and seed must give the same record, so the first call must have left both
        // sides as they were.
        EXPECT_EQ(engine::writeJson(resolve(world(), lower, upper, seed).record),
                  engine::writeJson(outcome.record));
        for (const Value& step : outcome.record["r"].items())
            skills.insert(step["s"].toText());
    }
    const Value cards = world().tables["ci"];
    for (const auto& [id, card] : cards.entries()) {
        // The first two skills of a card aren't looked for. Each card must list at least two, or
        // subspan would reach past the end.
        for (const Value& skill : card["skills"].items().subspan(2))
            EXPECT_TRUE(skills.contains(skill.toText())) << skill.toText() << " is never used";
    }
}

TEST_F(ServerBattle, ClearlyMorePowerWinsAndEqualsAreOpen) {
    EXPECT_GT(winRate(1.3), 0.95);
    // With 200 fights chance alone moves the rate by about 0.035, so 0.1 leaves nearly three times
    // that.
    EXPECT_NEAR(winRate(1), 0.5, 0.1);
    const double ahead = winRate(1.05);
    EXPECT_TRUE(ahead > 0.5 && ahead < 0.85) << ahead;
}

TEST_F(ServerBattle, AFinalSkillIsCastOnceItIsEarnedAndByTheLeadersOfMonstersAtOnce) {
    const auto casters = [this](Side side) {
        std::set<std::string> sources;
        Side target = sideOf(world(), {.count = 5});
        // Both sides gain so much com that the fights last long enough for a final skill to come
        // up. The side was passed by value, so the caller's stays as it is.
        for (Side* enduring : {&side, &target})
            enduring->boost({.com = 10'000});
        for (int seed = 0; seed < 20; ++seed) {
            const Value record = resolve(world(), side, target, seed).record;
            for (const Value& step : record["r"].items()) {
                const bool isFinal = world().tables["sk"]["ALL_SKILL"][step["s"].toText()]["type"] == 4;
                if (isFinal && step["w"] == "d")
                    sources.insert(record["d"]["members"][step["a"][0].toInt()][1].toText());
            }
        }
        return sources;
    };
    play();
    struct Case {
        std::string_view growth;
        bool casts;
    };
    // Level 65 and three stars are both needed: each of the first two cases misses one.
    for (const Case& c : {Case{"{'level': 64, 'star': 3}", false}, Case{"{'level': 65, 'star': 2}", false},
                          Case{"{'level': 65, 'star': 3}", true},
                          Case{"{'exp': 900000, 'breaks': [], 'star': 3}", true}}) { // Its limit was lowered.
        become("{'team': ['13000001'], 'cards': {'13000001': " + std::string(c.growth) + "}}");
        Player owner = player();
        EXPECT_EQ(casters(sideOf(world(), owner)).contains("13000001"), c.casts) << c.growth;
    }
    // Five monsters fight, but only the captain may appear.
    EXPECT_EQ(casters(sideOf(world(), {.captain = "15000062", .count = 5})),
              std::set<std::string>({"15000062"}));
}

TEST_F(ServerBattle, ABossWinsByStandingAndKeepsItsWounds) {
    Side boss = sideOf(world(), {.captain = "15000062", .level = 1, .strength = 0.1, .count = 1});
    boss.boost({.com = 10'000});
    // With mustDefeatAll a boss that still stands after the last round has won. Its small strength
    // lets the team last that long as well.
    const Outcome outcome = resolve(world(), anyTeam(5), boss, 1, {.mustDefeatAll = true});
    EXPECT_FALSE(outcome.isWon);
    EXPECT_EQ(outcome.rounds, kMostRounds);
    // The shares must be exact enough to give back the whole number of health left after the
    // damage.
    boss.setHealthShares(outcome.upper.healthShares());
    EXPECT_EQ(boss.health(), boss.greatestHealth() - outcome.damage);

    const Outcome nobody = resolve(world(), {}, boss, 1);
    EXPECT_FALSE(nobody.isWon);
    EXPECT_FALSE(nobody.record["r"].isEmpty());
}

TEST_F(ServerBattle, EveryRoundOfTheTablesCanBeWonAtItsLevel) {
    constexpr double kWellGrown = 3; // For stars and equipment, which the last monsters need.
    for (const char* key : {"ba", "ah"}) {
        const Value table = world().tables[key];
        for (const auto& [id, battle] : table["M"].entries()) {
            for (const Value& round : battle["round"].items()) {
                const Side monsters = sideOfRound(world(), round.text());
                // The team has the monsters' level and differs by its strength of 3. A single seed
                // decides each fight.
                const Side team = sideOf(world(), {.level = monsters.level, .strength = kWellGrown});
                EXPECT_TRUE(resolve(world(), team, monsters, 1).isWon) << round.text();
                EXPECT_NE(landOfRound(world(), round.text()), "");
            }
        }
    }
    EXPECT_GT(sideOfBounty(world(), "10").power(), sideOfBounty(world(), "1").power());
}

TEST_F(ServerBattle, RecordsAreGivenAgainUntilTheyMakeRoom) {
    play();
    Player fighter = player();
    const Outcome outcome = fight(world(), sideOf(world(), fighter), sideOfRound(world(), "60001_1"));
    EXPECT_TRUE(outcome.isWon) << "a new player's first fight";
    start();
    EXPECT_EQ(ask("BA_GET", Value::list({outcome.recordId}))["d"], engine::writeJson(outcome.record));
    EXPECT_EQ(ask("BA_GET", Value::list({"../shared"}))["r"], "7022");

    Value record = Value::object();
    // Each call opens the folder anew, so the ids must go on from what lies there. With room for
    // two, keeping 3 drops 1.
    for (const char* id : {"1", "2", "3"})
        EXPECT_EQ(Records(folder / "few", 2).keep(record), id);
    EXPECT_FALSE(Records(folder / "few", 2).find("1"));
    EXPECT_TRUE(Records(folder / "few", 2).find("2"));
}

TEST_F(ServerBattle, ARecordStaysWhileAListOffersIt) {
    play();
    become("{'level': 60, 'team': ['13000002']}");
    const Value arena = Value::list({"default"});
    const Value rival = ask("P_ENTER", arena)["f"][0]["uid"];
    const Value listed = ask("P_FIGHT", Value::list({"default", rival}))["f"]["rid"];
    Value record = Value::object();
    const std::string other = world().records.keep(record);
    // Twice as many records as fit push out other, though it is newer than the listed one, which
    // stays because the arena's list still offers it.
    for (std::size_t fights = 0; fights < 2 * Records::kMost; ++fights)
        world().records.keep(record);
    for (int time = 0; time < 2; ++time, start()) {
        EXPECT_EQ(ask("BA_GET", Value::list({listed}))["r"], "0");
        EXPECT_EQ(ask("BA_GET", Value::list({other}))["r"], "7022");
    }
}

} // namespace server::battle
