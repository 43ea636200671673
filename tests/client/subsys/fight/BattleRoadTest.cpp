/*
 * Follows battles from playBattle through the result and back to the home screen. A record is
 * given directly or fetched by its id, an entrance may come first, and the ending shows the
 * result, pays the reward and calls onDone. The fixture makes up the reward and counts the calls
 * in endings, and expectHome checks that the game is back in its usual state. The tests cover a
 * full run, a chain of two battles, a defeat, replies without a record and a change of screen
 * midway.
 */
#include "client/subsys/fight/BattleRoad.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/configs/RoleConfigManager.h"
#include "client/managers/AutoClickManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/fight/RewardGrid.h"
#include "server/PracticeServer.h"
#include "server/battle/Battle.h"
#include "tests/client/subsys/fight/Records.h"
#include "tests/support/PlayDriver.h"

namespace client::fight {

namespace {

using namespace sample;

constexpr const char* kPrize = "21000003";

class BattleRoads : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(player.startAtHome());
        // The client is paid goods that the server never booked, so the two are bound to differ
        // here.
        player.whyBooksDiffer = "the rewards are made up";
    }

    Ending ending(int exp = 0) {
        // Each payment adds 3 of kPrize, so prizes() divided by 3 tells how often a reward was
        // paid.
        Value reward = read("{'item': {'21000003': 3}, 'other': {'train': 500}}");
        reward.set("user", Value::object({{"exp", exp}}));
        return {.result = PKResultInfo(true, "60001", reward), .stars = 2, .onDone = [this] { ++endings; }};
    }
    static int prizes() { return BagModule::instance().getItem(kPrize); }
    // Looks at what a battle changes for its duration: user data is cached, the home music stops
    // and the clock may run at double speed.
    void expectHome() {
        EXPECT_FALSE(battle().isShown());
        EXPECT_FALSE(UserInfoManager::instance().p_caching());
        EXPECT_TRUE(SoundManager::instance().MAIN_SOUND->isPlaying());
        EXPECT_TRUE(LayerManager::instance().gameParent->isTouchable());
        EXPECT_EQ(player.app().gameClock().speed(), 1);
    }

    PlayDriver player;
    int endings = 0;
};

