/*
 * Drives the home screen with taps and passing time, and compares what it shows with what the
 * client's managers and the practice server hold. The screen tests share the fixture's player and
 * shape the server's answers through replies, onCommand, serverSeconds and httpError. Leaving the
 * screen and coming back is the recurring move, because it shows what outlives a visit and which
 * commands are sent again. The last test needs no screen and runs the version comparison over a
 * table of version pairs.
 */
#include "client/subsys/main/MainPanel.h"

#include "client/Game.h"
#include "client/components/Say.h"
#include "client/components/TipButton.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/main/UserPropertyLabel.h"
#include "client/subsys/main/VersionCheck.h"
#include "engine/app/App.h"
#include "server/PracticeServer.h"
#include "server/battle/Lineups.h"
#include "tests/client/subsys/main/HomeScreen.h"

namespace client::main {

namespace {

class Home : public HomeScreen {
protected:
    // The tip's first child is the bubble, and the bubble's second child holds the text. A tip
    // without children, a first child that is no container and a hidden bubble all give "", so
    // callers cannot tell them apart. The button must be on the screen and must be a TipButton.
    std::string badgeOn(std::string_view button) const {
        const TipSprite& badge = *dynamic_cast<TipButton&>(*player.find(button)).tip;
        const auto* bubble =
            badge.childCount() ? dynamic_cast<engine::Container*>(badge.childAt(0)) : nullptr;
        return bubble && bubble->isVisible() ? dynamic_cast<TextureTextField&>(*bubble->childAt(1)).text()
                                             : "";
    }
};

TEST_F(Home, GivesTheOnlineGiftOnceItIsDue) {
    const double coins = UserInfoManager::s_user()->gamePoint;
    ASSERT_TRUE(player.tap("onlineGift"));
    ASSERT_TRUE(player.sees(LanguageHelper::T("MAIN_TO_NEXT_TIME")));
    // A limit of 1 is too short while the countdown runs, so this tap has to fail. With 300 the
    // same tap can wait until the button accepts it.
    EXPECT_FALSE(player.tap("lower", 1));
    ASSERT_TRUE(player.tap("lower", 300));    // As soon as the time is over.
    for (int thing = 0; thing < 2; ++thing) { // The reward is celebrated until he taps.
        player.pass(1);
        player.tapAt({320, 480});
    }
    player.pass(1);
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, coins + 500);
    EXPECT_FALSE(player.tap("lower", 1)); // The next one has its own time.
    ASSERT_TRUE(player.tap("close"));
    player.pass(1);

