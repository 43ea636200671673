/*
 * Tests the summoning screen from price texts to whole draws, played through a PlayDriver.
 * Prepared replies stand in for the server where a refusal, an odd reward or a missing price is
 * needed; otherwise the practice server answers. The fixture enters with a given number of
 * diamonds and turns to a page. The tests then compare screen, sent requests, countdowns and bag,
 * and some also check that leaving the screen stops its clocks.
 */
#include "client/subsys/summon/SummonPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/GameAssetManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TimerManager.h"
#include "client/module/BagModule.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/summon/CardItem.h"
#include "client/subsys/summon/DrawnThings.h"
#include "client/subsys/summon/SummonActivityView.h"
#include "client/utils/LanguageHelper.h"
#include "engine/files/Files.h"
#include "server/Goods.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/ServerTest.h"

namespace client::summon {
namespace {

class Summon : public testing::Test {
protected:
    // A failed ASSERT leaves only this function and not the test that called it, which then goes
    // on from wherever the player is.
    void enter(int diamonds, int page) {
        ASSERT_TRUE(
            player.startAtHome("{'user': {'point': 0, 'goldpoint': " + std::to_string(diamonds) + "}}"));
        open(page);
    }
    // The page is the number of turns from the first one: 0 has the equipment pools, 1 the cards
    // and 2 the event.
    void open(int page) {
        ASSERT_TRUE(player.open(MenuBtnEnum::SUMMON));
        for (int turns = 0; turns < page; ++turns) {
            ASSERT_TRUE(player.tap("nextPage"));
            player.pass(1.5);
        }
    }
    PlayDriver::Result seesResult() {
        const auto result = player.waitFor([&] { return player.find<CardItem>() != nullptr; });
        player.pass(1.5);
        return result;
    }
    PlayDriver::Result reads(std::string_view key) { return player.sees(LanguageHelper::T(key), 3); }
    bool isBagAsOnServer() {
        // Comparing digests covers the whole bag, so a card that is lost or counted twice shows
        // without being named.
        return BagModule::instance().digest() == server::digestOf(player.onServer().store("item"));
    }

