/*
 * Tests guild commands from founding and joining to offices, donations, skills and the shop, among
 * the guilds of the crowd. join puts the player straight into guild 101, past application and
 * acceptance. guilds() and best() build new objects on each call over the same stored data, so a
 * change made through one is seen by the next and by the server. The crowd's decisions show after
 * time has passed: tests move now, then ask again.
 */
#include "server/guild/Guilds.h"
#include "tests/support/ServerTest.h"

namespace server::guild {
namespace {

class ServerGuild : public ServerTest {
protected:
    ServerGuild() {
        play();
        become(
            "{'level': 30, 'user': {'goldpoint': 1000, 'point': 0}, 'goods': {'unions': {'unionsGold': "
            "100}}}");
    }

    Guilds guilds() { return {world(), kServer}; }
    // Guild 101 must exist, so a test may not call this once it has dismissed that guild.
    Guild best() { return *guilds().find("101"); }
    Value code(std::string_view command, std::initializer_list<Value> params = {}) {
        return ask(command, Value::list(params))["r"];
    }
    void join(std::string_view office) {
        Guild guild = best();
        guilds().admit(guild, player().id(), office);
    }
};

TEST_F(ServerGuild, AsksEveryCommandForItsOffice) {
    struct Case {
        std::string_view command;
        // Compared with < as text below, so the values of the offices must sort from member up to
        // leader.
        std::string_view lowest;
        std::string_view params = "[]";
    };
    // UNIONS_DISMISS stays last: for a leader it ends the guild, and a case after it would meet a
    // player without one instead of the check of his office.
    const Case cases[] = {{"UNIONS_ENERT", kMember},
                          {"UNIONS_MEMBERS", kMember, "[0, 20]"},
                          {"UNIONS_MEMBERS_RANK", kMember, "[0, 20]"},
                          {"UNIONS_UNIONSKILLINIT", kMember},
                          {"UNIONS_PERSONKILL_INIT", kMember},
                          {"UNIONS_ADD_PERSON_KILL", kMember, "[[]]"},
                          {"UNIONS_DONATIONS_INIT", kMember},
                          {"UNIONS_DONATIONS", kMember, "[1, 1]"},
                          {"UNIONS_SHOP_GET_SHOP_INFO", kMember, "[0, 20]"},
                          {"UNIONS_SHOP_EXCHANGE_ITEM", kMember, "['1']"},
                          {"UNIONS_ADDMEMBERS_INIT", kElder, "[0, 20]"},
                          {"UNIONS_ADDMEMBERS", kElder, "[[]]"},
                          {"UNIONS_DELAPPLYMEMBERS", kElder, "[[]]"},
                          {"UNIONS_KICK", kViceLeader, "['', '']"},
                          {"UNIONS_ADD_NOTES", kLeader, "['']"},
                          {"UNIONS_STEPPEDBACK", kLeader, "['', '']"},
                          {"UNIONS_PROMOTION_INIT", kLeader, "[1, '']"},
                          {"UNIONS_PROMOTION", kLeader, "[1, '', '', '']"},
                          {"UNIONS_UNIONSKILL", kLeader, "['']"},
                          {"UNIONS_RESET_KILL", kLeader},
                          {"UNIONS_DISMISS", kLeader}};
    ASSERT_EQ(code("UNIONS_INIT", {0, 20}),
              "0"); // Founds the crowd's guilds now: each refusal would undo it.
    // Membership is checked before office and params, so even empty names and lists get this code.
    for (const Case& c : cases)
        EXPECT_EQ(ask(c.command, json(c.params))["r"], Codes::ERR_NOT_IN_UNIONS) << c.command;
    for (const auto& [command, params] : std::initializer_list<std::pair<std::string_view, std::string_view>>{
             {"UNIONS_QUIT", "[]"},
             {"UN_PKBASEINFO", "[]"},
             {"UN_GETPKLIST", "[0, 20]"},
             {"UN_ATTACK", "['101']"},
             {"UN_DEFEND", "['1']"},
             {"UN_CPKCD", "[]"},
             {"UN_GETPKLOG", "['', 0, 20, 'user']"},
             {"UN_GETAPKLOG", "['1']"},
             {"RAVIK_INIT", "[]"},
             {"RAVIK_FIGHT", "[]"},
             {"RAVIK_CLEAN", "[0]"},
             {"CITY_ENTER", "[]"},
             {"CITY_SIGN", "['1']"},
             {"CITY_JOIN", "['1']"},
             {"CITY_GET_CITY_DAILY_REWARD", "['1']"}})
        EXPECT_EQ(ask(command, json(params))["r"], Codes::ERR_NOT_IN_UNIONS) << command;
    join(kMember);
    for (std::string_view office : {kMember, kElder, kViceLeader, kLeader}) {
        best().setOffice(player().id(), office);
        // The code must appear below the lowest office and must not appear from there on. Other
        // refusals are fine, since many of these params name nobody.
        for (const Case& c : cases)
            EXPECT_EQ(ask(c.command, json(c.params))["r"] == Codes::ERR_NOT_ENOUGH_AUTHOR, office < c.lowest)
                << c.command << office;
    }
}

TEST_F(ServerGuild, FoundsOneOnlyUnderAFitNameAndKeepsIt) {
    // Empty, seven characters, an inner blank, markup, a placeholder and a character that reverses
    // the direction of text. The length counts characters, not bytes: six Chinese ones pass below.
    for (std::string_view name : {"", "七个字的公会名", "a b", "<b>", "%name%", "a\u202Eb"})
        EXPECT_EQ(code("UNIONS_SETUP", {name}), Codes::ERR_INVALID_UNIONS_NAME) << name;
    EXPECT_EQ(code("UNIONS_SETUP", {best().name()}), Codes::ERR_UNIONSNAME_EXISTED);
    become("{'level': 24}");
    EXPECT_EQ(code("UNIONS_SETUP", {"六个字的公会"}), Codes::ERR_NOT_ENOUGH_LEVEL);
    become("{'level': 25}");
    ASSERT_EQ(code("UNIONS_SETUP", {"六个字的公会 "}), "0") << "a key leaves a blank";
    // Founding costs 200 of the 1000; the refusals before it have cost nothing.
    EXPECT_EQ(player().amount("goldpoint"), 800);
    EXPECT_EQ(code("UNIONS_SETUP", {"another"}), Codes::ERR_IN_UNIONS);
    EXPECT_EQ(pushed("UNIONS_APPLY_MIND")["apply"], 4);
    EXPECT_NE(code("UNIONS_QUIT"), "0"); // The guild would have no leader.

    // Starts the server anew, so the office must come from stored data.
    start();
    play();
    EXPECT_EQ(ask("UNIONS_ENERT")["surfaceInfo"]["officalRank"], kLeader);
}

TEST_F(ServerGuild, CountsPagesFromZero) {
    const Value second = ask("UNIONS_INIT", Value::list({1, 20}));
    // With 20 to a page, page 0 holds ranks 1 to 20 and page 1 the remaining two.
    EXPECT_EQ(second["itemcount"], 22);
    EXPECT_EQ(second["list"][0]["rank"], 21);
}

TEST_F(ServerGuild, TheCrowdAcceptsPromotesDonatesAndDropsWhoStaysAway) {
    for (std::string_view id : {"122", "121", "120", "119", "118"})
        ASSERT_EQ(code("UNIONS_APPLY", {id}), "0");
    EXPECT_EQ(code("UNIONS_APPLY", {"101"}), Codes::ERR_MAX_APPLY_NUMS);
    EXPECT_EQ(code("UNIONS_ENERT"), Codes::ERR_NOT_IN_UNIONS);
    // A minute later he has been accepted. The count over the ranking shows that just one of his
    // five applications has made him a member.
    now += 60;
    const Value first = ask("UNIONS_ENERT")["surfaceInfo"];
    EXPECT_EQ(first["officalRank"], kMember);
    EXPECT_EQ(std::ranges::count_if(guilds().ranking(), [&](const Guild& g) { return g.has(player().id()); }),
              1);

    // Donates directly, past the limit of a day. The total must grow by more than these 5000,
    // because others donate during the week as well.
    guilds().need(player()).donate(player().id(), 5000);
    now += 7 * kDay;
    const Value later = ask("UNIONS_ENERT")["surfaceInfo"];
    EXPECT_EQ(later["officalRank"], kViceLeader);
    EXPECT_GT(later["donations"].toInt(), first["donations"].toInt() + 5000);
    EXPECT_EQ(guilds().need(player()).weeklyDonationsOf(player().id()), 0);

    // Counted from his last visit: seven days away kept him in, fifteen put him out.
    now += 15 * kDay;
    EXPECT_EQ(code("UNIONS_ENERT"), Codes::ERR_NOT_IN_UNIONS);
    EXPECT_EQ(player().figure("unionsId"), "");
}

// However he leaves it, and also when he leaves again.
TEST_F(ServerGuild, SlotsThatDonationsHaveOpenedOutlastTheGuild) {
    const auto donated = [&] { return ask("UNIONS_UNIONSKILLINIT")["personDonations"]; };
    join(kMember);
    guilds().need(player()).donate(player().id(), 3000);
    now += 15 * kDay; // The crowd drops him.
    ASSERT_EQ(code("UNIONS_ENERT"), Codes::ERR_NOT_IN_UNIONS);
    join(kMember);
    EXPECT_EQ(donated(), 3000);
    now += kDay;
    EXPECT_EQ(ask("UNIONS_ENERT")["surfaceInfo"]["officalRank"], kMember)
        << "an office is earned in the guild";
    ASSERT_EQ(code("UNIONS_DONATIONS", {1, 10}), "0");
    ASSERT_EQ(code("UNIONS_QUIT"), "0");
    ASSERT_EQ(code("UNIONS_SETUP", {"海风"}), "0");
    ASSERT_EQ(code("UNIONS_DONATIONS", {1, 10}), "0");
    ASSERT_EQ(code("UNIONS_DISMISS"), "0");
    join(kMember);
    // 3000 and twice 20: ten units give 20 donations, and those made in the guild he founded count
    // as well.
    EXPECT_EQ(donated(), 3040);
    // Choosing two skills at once takes two open slots, which the donations kept from before
    // provide.
    best().skills().set("str", 1);
    best().skills().set("com", 1);
    EXPECT_EQ(code("UNIONS_ADD_PERSON_KILL", {json("['str', 'com']")}), "0");
}

TEST_F(ServerGuild, NobodyTouchesAnEqualAndSeatsAndPlacesRunOut) {
    join(kViceLeader);
    const std::vector<Person> members = best().members();
    const std::string last = members.back().id;
    EXPECT_EQ(code("UNIONS_KICK", {best().leaderId(), members.front().name}), Codes::ERR_NOT_ENOUGH_AUTHOR);
    // An equal in office is out of reach, and he is his own equal.
    EXPECT_EQ(code("UNIONS_KICK", {player().id(), player().name()}), Codes::ERR_NOT_ENOUGH_AUTHOR);

    // These three lines leave two vice leaders and the player as leader. Both seats for vice
    // leaders are then taken, and neither of the other two offices can be given to this member by
    // a promotion.
    best().setOffice(best().leaderId(), kViceLeader);
    best().setOffice(members[members.size() - 2].id, kViceLeader);
    best().setOffice(player().id(), kLeader);
    for (std::string_view office : {kViceLeader, kLeader, kMember})
        EXPECT_NE(code("UNIONS_PROMOTION", {1, last, members.back().name, office}), "0") << office;

    EXPECT_EQ(code("UNIONS_ADDMEMBERS", {Value::list({guilds().find("122")->leaderId()})}),
              Codes::ERR_NOT_IN_OFFICALS_LAVE_LIST)
        << "who never applied";
    const Value applicants = ask("UNIONS_ADDMEMBERS_INIT", Value::list({0, 20}))["list"];
    // Fills the guild up to one free place, so that two applicants are one too many. The size in
    // the id keeps the ids distinct.
    for (Guild guild = best(); guild.size() < guild.capacity() - 1;)
        guilds().admit(guild, "somebody" + std::to_string(guild.size()));
    EXPECT_EQ(code("UNIONS_ADDMEMBERS", {Value::list({applicants[0]["uid"], applicants[1]["uid"]})}),
              Codes::ERR_UNIONS_MEMBERS_FULLED);
    EXPECT_FALSE(best().has(applicants[0]["uid"].text())); // Either all are admitted, or none.

    // Id and name must belong to the same member.
    EXPECT_NE(code("UNIONS_STEPPEDBACK", {last, members.front().name}), "0") << "of another";
    ASSERT_EQ(code("UNIONS_STEPPEDBACK", {last, members.back().name}), "0");
    EXPECT_EQ(best().leaderId(), last);
    EXPECT_EQ(code("UNIONS_QUIT"), "0");
}

TEST_F(ServerGuild, DonationsOpenSlotsWhoseSkillsWorkUntilAReset) {
    join(kLeader);
    best().skills().set("bargain", 5);
    const Value bargain = Value::list({"bargain"});
    // No slot is open before he has donated.
    EXPECT_NE(code("UNIONS_ADD_PERSON_KILL", {bargain}), "0");
    EXPECT_NE(code("UNIONS_DONATIONS", {1, -5}), "0");
    // The day's limit is 200 and a unit gives 2: 101 would make 202, while 100 fits exactly.
    EXPECT_EQ(code("UNIONS_DONATIONS", {1, 101}), Codes::ERR_PERSON_DONATION_FULLED);
    ASSERT_EQ(code("UNIONS_DONATIONS", {1, 100}), "0");
    EXPECT_EQ(code("UNIONS_ADD_PERSON_KILL", {Value::list({"flying"})}), Codes::EXIST_KILL);
    ASSERT_EQ(code("UNIONS_ADD_PERSON_KILL", {bargain}), "0");

    for (int bought = 0; bought < 5; ++bought)
        ASSERT_EQ(code("UNIONS_SHOP_EXCHANGE_ITEM", {"1"}), "0");
    EXPECT_EQ(code("UNIONS_SHOP_EXCHANGE_ITEM", {"1"}), Codes::ERR_NO_LEFTTIMES);
    // 100 at the start and 200 for the donation, less five purchases at 27, leave 165.
    EXPECT_EQ(player().store("unions")["unionsGold"], 100 + 200 - 5 * 27);
    ASSERT_EQ(code("UNIONS_SHOP_EXCHANGE_ITEM", {"7"}), "0");
    EXPECT_NE(code("UNIONS_SHOP_EXCHANGE_ITEM", {"7"}), "0"); // The gold is spent.

    ASSERT_EQ(code("UNIONS_RESET_KILL"), "0");
    // The reset also empties the player's own choice of skills, not just those of the guild.
    EXPECT_TRUE(player().figure("kills").isEmpty());
    EXPECT_EQ(best().skillPoints(), 24);
}

// Clients ask once and then count by themselves.
TEST_F(ServerGuild, ADaysLimitOfDonationsStaysAsTheDayBegan) {
    join(kMember);
    best().skills().set("limit", 5);
    const auto left = [this] { return ask("UNIONS_DONATIONS_INIT")["donation"]; };
    EXPECT_EQ(left(), 200);
    ASSERT_EQ(code("UNIONS_DONATIONS", {1, 100}), "0"); // Lifts the rank, which opens a slot.
    EXPECT_EQ(left(), 0);
    ASSERT_EQ(code("UNIONS_ADD_PERSON_KILL", {Value::list({"limit"})}), "0");
    EXPECT_EQ(left(), 0);
    EXPECT_EQ(code("UNIONS_DONATIONS", {1, 1}), Codes::ERR_PERSON_DONATION_FULLED);
    now += kDay;
    // The higher rank raises the base from 200 to 300 and the skill adds half of it: 450. Both had
    // to wait for the new day.
    EXPECT_EQ(left(), 300 * 1.5);
}

} // namespace
} // namespace server::guild
