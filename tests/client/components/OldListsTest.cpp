/*
 * Checks the older list components: dragging and paging by finger, clicks on records, selling
 * cards, picking a team, and the countdown. FingerList drives a list of plain plates with raw
 * touches and notes page turns and clicks in one string, so their order can be compared too.
 * CardLists plays through PlayDriver with a client and a server, and compares what both hold after
 * each tap. Page moves are animated, so the tests let time pass before they look at positions, or
 * cut it short on purpose to touch a moving page.
 */
#include "client/SSHelper.h"
#include "client/components/oldLists/CountDownTool.h"
#include "client/components/oldLists/KList_SL.h"
#include "client/components/oldLists/SelectCardList.h"
#include "client/managers/FormationManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Timer.h"
#include "engine/display/Quad.h"
#include "server/Goods.h"
#include "server/Player.h"
#include "tests/support/GameTest.h"
#include "tests/support/PlayDriver.h"

namespace client::oldLists {
namespace {

using engine::Point;
using engine::TouchPhase;

// The least a plate needs: a picture of 600 x 100 and no pressed state.
struct PlainPlate : KListItemBase_SL {
    PlainPlate() : KListItemBase_SL(600, 100) {}
    Ref<engine::DisplayObject> createUpState() override { return make<engine::Quad>(600, 100); }
    Ref<engine::DisplayObject> createDownState() override { return nullptr; }
};

// Counts how many plates are made, which shows whether the list reuses them, and reports a click
// in the leftmost 100 units as "head".
struct Plate final : PlainPlate {
    Plate() { ++made; }
    Ref<engine::DisplayObject> createDownState() override { return make<engine::Quad>(600, 100); }
    std::string getClickTypeByView(const engine::Touch& touch) const override {
        return touch.positionIn(view()).x < 100 ? "head" : "";
    }
    // Shared by all tests in the process, so the fixture sets it back to zero before its list
    // makes plates.
    static inline int made;
};

// 23 records in pages of four, three of which have room.
struct FingerList : GameTest {
    FingerList() {
        Plate::made = 0;
        list->SetSkinClass<Plate>();
        list->pageSize = 4;
        for (int record = 0; record < 23; ++record)
            records.append("r" + std::to_string(record));
        list->setData(records);
        list->SetXY(20, 0);
        list->update();
        list->onPageChange = [this] { told += 'p'; };
        // Notes index, record and click type, for example "5r5head ", in the same string as the
        // page turns.
        list->onClickItemHandler = [this](int index, const Value& record, const std::string& type) {
            told += std::to_string(index) + record.toText() + type + ' ';
        };
    }
    void finger(TouchPhase phase, Point at) {
        app.touch(phase, at);
        pass(kFrame);
    }
    // Runs one frame after each of four touches: down, halfway, all the way and up. A way of zero
    // is a click.
    void drag(Point from, Point way) {
        finger(TouchPhase::Began, from);
        finger(TouchPhase::Moved, from + way * 0.5);
        finger(TouchPhase::Moved, from + way);
        finger(TouchPhase::Ended, from + way);
    }
    // Finds the plate by its record, as plates are reused for others. {-1, -1} means that no plate
    // holds the record now.
    Point placeOf(int index) const { // On the surface; the list lies 20 from its left.
        for (const Ref<KListItemBase_SL>& item : list->items()) {
            if (item->data() == records[index])
                return item->view().toStage({});
        }
        return {-1, -1};
    }