    // Read before the screen goes, so that the countdown after the return can be compared with it.
    // The tolerance of 6 covers the time that the trip itself takes.
    const double left = TimerManager::instance().getCountDown(MainPanel::ONLINE)->timeCounter();
    ASSERT_TRUE(leaveAndComeBack());
    EXPECT_NEAR(TimerManager::instance().getCountDown(MainPanel::ONLINE)->timeCounter(), left, 6);
    // Counted over the whole test: neither the two taps that came too early nor the return to the
    // screen has sent a second claim.
    EXPECT_EQ(player.timesSent("ACTIVATE_ONLINE"), 1);
}

TEST_F(Home, ShowsWhatWaitsAndWhatTheTeamIsWorthAndAsksForANewerVersion) {
    // The empty string is a free place between two cards, so power and leadership are also worked
    // out for a team with a gap.
    ASSERT_TRUE(player.become("{'level': 20, 'user': {'mails': 3}, 'team': ['13000001', '', '13000025']}"));
    server::Player reader = player.onServer();
    for (const auto& [button, figure] :
         {std::pair{"gift_bag", "gifttips"}, {"task", "tasktips"}, {"mail", "mails"}}) {
        const std::int64_t waiting = reader.amount(figure);
        // A figure of 0 would make the next line expect "0", while a hidden badge reads as "". The
        // case makes sense only if something is waiting.
        EXPECT_GT(waiting, 0) << figure;
        // Beyond one digit the badge shows a letter: 9 reads "9", but 10 reads "n".
        EXPECT_EQ(badgeOn(button), waiting > 9 ? "n" : std::to_string(waiting)) << button;
    }
    const Ref<UserPropertyLabel> worth = player.find<UserPropertyLabel>();
    const auto shown = [&](int line) {
        return Value(dynamic_cast<TextureTextField&>(*worth->childAt(line)).text()).toInt();
    };
    // Both expected values are worked out by the server's own code, not written down here, so the
    // test stays valid when the cards' figures change.
    EXPECT_EQ(shown(1), server::battle::sideOf(player.server().world(), reader).power());
    EXPECT_EQ(shown(2), player.server().world().leadershipOf(reader));

    player.offer("versions.json", R"({"client": "99.0.0"})");
    // The trip to another screen and back makes the home screen start again, now that the higher
    // version is on offer.
    ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    EXPECT_TRUE(player.sees(LanguageHelper::T("有新版客户端,需要重启游戏")));
}

TEST_F(Home, KeepsAGiftWhoseScreenHasGone) {
    // The reply brings an item and a conspicuous next waiting time. Finding both later proves that
    // this very answer was used.
    player.replies["ACTIVATE_ONLINE"] =
        Value::object({{"r", "0"},
                       {"reward", Value::object({{"item", Value::object({{"13000002", 1}})}})},
                       {"info", Value::object({{"laveTime", 77}, {"reward", Value::object()}})}});
    ASSERT_TRUE(player.tap("onlineGift"));
    player.pass(1);
    // The callback does nothing, so the item and the next gift must be stored by the claim itself
    // and not by whoever asked for it. No time passes before the screen changes in the next line,
    // so the claim has to get along without its screen.
    OnlineGift::claim([](const Value&) {});
    Game::instance().ChangeMenu(MenuBtnEnum::HELP);
    player.pass(1);
    EXPECT_EQ(BagModule::instance().getItem("13000002"), 1);
    EXPECT_EQ(OnlineGift::next()["laveTime"], 77);
    EXPECT_TRUE(player.tap("home")); // The pop-up was closed together with its screen.
}

TEST_F(Home, LeadsEverywhereAndBackAndLeavesNothingBehind) {
    struct Way {
        std::string_view button;
        std::string_view screen;
    };
    const Way ways[] = {
        {"gift_bag", MenuBtnEnum::GIFT_BAG}, {"task", MenuBtnEnum::TASK},
        {"mail", MenuBtnEnum::MAIL},         {"fight_up", MenuBtnEnum::WORLD_MAP},
        {"pvp_up", MenuBtnEnum::SKY_ARENA},  {"train_up", MenuBtnEnum::UPGRADE},
        {"vipReward", MenuBtnEnum::SHOP},
    };
    for (const Way& way : ways) {
        ASSERT_TRUE(player.tap(way.button));
        ASSERT_TRUE(player.waitForScreen(way.screen)) << way.button;
        ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
        player.pass(2);
    }

    ASSERT_TRUE(leaveAndComeBack()); // From now on, everything that is made only once is there.
    // The first round trip has already made what stays for good. These counts are therefore the
    // baseline, and one more round trip must end with exactly the same numbers, or each visit
    // would leave something behind.
    const int objects = engine::DisplayObject::liveCount();
    const std::size_t timers = engine::Timers::instance().runningCount();
    const Ref<SoundHandle> music = SoundManager::instance().MAIN_SOUND;
    ASSERT_TRUE(music);
    ASSERT_TRUE(leaveAndComeBack());
    EXPECT_EQ(engine::DisplayObject::liveCount(), objects);
    EXPECT_EQ(engine::Timers::instance().runningCount(), timers);
    // The same handle, still playing, means that the music went on through the visit and was not
    // started a second time.
    EXPECT_EQ(SoundManager::instance().MAIN_SOUND, music);
    EXPECT_TRUE(music->isPlaying());

    // This flag changes where the button leads: the loop above reached WORLD_MAP with "fight_up",
    // and now the same tap must reach DARK_WORLD_MAP.
    DarkProgressManager::instance().isOutFromDark = true;
    ASSERT_TRUE(player.tap("fight_up"));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::DARK_WORLD_MAP));
}

