/*
 * Plays through the gift bag and the task screen as a player who has something waiting under many
 * tabs. The fixture starts him at home and, at the end, demands that no error was noted. Tests tap
 * by name, count the celebrations that follow, and compare badges, currencies and stores with what
 * the server holds. Prepared replies, set by command and cleared again, stand for refusals,
 * outdated pages and closed events; they stay in force until then, so their order among the taps
 * matters.
 */
#include "client/components/CurrencyBar.h"
#include "client/components/TabPages.h"
#include "client/components/TextureTextField.h"
#include "client/managers/CatchUp.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/animation/AnimationSprite.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/giftBag/goldPointLucky/GoldPointLuckyPanel.h"
#include "client/subsys/giftBag/weal/Wheel.h"
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"
#include "client/subsys/task/PanelType0.h"
#include "client/utils/LanguageHelper.h"
#include "server/Goods.h"
#include "tests/client/subsys/giftBag/Collector.h"
#include "tests/support/ServerTest.h"

namespace client::giftBag {

namespace {

using server::json;

class Gifts : public testing::Test {
protected:
    void SetUp() override { ASSERT_TRUE(player.startAtHome(kCollector)); }
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    // A failure ends only this helper; the test goes on with its next line.
    void tap(const std::vector<std::string_view>& words) { ASSERT_TRUE(tapAll(player, words)); }
    static const UserInfo& user() { return *UserInfoManager::s_user(); }
    bool isCelebrating() const {
        // Looks at the direct children of the message layer only: a celebration is an animation
        // there, an ordinary message is not.
        return std::ranges::any_of(MessageBoxManager::instance().layer()->children(), [](const auto& child) {
            return dynamic_cast<AnimationSprite*>(child.get()) != nullptr;
        });
    }
    // Taps the celebrations away; how many there were, beside those of the trifles.
    int celebrations() {
        const std::string trifle = GoodsHelper::getGoodsName(GoodsTypeEnum::SUIT, player.kTrifle) + "*1";
        int count = 0;
        player.pass(0.5); // Touches in a celebration's first moment don't end it.
        // Works through the celebrations one by one and leaves none, so a second call gives 0.
        // Tests also call it just to clear the way for their next tap.
        while (isCelebrating()) {
            count += !player.find(trifle);
            player.tapAt({320, 60});
            player.pass(0.5);
        }
        return count;
    }
    int badge() const {
        const Ref<TabPages> tabs = player.find<TabPages>();
        const auto* bubble =
            dynamic_cast<engine::Container*>(tabs->row().tab(tabs->selected())->child("badge"));
        // The number is drawn somewhere inside the bubble, so it is sought by type among all that
        // lies below it. No number counts as 0.
        const auto digits = player.findIf([&](engine::DisplayObject& object) {
            return object.isBelow(*bubble) && dynamic_cast<TextureTextField*>(&object);
        });
        return digits ? Value(static_cast<TextureTextField&>(*digits).text()).toInt() : 0;
    }
    // Compares goods, cards and other things by digest. Currencies are not among them.
    void expectTheServersStores() const {
        EXPECT_EQ(BagModule::instance().digest(), server::digestOf(player.onServer().store("item")));
        EXPECT_EQ(SuitInfoManager::instance().digest(), server::digestOf(player.onServer().store("suit")));
        EXPECT_EQ(GoodsExpandInfoManager::instance().digest(),
                  server::digestOf(player.onServer().store("other")));
    }

