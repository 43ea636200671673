/*
 * Pushes server messages into a scripted game and checks what the notification manager makes of
 * them: notices kept by type, lists such as the player's reminders, events for listeners, and
 * alerts shown as boxes. Some messages also start clocks that add a reminder or a line when they
 * run out, so several tests let game time pass between messages. The lists handed out are the
 * manager's own, and a change to one is a change to its state.
 */
#include "client/managers/NotificationManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "client/managers/TimerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Connecter.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

using testing::ElementsAre;

class Notices : public testing::Test {
protected:
    // Brings the manager into being before the first push. The member game is constructed before
    // this body runs, so the manager is first fetched with the game in place.
    Notices() { notices(); }
    static NotificationManager& notices() { return NotificationManager::instance(); }
    // The player's reminders as JSON text, in the order in which they were added.
    static std::string reminders() {
        return engine::writeJson(notices().getOverlayNoticeObject("roleNotice"));
    }

    ScriptedGame game;
};

TEST_F(Notices, RemindThePlayerOfWhatWaits) {
    struct Case {
        std::string_view type;
        std::string value;
        std::string_view reminders;
    };
    // In NO_PVP a name under pvpInfo gives 4 and a reward gives 6. A trial or sweep reminds only
    // when its time is 0, so of the two sweeps the one with 9 left adds nothing.
    for (const Case& c : {
             Case{"NO_PVP", "{'pvpInfo': 'ann', 'reward': 1}", "[4,6]"},
             Case{"NO_PVP", "{'pvpInfo': '', 'reward': 0}", "[]"},
             Case{"NO_TITLE", "{'canUpdate': 1, 'isReward': 1}", "[7]"},
             Case{"NO_MAIL", "{'mailFile': 1}", "[3]"},
             Case{"NO_ACTIVE", "{'boss': 1, 'trail': {'card': '1000001', 'laveTime': 0}}", "[1,2]"},
             Case{"NO_BATTLE", "{'radisTimeouts': {'10000': {'laveDate': 0}, '10001': {'laveDate': 9}}}",
                  "[5]"},
         }) {
        SCOPED_TRACE(c.value);
        // The cases share one game, so the reminders of the case before have to go first.
        notices().getOverlayNoticeObject("roleNotice").clear();
        int heard = 0;
        notices().on(c.type, [&] { ++heard; });
        game.push(c.type, json(c.value));
        // The same news again reaches the listeners a second time but adds no second reminder.
        game.push(c.type, json(c.value));
        EXPECT_EQ(reminders(), c.reminders) << "each once";
        EXPECT_EQ(heard, 2);
        EXPECT_EQ(engine::writeJson(notices().getNoticeObject(c.type)), engine::writeJson(json(c.value)));
        // The listener refers to a variable of this round and must not outlive it.
        notices().off(c.type);
    }
}

TEST_F(Notices, LightNoBadgeForWhatIsGone) {
    struct Case {
        std::string_view key;
        std::string waits;
        std::string_view news;
        std::string value;
    };
    for (const Case& c : {
             Case{"NO_HANDSEL_ENERGY", "{'nums': 1}", "NO_HANDSEL_ENERGY", "{'nums': 0}"},
             Case{"UNIONS_APPLY_MIND", "{'apply': 2}", "UNIONS_APPLY_MIND", "{'apply': 0}"},
             Case{"UNIONS_REWARD", "{'reward': 1}", "U_CH", "{'unionsId': ''}"},
             Case{"NO_VIP", "{'nums': 1}", "NO_VIP", "{'nums': 0}"},
         }) {
        game.push(c.key, json(c.waits));
        // A change of something else, here the energy, must not put the badge out.
        game.push("U_CH", json("{'energy': 1}"));
        EXPECT_TRUE(notices().getNoticeObject(c.key).isTrue()) << c.key;
        // Mostly a zero in the same kind of message clears the notice. The reward of a union goes
        // when the player's union id becomes empty, which another message tells.
        game.push(c.news, json(c.value));
        EXPECT_TRUE(notices().getNoticeObject(c.key).isNull()) << c.key;
    }
}

TEST_F(Notices, RemindWhenATrialAndASweepAreOver) {
    UserInfoManager::instance().init();
    game.push("U_SetUser", json("[{'uid': '7'}]"));
    // Two clocks start here, 50 s for the trial and 20 s for the sweep.
    game.push("NO_ACTIVE", json("{'trail': {'card': '1000001', 'laveTime': 50}}"));
    game.push("NO_BATTLE", json("{'radisTimeouts': {'10000': {'laveDate': 20}}}"));
    EXPECT_EQ(UserInfoManager::s_user()->refineId, "1000001");
    game.pass(10);
    // After 10 s the sweep is reported with 500 s, but its clock goes on. At 21 s it has run out
    // and gives 5; at 51 s the trial follows with 1.
    game.push("NO_BATTLE", json("{'radisTimeouts': {'10000': {'laveDate': 500}}}"));
    game.pass(11);
    EXPECT_EQ(reminders(), "[5]") << "the clock that runs already counts";
    game.pass(30);
    EXPECT_EQ(reminders(), "[5,1]");
}

