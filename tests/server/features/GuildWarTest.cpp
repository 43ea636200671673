/*
 * Tests fights between guilds: challenges and their answers, the bounty with its three gates, and
 * the evening war for cities down to its battle records. The player enters guild 101 as vice
 * leader with a strongly trained card. Tests move now past a deadline and then send a command,
 * whose reply shows the outcome. play switches between accounts that share one world, so what one
 * player does is there for the next.
 */
#include <map>

#include "server/guild/CityWar.h"
#include "tests/support/ServerTest.h"

namespace server::guild {
namespace {

class ServerGuildWar : public ServerTest {
protected:
    ServerGuildWar() {
        play();
        become(
            "{'level': 80, 'user': {'goldpoint': 1000, 'point': 0}, 'team': ['15000007', '15000008'], "
            "'cards': "
            "{'15000007': {'level': 80, 'training': [90000, 90000, 900000]}}}");
        Guild guild = own();
        Guilds(world(), kServer).admit(guild, player().id(), kViceLeader);
    }

    Guild own() { return *Guilds(world(), kServer).find("101"); }
    Value reply(std::string_view command, std::initializer_list<Value> params = {}) {
        return ask(command, Value::list(params));
    }
    Value code(std::string_view command, std::initializer_list<Value> params = {}) {
        return reply(command, params)["r"];
    }
    // Stays within the current day and may also turn the clock back; 18.5 is half past six in the
    // evening.
    void setHour(double hour) { now = startOfDay(dayOf(now)) + static_cast<std::int64_t>(hour * kHour); }
};

TEST_F(ServerGuildWar, SettlesEachChallengeOnceAndMakesItsFighterRest) {
    EXPECT_EQ(code("UN_ATTACK", {"101"}), Codes::ERR_NOT_CAN_FIGHT_SELF_UNIONS);
    ASSERT_EQ(code("UN_ATTACK", {"122"}), "0");
    EXPECT_EQ(code("UN_ATTACK", {"121"}), Codes::ERR_IN_CDTIME);
    const Value challenge = reply("UN_GETPKLOG", {"", 0, 20, "attack"})["list"][0];
    EXPECT_EQ(code("UN_DEFEND", {challenge["id"]}), Codes::ERR_NOT_CAN_FIGHT_SELF_UNIONS);
    play("bert"); // Nor may a friend from the same guild answer it.
    Guild guild = own();
    Guilds(world(), kServer).admit(guild, player().id(), kViceLeader);
    EXPECT_EQ(code("UN_DEFEND", {challenge["id"]}), Codes::ERR_NOT_CAN_FIGHT_SELF_UNIONS);
    play();
    const std::int64_t before = own().donations();
    // After 300 seconds the challenge is settled. Looking at it twice must not pay the 30 twice.
    now += 300;
    for (int look = 0; look < 2; ++look)
        EXPECT_EQ(reply("UN_PKBASEINFO")["baseinfo"]["myDonates"], 30);
    EXPECT_EQ(own().donations(), before + 30);
    // The gain goes to the one who fought; bert is in the guild but gets 0.
    for (const auto& [member, gain] : {std::pair{"bert", 0}, {"anna", 30}}) {
        play(member);
        EXPECT_EQ(reply("UN_GETAPKLOG", {challenge["id"]})["item"]["donatesToPlayer"], gain) << member;
    }

    const Value raid = reply("UN_GETPKLOG", {"", 0, 20, "defend"})["list"][0];
    EXPECT_EQ(raid["attackerTradeName"], "新芽"); // The guild that the player robbed takes revenge.
    // A fighter rests 600 seconds after his attack, of which 300 have passed.
    EXPECT_EQ(code("UN_DEFEND", {raid["id"]}), Codes::ERR_IN_CDTIME);
    now += 59; // Now 241 seconds are left, which cost as much as five minutes.
    ASSERT_EQ(code("UN_CPKCD"), "0");
    EXPECT_EQ(player().amount("goldpoint"), 990);
    // 59 + 241 = 300 seconds after the raid appeared, the time to answer it has run out, and the
    // guild loses 15.
    now += 241;
    EXPECT_EQ(code("UN_DEFEND", {raid["id"]}), Codes::ERR_PK_TIME_OUT);
    EXPECT_EQ(reply("UN_GETAPKLOG", {raid["id"]})["item"]["donatesToTrade"], -15);
    setHour(18.5);
    EXPECT_EQ(code("UN_ATTACK", {"121"}), Codes::ERR_NOT_IN_PK_TIME);
}

TEST_F(ServerGuildWar, WhoeverAnswersAChallengeFightsBelow) {
    // Sent for its effect: it brings about the raid that the next command lists.
    reply("UN_PKBASEINFO");
    const Value raid = reply("UN_GETPKLOG", {"", 0, 20, "defend"})["list"][0];
    // The reply holds the record as a text of JSON, which has to be parsed once more.
    const Value battle = json(reply("BA_GET", {reply("UN_DEFEND", {raid["id"]})["recid"]})["d"].text());
    EXPECT_EQ(battle["d"]["uid"], player().id());
    const Value result = reply("UN_GETAPKLOG", {raid["id"]})["item"]["result"];
    // A result of 1 is a win for the player's side, which is d.
    EXPECT_EQ(battle["w"], result == 1 ? "d" : "u");
}

TEST_F(ServerGuildWar, PaysABountyWithItsLastFightAndCountsRunsByTheDay) {
    for (int run = 0; run < 5; ++run) {
        const std::int64_t coins = player().amount("gamepoint");
        Value last;
        // Nothing is paid before the third gate. The sum then grows by 1000 a run: 1600 for the
        // first, 5600 for the fifth.
        for (int gate = 0; gate < 3; ++gate) {
            EXPECT_EQ(player().amount("gamepoint"), coins);
            last = reply("RAVIK_FIGHT");
            ASSERT_EQ(last["iswin"], 1);
        }
        EXPECT_EQ(last["reward"]["user"]["gamepoint"], 1600 + 1000 * run);
        EXPECT_EQ(player().amount("gamepoint"), coins + 1600 + 1000 * run);
        EXPECT_EQ(code("RAVIK_FIGHT"), run < 4 ? Codes::ERR_IN_CDTIME : Codes::ERR_NO_LEFTTIMES);
        EXPECT_EQ(code("RAVIK_CLEAN", {1}), Codes::ERR_OUT_OF_RANGE);
        // Ends the rest, without which the next run could not begin. It is paid for after the
        // fifth run too, hence 5 * 44.
        ASSERT_EQ(code("RAVIK_CLEAN", {500}), "0");
    }
    EXPECT_EQ(player().amount("goldpoint"), 1000 - 5 * 44);
    now += kDay;
    EXPECT_EQ(reply("RAVIK_INIT")["info"]["laveNums"], 5);
    ASSERT_EQ(reply("RAVIK_FIGHT")["iswin"], 1);
    become("{'team': ['13000001'], 'cards': {'13000001': {'level': 1}}}");
    EXPECT_EQ(reply("RAVIK_FIGHT")["reward"]["user"]["gamepoint"], 200) << "for the gate before";
}

TEST_F(ServerGuildWar, KeepsTheHoursOfTheWar) {
    EXPECT_EQ(reply("CITY_ENTER")["signgeCity"], -1);
    EXPECT_EQ(code("CITY_SIGN", {"1"}), Codes::ERR_IS_NOT_IN_TIME);
    setHour(10);
    EXPECT_EQ(code("CITY_SIGN", {"6"}), Codes::ERR_NOT_OPEN_CITY);
    // An elder may not sign up; vice leader is the lowest office here that may.
    own().setOffice(player().id(), kElder);
    EXPECT_EQ(code("CITY_SIGN", {"1"}), Codes::ERR_NOT_ENOUGH_AUTHOR);
    own().setOffice(player().id(), kViceLeader);
    ASSERT_EQ(code("CITY_SIGN", {"2"}), "0");
    EXPECT_EQ(code("CITY_SIGN", {"1"}), Codes::ERR_ALREADY_SIGN);
    setHour(19);
    EXPECT_EQ(code("CITY_JOIN", {"2"}), Codes::ERR_NOT_IN_JOIN_TIME);
    setHour(20);
    EXPECT_EQ(code("CITY_JOIN", {"1"}), Codes::ERR_NOT_IN_JOIN_TIME);
    // Joining is open at 20:00, and just for the city signed up for. The reply counts the seconds
    // until the war starts, an hour later.
    EXPECT_EQ(reply("CITY_JOIN", {"2"})["start"], kHour);
    EXPECT_FALSE(reply("CITY_GET_CUR_FIGHT").has("recid"));

    now += kDay / 2; // The war has ended while he was away.
    const Value late = reply("CITY_GET_CUR_FIGHT");
    EXPECT_FALSE(late.has("recid"));
    EXPECT_EQ(late["end"], 0);
}

TEST_F(ServerGuildWar, AGuildDefendsItsCityWithoutSigningUpEvenIfAllPlacesAreTaken) {
    own().setOffice(own().leaderId(), kMember);
    own().setOffice(player().id(), kLeader); // So that the crowd does not sign up for it.
    // Comes first so that the cities are there when they are read from the shared state. city
    // shares that state, so setting owner hands the city over.
    reply("CITY_ENTER");
    Value city = world().shared(kServer, "cities")["cities"]["5"];
    city.set("owner", own().id());
    setHour(10);
    // The first two entries are the number of guilds signed up and the number of places.
    const Value before = reply("CITY_LOOK_ONE_CITY", {"5"})["cityCfg"];
    ASSERT_EQ(reply("CITY_ENTER")["signgeCity"], -1) << "he may still choose another city";
    // Takes the free places with new players, each founding a guild. The letter keeps their
    // accounts distinct, and level 30 with 1000 goldpoint is enough to found one.
    for (int places = before[1].toInt() - before[0].toInt(); places > 0; --places) {
        play(std::string(4, static_cast<char>('a' + places)));
        become("{'level': 30, 'user': {'goldpoint': 1000}}");
        ASSERT_EQ(code("UNIONS_SETUP", {"敌" + std::to_string(places)}), "0");
        ASSERT_EQ(code("CITY_SIGN", {"5"}), "0");
    }
    ASSERT_EQ(code("UNIONS_DISMISS"), "0"); // Which gives the last place back.
    ASSERT_EQ(code("UNIONS_SETUP", {"新敌"}), "0");
    ASSERT_EQ(code("CITY_SIGN", {"5"}), "0");
    setHour(20);
    EXPECT_EQ(reply("CITY_ENTER")["signgeCity"], 5) << "no player's guild gives way";
    play();
    EXPECT_EQ(reply("CITY_ENTER")["signgeCity"], 5);
    // The defence has not pushed the number of guilds above the places.
    EXPECT_EQ(reply("CITY_LOOK_ONE_CITY", {"5"})["cityCfg"][0], before[1]);
    ASSERT_EQ(code("CITY_JOIN", {"5"}), "0");
    setHour(22);
    EXPECT_EQ(reply("CITY_ENTER")["mycity"]["id"], "5");
}

TEST_F(ServerGuildWar, ARefusedCommandTakesNoBattleBackAndTheIncomeIsToldOnce) {
    own().remove(player().id()); // So that he did not fight in yesterday's war.
    Guilds guilds(world(), kServer);
    // Built for its effect: it settles yesterday's war while the player is outside the guild.
    // Admitting him first would let him take part in it.
    const CityWar past(guilds);
    Guild guild = own();
    guilds.admit(guild, player().id(), kViceLeader);
    setHour(10);
    ASSERT_EQ(code("CITY_SIGN", {"2"}), "0");
    setHour(20);
    ASSERT_EQ(code("CITY_JOIN", {"2"}), "0");
    setHour(22);
    // The first command after the war is a refused one. A refusal undoes what its command changed,
    // yet the war settled along the way must stand, as the checks below show.
    EXPECT_EQ(code("CITY_SIGN", {"2"}), Codes::ERR_IS_NOT_IN_TIME);
    EXPECT_EQ(pushed("UNIONS_REWARD")["reward"], 1);
    const Value won = world().shared(kServer, "cities")["cities"]["2"];
    EXPECT_EQ(won["owner"], "101");
    EXPECT_EQ(won["veterans"].size(), own().size()) << "whoever stayed away has an income, too";
    EXPECT_EQ(reply("CITY_ENTER")["mycity"]["canget"], 1);
    EXPECT_TRUE(pushed("UNIONS_REWARD").isNull());
    // The order matters: the first claim on city 2 pays, and the second finds the income taken.
    for (const auto& [city, result] :
         {std::pair{"1", Codes::ERR_OUT_OF_RANGE}, {"2", Codes::DONE}, {"2", Codes::ERR_IS_ALREADY_GET}})
        EXPECT_EQ(code("CITY_GET_CITY_DAILY_REWARD", {city}), result) << city;
    play("berta");
    guild = own();
    guilds.admit(guild, player().id(), kMember);
    // She joined after the war, so she has no share in its income.
    EXPECT_EQ(code("CITY_GET_CITY_DAILY_REWARD", {"2"}), Codes::ERR_NOT_JOIN_FIGHT);
}

TEST_F(ServerGuildWar, WritesRecordsThatCanBePlayed) {
    EXPECT_EQ(reply("CITY_ENTER")["cityStatus"].size(), 5u);
    for (const char* city : {"1", "2", "3", "4", "5"}) {
        const Value battles = reply("CITY_GETRECORD", {city})["data"];
        ASSERT_FALSE(battles.isEmpty());
        for (const Value& battle : battles.items()) {
            const Value record = json(reply("BA_GET", {battle[2]})["d"].toText());
            EXPECT_EQ(record["w"], battle[3]);
            // Duels in a round: at most three in the first, and later no more than in the round
            // before.
            std::map<int, int> lanes;
            std::map<std::string, double> health;
            int topFallen = 0;
            for (const Value& duel : record["f"].items()) {
                const int round = duel["r"].toInt();
                EXPECT_LE(++lanes[round], round == 1 ? 3 : lanes[round - 1]);
                // A duel that top does not win costs it a fighter, whatever else w says.
                topFallen += duel["w"] != "top";
                for (const char* side : {"d", "u"}) {
                    // Starts at 1 when a fighter first appears and otherwise finds what his last
                    // duel left him. b must equal it and a replaces it: after 1 to 0.4 the next
                    // duel has to begin at 0.4.
                    double& left = health.try_emplace(duel[side]["id"].toText(), 1).first->second;
                    EXPECT_GT(left, 0) << "one who has fallen fights again";
                    EXPECT_EQ(duel[side]["b"].toReal(), left);
                    left = duel[side]["a"].toReal();
                }
            }
            const Value& top = record["info"]["top"];
            // Top wins exactly if someone on its list still stands: of five fighters, four may
            // fall.
            EXPECT_EQ(record["w"] == top["union"]["unionsId"], topFallen < std::ssize(top["list"].items()));
        }
    }
}

} // namespace
} // namespace server::guild
