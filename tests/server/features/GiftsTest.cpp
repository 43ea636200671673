/*
 * Drives the reward commands as a client would and compares the codes and figures in the replies:
 * event steps, daily gifts, draws, purchases and the mail that brings unclaimed goods. The fixture
 * logs a player in with a level and money; become changes his stored state, while page and claim
 * wrap the commands sent most. The tests advance the shared clock now themselves, so results
 * depend on the order of claims and time steps.
 */
#include <filesystem>

#include "engine/base/Json.h"
#include "server/Goods.h"
#include "server/Mailbox.h"
#include "server/gifts/Contents.h"
#include "server/guild/Guilds.h"
#include "tests/support/Paths.h"
#include "tests/support/ServerTest.h"

namespace server {

namespace {

class ServerGifts : public ServerTest {
protected:
    ServerGifts() {
        play();
        become("{'level': 20, 'vip': 2, 'user': {'goldpoint': 20000}}");
    }
    Value page(std::string_view key) { return ask("GS_ENTER", Value::list({key, 0, 20})); }
    Value claim(std::string_view id, int kind = 1) { return ask("GS_GET", Value::list({id, kind}))["r"]; }
};

TEST_F(ServerGifts, EventsCountSpendingAndBeginAnew) {
    EXPECT_EQ(claim("100004:0"), "9202");
    // The first purchase counts as 1000 spent, which turns the step from unearned (9202) into
    // claimable. The second is refused and adds nothing to the count.
    EXPECT_EQ(ask("GS_CITYER_FUND")["r"], "0");
    EXPECT_EQ(ask("GS_CITYER_FUND")["r"], "8903");
    EXPECT_EQ(page("100004")["ret"]["nums"], 1000);
    EXPECT_EQ(claim("100004:0"), "0");
    EXPECT_EQ(claim("100004:0"), "9203");
    EXPECT_EQ(claim("cityer:1"), "0");
    EXPECT_EQ(claim("cityer:2"), "9202");
    // In turn: no id, no step, a negative step, a step past the end and an unknown event.
    for (std::string_view nonsense : {"", "100004", "100004:-1", "100004:99", "nothing:0"})
        EXPECT_EQ(claim(nonsense), "7022") << nonsense;

    now += 10 * kDay;
    EXPECT_EQ(ask("GS_INIT")["info"]["100004"]["isOpen"], 0);
    EXPECT_EQ(claim("100004:1"), "608");
    // Day 14 begins a new season: the count is back at 0 and the step is unearned again, no longer
    // closed (608) as on day 10. The claim on cityer:1 outlives the season.
    now += 4 * kDay;
    EXPECT_EQ(page("100004")["ret"]["nums"], 0);
    EXPECT_EQ(claim("100004:1"), "9202");
    EXPECT_EQ(claim("cityer:1"), "9203");
    EXPECT_EQ(ask("GS_CDK_GIFT", Value::list({"WELCOME"}))["r"], "8802");
}

TEST_F(ServerGifts, WhatAnEventHasEarnedComesByMailWhenItHasEnded) {
    // Adds up the goods of the whole mailbox, so the text is {} without mail and shows larger
    // amounts if the same goods are mailed twice.
    const auto mailed = [this] {
        Player reader = player();
        const Value mails = mailbox(reader);
        Value goods = Value::object();
        for (const Value& mail : mails.items())
            addGoods(goods, mail["goods"]);
        return engine::writeJson(goods);
    };
    // Spending 600 earns steps 0 and 1. Step 0 is claimed below, so the mail must bring step 1;
    // the claimed steps of 200005 must add nothing.
    const std::string left = engine::writeJson(world().sharedRules("goals")["100004"]["steps"][1]["goods"]);
    for (int absence : {10, 14, 120}) { // The event rests, has begun anew, or has done so many times.
        SCOPED_TRACE(absence);
        // A new account for each absence keeps the mails of an earlier pass out of the sum.
        play(std::to_string(absence) + "days");
        become(
            "{'data': {'events': {'100004': {'season': 0, 'spentDiamonds': 600},"
            " '200005': {'season': 0, 'claimed0': true, 'claimed1': true, 'claimed2': true}}}}");
        ASSERT_EQ(claim("100004:0"), "0");
        now += 9 * kDay;
        ask("KEEP");
        EXPECT_EQ(mailed(), "{}") << "he can still claim them";
        // Nine days have passed already: an absence of 14 adds 5.
        now += (absence - 9) * kDay;
        play(account);
        EXPECT_EQ(mailed(), left);
        EXPECT_EQ(player().amount("mails"), 1);
        now += 20 * kDay;
        play(account);
        EXPECT_EQ(mailed(), left) << "only once";
    }
}

TEST_F(ServerGifts, WhatIsDailyComesOnceADay) {
    become("{'user': {'month': 5}}");
    EXPECT_EQ(claim("bread:0"), "9202") << "before breakfast";
    now += kHour;
    for (int day = 1; day <= 2; ++day, now += kDay) {
        for (const auto& [id, kind] : {std::pair{"bread:0", 1}, {"month:0", 1}, {"day:0", 2}}) {
            EXPECT_EQ(claim(id, kind), "0") << id;
            EXPECT_EQ(claim(id, kind), "9203") << id;
        }
        EXPECT_EQ(claim("month:1"), "9202");
        // Three draws a day: the replies count 2, 1, 0 and the fourth is refused.
        for (int left = 2; left >= 0; --left)
            EXPECT_EQ(ask("GS_BUY_LOTTO")["laveNums"], left);
        EXPECT_EQ(ask("GS_BUY_LOTTO")["r"], "9402");
        EXPECT_EQ(page("200005")["ret"]["nums"], day);
    }
}

// Without lessons, no level keeps him out of the guilds.
TEST_F(ServerGifts, ATaskThatIsDoneIsListedBelowItsLevelToo) {
    const auto isListed = [this](std::string_view id) {
        const Value tasks = ask("TASK_ENTER", Value::list({"day", 0, 50}))["list"];
        return std::ranges::count(tasks.items(), id, [](const Value& task) { return task["id"].text(); }) > 0;
    };
    EXPECT_FALSE(isListed("day:17"));
    guild::Guilds guilds(world(), kServer);
    guild::Guild guild = guilds.ranking().front();
    guilds.admit(guild, player().id());
    ASSERT_EQ(ask("UNIONS_DONATIONS", Value::list({1, 1}))["r"], "0");
    EXPECT_TRUE(isListed("day:17"));
}

TEST_F(ServerGifts, DrawsGiveWhatTheirSlotsShowAndKeepTheirLimits) {
    const Value slots = page("200006")["reward"];
    const Value spins = ask("GS_BUY_SHIFT_WHEET", Value::list({10}));
    // sort holds the slot at which a spin stopped; the goods drawn must have the icon of that
    // slot.
    for (int spin = 0; spin < 10; ++spin)
        EXPECT_EQ(gifts::contentsOf(world(), spins["reward"][spin])[0]["icon"],
                  slots[spins["sort"][spin].toInt()]["icon"]);
    EXPECT_EQ(ask("GS_BUY_SHIFT_WHEET", Value::list({-10}))["r"], "9004");
    struct Purchase {
        const char* id;
        int count;
        const char* result;
    };
    // The valid purchase comes last, so it also shows that the refusals before it have not used up
    // its limit.
    for (const Purchase& purchase :
         {Purchase{"8", -1, "9004"}, {"8", 6, "9506"}, {"8", 2, "10700"}, {"77", 1, "9004"}, {"8", 1, "0"}})
        EXPECT_EQ(ask("GS_BUY_SHOP", Value::list({purchase.id, purchase.count}))["r"], purchase.result);
    for (int round = 0; round < 5; ++round)
        EXPECT_EQ(ask("LABA_START")["r"], "0");
    EXPECT_EQ(ask("LABA_START")["r"], "9402");
    EXPECT_TRUE(page("200007")["range"][0].has(player().name()));
}

TEST_F(ServerGifts, APrizeThatMayNotHaveArrivedIsShownAtTheNextLogin) {
    const Value prize = ask("GS_BUY_LOTTO")["reward"];
    play();
    EXPECT_EQ(engine::writeJson(pushed("NO_ALERT")[1]), engine::writeJson(prize));
    play();
    EXPECT_TRUE(pushed("NO_ALERT").isNull());
    ask("GS_BUY_LOTTO");
    // Another command after the draw shows that its reply has arrived, so the next login has
    // nothing to repeat.
    ask("KEEP");
    play();
    EXPECT_TRUE(pushed("NO_ALERT").isNull());
}

TEST_F(ServerGifts, EveryRewardHasANameAndAPicture) {
    const auto pictureOf = [this](const std::string& id) { // Cards and fragments name theirs.
        const Value card = world().tables["ci"][id]["img"], fragment = world().tables["frag"][id]["image"];
        const std::string name = card.isTrue() ? card.toText() : fragment.isTrue() ? fragment.toText() : id;
        return buildPath("shipped/textureAndroid/texture/cards/heads/") + name + ".atf";
    };
    for (const auto& [key, list] : world().sharedRules("goals").entries()) {
        for (const Value& step : list["steps"].items()) {
            const Value contents = gifts::contentsOf(world(), step["goods"]);
            for (const Value& thing : contents.items()) {
                EXPECT_TRUE(thing["desc"].isTrue()) << key << " " << thing["icon"].toText();
                EXPECT_TRUE(std::filesystem::exists(pictureOf(thing["icon"].toText())))
                    << key << " " << thing["icon"].toText();
            }
        }
    }
}

} // namespace

} // namespace server
