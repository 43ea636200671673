/*
 * Checks what the draws give, what they cost and when they are refused, for cards, equipment and
 * the passing event. SetUp grants 100000 goldpoint and no point, so the fall of goldpoint is the
 * whole cost. Since the draws differ, promises are tried over thirty rounds, while prices and
 * codes are compared exactly. The last test reads the album of cards once met.
 */
#include "engine/base/Json.h"
#include "server/Days.h"
#include "tests/support/ServerTest.h"

namespace server {
namespace {

class ServerSummoning : public ServerTest {
protected:
    void SetUp() override {
        play();
        become("{'vip': 10, 'user': {'goldpoint': 100000, 'point': 0}}");
    }
    Value summon(int kind, int count) { return ask("S_SUMMON", Value::list({kind, count})); }
    Value equip(int pool, int count) { return ask("S_EQUIP", Value::list({pool, count})); }
    // Measured from the sum set in SetUp, so it holds only until a test sets goldpoint anew.
    std::int64_t spent() { return 100'000 - player().amount("goldpoint"); }
};

TEST_F(ServerSummoning, EveryPoolNamesThingsOfTheColourItSays) {
    const Value rules = world().rules("summon");
    const Value equipment = world().tables["equip"];
    for (const auto& [name, pool] : rules.entries()) {
        for (const Value& row : pool["chances"].items()) {
            // The kind of a row decides where its ids are looked up: item in ci, equip in EQUIP,
            // all else in FRAG.
            const Value table = row["kind"] == "item" ? world().tables["ci"]
                                                      : equipment[row["kind"] == "equip" ? "EQUIP" : "FRAG"];
            EXPECT_FALSE(row["ids"].isEmpty()) << name;
            for (const Value& id : row["ids"].items())
                EXPECT_EQ(table[id.text()]["color"], row["color"]) << name << " " << id.text();
        }
    }
}

TEST_F(ServerSummoning, TenDrawsKeepTheirPromiseAndCostWhatWasShown) {
    const std::int64_t price = ask("S_ENTERSUMMON")["summonConfig"]["1"]["ten"]["user"]["paygold"].toInt64();
    for (int round = 1; round <= 30; ++round) {
        const Value cards = summon(1, 2)["f"]["item"];
        int count = 0;
        int best = 0;
        for (const auto& [id, number] : cards.entries()) {
            // One card may come up several times in a set, so the numbers are added up instead of
            // the entries being counted.
            count += number.toInt();
            best = std::max(best, world().tables["ci"][id]["color"].toInt());
            EXPECT_TRUE(player().cards().has(id));
        }
        EXPECT_EQ(count, 10);
        // The first set of ten promises colour 5, the later ones at least 4.
        EXPECT_GE(best, round == 1 ? 5 : 4);
        EXPECT_EQ(spent(), round * price);
    }
}

// Promised is equipment: fragments count as little as pieces of a lower colour.
TEST_F(ServerSummoning, TenDrawsOfEquipmentHoldThePromisedPiece) {
    const Value kinds = world().tables["equip"]["EQUIP"];
    for (const auto& [pool, promised] : {std::pair{1, 3}, {2, 4}}) {
        for (int round = 0; round < 30; ++round) {
            // Refilled every round, so that want of money cannot cut the thirty rounds short.
            become("{'user': {'goldpoint': 100000}}");
            int best = 0;
            const Value reward = equip(pool, 2)["reward"];
            // An id is cut after its "|"; without one, npos + 1 wraps to 0 and the whole id is
            // used. A set without pieces leaves best at 0 and fails.
            for (const auto& [id, number] : reward["equip"].entries())
                best = std::max(best, kinds[id.substr(id.find('|') + 1)]["color"].toInt());
            EXPECT_GE(best, promised) << engine::writeJson(reward);
        }
    }
}

TEST_F(ServerSummoning, RefusesBeforeItTakesMoney) {
    for (const auto& [kind, count] : {std::pair{2, 1}, {1, 0}, {1, 3}, {3, 2}})
        EXPECT_EQ(summon(kind, count)["r"], "-2") << kind << " " << count;
    EXPECT_EQ(equip(3, 1)["r"], "-2");
    player().store("item").set("21000001", 1000);
    EXPECT_EQ(summon(1, 1)["r"], "9009");
    // Has to be read before goldpoint is set to 29, which would count as spending.
    EXPECT_EQ(spent(), 0);
    become("{'user': {'goldpoint': 29}}");
    EXPECT_EQ(equip(1, 1)["r"], "7004");
}

TEST_F(ServerSummoning, EachPoolHasItsOwnFreeDraw) {
    const Value first = equip(1, 0);
    ASSERT_EQ(first["r"], "0");
    EXPECT_EQ(first["rareTime"], 0);
    // One second early the draw is refused and the reply says that 1 second is left. The wait of
    // the other pool stayed 0, as its free draw was not used.
    now += first["commonTime"].toInt() - 1;
    const Value early = equip(1, 0);
    EXPECT_EQ(early["r"], "10502");
    EXPECT_EQ(early["commonTime"], 1);
    now += 1;
    EXPECT_EQ(equip(1, 0)["r"], "0");
    EXPECT_EQ(spent(), 0);
}

TEST_F(ServerSummoning, TheEventGetsDearerRunsOutAndRests) {
    const Value info = ask("S_ACT_SUMMON_INIT")["info"];
    // The first price is the one shown, less the discount. After that each reply names the next
    // price, and the following round checks that exactly this was taken.
    std::int64_t price = Value(info["price"].toReal() * info["discount"].toReal()).toInt();
    for (int draws = 0; draws < 10; ++draws) {
        const std::int64_t before = spent();
        const std::int64_t next = summon(3, 1)["price"].toInt64();
        EXPECT_EQ(spent() - before, price);
        EXPECT_GT(next, price);
        price = next;
    }
    // Ten draws are the limit. When its time is up the event rests, with a code of its own, and
    // after the rest a draw succeeds again.
    EXPECT_EQ(summon(3, 1)["r"], "7013");
    now += info["laveTime"].toInt();
    play();
    EXPECT_EQ(summon(3, 1)["r"], "608");
    now += ask("S_ACT_SUMMON_INIT")["info"]["laveTime"].toInt();
    play();
    EXPECT_EQ(summon(3, 1)["r"], "0");
}

TEST_F(ServerSummoning, TheAlbumRemembersCardsThatAreGone) {
    become("{'cards': {'13000017': {}}}");
    const int met = ask("V_CARDMEET", Value::list({1, 16}))["itemcount"].toInt();
    player().cards().remove("13000017");
    // With 16 to a page, this card opens the second. It must stay listed after it is gone, and the
    // place after it is blank.
    const Value page = ask("V_CARDMEET", Value::list({2, 16}));
    EXPECT_EQ(page["list"][0], "13000017");
    EXPECT_EQ(page["list"][1], "");
    EXPECT_EQ(page["itemcount"], met);
}

} // namespace
} // namespace server