    Value records = Value::list();
    Ref<KList_SL> list = app.gameStage().add<KList_SL>({}, 600, 300);
    std::string told;
};

TEST_F(FingerList, WhatItMovesKeepsToTheFingerInALargeWindow) {
    const auto screen = app.gameStage().add<engine::Container>({});
    screen->setScale(2);
    const auto moved = screen->add<FingerMoveContainer>({10, 200});
    moved->add<engine::Quad>({}, 100, 100);
    drag({100, 500}, {60, 20});
    // The parent is scaled by 2, so 60 and 20 on the surface are 30 and 10 inside it: from (10,
    // 200) to (40, 210).
    EXPECT_EQ(moved->position(), (Point{40, 210}));
    // Leaving and coming back must not make the container follow the finger twice: -20 on the
    // surface is again -10 inside, from 40 to 30.
    moved->removeFromParent();
    screen->addChild(moved);
    drag({100, 500}, {-20, 0});
    EXPECT_EQ(moved->position(), (Point{30, 210}));
}

TEST_F(FingerList, ASwipeTurnsThePageAndAShorterDragDoesNot) {
    struct Case {
        Point way;
        int page;
    };
    // The cases follow on from each other. A swipe needs more than 160 sideways, a long one of 400
    // still turns a single page, and one that goes further down than sideways turns none. That
    // makes three turns in all.
    const Case cases[] = {
        {{160, 0}, 0}, {{-160, 0}, 0}, {{-161, 0}, 1}, {{-400, 0}, 2}, {{161, 0}, 1}, {{-170, 180}, 1},
    };
    for (const Case& c : cases) {
        drag({450, 150}, c.way);
        pass(0.6);
        EXPECT_EQ(list->pageIndex(), c.page) << c.way.x;
        EXPECT_EQ(placeOf(c.page * 4).x, 20) << c.way.x;
    }
    EXPECT_EQ(told, "ppp");
    // From page 1 four swipes reach page 5, the last one, so the remaining three push against the
    // end.
    for (int swipes = 0; swipes < 7; ++swipes) {
        drag({450, 20}, {-200, 0}); // The next swipe begins while the pages still move.
        pass(0.1);
    }
    pass(0.6);
    EXPECT_EQ(list->pageIndex(), 5);
    // Page 5 holds records 20 to 22, so the last one lies two plates down. The previous page is
    // kept beside it, which gives 4 + 3 items.
    EXPECT_EQ(placeOf(22), (Point{20, 200}));
    EXPECT_EQ(list->numItem(), 4 + 3);
    EXPECT_LE(Plate::made, 16) << "a window of three pages, and the page that comes next";

    drag({150, 20}, {200, 0});
    pass(0.1);
    finger(TouchPhase::Began, {300, 20}); // Holds the pages on their way…
    list->removeFromParent();             // …when the screen changes.
    finger(TouchPhase::Ended, {300, 20});
    app.gameStage().addChild(list);
    pass(0.6);
    // The swipe back leads to page 4, which starts with record 16. Although the list left the
    // stage under the finger, the page must still come to rest in its place.
    EXPECT_EQ(placeOf(16).x, 20);
}

TEST_F(FingerList, ALongPageIsDraggedUpToItsEndOnly) {
    struct Case {
        Point from;
        Point way;
        // Where record 0 comes to rest. Four plates are 400 high in a list of 300, so the page can
        // move up by 100 at most. The drag by -80 counts half, which gives -40; the one by -260
        // would give -40 - 130 = -170 and is stopped at -100.
        double top;
    };
    // The first half of a drag only tells its direction.
    for (const Case& c : {Case{{300, 200}, {0, 60}, 0}, Case{{300, 200}, {0, -80}, -40},
                          Case{{300, 280}, {0, -260}, -100}, Case{{300, 20}, {0, 25}, -100}}) {
        drag(c.from, c.way);
        pass(0.6);
        EXPECT_EQ(placeOf(0).y, c.top) << c.way.y;
    }
    list->ChangePage(5); // The three records of this page fit, so it can't be scrolled.
    pass(0.6);
    EXPECT_EQ(placeOf(20).y, 0);
    drag({300, 180}, {0, -150});
    pass(0.6);
    EXPECT_EQ(placeOf(20).y, 0);

    list->ChangePage(0);
    pass(0.6);
    drag({300, 280}, {0, -260});
    pass(0.6);
    // The page is scrolled to its end when the data shrinks to one record, so the old offset has
    // to go with it.
    list->setData(Value::list({records[0]}));
    list->update();
    EXPECT_EQ(placeOf(0).y, 0) << "there is no more to drag";
}

TEST_F(FingerList, ClicksTellTheRecordUnlessThePressHasMoved) {
    drag({450, 150}, {-200, 0});
    finger(TouchPhase::Began, {300, 150}); // Stops the page on its way.
    finger(TouchPhase::Ended, {300, 150});
    pass(0.6);
    EXPECT_EQ(placeOf(4).x, 20);
    // Drops the page turn noted above, so that only the clicks below are compared.
    told.clear();
    for (double way : {0.0, 1.0, 2.0})
        drag({300, 50}, {way, 0});
    drag({60, 150}, {0, 0});
    // Ways of 0 and 1 still count as clicks, a way of 2 doesn't. The last press is 60 - 20 = 40
    // from the list's left edge, so it falls on the head of the second plate.
    EXPECT_EQ(told, "4r4 4r4 5r5head ");
    EXPECT_EQ(list->selectItem(), "r5");

    // 23 records end at index 22, so this is the first index out of range.
    EXPECT_THROW(list->removeItemAt(23), std::out_of_range);
    EXPECT_EQ(list->removeItem("r4")[0], "r4");
    list->addItemAt("new", 5);
    list->update();
    told.clear();
    drag({300, 50}, {0, 0});
    drag({300, 150}, {0, 0});
    // Removing r4 moves r5 up to index 4, and the new record takes index 5. The list stays on its
    // second page meanwhile.
    EXPECT_EQ(told, "4r5 5new ");

    // A new skin has to replace the plates already made, and a plate without a pressed state must
    // still take clicks.
    list->SetSkinClass<PlainPlate>();
    list->update();
    told.clear();
    drag({300, 50}, {0, 0});
    EXPECT_EQ(told, "4r5 ");
}

class CardLists : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(player.startAtHome(
            "{'level': 3, 'user': {'gamepoint': 0}, 'team': ['13000001', '', '13000002'],"
            " 'goods': {'item': {'13000003': 1, '13000004': 1, '13000005': 1, '23000008': 2}}}"));
        // Clears the home screen, so that names looked up later can't match something on it.
        screen().removeChildren();
    }
    // An error collected during play fails the test even if its own checks pass.
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    static engine::Container& screen() { return *LayerManager::instance().gameParent; }