TEST_F(Notices, ForgetTheBossWithHisDay) {
    // Counted by the server's time in local hours: at 23:59:50, second 86390 of the day, 10 are
    // left.
    const auto secondsToMidnight = [] {
        return 86400 - engine::Time::instance().localAt(Connecter::instance().GetServerTime()).secondOfDay();
    };
    Connecter::instance().SetServerTime(Connecter::instance().GetServerTime() + 5000); // The device is late.
    game.push("NO_ACTIVE", json("{'boss': 1}"));
    game.push("NO_PVP", json("{'reward': 1}"));
    game.pass(secondsToMidnight() - 1);
    EXPECT_EQ(reminders(), "[2,6]");
    // Crosses midnight, from one second before it to one second after. The boss is forgotten,
    // while the reward stays.
    game.pass(2);
    EXPECT_EQ(reminders(), "[6]");
    game.pass(secondsToMidnight() - 1);
    game.push("NO_ACTIVE", json("{'boss': 1}")); // By the server's clock, it is midnight.
    game.pass(secondsToMidnight() + 1);
    EXPECT_EQ(reminders(), "[6,2]") << "the next day's";
    game.pass(secondsToMidnight() + 1);
    EXPECT_EQ(reminders(), "[6]");
}

TEST_F(Notices, KeepTheNewestLinesOfAFullList) {
    // The list holds 100 lines. The 101st pushes out the first, which leaves 2 to 101.
    for (int line = 1; line <= 101; ++line)
        game.push("NO_MSG", Value::object({{"content", line}}));
    Value lines = notices().getOverlayNoticeObject("NO_MSG");
    ASSERT_EQ(lines.size(), 100u);
    EXPECT_EQ(lines[0]["content"], 2);
    EXPECT_EQ(lines[99]["content"], 101);
    lines.remove(0); // As the scrolling bar does.
    EXPECT_EQ(notices().getOverlayNoticeObject("NO_MSG").size(), 99u);
}

TEST_F(Notices, TellNumbersFromTexts) {
    notices().setOverlayNoticeObject("roleNotice", 5);
    // The number 5 and the text "5" are different values, so the text is not dropped as a repeat,
    // and removing it later leaves the number.
    notices().setOverlayNoticeObject("roleNotice", "5", NotificationManager::Repeats::Dropped);
    EXPECT_EQ(reminders(), R"([5,"5"])");
    notices().removeOverlayNoticeObjectByValue("roleNotice", "5");
    // Removing a value that is not in the list changes nothing.
    notices().removeOverlayNoticeObjectByValue("roleNotice", 6);
    notices().removeOverlayNoticeObjectByValue("UNIONS_CITY", 6);
    EXPECT_EQ(reminders(), "[5]");
}

TEST_F(Notices, ShowOnlyWhatIsMeantForThisEdition) {
    // A message is kept if its platforms name ZN or all. One for another platform is left out, and
    // so is one that names none.
    for (std::string text :
         {"{'msg': 'a'}", "{'msg': 'b', 'platform': {'XX': true}}", "{'msg': 'c', 'platform': {'ZN': true}}",
          "{'msg': 'd', 'platform': {'all': 1}}"})
        game.push("NO_TE", json(text));
    Value list = notices().getOverlayNoticeObject("NO_TE");
    ASSERT_EQ(list.size(), 2u);
    EXPECT_EQ(list[0]["msg"], "c");
    EXPECT_EQ(list[1]["msg"], "d");
}

TEST_F(Notices, BringTheServersAlertsToThePlayer) {
    std::string reward;
    game.push("NO_ALERT", json("[1, {'user': {'gamepoint': 5}}]"));
    ASSERT_EQ(game.messages.boxes.size(), 1u);
    EXPECT_EQ(game.messages.boxes[0].content, "gamepoint*5\n") << "without the reward's animation, in words";
    // From here on rewards go to this handler and open no box, so the text alert below makes only
    // the second one.
    notices().onReward = [&](const Value& goods) { reward = engine::writeJson(goods); };
    game.push("NO_ALERT", json("[1, {'user': {'gamepoint': 5}}]"));
    EXPECT_EQ(reward, R"({"user":{"gamepoint":5}})");
    game.push("NO_ALERT", json("[2, 'hello']"));
    ASSERT_EQ(game.messages.boxes.size(), 2u);
    EXPECT_EQ(game.messages.boxes[1].content, "hello");
    EXPECT_TRUE(notices().getNoticeObject("NO_ALERT").isNull());
}

TEST_F(Notices, StartTheClocksThatScreensFindLater) {
    game.push("NO_ONLINE", json("{'laveTime': 300}"));
    // A clock that already runs is not set anew: 300 stays, not 900.
    game.push("NO_ONLINE", json("{'laveTime': 900}"));
    Ref<CountDownBase> online = TimerManager::instance().getCountDown("com.subsys.main.MainPanel.online");
    ASSERT_TRUE(online);
    EXPECT_EQ(online->timeCounter(), 300);
    game.push("NO_UNIONS_FIGHT", json("{'NO_UNIONS_FIGHT': {'laveTime': 60}}"));
    // One second more than the clock's 60, so it has ended and left its line in the list.
    game.pass(61);
    EXPECT_EQ(notices().getOverlayNoticeObject("NO_SUPER_BEETLE")[0]["msg"], "TRADE_CD_END");
    // The same message is understood without its outer key, and a time of 0 adds the second line
    // without any waiting.
    game.push("NO_UNIONS_FIGHT", json("{'laveTime': 0}"));
    EXPECT_EQ(notices().getOverlayNoticeObject("NO_SUPER_BEETLE").size(), 2u) << "without the wrapping";
}

} // namespace

} // namespace client
