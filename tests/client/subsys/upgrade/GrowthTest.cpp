/*
 * Drives the upgrade, smelting, evolution and equipment screens by taps, and compares what the
 * client shows and keeps with the server's books. Most tests start from the goods in grower(),
 * pick a card with choosing() and tap by name with tapAll(). The fixture owns the player and the
 * shared checks: buy() compares the price shown with the coins taken, and expectSameStores()
 * compares the goods. Lost replies, slow loads and canned answers are set on the player before the
 * tap they concern. At the end of each test TearDown expects no errors, so a test that provokes
 * some must clear them.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/CurrencyBar.h"
#include "client/components/TextureTextField.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/CardExpConfig.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/CatchUp.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/LayerManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/animation/AnimationSprite.h"
#include "client/module/BagModule.h"
#include "client/subsys/smelting/Melt.h"
#include "client/subsys/upgrade/AnimLayer.h"
#include "client/subsys/upgrade/Controls.h"
#include "client/subsys/upgrade/HeadType1.h"
#include "client/subsys/upgrade/NumberLabel.h"
#include "client/subsys/upgrade/PowerLabel.h"
#include "client/subsys/upgrade/RoleTable.h"
#include "client/subsys/upgrade/StarGains.h"
#include "client/utils/LanguageHelper.h"
#include "server/Goods.h"
#include "server/PracticeServer.h"
#include "server/battle/Figures.h"
#include "tests/client/subsys/upgrade/Grower.h"
#include "tests/support/ServerTest.h"
#include "tests/support/Sight.h"

namespace client::upgrade {
namespace {

using selectCardPanel::SourceIds;

// One way to improve a card: its tab, the command it sends, and the taps that lead there once the
// card is chosen. Where a test starts anew for each deed, the tab also serves as the player's
// name, so that every round has an owner with fresh goods.
struct Deed {
    const char* tab;
    const char* command;
    std::vector<std::string> taps;
};
// Only the level needs something chosen first, as there is nothing to feed otherwise.
const Deed kDeeds[] = {{"tab0", "CS_LEVEL", {"autoFeed", "start"}},
                       {"tab1", "CS_STAR", {"start"}},
                       {"tab3", "CS_TRAIN", {"start"}}};

class Growth : public testing::Test {
protected:
    // Runs after the body of every test here, also after one that a fatal failure has cut short.
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    PlayDriver::Result reads(std::string_view key) { return player.sees(LanguageHelper::T(key), 4); }
    // Reads the price from the open screen, which must have a number label named "cost"; one of
    // another type would throw.
    int cost() { return dynamic_cast<NumberLabel&>(*player.find("cost")).value(); }
    // Counts the animations that are direct children of the place; those deeper down are left out.
    static std::ptrdiff_t lightsIn(const Ref<engine::DisplayObject>& place) {
        return std::ranges::count_if(
            dynamic_cast<engine::Container&>(*place).children(),
            [](const auto& child) { return dynamic_cast<AnimationSprite*>(child.get()); });
    }
    // Taken from the server's books and not from the client's copy, which may lag behind.
    std::int64_t coins() { return player.onServer().amount("gamepoint"); }

    // Compares the client's four stores with the server's by digest, so a single wrong count in
    // one of them shows. The name tells which store it was.
    void expectSameStores() {
        const std::pair<const char*, ItemStore*> stores[] = {{"item", &BagModule::instance()},
                                                             {"suit", &SuitInfoManager::instance()},
                                                             {"frag", &FragInfoManager::instance()},
                                                             {"other", &GoodsExpandInfoManager::instance()}};
        for (const auto& [name, store] : stores)
            EXPECT_EQ(store->digest(), server::digestOf(player.onServer().store(name))) << name;
    }

    // Taps, waits for the effects, and expects the server to have taken the coins that were shown.
    void buy(const std::vector<std::string>& taps) {
        // The price must be read before the taps, because it changes with the purchase. With 5000
        // coins and a price of 300, 4700 must be left. So the taps may contain just one purchase,
        // and it must be paid in coins.
        const std::int64_t left = coins() - cost();
        EXPECT_TRUE(tapAll(player, taps, 4));
        EXPECT_EQ(coins(), left);
        expectSameStores();
    }

    // The test framework builds a new fixture for every test, so nothing of one player reaches the
    // next.
    PlayDriver player;
};

// One card is broken through, levelled, starred, trained, smelted and evolved, in this order, and
// each stage builds on the one before. At the end the client starts afresh, and the card is
// compared with the server's.
TEST_F(Growth, ACardGoesAllSixWaysAndFightsWithThePowerThatIsShown) {
    const std::string id = "13000043";
    ASSERT_TRUE(player.startAtHome(
        "{'level': 60, 'user': {'gamepoint': 9000000, 'goldpoint': 9000}, 'team': ['13000001'],"
        "'cards': {'13000043': {'level': 62, 'star': 4, 'breaks': [5, 5, 5, 5, 5, 5, 5]}, '13000011': "
        "{'star': 4}},"
        "'goods': {'item': {'23000043': 80, '21000009': 3}, 'frag': {'93000005': 14}, 'suit': {'30000016': "
        "90,"
        "'30000017': 90, '30000018': 90, '30000019': 90, '30000020': 90}}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    // The points are numbered from zero: point7 is the eighth break, and the card began with
    // seven.
    ASSERT_TRUE(tapAll(player, choosing("tab2", id, {"point7", "确定"}), 2));
    const Ref<CardInfo> card = CardInfoManager::GetCardInfo(id);
    ASSERT_EQ(card->breaks.size(), 8u);

    ASSERT_TRUE(tapAll(player, choosing("tab0", id, {"autoFeed"})));
    buy({"start"});
    ASSERT_GE(levelOf(*card), 65);

    ASSERT_TRUE(tapAll(player, choosing("tab1", id)));
    // Shares the server's table, whose first entry here is the chance of the fifth star. With 0
    // the try must fail and with 1 it must succeed, so the stars go from 4 to 4 and then to 5.
    // buy() checks that the coins are taken both times.
    Value fifthStar = player.server().world().tables["cs"]["STAR_RATE_TABLE"]["4"]["5"];
    for (int luck : {0, 1}) {
        fifthStar.set(0, luck);
        buy({"start"});
        ASSERT_EQ(card->starLv, 4 + luck);
        // The word of the failure has to be closed before the start button can be tapped again.
        if (luck == 0)
            ASSERT_TRUE(reads("STARUP_FAIL") && tapAll(player, {"确定"}));
    }
    ASSERT_TRUE(tapAll(player, choosing("tab3", id)));
    buy({"start"});
    ASSERT_TRUE(tapAll(player, {"mode1", "start"}, 1));
    ASSERT_GT(card->train_str, 0);

    ASSERT_TRUE(player.open(MenuBtnEnum::SMELTING));
    ASSERT_TRUE(tapAll(player, choosing("", id,
                                        {"helper1", "pick:13000011", "pickConfirm", "fragments",
                                         "pick:93000005", "pickConfirm"})));
    EXPECT_EQ(cost(), 20 * 5 + 10);
    EXPECT_TRUE(player.find("分解可获得角色碎片：54个"));
    // Read before the melting, as the gain is measured against it.
    const int souls = BagModule::instance().getItem("23000043");
    ASSERT_TRUE(tapAll(player, {"start"}, 1));
    EXPECT_EQ(BagModule::instance().getItem("23000043"), souls + 1); // From 30 of the 54 fragments.
    // The rest of the fragments: 54 - 30 = 24.
    EXPECT_EQ(FragInfoManager::instance().getItem("93000043"), 24);
    expectSameStores();
    // Taps at an idle spot six times, half a second apart, to close whatever the melting has put
    // over the screen. Otherwise the next named tap might not get through.
    const auto endCelebrations = [&] {
        for (int taps = 0; taps < 6; ++taps, player.pass(0.5))
            player.tapAt({320, 100});
    };
    endCelebrations();
    // The second melting takes one of the souls as its helper, where the first took a card and
    // fragments.
    ASSERT_TRUE(tapAll(player, {"helper0", "pick:23000043", "pickConfirm", "start"}));
    EXPECT_EQ(player.timesSent("DECOMPOSE_START"), 2);
    endCelebrations();

    ASSERT_TRUE(player.open(MenuBtnEnum::EVOLVE));
    ASSERT_TRUE(tapAll(player, choosing("", id)));
    buy({"start"});
    EXPECT_EQ(player.find<RoleTable>()->cardInfo()->sourceID, "13000046");

    // From here on all is read anew from the server, so a value that only the client had believed
    // in would come to light.
    ASSERT_TRUE(player.become("{}"));
    EXPECT_EQ(BagModule::instance().getItem(id), 0);
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, choosing("", "13000046"), 1));
    const Ref<CardInfo> evolved = player.find<RoleTable>()->cardInfo();
    // The old card is kept alive by its Ref and serves as the measure: the evolved one must have
    // its breaks and training, and five stars.
    EXPECT_EQ(std::tuple(evolved->starLv, evolved->breaks, evolved->train_str, evolved->train_int,
                         evolved->train_com),
              std::tuple(5, card->breaks, card->train_str, card->train_int, card->train_com));
    server::Player owner = player.onServer();
    const server::Tables& tables = player.server().world().tables;
    EXPECT_EQ(server::cardOfSource(owner, "13000046").level(tables), levelOf(*card));
    // The power on the screen must be what the server reckons with in a battle.
    EXPECT_EQ(player.find<PowerLabel>()->power(),
              server::battle::figuresOf(tables, server::cardOfSource(owner, "13000046")).power());
}

TEST_F(Growth, WhatIsLackingGetsAWordAndSendsNothing) {
    ASSERT_TRUE(player.startAtHome(grower()));
    // Coins for little and no gold, so that most purchases fail for want of money.
    ASSERT_TRUE(player.become("{'user': {'gamepoint': 5000, 'goldpoint': 0, 'point': 0}}"));
    // An empty screen name means that he stays where he is, with the card that an earlier case
    // chose. So the cases depend on their order.
    struct Case {
        std::string_view screen;
        std::vector<std::string> taps;
        std::string_view word;
    };
    // The first argument of choosing() is simply tapped before the rest. That is why "确定" can
    // stand there: it closes the message of the case before.
    for (const Case& c : std::vector<Case>{
             {"UPGRADE", choosing("", "13000002", {"autoFeed", "start"}), "ERROR_CODE_NOT_MONEY"},
             {"", choosing("", "13000001"), "LEVELUP_LV_MAX"},
             {"", {"tab1", "start"}, "STARUP_NO_CARD"},
             {"", choosing("", "13000011", {"start"}), "NO_ENOUGH_MATRAIL"},
             {"", choosing("", "13000043", {"start"}), "STARUP_STAR_MAX"},
             {"", choosing("tab2", "13000002", {"point5"}), "ERROR_CODE_NOT_MONEY"},
             {"", {"undo"}, "NO_ENOUGH_GOLDGAME_POINT"},
             {"", {"tab3", "start"}, "TRAIN_CHOOSE_CARD_YET"},
             {"", choosing("", "13000002", {"mode1", "start"}), "ERR_7004"},
             {"evolve", {"start"}, "EVO_HASNT_CHOOSE"},
             {"", choosing("", "13000011"), "EVO_NOT_EVOLVE"},
             {"", choosing("确定", "13000002", {"start"}), "EVO_CONDITION"},
             {"", choosing("确定", "13000043", {"start"}), "ERROR_CODE_NOT_MONEY"},
             {"smelting", {"fragments"}, "请先选择目标卡牌"},
             {"", choosing("", "13000011", {"start"}), "请选择熔炼的卡牌！"},
             {"", {"fragments", "pick:93000005", "pickConfirm", "start"}, "代金券不足！"},
         }) {
        ASSERT_TRUE(c.screen.empty() || player.open(c.screen));
        // Only a short rest, so that the word is looked for while it still stands.
        ASSERT_TRUE(tapAll(player, c.taps, 0.1)) << c.word;
        EXPECT_TRUE(reads(c.word));
    }
    // The client must have refused all of this by itself, before the server was asked.
    for (const char* command :
         {"CS_LEVEL", "CS_STAR", "CS_BREAK", "CS_UNBREAK", "CS_TRAIN", "ELV_EVOLVET", "DECOMPOSE_START"})
        EXPECT_EQ(player.timesSent(command), 0) << command;

    // The server would refuse to evolve the card at the trial meeting, so the picker does not offer it.
    UserInfoManager::s_user()->refineId = "13000043";
    ASSERT_TRUE(player.open(MenuBtnEnum::EVOLVE));
    ASSERT_TRUE(player.tap("target"));
    ASSERT_TRUE(player.sees("pick:13000002"));
    // The card is listed but locked, so it can't be picked.
    EXPECT_TRUE(dynamic_cast<selectCardPanel::CardItem&>(*player.find("pick:13000043")).getLock());

    // Can't be melted: cards of another colour with their copies, the team, the target with one of its souls.
    const SourceIds locked = smelting::Melt::lockedHelpers("13000002");
    // The count shows duplicates too: a locked one must be in the list exactly once. 23000004 may
    // be melted, so it must be missing.
    for (const auto& [id, times] :
         {std::pair{"13000001", 1}, {"13000002", 1}, {"23000002", 1}, {"23000009", 1}, {"23000004", 0}})
        EXPECT_EQ(std::ranges::count(locked, id), times) << id;
    EXPECT_EQ(smelting::Melt::lockedFragments("13000001"), SourceIds({"93000001", "93000009"}));
    // As reals, 0.3 - 0.2 is a little less than 0.1: it must still be shown as 10.
    EXPECT_EQ(gainsOfStar(4, 3), (std::array{10, 10, 10}));
}

// Three questions must be answered before the break is undone. Meanwhile the effects load slowly,
// so that lights for the old state arrive after the undo.
TEST_F(Growth, AnUndoAsksForEachLossAndLateLightsStayAway) {
    ASSERT_TRUE(player.startAtHome(grower()));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, {"tab2", "target", "pick:13000043"}));
    player.slowLoads(300);
    ASSERT_TRUE(tapAll(player, {"pickConfirm", "undo"}));
    // The list is built before the first answer, so the price in the last question is the one
    // shown at the start.
    for (const std::string& question :
         {LanguageHelper::T("BREAK_MAX_CANCEL"), LanguageHelper::T("BREAK_CANCEL_TIPS_0"),
          LanguageHelper::T2("BREAK_CANCEL_COST", cost())}) {
        // Checked before each answer: no question may be passed over.
        EXPECT_EQ(player.timesSent("CS_UNBREAK"), 0);
        ASSERT_TRUE(reads(question));
        ASSERT_TRUE(tapAll(player, {"确定"}));
    }
    player.slowLoads(0);
    // Long enough for the late lights to arrive, in case they still would.
    player.pass(15);
    const Ref<CardInfo> card = CardInfoManager::GetCardInfo("13000043");
    // The card began at level 66. An undone break lowers the limit, and the level has gone down
    // with it.
    EXPECT_EQ(levelOf(*card), 65);
    EXPECT_TRUE(player.findIf([](engine::DisplayObject& object) {
        const auto* number = dynamic_cast<TextureTextField*>(&object);
        return number && number->text() == "7l10";
    })) << "of ten breaks, seven are left";
    EXPECT_EQ(card->exp, player.onServer().cards()["13000043"][2].toInt());
    // The seventh break is still there and has its one light. The eighth is undone, and the light
    // that was loading for it must not appear.
    EXPECT_EQ(lightsIn(player.find("point6")), 1);
    EXPECT_EQ(lightsIn(player.find("point7")), 0);
}

TEST_F(Growth, EffectsThatDoNotArriveHoldNothingBack) {
    ASSERT_TRUE(player.startAtHome(grower()));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    bool isDone = false;
    // Neither effect exists, yet the function at the end must be called, since a screen that waits
    // for it would stay locked.
    playBurst(*player.find<RoleTable>(), {"nothing", "nothing"}, {}, [&] { isDone = true; });
    EXPECT_TRUE(player.waitFor([&] { return isDone; }));
    // TearDown would otherwise fail the test for the files that were left out on purpose.
    player.errors.clear(); // Caused by the missing files.

    ASSERT_TRUE(tapAll(player, choosing("tab3", "13000002")));
    // The effect of the first training can't arrive in time; the second must still be sent a
    // second later.
    player.slowLoads(10000);
    ASSERT_TRUE(tapAll(player, {"start"}, 1));
    ASSERT_TRUE(tapAll(player, {"start"}, 1));
    EXPECT_EQ(player.timesSent("CS_TRAIN"), 2);
}

TEST_F(Growth, StoresFollowTheServerWhenTheScreenIsGoneOrTheyWereOutOfStep) {
    ASSERT_TRUE(player.startAtHome(grower()));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, choosing("", "13000002", {"autoFeed"})));
    const Ref<CardInfo> card = CardInfoManager::GetCardInfo("13000002");
    // Taken from the client's bag alone, which puts it out of step with the server before the
    // command is sent.
    BagModule::instance().DelProps("21000005");
    BagModule::instance().DelProps("23000002");
    // The answer takes a second and he leaves after a tenth, so it finds the screen gone. The card
    // and the stores must follow it nevertheless.
    player.serverSeconds = 1;
    ASSERT_TRUE(tapAll(player, {"start"}, 0.1));
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
    player.pass(6);
    EXPECT_EQ(levelOf(*card), 13);
    expectSameStores();
}

TEST_F(Growth, TheCoinsOnTheScreenWaitForTheServersFigure) {
    ASSERT_TRUE(player.startAtHome(grower()));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    // The server's own message about the coins is held back. The client's account must be right
    // without it, while the figure on the screen waits for it.
    player.unpushed = {"U_CH"};
    for (const auto& taps :
         {choosing("tab0", "13000002", {"autoFeed", "start"}), choosing("tab1", "13000002", {"start"})}) {
        ASSERT_TRUE(tapAll(player, taps, 4));
        EXPECT_EQ(UserInfoManager::s_user()->gamePoint, coins());
        const auto shown = player.find<CurrencyBar>()->child("coin_icon");
        // The sum that grower() gave, still shown in both rounds although coins were spent.
        EXPECT_EQ(dynamic_cast<TextureTextField&>(*shown).text(), "900000");
    }
}

TEST_F(Growth, WhatWasDoneAlthoughItsReplyWasLostIsShownBeforeTheNextTry) {
    for (const Deed& c : kDeeds) {
        SCOPED_TRACE(c.command);
        ASSERT_TRUE(player.startAtHome(grower(), c.tab));
        ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
        ASSERT_TRUE(tapAll(player, choosing(c.tab, "13000002")));
        // The server carries the command out, but its reply is lost.
        player.failAfterwards(c.command);
        ASSERT_TRUE(tapAll(player, c.taps));
        // The message comes only when the client has given up waiting, so the tap may take up to a
        // minute.
        ASSERT_TRUE(player.tap("确定", 60));
        player.pass(1);
        player.onCommand = {};
        expectSameStores();
        const Value card = player.onServer().cards()["13000002"];
        const Ref<CardInfo> shown = player.find<RoleTable>()->cardInfo();
        // The server keeps a card as a bare list; OwnedCard reads the experience and the stars
        // from it.
        EXPECT_EQ(shown->exp, server::OwnedCard(card).exp());
        EXPECT_EQ(shown->starLv, server::OwnedCard(card).star());
    }
}

TEST_F(Growth, WhatWasEvolvedOrMeltedAlthoughItsReplyWasLostIsNoLongerOffered) {
    ASSERT_TRUE(player.startAtHome(grower()));
    ASSERT_TRUE(player.open(MenuBtnEnum::SMELTING));
    ASSERT_TRUE(tapAll(player, choosing("", "13000043", {"fragments", "pick:93000005", "pickConfirm"})));
    player.failAfterwards("DECOMPOSE_START");
    ASSERT_TRUE(tapAll(player, {"start"}));
    ASSERT_TRUE(player.tap("确定", 60));
    player.pass(1);
    // The price is back at nothing, so the melted fragments are no longer chosen.
    EXPECT_EQ(cost(), 0);
    expectSameStores();

    ASSERT_TRUE(player.open(MenuBtnEnum::EVOLVE));
    ASSERT_TRUE(tapAll(player, choosing("", "13000043")));
    player.failAfterwards("ELV_EVOLVET");
    ASSERT_TRUE(tapAll(player, {"start"}));
    ASSERT_TRUE(player.tap("确定", 60));
    player.pass(1);
    // The card has turned into another one, so the old one must not stay on the table for a second
    // try.
    EXPECT_TRUE(player.find<RoleTable>()->isEmpty());
    expectSameStores();
}

TEST_F(Growth, ACardAtTheEndOfItsTableEatsNoMore) {
    ASSERT_TRUE(player.startAtHome(
        "{'level': 60, 'user': {'gamepoint': 9000000}, 'cards': {'13000043': {'level': 20}}}"));
    const int colour = CardInfoManager::GetCardInfo("13000043")->statusConfig->color;
    // Copies the first twenty levels of the card's colour into a table that ends there. The card
    // is at level 20 and so at its end.
    Value levels = Value::list();
    for (int level = 1; level <= 20; ++level)
        levels.append(CardExpConfig::instance().GetExpByLv(level, colour));
    // Shares the client's configuration, so set() and remove() act on what the screen reads.
    Value table = ConfigManager::instance().configInfo["ce"];
    table.set(std::to_string(colour), levels);
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, choosing("tab0", "13000043", {"autoFeed"})));
    EXPECT_TRUE(reads("LEVELUP_LV_MAX"));
    EXPECT_FALSE(player.find("start")->isTouchable());

    table.remove(std::to_string(colour));
    // Opened again, so that the screen reckons without the row that was just removed.
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, choosing("tab0", "13000043", {"autoFeed", "start"})));
    EXPECT_EQ(player.timesSent("CS_LEVEL"), 1) << "no table sets no limit";
}

TEST_F(Growth, ALimitThatIsBrokenWhileTheBarRunsIsShownAtItsEnd) {
    ASSERT_TRUE(
        player.startAtHome("{'level': 60, 'user': {'gamepoint': 9000000}, 'team': ['13000001'],"
                           "'cards': {'13000043': {}}, 'goods': {'item': {'21000009': 3}}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    // The card is set on the break tab beforehand, so that one tap on a point is enough while the
    // bar runs on the other tab.
    ASSERT_TRUE(tapAll(player, choosing("tab2", "13000043")));
    ASSERT_TRUE(tapAll(player, choosing("tab0", "13000043", {"autoFeed", "start"}), 1.5));
    ASSERT_TRUE(tapAll(player, {"tab2", "point0", "确定", "tab0"}));
    const Ref<CardInfo> card = CardInfoManager::GetCardInfo("13000043");
    // The break has raised the limit at once in the card's data; only the label may lag behind.
    ASSERT_GT(card->lvLimit, 30);
    // Looks through all the picture texts for the limit as it is drawn: a limit of 45 is the text
    // "l45".
    const auto isLimitShown = [&] {
        return player.findIf([&](engine::DisplayObject& object) {
            const auto* number = dynamic_cast<TextureTextField*>(&object);
            return number && number->text() == "l" + std::to_string(card->lvLimit);
        }) != nullptr;
    };
    ASSERT_FALSE(isLimitShown()) << "the bar still runs";
    player.pass(8);
    EXPECT_TRUE(isLimitShown());
}

TEST_F(Growth, AnEffectThatEndsLateChangesNoCard) {
    ASSERT_TRUE(player.startAtHome(grower()));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    // The break tab holds another card, so a late end of the star's effect could bring up the
    // wrong one.
    ASSERT_TRUE(tapAll(player, choosing("tab2", "13000043", {})));
    ASSERT_TRUE(tapAll(player, choosing("tab1", "13000002", {"start"})));
    for (const char* tab : {"tab2", "tab1", "tab2", "tab1"}) { // During the effect.
        ASSERT_TRUE(player.tap(tab));
        player.pass(0.1);
    }
    const auto shown = [&] { return player.find<RoleTable>()->cardInfo()->sourceID; };
    EXPECT_EQ(shown(), "13000002");
    player.pass(4);
    // The round of taps ended on the star tab, so its card must be shown both at once and after
    // the effect has run out.
    EXPECT_EQ(shown(), "13000002");
}

TEST_F(Growth, ACardThatIsChosenDuringAStarUpStays) {
    ASSERT_TRUE(player.startAtHome(grower()));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, choosing("tab1", "13000002")));
    player.slowLoads(200); // The show ends late.
    // No pause between the taps, so that the other card is picked while the star-up is still being
    // shown.
    for (const char* word : {"start", "tab2", "tab1", "target", "pick:13000004", "pickConfirm"})
        ASSERT_TRUE(player.tap(word));
    player.slowLoads(0);
    player.pass(8);
    EXPECT_EQ(player.find<RoleTable>()->cardInfo()->sourceID, "13000004");
}

TEST_F(Growth, ARefusedStarUpShowsWhatTheOneBeforeHasBrought) {
    ASSERT_TRUE(player.startAtHome(grower()));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, choosing("tab1", "13000002")));
    // Goods for many stars, so that the client itself doesn't refuse the second try. Only its own
    // stores get them, as both answers are canned.
    for (int id = 30000001; id <= 30000020; ++id)
        SuitInfoManager::instance().addItem(std::to_string(id), 90);
    BagModule::instance().addItem("23000002", 90);
    player.replies["CS_STAR"] = server::json("{'r': '0', 's': 2}");
    ASSERT_TRUE(player.tap("start"));
    player.pass(0.3);
    // Leaves the tab and returns while the first star-up is being shown, so its end may not reach
    // the screen.
    ASSERT_TRUE(tapAll(player, {"tab2", "tab1"}, 0));
    // The second try is refused after six seconds. The row must then show the two stars that the
    // first reply brought.
    player.replies["CS_STAR"] = server::json("{'r': '9004'}");
    player.serverSeconds = 6;
    ASSERT_TRUE(player.tap("start"));
    player.pass(10);
    EXPECT_TRUE(player.findIf([](engine::DisplayObject& object) {
        const auto* row = dynamic_cast<TextureTextField*>(&object);
        return row && row->text() == "<star><star>";
    }));
}

TEST_F(Growth, AStarTakesAnItemTwiceThatItsSetNamesTwice) {
    ASSERT_TRUE(player.startAtHome(grower()));
    const Value onServer = player.server().world().tables["cs"]["STAR_ITEM_NEED"];
    const Value here = ConfigManager::instance().configInfo["cs"]["STAR_ITEM_NEED"];
    // Both tables are changed alike, or the client and the server would reckon with different
    // prices.
    for (const Value& sets : {onServer, here}) {
        for (const auto& [id, items] : sets.entries())
            Value(items).set(3, items[2]); // The first item stands in the second place, too.
    }
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, choosing("tab1", "13000002", {"start"}), 4));
    // Each place alone would find its 8 among the 14, but together they need 16. So the check must
    // add up what the same item has to give.
    EXPECT_EQ(player.timesSent("CS_STAR"), 0) << "he has 14, and needs 8 twice";
    EXPECT_FALSE(dynamic_cast<HeadType1&>(*player.find("suit1")).isEnough());

    // Two more make 16, exactly enough for both places, and the server is given the same number.
    SuitInfoManager::instance().addItem("30000001", 2);
    player.onServer().store("suit").set("30000001", 16);
    ASSERT_TRUE(tapAll(player, {"start"}, 4));
    ASSERT_EQ(player.timesSent("CS_STAR"), 1);
    expectSameStores();
}

TEST_F(Growth, ACardThatWasFedAwayLeavesTheOtherTabs) {
    ASSERT_TRUE(player.startAtHome("{'user': {'gamepoint': 900000}, 'cards': {'13000011': {}}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    const std::string tabs[] = {"tab1", "tab2", "tab3"};
    // The same card is chosen on three tabs, each of which keeps its own choice.
    for (const std::string& tab : tabs)
        ASSERT_TRUE(tapAll(player, choosing(tab, "13000011")));
    // Now the fourth tab feeds it to another card, and none of the three has been told by a tap.
    ASSERT_TRUE(tapAll(player, choosing("tab0", "13000001", {"addFeed"})));
    ASSERT_TRUE(tapAll(player, {"pick:13000011", "pickConfirm", "start"}, 4));
    ASSERT_EQ(BagModule::instance().getItem("13000011"), 0);
    for (const std::string& tab : tabs) {
        ASSERT_TRUE(tapAll(player, {tab}));
        EXPECT_TRUE(player.find<RoleTable>()->isEmpty()) << tab;
    }
}

TEST_F(Growth, SoulsThatAStarHasUsedUpLeaveTheFeed) {
    ASSERT_TRUE(
        player.startAtHome("{'level': 30, 'user': {'gamepoint': 900000}, 'team': ['13000009'],"
                           "'cards': {'13000009': {}}, 'goods': {'item': {'23000009': 3}}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, choosing("tab0", "13000009", {"autoFeed"})));
    ASSERT_TRUE(tapAll(player, choosing("tab1", "13000009", {"start"}), 4));
    const int left = BagModule::instance().getItem("23000009");
    // At least one soul must be gone, or nothing would be tested, and at least one must be left
    // for the feed below.
    ASSERT_TRUE(left == 1 || left == 2) << left;

    ASSERT_TRUE(tapAll(player, {"tab0"}));
    // The feed was filled with three souls and must have shrunk to what is left, or the price and
    // the goods would not match the server's.
    buy({"start"});
    EXPECT_EQ(BagModule::instance().getItem("23000009"), 0);
}

TEST_F(Growth, NewsOfOtherGoodsDuringAnEffectUnlockNothing) {
    for (const Deed& c : kDeeds) {
        SCOPED_TRACE(c.command);
        ASSERT_TRUE(player.startAtHome(grower(), c.tab));
        // Goods for another star are put into the client's stores alone, so a start button that is
        // unlocked too early would really send a second command.
        GoodsHelper::getGoods(server::json("{'item': {'23000002': 90}, 'suit': {'30000008': 90}}"));
        player.whyBooksDiffer = "only the client believes that he can afford another star";
        ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
        ASSERT_TRUE(tapAll(player, choosing(c.tab, "13000002", c.taps), 0.3));
        // Raised in the middle of the effect. The news makes the screen look at the goods again,
        // but must not unlock the button.
        catchUp::news().raise(catchUp::kCorrected);
        const auto start = player.find("start");
        // Taps the place and not the name, because the button may be locked, and a tap without
        // effect is just what is wanted.
        player.tapAt(start->toStage({start->width() / 2, start->height() / 2}));
        player.pass(5);
        EXPECT_EQ(player.timesSent(c.command), 1);
    }
}

TEST_F(Growth, WhatHasLeftTheBagIsNeitherOfferedNorSent) {
    // The taps choose the card while he has it. Those in "then" come after it is gone, and must
    // not lead to the command.
    struct Case {
        std::string_view screen;
        std::vector<std::string> taps;
        std::vector<std::string> then;
        const char* command;
    };
    const std::string gone = "13000011";
    const std::string state =
        "{'level': 60, 'user': {'gamepoint': 900000, 'goldpoint': 9000}, 'cards': {'13000043': {}, "
        "'13000011': "
        "{'level': 29, 'stage': 2, 'equipment': ['60000013', '60000008', '60000015', '60000010', '60000017', "
        "'60000012']}}, 'goods': {'item': {'23000011': 9, '21000005': 2}}}";
    for (const Case& c :
         {Case{MenuBtnEnum::UPGRADE, choosing("tab0", gone, {"autoFeed"}), {"start"}, "CS_LEVEL"},
          Case{MenuBtnEnum::UPGRADE, {"tab1", "target", "pick:" + gone}, {"pickConfirm", "start"}, "CS_STAR"},
          Case{"smelting",
               choosing("", "13000043", {"helper1", "pick:" + gone, "pickConfirm"}),
               {"start"},
               "DECOMPOSE_START"},
          Case{"EQUIP", {"roleTable", "pick:" + gone, "pickConfirm"}, {"EQUIP_UPGRATE"}, "EQUIP_UPDATE"}}) {
        SCOPED_TRACE(c.command);
        ASSERT_TRUE(player.become(state));
        ASSERT_TRUE(player.open(c.screen));
        ASSERT_TRUE(tapAll(player, c.taps));
        player.whyBooksDiffer = "only the client knows that the card is gone";
        // The card leaves only the client's bag, and the news tells the screen of it.
        BagModule::instance().DelProps(gone);
        catchUp::news().raise(catchUp::kCorrected);
        for (const std::string& word : c.then) {
            // The button may have gone with the card. That is as good as a tap without effect, so
            // it is no failure.
            if (const auto button = player.find(word))
                player.tapAt(button->toStage({button->width() / 2, button->height() / 2}));
            player.pass(0.5);
        }
        player.pass(1);
        EXPECT_EQ(player.timesSent(c.command), 0);
    }
}

TEST_F(Growth, AnEvolutionIntoACardThatIsOwnedAsksFirst) {
    ASSERT_TRUE(player.startAtHome(grower()));
    ASSERT_TRUE(player.become("{'cards': {'13000046': {}}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::EVOLVE));
    // The first try stops at the question and is called off, so nothing may be sent.
    ASSERT_TRUE(tapAll(player, choosing("", "13000043", {"start", "取消"})));
    EXPECT_EQ(player.timesSent("ELV_EVOLVET"), 0);
    ASSERT_TRUE(tapAll(player, {"start", "确定"}));
    EXPECT_EQ(player.timesSent("ELV_EVOLVET"), 1);
    // He has the card already, so the evolved one comes to him as a soul.
    EXPECT_EQ(BagModule::instance().getItem("23000046"), 1);
}

TEST_F(Growth, AnEvolutionThatTheServerFailsAtIsToldInWords) {
    ASSERT_TRUE(player.startAtHome(grower()));
    ASSERT_TRUE(player.open(MenuBtnEnum::EVOLVE));
    // An empty answer, without even a result code, must still end in a message.
    player.replies["ELV_EVOLVET"] = {}; // Its result is missing.
    ASSERT_TRUE(tapAll(player, choosing("", "13000043", {"start"})));
    EXPECT_TRUE(reads("ERR_-1"));
}

TEST_F(Growth, AStarBeyondTheLeadershipTakesTheCardOutOfTheTeam) {
    ASSERT_TRUE(
        player.startAtHome("{'team': ['13000001', '', '13000037', '13000042', '13000008', '13000014'],"
                           "'user': {'gamepoint': 90000}, 'goods': {'item': {'23000037': 1}}}"));
    player.replies["CS_STAR"] = server::json("{'r': '0', 's': 1}");
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, choosing("tab1", "13000037", {"start"})));
    ASSERT_TRUE(reads("STARUP_OVER_LEADER"));
    // Calling it off sends nothing, and the start brings the same question again, which is then
    // accepted.
    ASSERT_TRUE(tapAll(player, {"取消", "start"}));
    EXPECT_EQ(player.timesSent("CS_STAR"), 0);
    player.onServer().set("exp", 9'000'000); // So high that the server accepts the rest of the team.
    ASSERT_TRUE(tapAll(player, {"确定"}, 0));
    // The lights are looked for during the show, within three seconds, before it clears them away.
    EXPECT_TRUE(player.waitFor([&] { return lightsIn(player.find<StarupAnimLayer>()) == 6; }, 3))
        << "around the whole ring, though the first star takes only souls";
    player.pass(2);
    // The card stood in the third place, counted as 2 from zero. It must be empty on the server
    // and in the client's team.
    EXPECT_EQ(player.onServer().team()["members"][2], "");
    EXPECT_FALSE(TeamInfoManager::instance().battleTeam()->mebers()[2]);
}

TEST_F(Growth, AnUndoneBreakLeavesTheExperienceWhereTheLevelTableIsShort) {
    ASSERT_TRUE(player.startAtHome(grower()));
    const Value& table = ConfigManager::instance().configInfo["ce"];
    for (const char* colour : {"1", "2", "3", "4", "5", "6"}) {
        Value levels = table[colour];
        // Removes the entry after the fortieth until forty are left. So the card's limit of 45
        // lies beyond the end of the table.
        while (levels.size() > 40)
            levels.remove(40);
    }
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    ASSERT_TRUE(tapAll(player, choosing("tab0", "13000002")));
    EXPECT_EQ(dynamic_cast<TextureTextField&>(*player.find("level")).text(), "<Lv>12");
    // A level that the table doesn't have must not lead to a negative number anywhere on the
    // screen.
    for (const std::string& word : sight::words(*LayerManager::instance().gameParent))
        EXPECT_FALSE(word.starts_with("-")) << word;
    ASSERT_TRUE(tapAll(player, choosing("tab2", "13000002")));
    const Ref<CardInfo> card = player.find<RoleTable>()->cardInfo();
    ASSERT_EQ(card->lvLimit, 45);
    const int exp = card->exp;
    ASSERT_GT(exp, 0);
    ASSERT_TRUE(tapAll(player, {"undo", "确定"}, 3));
    EXPECT_LT(card->lvLimit, 45);
    // The limit falls, but a card at level 12 is far below it and must lose nothing.
    EXPECT_EQ(card->exp, exp);
    EXPECT_EQ(levelOf(*card), 12);
}

TEST_F(Growth, ACardWhoseRowNamesNoFragmentsGivesNone) {
    ASSERT_TRUE(player.startAtHome(grower()));
    const Ref<CardConfigInfo> row = CardConfigManager::instance().getCardConfigBySourceID("13000011");
    // NaN stands for a number the row doesn't have. It spreads through any sum, and C++ does not
    // define its conversion to an integer, so it must be caught before the price and the fragments
    // are reckoned; both must be 0.
    row->fragNum = row->fragPoint = std::numeric_limits<double>::quiet_NaN();
    ASSERT_TRUE(player.open(MenuBtnEnum::SMELTING));
    ASSERT_TRUE(tapAll(player, choosing("", "13000043", {"helper1", "pick:13000011", "pickConfirm"})));
    EXPECT_EQ(cost(), 0);
    EXPECT_TRUE(player.find("分解可获得角色碎片：0个"));
}

} // namespace
} // namespace client::upgrade