    PlayDriver player;
};

TEST_F(CardLists, SellOneAtATimeForThePriceThatTheyShow) {
    const auto list = screen().add<CardBagBase>({});
    int gone = 0;
    double coins = 0; // As the client counts them, before the server tells them.
    // Expected to be called once, when the last of the kind is gone. It keeps the client's coins
    // at that moment.
    list->onOPPropsChanged = [&] {
        ++gone;
        coins = UserInfoManager::s_user()->gamePoint;
    };
    // Cancelling the dialog and closing the card opened by its head must leave both items in the
    // bag for the sales below.
    ASSERT_TRUE(player.tap("row:23000008"));
    ASSERT_TRUE(player.tap("取消"));
    ASSERT_TRUE(player.tap("head:23000008"));
    ASSERT_TRUE(player.tap("closeCard"));
    // The first item goes through "use" and the second through "SELL". Both bring the price, and
    // the row stays until none is left.
    for (int left : {1, 0}) {
        list->setOPStatus(left > 0 ? "use" : "SELL");
        ASSERT_TRUE(player.tap("row:23000008"));
        ASSERT_TRUE(player.tap(left > 0 ? "使用" : "出售"));
        player.pass(1);
        EXPECT_EQ(BagModule::instance().getItem("23000008"), left);
        EXPECT_EQ(gone, left == 0);
        EXPECT_EQ(player.find("row:23000008") != nullptr, left > 0);
    }
    EXPECT_EQ(player.onServer().amount("gamepoint"), 2 * BasePropsRendererData("23000008").price);
    EXPECT_EQ(coins, 2 * BasePropsRendererData("23000008").price);
    // The coins started at 0, so with a price of 0 the two checks above would prove nothing.
    EXPECT_GT(BasePropsRendererData("23000008").price, 0);

    ASSERT_TRUE(player.tap("row:13000001"));
    ASSERT_TRUE(player.tap("出售"));
    ASSERT_TRUE(player.sees(LanguageHelper::T("USE_FAIL") + "5012")) << "the captain";
    ASSERT_TRUE(player.tap("确定"));
    // Taken from the server alone, so the client offers a card that is no longer there. The
    // refused sale has to bring the client's bag in line, which the equal digests show.
    player.onServer().store("item").remove("13000003");
    ASSERT_TRUE(player.tap("row:13000003"));
    ASSERT_TRUE(player.tap("出售"));
    ASSERT_TRUE(player.tap("确定"));
    player.pass(1);
    EXPECT_FALSE(player.find("row:13000003")) << "the bag was out of date";
    EXPECT_EQ(BagModule::instance().digest(), server::digestOf(player.onServer().store("item")));
}

