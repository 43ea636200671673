/*
 * Tests the moving parts of the home screen: the team's cards, the activity posters, the reminder
 * bubble, the running announcements and the gift clock. Helpers read what is visible from the
 * display tree, and others put notices into the NotificationManager as if they had just come in.
 * Most checks depend on the driver's clock, so the pauses between steps are part of what is
 * tested.
 */
#include "client/Game.h"
#include "client/components/CardView.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/main/ActivityBar.h"
#include "client/subsys/main/MenuNoticePanel.h"
#include "client/subsys/main/NoticeBar.h"
#include "client/subsys/main/OnlineGift.h"
#include "client/subsys/main/TeamPanel.h"
#include "client/subsys/main/TimeGiftItem.h"
#include "engine/controls/Toggle.h"
#include "tests/client/subsys/main/HomeScreen.h"
#include "tests/support/ServerTest.h"
#include "tests/support/Sight.h"

namespace client::main {

namespace {

class HomeWidgets : public HomeScreen {
protected:
    static constexpr std::string_view kPending = NotificationEvent::ROLE_NOTICE;

    // The card in the middle of the carousel.
    std::string card() {
        // The stage is 640 wide, and a card counts when its origin lies strictly inside that
        // width. Cards on pages to the left or right are passed over; with none in view card()
        // returns an empty string.
        auto isInView = [](engine::DisplayObject& object) {
            const double x = object.toStage({}).x;
            return dynamic_cast<CardView*>(&object) && x > 0 && x < 640;
        };
        Ref<engine::DisplayObject> view = player.findIf(isInView);
        return view ? dynamic_cast<CardView&>(*view).cardSouceId() : "";
    }
    // Finds the poster by its dot. Only Toggles are counted, so other children of the banner do
    // not shift the number: the second Toggle is 1 wherever it stands. Without a selected dot the
    // result is -1.
    int poster() {
        Ref<ActivityBar> banner = player.find<ActivityBar>();
        int selected = -1;
        for (int i = 0, dot = 0; i < banner->childCount(); ++i) {
            if (auto* toggle = dynamic_cast<engine::Toggle*>(banner->childAt(i))) {
                if (toggle->isSelected())
                    selected = dot;
                ++dot;
            }
        }
        return selected;
    }
    void remind(int id) {
        notices().setOverlayNoticeObject(kPending, id, NotificationManager::Repeats::Dropped);
    }
    void announce(std::string_view text) {
        notices().setOverlayNoticeObject(MessageBCEnum::NO_TE, Value::object({{"msg", text}}));
    }
};

TEST_F(HomeWidgets, TurnTheCardsOfTheTeam) {
    const std::string ids[] = {"13000001", "13000002", "13000043"};
    auto team = make<TeamInfo>();
    for (int i = 0; i < 3; ++i)
        team->mebers()[i * 2] = make<CardInfo>(Value::list({i + 1, ids[i], 0, 0, 0}));
    const Ref<TeamInfo> teams[] = {team};
    Ref<TeamPanel> shown = player.find<TeamPanel>();
    auto panel = make<TeamPanel>();
    panel->setPosition(shown->position());
    panel->setTeamInfo(teams);
    // The new panel takes the position and the child index of the old one, so it lies at the same
    // depth. The old one goes last, as its parent is needed until then.
    shown->parent()->addChild(panel, shown->parent()->indexOf(*shown));
    shown->dispose();

    player.pass(1);
    // Looks after 1, 4, 7 and 10 seconds and expects 0, 1, 2 and 0 again: a card stays about three
    // seconds, and the last is followed by the first. At 13 seconds it is card 1.
    for (int page : {0, 1, 2, 0}) {
        EXPECT_EQ(card(), ids[page]);
        player.pass(3);
    }
    EXPECT_EQ(card(), ids[1]);
    player.drag({300, 600}, {60, 600});
    player.pass(0.7);
    EXPECT_EQ(card(), ids[2]);

    player.app().touch(engine::TouchPhase::Began, {200, 600});
    // Ten seconds would be enough for three turns.
    player.pass(10); // Nothing moves under a finger.
    EXPECT_EQ(card(), ids[2]);
    player.app().touch(engine::TouchPhase::Ended, {200, 600});
    player.pass(0.5);
    const Ref<PanelBase_SL> page = Game::instance().findMenu(MenuBtnEnum::CARD);
    ASSERT_TRUE(page && page->stage()) << "it was a tap: the card's own page";
    page->Hide();
    // Clears the card's page away by hand so that the carousel is uncovered and turns on from 2 to
    // 0.
    MessageBoxManager::instance().RemoveObject(*page);
    player.pass(3);
    EXPECT_EQ(card(), ids[0]);

    const auto& pages = dynamic_cast<const engine::ScrollContainer&>(*panel->childAt(0));
    // Waits for a standstill first and then for movement. That catches the beginning of a turn, so
    // the tap below lands while the cards are moving.
    for (bool isTurning : {false, true})
        ASSERT_TRUE(player.waitFor([&] { return pages.isScrolling() == isTurning; }));
    player.tapAt({150, 600});
    player.pass(0.5);
    EXPECT_TRUE(page->stage()) << "also while they turn";
}

TEST_F(HomeWidgets, TurnTheActivitiesToAndFro) {
    // Returns the poster that follows the present one. If none comes within four seconds the check
    // fails and the old number is returned.
    auto next = [this] {
        const int now = poster();
        EXPECT_TRUE(player.waitFor([&] { return poster() != now; }, 4));
        return poster();
    };
    // Starts from a known moment, just after the change to poster 1.
    ASSERT_TRUE(player.waitFor([&] { return poster() == 1; }));
    // There are seven posters. After 6 they go back through 5 and 4 instead of jumping to 0.
    for (int page : {2, 3, 4, 5, 6, 5, 4})
        EXPECT_EQ(next(), page);
    player.pass(1);
    player.drag({600, 700}, {350, 700});
    player.pass(1);
    // Dragging to the left leads from 4 to 5, although the posters were on their way down.
    EXPECT_EQ(poster(), 5);
    player.tapAt({310 + 65 + 11, 650 + 130 + 11}); // The first dot.
    player.pass(1);
    EXPECT_EQ(poster(), 0);
    EXPECT_EQ(next(), 1);
    player.pass(1);
    player.tapAt({460, 700});
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::ACTIVITY));
}

