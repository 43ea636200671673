/*
 * Tests the bar of menu buttons: where each button leads and when its mark lights up. The marks
 * are driven from three sides: by notices set directly, by the pieces the device holds, and by the
 * stores that the server sends on return. isLit reads the result from the button's tip in all of
 * these.
 */
#include "client/subsys/menuBtns/MenuBtnsPanel.h"

#include "client/components/TipButton.h"
#include "client/configs/EquipConfigManager.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/module/BagModule.h"
#include "server/PracticeServer.h"
#include "tests/client/subsys/main/HomeScreen.h"

namespace client::menuBtns {

namespace {

class MenuBar : public main::HomeScreen {
protected:
    // Keeping the reference in a variable keeps the button alive while its tip is read. A tip
    // without children and a hidden first child both count as dark.
    bool isLit(std::string_view button) const {
        Ref<engine::DisplayObject> found = player.find(button);
        const TipSprite& tip = *dynamic_cast<TipButton&>(*found).tip;
        return tip.childCount() > 0 && tip.childAt(0)->isVisible();
    }
};

} // namespace

TEST_F(MenuBar, LeadsToItsScreensFromWhereTheTutorialPoints) {
    constexpr std::string_view kKeys[] = {MenuBtnEnum::FORMATION, MenuBtnEnum::EQUIP, MenuBtnEnum::TRADE,
                                          MenuBtnEnum::SUMMON,    MenuBtnEnum::SHOP,  MenuBtnEnum::MAIN};
    // The horizontal centres belong to kKeys by index and lie 105 apart, with the home button at
    // 56 listed last. The taps go to fixed places and not to names, so moving the bar breaks this
    // test.
    constexpr double kButtons[] = {161, 266, 371, 476, 581, 56};
    for (int i = 0; i < 6; ++i) {
        // Cleared in each round, so after the loop the list covers just the last one, the tap on
        // the home button.
        player.commands.clear();
        player.tapAt({kButtons[i], 905});
        ASSERT_TRUE(player.waitForScreen(kKeys[i]));
        ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
        player.pass(1);
    }
    EXPECT_EQ(player.timesSent("U_USERINFO"), 1); // By the home button.
}

TEST_F(MenuBar, TellsWhereSomethingWaits) {
    struct Case {
        std::string_view notice;
        Value value;
        std::string_view button;
        bool isLit = true;
    };
    const Case cases[] = {
        {"UNIONS_APPLY_MIND", Value::object({{"apply", 1}}), "union_up"},
        {"UNIONS_CITY", 1, "union_up"},
        {"UNIONS_REWARD", 1, "union_up"},
        {"NO_SUMMON", Value::object({{"act", 1}}), "summon_up"},
        {"NO_SUMMON", Value::object({{"act", 0}}), "summon_up", false},
        {"NO_VIP", Value::object({{"nums", 2}}), "shop_up"},
    };
    for (const Case& c : cases) {
        notices().setNoticeObject(c.notice, c.value);
        EXPECT_EQ(isLit(c.button), c.isLit) << c.notice;
        // An empty value takes the notice back. The first three cases share one button, so a mark
        // left over from one would make the next pass for nothing.
        notices().setNoticeObject(c.notice, {});
        EXPECT_FALSE(isLit(c.button)) << c.notice;
    }
}

TEST_F(MenuBar, TellsWhenACardCouldWearMore) {
    MenuBtnsPanel& bar = *player.find<MenuBtnsPanel>();
    const Ref<CardInfo> card = CardInfoManager::GetCardInfo(BagModule::instance().GetRaviks().front());
    card->equipColor = 1;
    player.whyBooksDiffer = "only the device's pieces are changed";
    // The list of pieces that suit this card at the colour set above; its first entry is added to
    // the stores further down.
    const Value wanted = EquipConfigManager::instance().getNianConfig(card->statusConfig->type, 1)->index;
    // With neither pieces nor fragments on the device there is nothing to put on, so the mark has
    // to go out first. Otherwise the lit mark at the end would prove nothing.
    EquipInfoManager::instance().replace(Value::object());
    EquipFragInfoManager::instance().replace(Value::object());
    // A changed store is not enough here: the bar is told to look again, and then gets a second to
    // show the outcome.
    bar.checkEquip();
    player.pass(1);
    EXPECT_FALSE(isLit("equip_up"));
    EquipInfoManager::instance().addItem(wanted[0].text());
    bar.checkEquip();
    player.pass(1);
    EXPECT_TRUE(isLit("equip_up"));
}

TEST_F(MenuBar, GoesByTheServersStoresWhenTheDeviceHasKeptOthers) {
    EXPECT_TRUE(isLit("equip_up")) << "a new player has a piece, and no files yet";
    // Only the server's stores are emptied, while the device still has its own. The mark must go
    // out once the server's answer has replaced them.
    player.onServer().store("equip").clear();
    player.onServer().store("equip_frag").clear();
    player.server().world().save();
    player.whyBooksDiffer = "he hears of it when he comes back";
    // The answers take a second, so the device first works with what it has kept; the 4 seconds
    // below leave time for the server's stores to arrive.
    player.serverSeconds = 1;
    ASSERT_TRUE(player.become("{}"));
    player.pass(4);
    EXPECT_FALSE(isLit("equip_up"));
}

} // namespace client::menuBtns
