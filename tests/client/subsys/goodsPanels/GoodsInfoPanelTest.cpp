/*
 * Checks two panels that show goods. The first is opened once for each type with made-up goods;
 * its buttons are pressed, and the callbacks write what they hear into a string. For the second, a
 * prize is turned into a list of things, and touches lead through them until the panel reports
 * that it is over.
 */
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"

#include "client/managers/MessageBoxManager.h"
#include "client/subsys/goodsPanels/type/BaseGoodsInfo.h"
#include "client/subsys/goodsPanels/type1/AnimRewardPanel.h"
#include "tests/support/GameTest.h"

namespace client::goodsPanels::type {

namespace {

class GoodsPopUp : public GameTest {
protected:
    GoodsPopUp() { openGame(); }

    static std::vector<GoodsItemData> goods(int count) {
        std::vector<GoodsItemData> list;
        for (int i = 0; i < count; ++i)
            list.emplace_back(Value::object({{"icon", "50000004"}, {"desc", "金币"}, {"num", i + 1}}));
        return list;
    }
    static Ref<GoodsInfoPanel> open(GoodsInfoPanel::Type type, int count) {
        auto panel = make<GoodsInfoPanel>();
        panel->type = type;
        panel->Show();
        panel->updateData(goods(count));
        panel->show();
        return panel;
    }
};

TEST_F(GoodsPopUp, TellsItsOwnerWhatWasPressed) {
    using Type = GoodsInfoPanel::Type;
    struct Case {
        Type type;
        std::string_view lowerButton; // What its lower button reports.
    };
    const Case cases[] = {
        {Type::GiftBag, "close guide "}, {Type::Reward, "close guide "},
        {Type::TitleReward, "get "},     {Type::TitleFirstReward, "close guide "},
        {Type::OnlineReward, "get "},    {Type::NextDayReward, "get "},
    };
    int rows = 0;
    for (const Case& c : cases) {
        // rows++ passes the old value on: the first type is opened without goods, the last with
        // five. From here on rows counts from 1, so the picture of the empty panel is goods-1.
        Ref<GoodsInfoPanel> panel = open(c.type, rows++);
        std::string heard;
        panel->onClose = [&] { heard += "close "; };
        panel->onCloseAndGuide = [&] { heard += "guide "; };
        panel->onGetReward = [&] { heard += "get "; };
        pass(0.9);
        savePicture("goods-" + std::to_string(rows));
        const auto& view = dynamic_cast<BaseGoodsInfo&>(*panel->childAt(0));
        for (std::string_view button : {"lower", "close"})
            tap(*view.child(button));
        // Both buttons are pressed on the same panel, so GiftBag gives "close guide close guide "
        // and TitleReward "get close guide ". Taking a reward must not call the closing callbacks
        // as well.
        EXPECT_EQ(heard, std::string(c.lowerButton) + "close guide ") << rows;
        EXPECT_TRUE(MessageBoxManager::instance().isShowing(*panel)); // The owner has to close it.
        // Hiding may take a moment, so the stage is checked after a pause.
        panel->hide();
        pass(0.5);
        EXPECT_FALSE(panel->stage());
        panel->dispose();
    }
    EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(GoodsPopUp, CelebratesOneThingAfterTheOther) {
    const Value prize = Value::object(
        {{"frag", Value::object({{"93000001", 2}})},
         {"random", Value::list({Value::object({{"icon", "1"}, {"desc", "star"}, {"num", 3}})})},
         {"user", Value::object({{"gamepoint", 100}, {"exp", 5}})},
         {"map.item", Value::object({{"wind", 1}})}});
    auto rewards = make<type1::AnimRewardPanel>();
    bool isOver = false;
    rewards->onComplete = [&] { isOver = true; };
    const auto things = type1::AnimRewardPanel::convertToArr(prize);
    ASSERT_EQ(things.size(), 4U);
    // Coins lead, although the prize names user third. The random item is at index 2 and carries
    // its number in its name: star and 3 give star*3.
    EXPECT_EQ(things[0].icon, "50000004");
    EXPECT_EQ(things[2].name, "star*3");
    rewards->updateData(things);
    // One touch for each thing. isOver is checked before every touch, so three touches must not be
    // enough and the fourth must end it.
    for (int i = 0; i < 4; ++i) {
        EXPECT_FALSE(isOver);
        pass(1);
        app.touch(engine::TouchPhase::Began, {320, 480});
        pass(0.1);
        app.touch(engine::TouchPhase::Ended, {320, 480});
        pass(0.1);
    }
    EXPECT_TRUE(isOver);
}

} // namespace

} // namespace client::goodsPanels::type