    PlayDriver player;
};

TEST(SummonPrice, IsCutAndNamesItsDiscount) {
    struct Case {
        int base;
        Value discount;
        std::string_view glyphs;
    };
    // Fractions are dropped, as 99 * 0.75 = 74.25 gives 74. But 100 * 0.29 comes out just below 29
    // in floating point and must not become 28. The second figure is the discount in tenths, and a
    // missing discount means the full price.
    for (const Case& c : {Case{100, 1, "100"}, Case{100, 0.8, "80 8cba"}, Case{99, 0.75, "74 7.5cba"},
                          Case{100, 0.29, "29 2.9cba"}, Case{100, {}, "100"}})
        EXPECT_EQ(Price(c.base, c.discount).glyphs(), c.glyphs);
}

TEST_F(Summon, APriceKeepsToItsButton) {
    enter(0, 0);
    const auto price = make<PriceLabel>();
    // At this discount 18000 becomes 15300, with 8.5 written after it.
    price->show(Price(18000, 0.85));
    EXPECT_LE(price->width(), 200);
}

TEST_F(Summon, GivesEquipmentForNothingThenAsksForDiamondsUntilTheClockHasRunOut) {
    enter(0, 0);
    ASSERT_TRUE(player.sees(LanguageHelper::T("SUMMON_DESC1")));
    // The two entries differ only in what stands before the bar, so they must be kept under their
    // whole keys. The 600 seconds are far shorter than the server's own wait, which makes the
    // client's clock run out too early below.
    player.replies["S_EQUIP"] = server::json(
        "{'r': '0', 'reward': {'equip': {'a|60000007': 1, 'b|60000007': 2}}, 'commonTime': 600}");
    ASSERT_TRUE(player.tap("pool1"));
    ASSERT_TRUE(player.tap("equipOne"));
    ASSERT_TRUE(seesResult());
    EXPECT_EQ(EquipInfoManager::instance().getItem("b|60000007"), 2);
    player.replies.clear();
    // Opens the drawn thing twice, first turning back from selling it and then just closing it.
    // The tap afterwards must leave no pop-up behind.
    for (const char* word : {"drawn:60000007", "BAG_SELL", "LABEL_NO", "drawn:60000007", "EQUIP_BACK"}) {
        ASSERT_TRUE(player.tap(word));
        player.pass(0.5);
    }
    player.tapAt({320, 100});
    EXPECT_EQ(LayerManager::instance().messageParent->childCount(), 0);

    // The client thinks that the ten minutes are over. The server's refusal must correct its clock.
    player.jump(601);
    ASSERT_TRUE(player.tap("pool1"));
    ASSERT_TRUE(player.tap("equipOne"));
    ASSERT_TRUE(player.tap("确定")) << "what one draw costs";
    ASSERT_TRUE(reads("SUMMON_NO_MONEY"));
    ASSERT_TRUE(player.tap("取消"));
    // The free draw and the refused one. Confirming the price without diamonds sent no third
    // request.
    EXPECT_EQ(player.timesSent("S_EQUIP"), 2);
    const std::string key = std::string(TimeCountDown::TIME_TYPE) + "1";
    // More than an hour is left, so the time now comes from the refusal and not from the 600
    // seconds.
    EXPECT_GT(TimerManager::instance().getCountDown(key)->timeCounter(), 3600);
    ASSERT_TRUE(player.tap("pool2"));
    ASSERT_TRUE(player.tap("equipOne"));
    ASSERT_TRUE(seesResult());
    EXPECT_EQ(player.commands.back().params[0], 2) << "the pool of the second pop-up";
    player.tapAt({320, 100});
    ASSERT_TRUE(player.tap("home"));
    // Leaving the screen must also end its countdown.
    EXPECT_FALSE(TimerManager::instance().getCountDown(key));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST_F(Summon, TellsEveryRefusalAndCanDrawAfterwards) {
    enter(100, 1);
    for (const auto& [code, words] : {std::pair{"7013", "SUMMON_NO_TIMES"},
                                      {"7004", "SUMMON_NO_MONEY"},
                                      {"9009", "LABEL_TO_BAG"},
                                      {"608", "ERR_608"}}) {
        player.onServer().set("goldpoint", 200);
        player.replies["S_SUMMON"] = Value::object({{"r", code}});
        ASSERT_TRUE(player.tap("drawOne"));
        ASSERT_TRUE(reads(words));
        // Of these four refusals only the lack of money offers to buy diamonds.
        EXPECT_EQ(player.find("充值") != nullptr, std::string_view(code) == "7004");
        // Closes the box with whichever button it has, so that the next round can reach drawOne.
        ASSERT_TRUE(player.tap(player.find("取消") ? "取消" : "确定"));
    }
    const int sent = player.timesSent("S_SUMMON");
    ASSERT_TRUE(player.tap("drawTen"));
    ASSERT_TRUE(reads("SUMMON_NO_MONEY"));
    EXPECT_FALSE(player.find("充值")) << "only the server's refusal says so";
    ASSERT_TRUE(player.tap("取消"));
    // The client turned this draw down by itself, without asking the server.
    EXPECT_EQ(player.timesSent("S_SUMMON"), sent);

    const Value goods = server::json(
        "{'frag': {'93000009': 1}, 'user': {'gamepoint': 5},"
        " 'item': {'13000004': 1, '19999999': 1, '13000008': 2, '13000001': 1}}");
    std::vector<std::string> order;
    std::ranges::transform(drawnThings(goods), std::back_inserter(order), &GoodsItemData::imageId);
    // Items come first, then what goes to the user, then fragments, whatever their order in the
    // reply. Two of 13000008 make one entry, and the items do not follow their numbers.
    EXPECT_EQ(order, std::vector<std::string>(
                         {"13000008", "13000001", "13000004", "19999999", "50000004", "93000009"}));
    player.replies["S_SUMMON"] = Value::object({{"r", "0"}, {"f", goods}});
    ASSERT_TRUE(player.tap("drawOne"));
    ASSERT_TRUE(seesResult());
    EXPECT_TRUE(player.find("drawn:19999999"));
}

TEST_F(Summon, TakesNoDiamondsForAPriceThatNeverCame) {
    // Set before entering, because the screen asks for its prices as it opens.
    player.replies["S_ENTERSUMMON"] = Value::object({{"r", "-1"}});
    enter(2000, 0);
    ASSERT_TRUE(player.tap("确定"));
    player.pass(0.5);
    player.drag({560, 500}, {60, 500});
    player.pass(1.5);
    ASSERT_TRUE(player.find("previousPage")) << "the page of cards";
    // Taps a place and not a name, so the step does not depend on a button being found there. With
    // 2000 diamonds, lack of money is no reason for the missing request.
    player.tapAt({400, 815});
    player.pass(1);
    EXPECT_EQ(player.timesSent("S_SUMMON"), 0);
}

TEST_F(Summon, LosesNoCardWhenTheScreenOrTheAnswerIsGone) {
    enter(2000, 1);
    const Ref<engine::DisplayObject> button = player.find("drawTen");
    // Two taps with no time between them must make one request. The screen is then left before the
    // answer comes, and the cards still have to reach the bag.
    button->raise(engine::event::kTriggered);
    button->raise(engine::event::kTriggered);
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
    player.pass(3);
    EXPECT_EQ(player.timesSent("S_SUMMON"), 1);
    EXPECT_TRUE(isBagAsOnServer());

    ASSERT_TRUE(player.open(MenuBtnEnum::SUMMON));
    ASSERT_TRUE(player.tap("nextPage"));
    player.pass(1.5);
    player.losesReplies = true;
    ASSERT_TRUE(player.tap("drawTen"));
    player.pass(1);
    // Proves that the server has drawn while the client knows nothing of it. Without this
    // difference the last check would pass for no reason.
    ASSERT_FALSE(isBagAsOnServer());
    player.losesReplies = false;
    // A new start has to fetch the bag from the server, as the lost answer does not come again.
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    EXPECT_TRUE(player.waitFor([&] { return isBagAsOnServer(); }));
}

TEST_F(Summon, ShowsTheResultAndDrawsAgainWhenTheShowIsDamaged) {
    enter(2000, 1);
    // A lone brace is not valid JSON, so the animation cannot be loaded. The file has to be
    // damaged before the first draw.
    ASSERT_TRUE(engine::Files::instance().write(
        GameAssetManager::getSystemAssetNormalUrl("texture/ui_animations/summon/skeleton.json"), "{"));
    // The second round shows that the first left nothing in the way of another draw.
    for (int draws = 1; draws <= 2; ++draws) {
        ASSERT_TRUE(player.tap("drawOne"));
        ASSERT_TRUE(seesResult());
        EXPECT_EQ(player.timesSent("S_SUMMON"), draws);
        player.tapAt({320, 100});
    }
    EXPECT_FALSE(player.errors.empty()) << "the damaged file was never read";
    EXPECT_EQ(LayerManager::instance().messageParent->childCount(), 0);
}

TEST_F(Summon, TheEventTakesItsNextPriceFromTheDrawAndNoPathFromTheServer) {
    // Half of 200 is 100, just what the player has. The draw then names 5000, and even half of
    // that is too much. The remaining 90090 seconds are one day, one hour, one minute and 30
    // seconds, hence the "01". The image name must cause no error.
    player.replies["S_ACT_SUMMON_INIT"] = server::json(
        "{'r': '0', 'info': {'status': 1, 'price': 200, 'discount': 0.5, 'laveTime': 90090, 'image': "
        "'../x'}}");
    player.replies["S_SUMMON"] = server::json("{'r': '0', 'f': {'item': {'13000004': 1}}, 'price': 5000}");
    enter(100, 2);
    EXPECT_TRUE(player.sees("01"));
    ASSERT_TRUE(player.tap("drawEvent"));
    ASSERT_TRUE(seesResult());
    player.tapAt({320, 100});
    ASSERT_TRUE(player.tap("drawEvent"));
    EXPECT_TRUE(reads("SUMMON_NO_MONEY"));
    EXPECT_TRUE(TimerManager::instance().getCountDown(SummonActivityView::ACTIVE_TIME));
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    // The event's countdown must not outlive its screen.
    EXPECT_FALSE(TimerManager::instance().getCountDown(SummonActivityView::ACTIVE_TIME));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST_F(Summon, TheCallToTheEventEndsOnceItsPageIsSeenAlsoOnADayOfRest) {
    enter(0, 0);
    NotificationManager& notices = NotificationManager::instance();
    for (int status : {1, 0, -1}) {
        player.replies["S_ACT_SUMMON_INIT"] =
            Value::object({{"r", "0"}, {"info", Value::object({{"status", status}})}});
        // Set again in each round, since seeing the page takes the notice away.
        notices.setNoticeObject(MessageBCEnum::NO_SUMMON, server::json("{'act': 1}"));
        open(2);
        EXPECT_TRUE(notices.getNoticeObject(MessageBCEnum::NO_SUMMON).isNull()) << status;
        const auto isShownPrice = [](const Ref<engine::DisplayObject>& child) {
            return dynamic_cast<PriceLabel*>(child.get()) && child->isVisible();
        };
        // The price shows only while the event runs. With the other two states the page counts as
        // seen but has nothing to sell.
        EXPECT_EQ(std::ranges::any_of(player.find<SummonActivityView>()->children(), isShownPrice),
                  status == 1);
    }
}

} // namespace
} // namespace client::summon