TEST_F(BattleRoads, LeadFromTheServersRecordThroughTheResultBackHome) {
    server::World& world = player.server().world();
    server::Player fighter = player.onServer();
    // A strength of 0.1 makes the foe weak enough for the player's side to win, which the "win"
    // sight below relies on.
    const auto outcome = server::battle::fight(world, server::battle::sideOf(world, fighter),
                                               server::battle::sideOf(world, {.strength = 0.1}));
    std::vector<int> limits = RoleConfigManager::instance().expArray;
    // limits[2] is the third level's limit only when the list is in rising order.
    std::ranges::sort(limits);
    // Exactly up to the third level.
    const int exp = limits[2] - static_cast<int>(UserInfoManager::s_user()->exp());
    playBattle(
        {.recordId = outcome.recordId, .entrance = Entrance{.enemy = "15000001"}, .ending = ending(exp)});
    EXPECT_TRUE(UserInfoManager::instance().p_caching());
    EXPECT_FALSE(SoundManager::instance().MAIN_SOUND->isPlaying());
    ASSERT_TRUE(player.sees("battleEntrance"));
    ASSERT_TRUE(player.tap("skip"));
    ASSERT_TRUE(player.sees("win"));
    ASSERT_TRUE(player.sees("jie_win"));
    // The reward is paid as soon as the result is shown, not when it is closed. The same count
    // after closing shows that it is not paid again.
    EXPECT_EQ(prizes(), 3);

    // Neither automatic play nor a tap closes the result before its button is there.
    AutoClickManager::instance().raise(AutoClickEvent::AUTO_CLICK);
    player.tapAt({320, 100});
    ASSERT_TRUE(player.sees("closeResult", 6));
    EXPECT_EQ(engine::refCast<TextureTextField>(player.find("level"))->text(), "v3");
    EXPECT_EQ(player.find<RewardGrid>()->itemCount(), 4);
    player.tapAt({120, 630}); // In the list.
    EXPECT_EQ(endings, 0);
    ASSERT_TRUE(player.tap("closeResult"));
    player.pass(0.2);
    EXPECT_EQ(endings, 1);
    EXPECT_EQ(prizes(), 3);
    expectHome();
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST_F(BattleRoads, KeepTheWinnersAndTheSpeedThroughAChain) {
    Value second = record(kOneBlow, "bat02");
    // The survivor enters the second battle with the army given here, as the check for 1234 below
    // shows, and not with what the first battle left it.
    Value(second["d"]["members"][0]).set(9, 1234);
    std::vector<Sides> seen;
    auto note = [&] { seen.push_back(sidesOnField()); };
    auto goOn = [&] {
        playBattle({.record = second,
                    .options = {.isNew = false, .showSpeedUp = true},
                    .round = 2,
                    .rounds = 2,
                    .onStart = note,
                    .ending = ending()});
    };
    // The first battle has no ending of its own: onReplayed starts the second one instead, and
    // only that one shows a result.
    playBattle({.record = record(kOneBlow),
                .entrance = Entrance{},
                .options = {.isShowWinLoseAni = false, .showSpeedUp = true},
                .round = 1,
                .rounds = 2,
                .onStart = note,
                .onReplayed = goOn});
    ASSERT_TRUE(player.sees("roundBanner"));
    EXPECT_FALSE(seen[0].upper->cards[0]->view->isVisible()); // The enemy appears after the banner.
    ASSERT_TRUE(player.tap("speed"));
    ASSERT_TRUE(player.waitFor([&] { return seen.size() == 2; }));
    // With isNew false the lower team is the very same object as before, while the enemy's is a
    // new one.
    EXPECT_EQ(seen[1].lower, seen[0].lower);
    EXPECT_NE(seen[1].upper, seen[0].upper);
    EXPECT_EQ(seen[1].lower->cards[0]->fight_army, 1234);
    EXPECT_EQ(player.app().gameClock().speed(), 2);
    // The whole chain holds the device awake once, not once for each battle.
    EXPECT_EQ(AwakeHold::count(), 1);
    ASSERT_TRUE(player.sees("closeResult"));
    // The close button is there by now, so automatic play may close the result.
    AutoClickManager::instance().raise(AutoClickEvent::AUTO_CLICK);
    EXPECT_EQ(endings, 1);
    expectHome();

    // The next chain keeps the double speed. This time the server refuses its second battle.
    playBattle({.record = record(kOneBlow), .options = {.showSpeedUp = true}, .onReplayed = [&] {
                    endBattle({.onDone = [&] { ++endings; }});
                }});
    // Nobody taps "speed" this time: the clock went back to 1 at home, but the choice was
    // remembered.
    EXPECT_EQ(player.app().gameClock().speed(), 2);
    ASSERT_TRUE(player.waitFor([&] { return endings == 2; }));
    expectHome();
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST_F(BattleRoads, AdviseAfterADefeatUnlessGoodsNeedThePlace) {
    struct Case {
        bool isWon;
        const char* reward;
        bool advises;
    };
    // Advice needs both a defeat and an empty reward; the 5 'train' in the last case are enough to
    // take its place.
    for (const Case& c :
         {Case{false, "{}", true}, Case{true, "{}", false}, Case{false, "{'other': {'train': 5}}", false}}) {
        playBattle({.record = record(kOneBlow),
                    .ending = Ending{.result = PKResultInfo(c.isWon, "60001", read(c.reward))}});
        ASSERT_TRUE(player.sees("closeResult", 15));
        EXPECT_EQ(player.find("advice") != nullptr, c.advises) << c.isWon << c.reward;
        // This point lies on the advice, if there is any, and then closes the result. Otherwise
        // the result may still be open and is closed by its button, so that the next case starts
        // afresh.
        player.tapAt({320, 700});
        player.pass(0.5);
        if (c.advises)
            EXPECT_FALSE(player.find("closeResult")) << "a tap on the advice goes on";
        else if (player.find("closeResult"))
            ASSERT_TRUE(player.tap("closeResult"));
    }
}

TEST_F(BattleRoads, LoseNothingWithoutARecord) {
    constexpr std::string_view kNoRecord = "{'r': '0', 'd': ''}"; // The result says enough.
    // A refusal, an empty record and one that cannot be parsed. The first and the last bring up a
    // message that must be confirmed before the result can be closed.
    for (const char* reply : {"{'r': '-1'}", kNoRecord.data(), "{'r': '0', 'd': '{'}"}) {
        SCOPED_TRACE(reply);
        player.replies["BA_GET"] = read(reply);
        playBattle({.recordId = "x", .entrance = Entrance{.enemy = "15000001"}, .ending = ending()});
        if (std::string_view(reply) != kNoRecord) {
            ASSERT_TRUE(player.waitFor([] { return MessageBoxManager::instance().topBox() != nullptr; }));
            ASSERT_TRUE(player.tap("确定"));
        }
        ASSERT_TRUE(player.tap("closeResult"));
        player.pass(0.2);
        expectHome();
    }
    EXPECT_EQ(endings, 3);
    // The reward does not depend on the record: three endings pay 3 each.
    EXPECT_EQ(prizes(), 9);
}

TEST_F(BattleRoads, PayOnceWheneverTheScreenChanges) {
    // Slow loading stretches the early stages, so that the screen can also change while a battle
    // is still being prepared.
    player.slowLoads(6);
    int expected = 0;
    for (const char* sight : {"", "battleEntrance", "skip", "win", "battleResult", "closeResult"}) {
        SCOPED_TRACE(sight);
        playBattle({.record = record(kOneBlow), .entrance = Entrance{}, .ending = ending()});
        // The empty sight waits for nothing: the screen changes right after playBattle.
        if (*sight)
            ASSERT_TRUE(player.sees(sight));
        Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
        // Leaves time for a late load or a second payment to show itself before the count is
        // taken.
        player.pass(3);
        // One payment for each round, at whatever stage it was left: 3, 6 and so on up to 18.
        EXPECT_EQ(prizes(), expected += 3);
        EXPECT_EQ(LayerManager::instance().messageParent->childCount(), 0);
        expectHome();
    }
}

} // namespace

} // namespace client::fight