TEST_F(HomeWidgets, TakeTapsOnTheActivitiesAlsoWhileTheyTurn) {
    const auto waitForTurn = [this] {
        const int before = poster();
        ASSERT_TRUE(player.waitFor([&] { return poster() != before; }));
        player.pass(0.1);
    };
    // An ASSERT inside the lambda leaves only the lambda. The macro around the call makes the test
    // stop as well.
    ASSERT_NO_FATAL_FAILURE(waitForTurn());
    player.drag({600, 700}, {350, 700});
    player.pass(1);
    // The turn led to poster 1 and the drag to 2. Still being on MAIN shows that the drag was not
    // taken for a tap.
    EXPECT_EQ(poster(), 2);
    EXPECT_EQ(Game::instance().getCurrentPanelType(), MenuBtnEnum::MAIN);
    ASSERT_NO_FATAL_FAILURE(waitForTurn());
    player.app().touch(engine::TouchPhase::Began, {460, 700});
    player.pass(0.1);
    // A shift of 3 and 1, a little over three units, must still count as a tap.
    player.app().touch(engine::TouchPhase::Moved, {463, 701}); // No finger is quite still.
    player.pass(0.1);
    player.app().touch(engine::TouchPhase::Ended, {463, 701});
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::ACTIVITY));
}

TEST_F(HomeWidgets, SayFirstWhatIsMostUrgent) {
    const std::string arena = "亲~你被打得满地找牙~555~赶紧回来报仇！";
    const std::string mail = "亲~你的邮件中有附件未取噢！赶紧去领取吧~说不定是什么宝物呢！";
    Ref<MenuNoticePanel> bubble = player.find<MenuNoticePanel>();
    EXPECT_TRUE(notices().getOverlayNoticeObject(kPending).isEmpty()); // A tip is shown once.
    EXPECT_FALSE(bubble->isTouchable());

    // 4 stands for the arena text and 3 for the mail text. While 4 is on the list it is the one
    // shown, also after coming back; once it is removed, 3 gets its turn.
    remind(4);
    remind(3);
    EXPECT_TRUE(player.find(arena));
    EXPECT_TRUE(bubble->isTouchable());
    ASSERT_TRUE(leaveAndComeBack());
    EXPECT_TRUE(player.find(arena));
    notices().removeOverlayNoticeObjectByValue(kPending, 4);
    EXPECT_TRUE(player.sees(mail, 6));
    // The bubble leads to the page of the reminder it shows, here the mail.
    player.tapAt({460, 240});
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIL));
}