    PlayDriver player;
};

TEST_F(Gifts, EveryTabIsClaimedUntilItsBadgeAndTheHomeScreensAreGone) {
    waitForNoon(player);
    ASSERT_TRUE(openTab(player, "cityer"));
    EXPECT_EQ(badge(), 0);
    // Buys the fund first; its gifts can be claimed in the loop only afterwards.
    tap({"LABEL_BUY", "确定"});
    EXPECT_FALSE(player.find("LABEL_BUY"));
    // Written straight into the server's data, so that this tab has something to claim too.
    Value(player.onServer().data("events")["200008"]).set("recharged", 60);

    struct Case {
        std::string_view key;
        std::string_view button;
    };
    for (const Case& tab : {Case{"cityer", "claim"}, Case{"100004", "claim"}, Case{"100002", "claim"},
                            Case{"100001", "claim"}, Case{"200009", "claim"}, Case{"200008", "claim"},
                            Case{"200005", "claim"}, Case{"bread", "GIFT_EAT"}, Case{"month", "claim0"}}) {
        SCOPED_TRACE(tab.key);
        ASSERT_TRUE(openTab(player, tab.key));
        ASSERT_GT(badge(), 0);
        // Each claim must lower the tab's badge and the home screen's sum by exactly one, without
        // leaving the page.
        for (int waiting = badge(); waiting > 0; --waiting) {
            const int atHome = user().gifttips;
            if (tab.button == "claim") {
                player.tapAt({537, 472}); // What is ready stands first.
                player.pass(0.7);
            } else {
                tap({tab.button});
            }
            EXPECT_GT(celebrations(), 0);
            EXPECT_EQ(badge(), waiting - 1);
            EXPECT_EQ(user().gifttips, atHome - 1);
        }
        // Once the badge is gone the button may either be gone or stay without answering touches.
        const auto button = player.find(tab.button);
        EXPECT_FALSE(button && button->isTouchable());
    }
    // Holds only if the list above names every tab that adds to the sum; a new tab with gifts
    // belongs there.
    EXPECT_EQ(user().gifttips, 0);
    expectTheServersStores();
}

TEST_F(Gifts, CodesAndTheBankAnswerInWords) {
    ASSERT_TRUE(openTab(player, ""));
    struct Case {
        std::string typed;
        std::string_view words;
    };
    ASSERT_TRUE(player.fill("seagull"));
    tap({"GIFT_REDEEM"});
    EXPECT_EQ(celebrations(), 2);
    for (const Case& code :
         {Case{"", "GIFT_PLEASE_INSERT"}, Case{"SEAGULL", "ERR_8804"},
          Case{"<b>礼\"%&", "GIFT_CODE_NOT_EXIST"}, Case{std::string(200, 'x'), "GIFT_CODE_NOT_EXIST"},
          Case{"|qzwtup|ab", "GIFT_CODE_NOT_EXIST"}}) {
        ASSERT_TRUE(player.fill(code.typed));
        tap({"GIFT_REDEEM"});
        EXPECT_TRUE(player.sees(LanguageHelper::T(code.words))) << code.typed;
        tap({"确定"});
    }
    const int sent = player.timesSent("GS_CDK_GIFT");
    ASSERT_TRUE(player.fill("|qzwtup|play|77"));
    tap({"GIFT_REDEEM"});
    // This form is not sent as a gift code; it leads to one BA_GET instead.
    EXPECT_EQ(player.timesSent("GS_CDK_GIFT"), sent);
    EXPECT_EQ(player.timesSent("BA_GET"), 1);

    // With medicine, as diamonds are pushed. A price that our copy lacks must not cost the reward.
    Value(player.server().world().sharedRules("gifts")["bank"]["price"]).set("other", json("{'healing': 1}"));
    // An outdated page: it names another price and only one exchange left, while the server still
    // allows four.
    player.replies["GS_ENTER"] = json(
        "{'r': '0', 'curInfo': {'lave': 1, 'price': {'suit': {'30000020': 9}}, 'reward': {'other': {'dice': "
        "5}}}}");
    ASSERT_TRUE(openTab(player, "100005"));
    // Only the opening page is outdated. From here on the server answers for itself.
    player.replies.clear();
    const GoodsExpandInfoManager& store = GoodsExpandInfoManager::instance();
    const int dice = store.getItem("dice");
    const int medicine = store.getItem("healing");
    for (int left = 4; left > 0; --left) {
        tap({"BANK_EXCHANGE"});
        EXPECT_EQ(celebrations(), 1);
    }
    // A fifth tap, with nothing left to exchange: the count stays at 4.
    tap({"BANK_EXCHANGE"});
    EXPECT_EQ(player.timesSent("GS_OLD_MAN"), 4);
    EXPECT_EQ(store.getItem("dice"), dice + 5);
    EXPECT_EQ(store.getItem("healing"), medicine - 3);
    EXPECT_TRUE(player.sees("8920"));
}

TEST_F(Gifts, WheelsAndReelsStopOnWhatTheServerDrew) {
    ASSERT_TRUE(openTab(player, "100003"));
    const Ref<Wheel> wheel = player.find<Wheel>();
    // The second tap falls into the running turn and must not buy another.
    tap({"start", "start"});
    ASSERT_TRUE(player.waitFor([&] { return isCelebrating(); }));
    EXPECT_EQ(celebrations(), 1);
    EXPECT_EQ(player.timesSent("GS_BUY_LOTTO"), 1);
    // The same slot twice in a row, then the first slot, then a higher one: the wheel must stop on
    // each, wherever it stood before.
    for (int slot : {7, 7, 0, 6}) {
        bool hasStopped = false;
        wheel->spinTo(slot, [&] { hasStopped = true; });
        ASSERT_TRUE(player.waitFor([&] { return hasStopped; }, 8));
        EXPECT_EQ(wheel->litSlot(), slot);
    }
    tap({"start"}); // He leaves the page while the wheel turns.

    ASSERT_TRUE(openTab(player, "200007"));
    const Ref<GoldPointLuckyPanel> machine = player.find<GoldPointLuckyPanel>();
    EXPECT_EQ(machine->shownAmount(), "888888");
    tap({"lever", "lever"});
    player.pass(9);
    // What the reels show is the change from 9000 with 80 added back: 9100 diamonds left would
    // mean a shown 180.
    EXPECT_EQ(Value(machine->shownAmount()).toInt(), user().goldPoint - 9000 + 80);
    // More than six reels can show: of 1908070 the last six digits remain, 908070.
    player.replies["LABA_START"] = json("{'r': '0', 'reward': {'user': {'goldpoint': 1908070}}}");
    tap({"lever"});
    player.pass(9);
    EXPECT_EQ(machine->shownAmount(), "908070");
    expectTheServersStores();
}

TEST_F(Gifts, TheCurrenciesGiveNoPrizeAwayAndCatchUpAfterwards) {
    struct Case {
        std::string_view tab;
        std::vector<std::string_view> turn;
        std::string command;
    };
    const auto shownDiamonds = [&] {
        const auto sum = player.find<CurrencyBar>()->child("diamond_icon");
        return Value(dynamic_cast<TextureTextField&>(*sum).text()).toInt();
    };
    const auto gainDiamonds = [&] {
        // Changed on the client only, so that a bar that is not held back would show it at once.
        UserInfoManager::s_user()->goldPoint += 7;
        player.find<CurrencyBar>()->refresh();
    };
    for (const Case& c : {Case{"100003", {"start"}, "GS_BUY_LOTTO"},
                          Case{"200006", {"start", "INTEGRAL_SPIN_ONCE"}, "GS_BUY_SHIFT_WHEET"},
                          Case{"200007", {"lever"}, "LABA_START"}}) {
        SCOPED_TRACE(c.command);
        ASSERT_TRUE(openTab(player, c.tab));
        const int before = shownDiamonds();
        tap(c.turn);
        player.pass(1);
        gainDiamonds();
        catchUp::tellOutdated(); // As when a day begins.
        // The bar keeps the sum from before the turn, although it was refreshed and the data was
        // read anew. A different number would tell the prize while the wheel still turns.
        EXPECT_EQ(shownDiamonds(), before);
        player.pass(9);
        EXPECT_EQ(shownDiamonds(), user().goldPoint);
        // Taps the prize away, or it would lie over the buttons of the next turn.
        celebrations();

        player.replies[c.command] = json("{'r': '-1'}");
        tap(c.turn);
        tap({"确定"});
        gainDiamonds();
        // A refused turn must let go of the bar at once, not only after a later turn.
        EXPECT_EQ(shownDiamonds(), user().goldPoint) << "after a refusal";
    }
    EXPECT_TRUE(player.sees("300")) << "the price of the machine's second round";
}

TEST_F(Gifts, AfterALostTurnItsPageIsAskedForOnce) {
    ASSERT_TRUE(openTab(player, "200007"));
    const int asked = player.timesSent("GS_ENTER");
    // The turn counts on the server though the client hears of a failure. That is why the page is
    // read again and shows the second round's price.
    player.failAfterwards("LABA_START");
    tap({"lever", "确定"});
    player.pass(3);
    EXPECT_EQ(player.timesSent("GS_ENTER"), asked + 1);
    EXPECT_TRUE(player.sees("300")) << "the price of the second round";
}

TEST_F(Gifts, ABadgeThatRisesWhileTheReelsTurnDisturbsThemNotAndStays) {
    ASSERT_TRUE(openTab(player, "200007"));
    const auto raiseGifts = [&] {
        // Raised by hand: the home screen's sum grows, and the gift bag asks for its badges again.
        ++UserInfoManager::s_user()->gifttips;
        UserInfoManager::instance().raise(UserInfoManager::USER_INFO_CHANGE);
    };
    player.replies["GS_INIT"] = json("{'r': '0', 'info': {}, 'new': {'200007': 2}}");
    tap({"lever"});
    raiseGifts();
    player.pass(9);
    EXPECT_TRUE(player.sees("300")) << "the price of the second round";
    EXPECT_EQ(badge(), 2);

    player.replies["GS_INIT"] = json("{'r': '0', 'info': {}}"); // Tells no badges.
    raiseGifts();
    player.pass(1);
    // A reply without badges doesn't mean zero: the number known before stays.
    EXPECT_EQ(badge(), 2);
}

TEST_F(Gifts, APageThatTellsOfItsOwnGiftsIsNotAskedForAgain) {
    player.replies["GS_INIT"] = json("{'r': '0', 'info': {}}"); // Tells no badges.
    ASSERT_TRUE(openTab(player, "100004"));
    // With no badges told at the start, the number has to come from the page itself, in one
    // request.
    EXPECT_EQ(player.timesSent("GS_ENTER"), 1);
    EXPECT_GT(badge(), 0);
}

TEST_F(Gifts, WhatWasClaimedIsNoLongerOfferedWhenThePageCannotBeReadAnew) {
    const auto offers = [&] {
        int count = 0;
        // Never accepts an object, so the search walks through everything and the counter sees
        // each one.
        player.findIf([&](const engine::DisplayObject& object) {
            count += object.name() == "claim";
            return false;
        });
        return count;
    };
    const auto failToReload = [&](std::string_view tab, const std::vector<std::string_view>& taps) {
        player.replies.clear();
        ASSERT_TRUE(openTab(player, tab));
        // Set after the tab has opened: the page is read once, but can't be read again after the
        // claim.
        player.replies["GS_ENTER"] = json("{'r': '608'}");
        tap(taps);
        while (player.find("确定"))
            tap({"确定"});
        celebrations();
    };
    ASSERT_TRUE(openTab(player, "100004"));
    const int before = offers();
    failToReload("100004", {"claim"});
    EXPECT_EQ(offers(), before - 1);
    failToReload("month", {"buy1"});
    EXPECT_TRUE(player.find("claim1") && !player.find("buy1")) << "it would be paid twice";
    failToReload("100005", {"BANK_EXCHANGE"});
    // One of the four exchanges is used up, by the client's own count.
    EXPECT_TRUE(player.find(LanguageHelper::T2("BANK_COUNT", 3, 4)));
}

TEST_F(Gifts, SpinsEarnPointsThatTheShopTakes) {
    // The page opens without its price, so a tap on start must not offer a spin. Going to another
    // tab and back reads it again.
    player.replies["GS_ENTER"] = json("{'r': '-1'}");
    ASSERT_TRUE(openTab(player, "200006"));
    player.replies.clear();
    tap({"确定", "start"});
    EXPECT_FALSE(player.find("INTEGRAL_SPIN_ONCE")) << "the price was not known";
    tap({"tab9", "tab5"});
    tap({"start", "INTEGRAL_SPIN_ONCE"});
    ASSERT_TRUE(player.waitFor([&] { return isCelebrating(); }));
    EXPECT_EQ(celebrations(), 1);
    EXPECT_EQ(user().goldPoint, 9000);
    tap({"start"});
    EXPECT_FALSE(player.find(LanguageHelper::T("SUMMON_DESC1"))) << "only the first was free";
    tap({"INTEGRAL_SPIN_TEN"});
    EXPECT_EQ(celebrations(), 10);
    // The single spin was free; the ten cost 300.
    EXPECT_EQ(user().goldPoint, 8700);
    EXPECT_TRUE(player.sees("260"));

    tap({"INTEGRAL_SHOP", "ware:2", "LABEL_BUY"});
    // Counting from 1, two steps of ten ask for 21, more than 260 points can pay. Less ten and
    // plus one makes 12; the fall from 260 to 20 means 20 points for each.
    tap({"plus10", "plus10", "LABEL_YES"});
    EXPECT_TRUE(player.sees(LanguageHelper::T("INTEGRAL_NOT_ENOUGH")));
    tap({"minus10", "plus1", "LABEL_YES"});
    EXPECT_TRUE(player.sees(LanguageHelper::T2("INTEGRAL_LEFT", 38)));
    tap({"close"});
    EXPECT_EQ(static_cast<engine::TextField&>(*player.find("integral")).text(), "20");
    tap({"tab9"});
    EXPECT_TRUE(player.sees("claim")) << "for what the spins have cost";
    expectTheServersStores();

    // Too few diamonds: the refusal has to lead to the shop where they are sold.
    player.replies["GS_BUY_SHIFT_WHEET"] = json("{'r': '7004'}");
    tap({"tab5", "start", "INTEGRAL_SPIN_ONCE", "确定"});
    EXPECT_TRUE(player.sees("buy:101")) << "the way to more diamonds";
}

TEST_F(Gifts, ClosedTabsAreLeftOutAndAJumpToOneFindsTheFirst) {
    // Closed is told in two ways here, as the text '0' and as -1. Both tabs go, which leaves 13.
    player.replies["GS_INIT"] = json(
        "{'r': '0', 'info': {'open': {'isOpen': '0'}, '100003': {'isOpen': -1}, '100004': {'isOpen': 1}}}");
    ASSERT_TRUE(openTab(player, "100003"));
    EXPECT_EQ(player.find<TabPages>()->row().childCount(), 13);
    // The 600 are the collector's spending in event 100004, so this is the page he was brought to
    // instead.
    EXPECT_TRUE(player.sees(LanguageHelper::T2("GIFT_TOTAL_SPENT", 600)));
    tap({"turn_right", "turn_right", "兑换码"});
    EXPECT_TRUE(player.sees("GIFT_REDEEM"));
}

TEST_F(Gifts, ATabGoesWhenItsEventEndsButNotUnderItsTurningWheel) {
    // Lets the client learn of opened and closed events in the course of play, without the gift
    // bag being opened anew.
    const auto hearOf = [&](std::string_view events) {
        player.replies["GS_INIT"] = Value::object({{"r", "0"}, {"info", json(events)}});
        catchUp::tellOutdated();
        player.pass(2);
    };
    ASSERT_TRUE(openTab(player, ""));
    ASSERT_TRUE(player.fill("seagull"));
    hearOf("{'open': {'isOpen': 0}, '100004': {'isOpen': 0}}");
    EXPECT_EQ(player.find<TabPages>()->row().childCount(), 13);
    tap({"GIFT_REDEEM"});
    EXPECT_EQ(celebrations(), 2) << "what he had typed";

    player.replies.clear();
    ASSERT_TRUE(openTab(player, "100004"));
    const int asked = player.timesSent("GS_ENTER");
    // Closes the very tab he is looking at: the first tab takes its place, and only that page is
    // read.
    hearOf("{'100004': {'isOpen': 0}}");
    EXPECT_FALSE(player.find("消费礼"));
    EXPECT_EQ(player.find<TabPages>()->selected(), 0);
    EXPECT_EQ(player.timesSent("GS_ENTER"), asked + 1) << "only for the page that he sees now";

    // Names no closed event, so the tabs that had gone are back.
    hearOf("{}");
    tap({"福利", "start"});
    hearOf("{'100003': {'isOpen': 0}}");
    // The tab has to outlive its event until the wheel has stopped and the prize was shown; then
    // it goes.
    EXPECT_TRUE(player.find<Wheel>());
    ASSERT_TRUE(player.waitFor([&] { return isCelebrating(); }));
    EXPECT_EQ(celebrations(), 1);
    EXPECT_FALSE(player.find<Wheel>());
    tap({"消费礼"});
    EXPECT_TRUE(player.sees("claim"));

    hearOf("{'open': {'isOpen': 0}, '100003': {'isOpen': 0}, '100004': {'isOpen': 0}}");
    player.replies["GS_INIT"] = json("{'r': '608'}");
    catchUp::tellOutdated();
    player.pass(2);
    // A refused list changes nothing: the three closed tabs stay away, the others stay, and no
    // message comes up.
    EXPECT_EQ(player.find<TabPages>()->row().childCount(), 12) << "the server doesn't say which are open";
    EXPECT_EQ(MessageBoxManager::instance().layer()->childCount(), 0);
}

TEST_F(Gifts, AnEventTellsOfARefusedLaterPageAndTheFundOfNone) {
    const std::string over = LanguageHelper::GetError("608");
    player.replies["GS_ENTER"] = json("{'r': '608'}");
    ASSERT_TRUE(openTab(player, "cityer"));
    EXPECT_FALSE(player.find(over));

    // One gift listed but 21 counted, so there is a further page to turn to.
    player.replies["GS_ENTER"] =
        json("{'r': '0', 'ret': {'list': [{'items': {'icon': '50000004'}}], 'itemcount': 21}}");
    ASSERT_TRUE(openTab(player, "100004"));
    player.replies["GS_ENTER"] = json("{'r': '608'}");
    tap({"nextPage"});
    EXPECT_TRUE(player.sees(over));
}

TEST_F(Gifts, AMonthCardIsPaidOnceOnASlowLineAndThenNoLongerOffered) {
    ASSERT_TRUE(openTab(player, "month"));
    player.serverSeconds = 3;
    // The second buy1 comes 0.7 s after the payment was confirmed, well within the 3 s the server
    // takes to answer.
    tap({"buy1", "确定", "buy1"});
    EXPECT_FALSE(player.find("确定")) << "a second payment was offered";
    EXPECT_TRUE(player.sees("claim1"));
    EXPECT_FALSE(player.find("buy1"));
    EXPECT_EQ(player.onServer().amount("goldpointMonth"), 30);
    player.serverSeconds = PlayDriver::kServerSeconds;
    for (std::string_view card : {"claim1", "claim0"}) {
        tap({card});
        EXPECT_GT(celebrations(), 0) << card << ": each has a gift of its own";
    }
}

TEST_F(Gifts, TasksTurnPagesAndAreClaimedFromTheTop) {
    Game::instance().ChangeMenu(MenuBtnEnum::TASK, Value::object({{"jump", "1"}}));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::TASK));
    player.pass(1);
    tap({"nextPage"});
    EXPECT_TRUE(player.sees("100级"));
    player.pass(1);
    tap({"previousPage"});
    player.pass(1);
    // One request for each of the two pages: turning back shows the first again without asking.
    EXPECT_EQ(player.timesSent("TASK_ENTER"), 2);
    const int waiting = user().tasktips;
    // By place, since the topmost task is meant and others may have a button of the same name.
    player.tapAt({537, 262});
    player.pass(1);
    EXPECT_EQ(celebrations(), 1);
    EXPECT_EQ(badge(), 9);
    tap({"nextPage"});
    // The claim made the known pages outdated: the first was read again after it, the second now.
    EXPECT_EQ(player.timesSent("TASK_ENTER"), 4) << "what is claimed moves to a later page";
    tap({"tab0"});
    EXPECT_EQ(badge(), 1);
    tap({"claim"});
    EXPECT_EQ(celebrations(), 1);
    EXPECT_EQ(badge(), 0);
    EXPECT_EQ(user().tasktips, waiting - 2);
}