TEST_F(CardLists, ThePickerChangesTheTeamAndTellsWhoWasTapped) {
    std::string picked;
    SelectCardList& picker = SSHelper::sCardList();
    picker.onSelectCard = [&](const Ref<BasePropsRendererData>& record) { picked = record->id; };
    screen().addChild(Ref<SelectCardList>(&picker));
    ASSERT_TRUE(player.tap("row:13000001"));
    EXPECT_EQ(picked, "13000001");

    constexpr Point kLeft{100, 250};
    constexpr Point kRight{500, 250};
    struct Case {
        std::string_view tapped;
        // What the server holds at members[3], the place that 13000003 takes and leaves.
        std::string_view third;
        std::string_view captain;
    };
    // Each case starts from the team that the one before left. When the captain is taken out, the
    // captaincy passes to a card still in the team: from 13000003 to 13000001, then to 13000002.
    const Case cases[] = {
        {"fight:13000003", "13000003", "13000001"}, {"captain:13000003", "13000003", "13000003"},
        {"fight:13000004", "13000003", "13000003"}, // Needs more leadership than is left.
        {"fight:13000003", "", "13000001"},         {"fight:13000001", "", "13000002"},
        {"fight:13000002", "", "13000002"}, // The last one stays.
    };
    for (const Case& c : cases) {
        const bool isOnNextPage = c.tapped.ends_with('4') || c.tapped.ends_with('2');
        // 13000004 and 13000002 are on the second page. The swipe goes to the page needed, and has
        // no effect if that page is already shown.
        player.drag(isOnNextPage ? kRight : kLeft, isOnNextPage ? kLeft : kRight);
        player.pass(1);
        ASSERT_TRUE(player.tap(c.tapped));
        player.pass(1);
        EXPECT_EQ(player.onServer().team()["members"][3], c.third) << c.tapped;
        EXPECT_EQ(player.onServer().team()["master"], c.captain) << c.tapped;
        // 13000004 never gets into the team, so it must not be offered as captain.
        EXPECT_FALSE(player.find("captain:13000004"));
    }
    EXPECT_EQ(FormationManager::instance().GetCurrentTeamInfo()->mebers()[4], nullptr);
    EXPECT_TRUE(player.find("2/2"));
    // The greater height has room for all rows, so the number of pages has to be worked out again.
    picker.setHeight(620);
    EXPECT_TRUE(player.find("1/1"));
}

TEST(CountDownTool, CountsDownToNothing) {
    engine::Run run;
    std::string told;
    const auto tell = [&](int left) { told += std::to_string(left); };
    CountDownTool::registerCountDown("none", 0, tell);
    CountDownTool::registerCountDown("three", 3, tell);
    // A countdown from 0 reports its 0 at once and isn't kept; -1 stands for one that doesn't run.
    EXPECT_EQ(CountDownTool::getLastSecond("none"), -1);
    engine::Timers::instance().advance(2500); // One late call counts as one second only.
    EXPECT_EQ(CountDownTool::getLastSecond("three"), 2);
    for (int second = 0; second < 4; ++second)
        engine::Timers::instance().advance(1000);
    // The first 0 is from "none", the rest from "three", whose 0 is reported once although the
    // timer goes on.
    EXPECT_EQ(told, "03210");
    EXPECT_EQ(CountDownTool::getLastSecond("three"), -1);
    told.clear();
    CountDownTool::registerCountDown("later", 9, tell);
    CountDownTool::registerCountDown("again", 1, [&](int left) {
        left > 0 ? void() : CountDownTool::registerCountDown("later", 5, tell);
    });
    engine::Timers::instance().advance(1000);
    engine::Timers::instance().advance(1000);
    // 9 is told on registering. In the first second "again" ends and starts "later" anew, which
    // tells 5 and not the 8 of the old run; the next second tells 4.
    EXPECT_EQ(told, "954") << "begun anew by another";
    EXPECT_EQ(CountDownTool::getTextBySecond(59.7), "00:00:59");
    // 360061 seconds are 100 hours, 1 minute and 1 second: hours neither wrap into days nor stop
    // at two digits. The line above shows that fractions are cut off.
    EXPECT_EQ(CountDownTool::getTextBySecond(360'000 + 61), "100:01:01");
}

} // namespace
} // namespace client::oldLists