TEST_F(HomeWidgets, RunEveryAnnouncementThreeTimes) {
    Value fromServer = notices().getOverlayNoticeObject(MessageBCEnum::NO_TE);
    ASSERT_FALSE(fromServer.isEmpty());
    EXPECT_TRUE(player.find(fromServer[0]["msg"].toText()));
    // The Value shares its contents with the manager's list, so emptying it here empties that list
    // too, and home then shows its text for no notice.
    while (!fromServer.isEmpty())
        fromServer.remove(0);
    ASSERT_TRUE(leaveAndComeBack());
    EXPECT_TRUE(player.find(LanguageHelper::T("MAIN_NO_NOTICE")));
    announce("A");
    EXPECT_TRUE(player.sees("A", 1));
    announce("B");
    // "A" ran alone and so stayed on the list: it runs once more before "B".
    for (std::string_view text : {"A", "A", "B"}) {
        EXPECT_TRUE(player.sees(text, 200));
        for (int pass = 0; pass < 3; ++pass) {
            const Ref<engine::DisplayObject> running = player.find(text);
            ASSERT_TRUE(running) << text << pass;
            // One pass ends when the text has moved beyond the left edge and is back at the right,
            // past 600. The text is looked up anew for each pass, so a change after fewer than
            // three is noticed.
            EXPECT_TRUE(player.waitFor([&] { return running->x() < 0; }, 60));
            EXPECT_TRUE(player.waitFor([&] { return running->x() > 600; }, 60));
        }
    }
    MessageBoxManager::instance().Alert("", "…");
    player.pass(0.1);
    EXPECT_FALSE(player.find("B")); // Hidden, as it would lie over the box.
    ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_YES")));
    EXPECT_TRUE(player.sees("B", 1));
}

TEST_F(HomeWidgets, CountTheTimeToTheGiftWhateverHappensMeanwhile) {
    // The item that knows the remaining time is the parent of what is found as "onlineGift".
    auto left = [this] {
        return dynamic_cast<TimeGiftItem&>(*player.find("onlineGift")->parent()).leaveTime();
    };
    auto tell = [](double seconds) {
        notices().setNoticeObject(MessageBCEnum::NO_ONLINE, Value::object({{"laveTime", seconds}}));
    };
    // Runs the clock out. At zero its countdown is removed, which is why the next time told is
    // accepted.
    player.pass(left() + 1);
    EXPECT_TRUE(player.sees("00"));
    EXPECT_FALSE(TimerManager::instance().getCountDown(OnlineGift::kCountDown));
    tell(3726); // The server may tell the first gift's time when the clock is already there.
    player.pass(0.5);
    // 3726 seconds less half a second leaves 3725.5, shown without the fraction: 3600 + 120 + 5 is
    // 01:02:05.
    EXPECT_TRUE(player.find("01:") && player.find("02:") && player.find("05"));
    tell(10); // A time that comes later does not change a running clock.
    EXPECT_NEAR(left(), 3725.5, 0.1);

    ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
    player.pass(40);
    ASSERT_TRUE(player.tap("home"));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    // 3725.5 less the 40 seconds on the help page is 3685.5. The tolerance covers the way there
    // and back.
    EXPECT_NEAR(left(), 3685, 2);
}

TEST_F(HomeWidgets, ShowTheNextGiftWhenOneHasBeenTaken) {
    // Collects the words in the message layer, so two pop-ups can be compared by what they say.
    const auto shown = [] { return sight::words(*LayerManager::instance().messageParent); };
    // An hour ahead, so that the gift is due.
    player.jump(3600);
    ASSERT_TRUE(player.tap("onlineGift"));
    ASSERT_TRUE(player.tap("lower"));
    for (int taps = 0; taps < 8; ++taps, player.pass(0.5))
        player.tapAt({320, 60}); // Ends the celebration.
    // After the celebration the next gift's pop-up opens by itself. It must say the same as the
    // one opened by a tap on the gift.
    const std::vector<std::string> next = shown();
    ASSERT_TRUE(player.tap("close"));
    ASSERT_TRUE(player.tap("onlineGift"));
    player.pass(1);
    EXPECT_EQ(next, shown());
    ASSERT_TRUE(player.tap("close"));
}

TEST_F(HomeWidgets, TakeTheLastGiftWithoutOfferingAnother) {
    // Three ways for a reply to say that no gift follows: null, an empty object, or no time left
    // with an empty reward.
    for (const char* none : {"null", "{}", "{'laveTime': 0, 'reward': {}}"}) {
        player.jump(3600);
        ASSERT_TRUE(player.tap("onlineGift")) << none;
        // Answers in the server's place and is replaced in each round, as only info differs.
        player.replies["ACTIVATE_ONLINE"] =
            Value::object({{"r", "0"},
                           {"reward", server::json("{'user': {'gamepoint': 1}}")},
                           {"info", server::json(none)}});
        ASSERT_TRUE(player.tap("lower"));
        for (int taps = 0; taps < 4; ++taps, player.pass(0.5))
            player.tapAt({320, 60}); // Ends the celebration.
        EXPECT_EQ(LayerManager::instance().messageParent->childCount(), 0) << none;
        // Puts a new gift on offer with no time left to wait, so that the next round, or the tap
        // after the loop, finds one.
        notices().setNoticeObject(MessageBCEnum::NO_ONLINE,
                                  server::json("{'laveTime': 0, 'reward': {'user': {'gamepoint': 5}}}"));
    }
    ASSERT_TRUE(player.tap("onlineGift"));
    EXPECT_TRUE(player.tap("close")) << "the next day has gifts again";
}

} // namespace

} // namespace client::main