TEST_F(Gifts, AClaimedTaskSaysThatItIsDone) {
    player.replies["TASK_ENTER"] = json("{'r': '0', 'list': [{'status': 'got'}], 'itemcount': 1}");
    ASSERT_TRUE(player.open(MenuBtnEnum::TASK));
    EXPECT_TRUE(player.sees(LanguageHelper::T("TASK_DONE")));
}

TEST_F(Gifts, ARefusedClaimTellsItsOwnReasonIfItHasOne) {
    ASSERT_TRUE(player.open(MenuBtnEnum::TASK));
    // A reason in 'm' goes before the code in 'r'; a null there counts as none.
    for (const auto& [reply, code] :
         {std::pair{"{'r': '608', 'm': '9009'}", "9009"}, {"{'r': '608', 'm': null}", "608"}}) {
        player.replies["GS_GET"] = json(reply);
        tap({"claim"});
        EXPECT_TRUE(player.sees(LanguageHelper::GetError(code))) << reply;
        tap({"确定"});
    }
}

TEST_F(Gifts, ALookIntoATasksGiftDoesNotSoundLikeAReward) {
    ASSERT_TRUE(player.open(MenuBtnEnum::TASK));
    player.pass(1);
    SoundManager& sounds = SoundManager::instance();
    // Silences what opening the screen has started, so that anything heard later belongs to the
    // gift's panel.
    sounds.stopCategorySounds(SoundManager::SFX_MIXER_CATEGORY);
    player.replies["GS_GETINFO"] =
        json("{'r': '0', 'getobj': [{'icon': '50000004', 'desc': 'coins', 'num': 5}]}");
    player.find<task::PanelType0>()->onShowGiftBagInfo("gift");
    std::vector<Ref<SoundHandle>> heard;
    const auto isAnythingHeard = [&] {
        sounds.getSoundHandlesInCategory(SoundManager::SFX_MIXER_CATEGORY, heard);
        return !heard.empty();
    };
    // Expected to run out: for two seconds no effect may be heard.
    EXPECT_FALSE(player.waitFor(isAnythingHeard, 2));
    EXPECT_TRUE(player.find<goodsPanels::type::GoodsInfoPanel>());
}