TEST_F(Home, ClosesTheMoreMenuWithTheNextTap) {
    ASSERT_TRUE(player.tap("more"));
    player.tapAt({320, 620}); // While the menu still grows, a tap elsewhere does not close it.
    player.pass(1);
    ASSERT_TRUE(player.find("more_panel/help"));
    player.tapAt({320, 160});
    player.pass(1);
    EXPECT_FALSE(player.find("more_panel/help"));
    ASSERT_TRUE(player.tap("more"));
    ASSERT_TRUE(player.tap("more")); // Closes it again at once.
    player.pass(1);
    EXPECT_FALSE(player.find("more_panel/help"));
}

TEST_F(Home, NamesTheVersionThatTheServerWantsAndTakesTapsMeanwhile) {
    player.replies["C_VER"] = Value::object({{"r", "-10"}, {"version", "0.9.999"}});
    // Slow answers keep the version check open for a while, and the stage must stay touchable
    // during that time.
    player.serverSeconds = 9;
    // The fixture has already been on the home screen, so earlier commands must go before C_VER is
    // counted.
    player.commands.clear();
    for (int visit = 0; visit < 2; ++visit) {
        ASSERT_TRUE(leaveAndComeBack());
        EXPECT_TRUE(player.app().gameStage().isTouchable());
        // Still 1 on the second visit: coming back does not send the check again.
        EXPECT_EQ(player.timesSent("C_VER"), 1);
    }
    EXPECT_TRUE(player.sees(LanguageHelper::T("ERR_-10") + "0.9.999"));
}

TEST_F(Home, AVersionCheckThatFailsLateClosesNoQuestion) {
    // Runs for each command, so the late error 500 hits C_VER alone. Any other command sets both
    // values back, otherwise it would inherit the failure and the delay.
    player.onCommand = [this](const PlayDriver::Command& command) {
        const bool isCheck = command.name == "C_VER";
        player.httpError = isCheck ? std::optional(500) : std::nullopt;
        player.serverSeconds = isCheck ? 4 : PlayDriver::kServerSeconds;
    };
    player.commands.clear();
    ASSERT_TRUE(leaveAndComeBack());
    ASSERT_EQ(player.timesSent("C_VER"), 1);
    int answers = 0;
    say::ask("MAIN_TO_NEXT_TIME", [&] { ++answers; });
    // Longer than the 4 seconds of the failing answer, so the failure has come in while the
    // question is open. The question must still be there to be answered, and its callback must run
    // once.
    player.pass(10);
    ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_YES")));
    EXPECT_EQ(answers, 1);
}

TEST(VersionCheck, AsksForARestartWhenTheServerIsAheadByMoreThanAPatch) {
    using Device = VersionCheck::Device;
    struct Case {
        std::string_view mine;
        std::string_view servers;
        bool onIos;
        bool elsewhere;
    };
    // The parts count as numbers, so 0.10.0 is ahead of 0.9.997 although it sorts lower as text. A
    // higher last part asks nobody, a higher middle part asks everyone but iOS, and a higher first
    // part asks both. A server that is behind never asks, a missing part counts as 0 ("1.0" equals
    // "1.0.0"), and an unreadable version counts as behind "1".
    const Case cases[] = {
        {"0.9.997", "0.9.997", false, false}, {"0.9.997", "0.9.998", false, false},
        {"0.9.997", "0.10.0", false, true},   {"0.9.997", "1.0.0", true, true},
        {"0.9.997", "0.8.0", false, false},   {"1.0", "1.0.0", false, false},
        {"1.2.0", "0.9.0", false, false},     {"x", "1", true, true},
    };
    for (const Case& c : cases) {
        EXPECT_EQ(VersionCheck::needsRestart(c.mine, c.servers, Device::Ios), c.onIos) << c.servers;
        EXPECT_EQ(VersionCheck::needsRestart(c.mine, c.servers, Device::Other), c.elsewhere) << c.servers;
    }
}

} // namespace

} // namespace client::main