TEST_F(Gifts, ThirtyDaysAreSignedOneADay) {
    ASSERT_TRUE(player.become("{'data': {'signin': {'claimed': 0}}}"));
    player.pass(2);
    for (int day = 1; day <= 30; ++day) {
        const std::string cell = "day" + std::to_string(day);
        tap({"login30", cell});
        ASSERT_EQ(user().logintips, 1) << day;
        // On odd days the page is refused after the claim, so the client must count the day
        // itself; on even days it reads the server's page. Both ways have to give the same
        // picture.
        if (day % 2)
            player.replies["GS_ENTER"] = json("{'r': '608'}"); // The days can't be read anew.
        tap({"GIFT_CLAIM"});
        player.replies.clear();
        ASSERT_EQ(celebrations(), 1) << day;
        EXPECT_EQ(user().logintips, 0);
        EXPECT_FALSE(player.find("GIFT_CLAIM")->isTouchable());
        EXPECT_TRUE(player.sees(LanguageHelper::T2("累计签到{0}次", day)));
        tap({"LABEL_CLOSE", "close"});
        // One day further, so that the next gift can be signed for. After the thirtieth the button
        // on the home screen has to be gone.
        player.jump(server::kDay);
    }
    EXPECT_FALSE(player.find("login30"));
    expectTheServersStores();
}

} // namespace

} // namespace client::giftBag
