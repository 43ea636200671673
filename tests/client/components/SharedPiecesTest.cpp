/*
 * Drives the client's shared interface pieces as a player would, with taps, typed keys and passing
 * time, and checks what is then shown, counted or called back. The tests of refusals swap a
 * recorder in for the message service; the others stand on a fixture that opens the whole game
 * first. Screens go into one layer and pop-ups into another, and several tests check that the
 * pop-up layer is empty at the end. Replies of the server are written as JSON text and handed in
 * by the test, which thus decides when and in what order they come.
 */
#include "client/components/CountChooser.h"
#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Pictures.h"
#include "client/components/PlayOnce.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/components/ServerList.h"
#include "client/components/TabPages.h"
#include "client/components/TabStrip.h"
#include "client/managers/AutoClickManager.h"
#include "client/managers/CatchUp.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "engine/display/Quad.h"
#include "tests/support/GameTest.h"
#include "tests/support/MessageRecorder.h"

namespace client {
namespace {

// The result of the parser is dereferenced unchecked, so the text must be valid JSON.
Value json(std::string_view text) {
    return *engine::parseJson(text);
}

// The game is opened in the constructor because both accessors dereference layers of the
// LayerManager, which have to exist before a test body runs.
struct SharedPieces : GameTest {
    SharedPieces() { openGame(); }
    engine::Container& screen() const { return *LayerManager::instance().gameParent; }
    engine::Container& popUps() const { return *LayerManager::instance().messageParent; }
};

// Runs without the game: the recorder must stand in for MessageService, and the words must be
// loaded, before succeeded() is first called. In a case, box and tip are the words expected there,
// and empty means that nothing may be told in that way.
TEST(Refusals, AreToldInTheScreensOwnWayOrElseInABox) {
    engine::Run run;
    auto& told = static_cast<MessageRecorder&>(run.create<MessageService, MessageRecorder>());
    LanguageHelper::instance().onLoadComplete("ERR_7=needs {0}\r\nERR_-1=failed\r\nOWN=own words");
    struct Case {
        std::string_view reply;
        bool isDone;
        std::string box = {};
        std::string tip = {};
    };
    // The code r counts the same as text or as a number. "7" has no entry of the screen's own, so
    // ERR_7 is taken and its {0} filled from msgparma, which gives "needs 3". A reply without r
    // gets the words of ERR_-1. "8" and 9009 are met by the screen's own entries, the number 9009
    // by the text "9009".
    const Case cases[] = {
        {R"({"r":"0"})", true},
        {R"({"r":0})", true},
        {R"({"r":"7","ret":{"list":[]},"msgparma":[3]})", false, "needs 3"},
        {R"({})", false, "failed"},
        {R"({"r":"8"})", false, "", "own words"},
        {R"({"r":9009})", false, "bag full"},
    };
    for (const Case& c : cases) {
        // The recorder outlives the cases, so what an earlier one told has to go, or boxes[0]
        // would still be its box.
        told.boxes.clear();
        told.tips.clear();
        EXPECT_EQ(succeeded(json(c.reply), {{"8", Tell::Tip, "OWN"}, {"9009", Tell::BagFull}}), c.isDone)
            << c.reply;
        EXPECT_EQ(told.boxes.empty() ? "" : told.boxes[0].content, c.box) << c.reply;
        EXPECT_EQ(told.tips.empty() ? "" : told.tips[0], c.tip) << c.reply;
    }
}

// A reply with code -1 can come from the server, or stand for an answer that never arrived; the
// second kind carries the request along. The screen's own "refused" would be a false promise
// there, so the general words of ERR_-1 are told instead.
TEST(Refusals, AreNotMetByAMissingAnswerWhichMayHaveBeenDone) {
    engine::Run run;
    auto& told = static_cast<MessageRecorder&>(run.create<MessageService, MessageRecorder>());
    LanguageHelper::instance().onLoadComplete("ERR_-1=may be done");
    // The rule holds for an own refusal that names no code as well as for one that names "-1"
    // itself.
    for (const OwnRefusal& own : {OwnRefusal{.words = "refused"}, {"-1", Tell::Alert, "refused"}}) {
        for (const auto& [reply, words] :
             {std::pair{R"({"r":"-1"})", "refused"}, {R"({"r":"-1","reqeust":{"m":"A"}})", "may be done"}}) {
            EXPECT_FALSE(succeeded(json(reply), {own}));
            // Nothing is cleared between the rounds, so the newest box is the one to look at.
            EXPECT_EQ(told.boxes.back().content, words) << reply;
        }
    }
}

TEST_F(SharedPieces, AMissingAtlasGivesStandInsAndOneLineInTheTrace) {
    constexpr Pictures kGone{"gone"};
    EXPECT_GT(kGone["button"]->width(), 0);
    EXPECT_GT(kGone["title"]->width(), 0);
    EXPECT_EQ(errors.size(), 1u);
}

// The pages write a letter for each call they get: u for filling, + for being chosen, - for being
// left. The order of the letters is thus checked along with their number.
TEST_F(SharedPieces, TabsMakeEachPageOnceAndStayWhereTheyAreWhenOneIsLocked) {
    struct Page : engine::Container, TabPage {
        explicit Page(std::string& log) : log(log) {}
        void updateData() override { log += 'u'; }
        void onSelected() override { log += '+'; }
        void onDeselected() override { log += '-'; }
        std::string& log;
    };
    std::string log;
    auto makePage = [&log] { return make<Page>(log); };
    auto tabs = screen().add<TabPages>(
        {}, std::vector<TabPages::Tab>{{"one", makePage}, {"two", makePage}, {"locked", makePage}});
    // Index 2 is the tab "locked"; its page maker is there, but must not be called.
    tabs->mayOpen = [](int index) { return index != 2; };
    tabs->select(1);
    EXPECT_FALSE(tabs->page(0));
    for (std::string_view caption : {"one", "locked", "two"})
        ASSERT_TRUE(tapText(caption));
    // select(1) makes the second page: "u+". Tapping "one" leaves it and makes the first: "-u+".
    // "locked" adds nothing, not even a "-". Tapping "two" gives "-+" without a "u", because that
    // page was kept.
    EXPECT_EQ(log, "u+-u+-+");

    ASSERT_TRUE(tapText("locked"));
    EXPECT_EQ(tabs->row().selectedIndex(), 1);
    // This page is not on show at the moment, so it is no child that would be disposed of along
    // with the tabs; they have to see to it themselves. The reference held here keeps the object
    // alive for the question after it.
    const Ref<engine::Container> away = tabs->page(0);
    tabs->dispose();
    EXPECT_TRUE(away->isDisposed());
}

// Outdated news reaches a view on the stage at once. For a view that is off the stage it is only
// remembered, and however often it was raised, it leads to one call when the view is next added.
TEST_F(SharedPieces, AViewAsksAnewAtOnceWhileItIsSeenOtherwiseOnceWhenItNextIs) {
    const auto view = make<engine::Container>();
    int asked = 0;
    catchUp::whenOutdated(*view, [&] { ++asked; });
    const auto outdate = [] { catchUp::news().raise(catchUp::kOutdated); };
    screen().addChild(view);
    EXPECT_EQ(asked, 0) << "nothing has changed";
    outdate();
    EXPECT_EQ(asked, 1);

    view->removeFromParent();
    outdate();
    outdate();
    EXPECT_EQ(asked, 1) << "nobody sees it";
    // The first round makes up for both news raised above. The second shows that the debt is then
    // settled, as adding the view again asks nothing.
    for (int times = 0; times < 2; ++times) {
        screen().addChild(view);
        EXPECT_EQ(asked, 2);
        view->removeFromParent();
    }
    // The view still owes a call when it is disposed of. Neither that debt nor later news may
    // reach the callback any more, so the count stays at 2.
    outdate();
    view->dispose();
    outdate();
    EXPECT_EQ(asked, 2);
}

// Two counters tell the ways of refreshing apart: opened for updateData() and asked for askAnew().
// General outdated news leads to askAnew(), while outdate() on one page and unanswered requests
// lead to updateData() at the next choice.
TEST_F(SharedPieces, ATabsPageAsksAnewWhenItIsSeenAndNotBusy) {
    struct Page : engine::Container, TabPage {
        void updateData() override { ++opened; }
        void askAnew() override { ++asked; }
        bool isBusy() const override { return isTurning; }
        int opened = 0;
        int asked = 0;
        bool isTurning = false;
    };
    auto makePage = [] { return make<Page>(); };
    auto tabs = screen().add<TabPages>({}, std::vector<TabPages::Tab>{{"one", makePage}, {"two", makePage}});
    // Goes by way of the other tab, so that choosing the index is a real change even when it is
    // chosen already.
    const auto choose = [&](int index) {
        tabs->select(1 - index);
        tabs->select(index);
    };
    choose(0);
    auto& page = dynamic_cast<Page&>(*tabs->page(0));
    choose(0);
    EXPECT_EQ(page.opened, 1);
    page.isTurning = true;
    catchUp::news().raise(catchUp::kOutdated);
    choose(0);
    // The sum covers both ways of asking: the 1 is the first opening, and neither counter may have
    // moved while the page is busy.
    EXPECT_EQ(page.opened + page.asked, 1) << "its light still turns";
    page.isTurning = false;
    // The news from the busy time was kept. The first call asks for it and settles it, so the
    // second finds nothing due.
    tabs->askIfDue();
    tabs->askIfDue();
    EXPECT_EQ(page.asked, 1);

    tabs->select(1);
    // Marks this one page while the other is on show. The first choice after it fills the page
    // again, and the second finds it fresh.
    tabs->outdate(0);
    choose(0);
    choose(0);
    EXPECT_EQ(page.opened, 2);
    // Unanswered news comes while the page is on show and is not acted on at once, unlike outdated
    // news. It waits for the player to choose the tab again, and then updateData() runs.
    catchUp::news().raise(catchUp::kUnanswered);
    EXPECT_EQ(page.asked, 1) << "a server that always fails would be asked for ever";
    choose(0);
    EXPECT_EQ(page.opened, 3);

    // Hiding the tab that is on show takes its page off the stage and leaves no page current; the
    // test then selects the tab itself after showing it again.
    tabs->showTab(0, false);
    EXPECT_FALSE(page.stage());
    EXPECT_FALSE(tabs->current());
    tabs->showTab(0, true);
    tabs->select(0);
    EXPECT_TRUE(page.stage());
}

// Draws the same row of tabs twice, once inside a strip and once plain, 200 pixels higher, and
// compares the two pictures pixel by pixel. The plain row is moved by hand to where the strip
// should have turned to.
TEST_F(SharedPieces, TabsLookTheSameInAStripAlsoAfterATurn) {
    constexpr int kAway = 200, kAround = 60, kTabs = 2, kTurn = kTabs * 110; // With the gaps.
    const auto makeRow = [] {
        return make<TabRow>(std::vector<std::string>{"one", "two", "three", "four", "five"}, 105);
    };
    const Ref<TabRow> inStrip = makeRow(), plain = makeRow();
    inStrip->setPosition(TabRow::kPlace); // As a screen's tabs have it.
    screen().addChild(plain);
    screen().add<TabStrip>({}, *inStrip, engine::Point{100, 100 + kAway}, kTabs, kCommon);
    for (const Ref<TabRow>& row : {inStrip, plain}) {
        // With two tabs to a turn, tab 1 is seen before the turn and tab 3 after it, so both views
        // have a badge to compare.
        for (const int tab : {1, 3})
            row->setCount(tab, 3);
    }
    // Colour values may differ by up to 49, so small differences at the edges do not fail the
    // test.
    const auto isAlike = [](int one, int other) { return std::abs(one - other) < 50; };
    for (const int turn : {0, 1}) {
        // Turn 0 puts the plain row at x 100 and turn 1 at 100 - 220 = -120, which brings tab 2 to
        // the place where tab 0 was.
        plain->setPosition({100.0 - turn * kTurn, 100});
        for (const char* name : {"turn_left", "turn_right"}) {
            if (engine::DisplayObject* arrow = findText(screen(), name))
                arrow->setAlpha(0); // It has no picture here, and what stands in is too wide.
        }
        for (int frame = 0; frame < 100; ++frame) { // The badges bounce.
            pass(kFrame);
            const engine::Bitmap picture = app.picture();
            // A pixel takes four bytes, so this points at the pixel with x 100 in line y. The
            // comparison runs 220 pixels to the right from there, the width of two tabs.
            const auto rowAt = [&](int y) { return picture.pixels.begin() + 4 * (y * picture.width + 100); };
            for (int y = 100 - kAround; y < 100 + kAround; ++y)
                ASSERT_TRUE(std::equal(rowAt(y), rowAt(y) + 4 * kTurn, rowAt(y + kAway), isAlike))
                    << turn << " " << frame << " " << y;
        }
        using enum engine::TouchPhase;
        // Drags the strip 30 to the left, from 200 to 170, which leaves it between two tabs. The
        // turn after it must still end on a whole turn, or the next comparison with the plain row
        // at -120 fails.
        for (const auto& [phase, x] : {std::pair{Began, 200}, {Moved, 180}, {Moved, 170}, {Ended, 170}}) {
            app.touch(phase, {static_cast<double>(x), 124.0 + kAway});
            pass(0.2);
        }
        EXPECT_TRUE(tapText("turn_right")); // Also from between two tabs.
        pass(1);
    }
}

// The list under test collects the callbacks of its requests instead of sending anything. asked[n]
// is the request with that number from zero, and calling it delivers the reply. Its size tells
// whether a page was asked for or taken from what the list had kept.
TEST_F(SharedPieces, AServersListKeepsItsPagesAndDropsRepliesThatCameTooLate) {
    struct List : ServerList {
        List() : ServerList({.pageSize = 2}) {}
        Ref<engine::DisplayObject> createItem(int) override { return make<engine::Quad>(100, 50); }
        void getPageData(int, int, RequestInfo::Callback onReply) override { asked.push_back(onReply); }
        // The entry becomes the item's name, which is what shown() strings together: rows a and b
        // read "ab".
        void fillRow(engine::DisplayObject& item, const Value& entry) override {
            item.setName(entry.toText());
        }
        std::string shown() const {
            std::string names;
            for (int i = 0; i < p_scrollContainer->itemCount(); ++i)
                names += p_scrollContainer->itemAt(i)->name();
            return names;
        }
        using ServerList::updateItems;
        std::vector<RequestInfo::Callback> asked;
    };
    auto list = screen().add<List>({});
    auto turn = [&](std::string_view arrow) {
        EXPECT_TRUE(tapText(arrow));
        pass(1);
    };
    list->reload();
    // Three items at two to a page make two pages, so there is a next page to turn to.
    list->asked[0](json(R"({"r":"0","list":["a","b"],"itemcount":3})"));
    turn("nextPage");
    list->updateItems(); // As some news may have it.
    EXPECT_EQ(list->shown(), "ab") << "until the reply";
    list->asked[1](json(R"({"r":"-1"})"));
    EXPECT_EQ(list->shown(), "") << "these rows are not of the second page";
    // The first page was kept and comes back without a request. The second never came, so turning
    // to it asks again; that makes asked[2] the third request and not the fourth.
    turn("previousPage");
    EXPECT_EQ(list->shown(), "ab");
    turn("nextPage");
    ASSERT_EQ(list->asked.size(), 3u);
    list->asked[2](json(R"({"r":"0","list":["c"],"itemcount":3})"));
    EXPECT_EQ(list->shown(), "c");

    list->reload();
    list->reload();
    // Both reloads are under way and the newer is answered first. The older reply, arriving after
    // it, must change neither the rows nor the item count.
    list->asked[4](json(R"({"r":"0","list":["n","m"],"itemcount":3})"));
    list->asked[3](json(R"({"r":"0","list":["o","l"],"itemcount":2})"));
    EXPECT_EQ(list->shown(), "nm") << "from the first page on";

    turn("nextPage");
    // A reload that keeps the page asks for the first page again, here as asked[6], and on its
    // reply for the page the player is on, as asked[7]. asked[5], from the turn before the reload,
    // is outdated by then and is dropped.
    list->reload(PagedList::Page::Same);
    list->asked[6](json(R"({"r":"0","list":["n","k"],"itemcount":3})"));
    EXPECT_EQ(list->shown(), "nk");
    list->asked[5](json(R"({"r":"0","list":["m"],"itemcount":3})"));
    EXPECT_EQ(list->shown(), "nk") << "the second page is asked for once more";
    list->asked[7](json(R"({"r":"0","list":["i"],"itemcount":3})"));
    EXPECT_EQ(list->shown(), "i");

    list->reload(PagedList::Page::Same);
    list->asked[8](json(R"({"r":"0","list":["n","k"],"itemcount":4})"));
    // This time the first page is renewed, but the second fails. Its old row "i" stays on show,
    // yet does not count as fresh: turning away and back asks for it as asked[10], while the first
    // page needs no new request.
    list->asked[9](json(R"({"r":"-1"})"));
    EXPECT_EQ(list->shown(), "i");
    turn("previousPage");
    turn("nextPage");
    ASSERT_EQ(list->asked.size(), 11u) << "it is from before the reload";
    list->asked[10](json(R"({"r":"0","list":["i","h"],"itemcount":4})"));
    EXPECT_EQ(list->shown(), "ih");
}

// Tens either stop at the ends or, with TensMustFit, do nothing when they would go past one.
TEST_F(SharedPieces, ACountStaysBetweenOneAndTheMost) {
    using Buttons = CountChooser::Buttons;
    struct Case {
        Buttons buttons;
        int most;
        int first;
        std::vector<std::string_view> taps;
        int count;
    };
    // From 1 with at most 15, stopping tens go 11, 15, and 2 less ten stops at 1. Fitting tens go
    // to 11, refuse 21, step down to 10 and refuse 0. The single step does not lead past 99: 98
    // becomes 99 and stays, and 105, reached by a ten from 95, stays too although 150 is allowed.
    const Case cases[] = {
        {Buttons::TensStopAtEnds, 15, 1, {"plus10", "plus10"}, 15},
        {Buttons::TensStopAtEnds, 15, 1, {"plus1", "minus10"}, 1},
        {Buttons::TensMustFit, 15, 1, {"plus10", "plus10", "minus1", "minus10"}, 10},
        {Buttons::TensStopAtEnds, 150, 98, {"plus1", "plus1"}, 99},
        {Buttons::TensStopAtEnds, 150, 95, {"plus10", "plus1"}, 105},
    };
    for (const Case& c : cases) {
        auto chooser = screen().add<CountChooser>({}, c.buttons, c.most);
        chooser->setCount(c.first);
        for (std::string_view name : c.taps)
            ASSERT_TRUE(tapText(name));
        EXPECT_EQ(chooser->count(), c.count);
        // The buttons are found by name, so the chooser has to go before the next case adds its
        // own.
        chooser->dispose();
    }
}

// The most is 30, so the field has room for two digits. What is typed first after a tap, or after
// the field was emptied, replaces the 1; after a key has moved the cursor, digits are added to it.
TEST_F(SharedPieces, ATypedCountIsNeverEmptyOrAboveTheMost) {
    auto chooser = screen().add<CountChooser>({}, CountChooser::Buttons::TensMustFit, 30);
    // The field has to be the chooser's first child; the cast to a reference throws if it is
    // anything else.
    auto& field = dynamic_cast<InputField&>(*chooser->childAt(0));
    engine::Keyboard& keys = engine::Keyboard::instance();
    pass(0.1);
    tap(field);
    keys.type("2");
    keys.type("7");
    EXPECT_EQ(chooser->count(), 27) << "not behind the 1 that stood there";
    // The first press leaves 2, the second would leave nothing, and 1 is put in its place.
    keys.press(engine::Keyboard::Key::Backspace);
    keys.press(engine::Keyboard::Key::Backspace);
    EXPECT_EQ(field.text(), "1");
    keys.type("5");
    EXPECT_EQ(chooser->count(), 5) << "nor behind the 1 that came in place of nothing";

    chooser->setCount(1);
    // Moving the cursor to the end keeps the 1, so the 5 goes behind it.
    keys.press(engine::Keyboard::Key::End);
    keys.type("5");
    EXPECT_EQ(chooser->count(), 15);
    keys.type("5");
    EXPECT_EQ(field.text(), "15") << "there is no room for a third digit";
    keys.press(engine::Keyboard::Key::Backspace);
    // With the cursor in front of the 1, typing 4 makes 41, which is brought down to 30.
    keys.press(engine::Keyboard::Key::Home);
    keys.type("4");
    EXPECT_EQ(field.text(), "30");
}

// The dialog is made early but opened later, so the field below can first be shown to keep the
// focus under the loading sign.
TEST_F(SharedPieces, NobodyTypesIntoAFieldUnderAPopUpAndADialogEndsWithItsScreen) {
    auto below = screen().add<InputField>({170, 455}, InputField::Form{.size = {300, 50}});
    auto dialog = make<Dialog>(engine::Size{400, 300}, "");
    auto inside = dialog->add<InputField>({20, 100}, InputField::Form{.size = {300, 50}});
    tap(*below);
    EXPECT_TRUE(below->input().hasFocus());
    MessageBoxManager::instance().Loading();
    pass(1);
    EXPECT_TRUE(below->input().hasFocus()) << "the player types on while the server answers";
    MessageBoxManager::instance().LoadComplete();

    // Opening the dialog takes the focus away by itself, and a tap on the field below does not
    // give it back.
    dialog->open();
    pass(0.5);
    EXPECT_FALSE(below->input().hasFocus());
    tap(*below);
    EXPECT_FALSE(below->input().hasFocus());
    tap(*inside);
    EXPECT_TRUE(inside->input().hasFocus());

    // The change of screen closes the dialog although nobody answered it, and the focus goes with
    // it.
    Game::instance().raise(GameEvent::PANEL_CHANGED_BEGIN);
    pass(0.1);
    EXPECT_FALSE(inside->input().hasFocus());
    EXPECT_EQ(popUps().childCount(), 0);
}

// Callers go on in onDone, so it has to be called exactly once even where no animation can be
// played, and nothing may be left in the container.
TEST_F(SharedPieces, AnEffectThatCannotBeHadEndsAllTheSame) {
    for (std::string_view folder : {"texture/animations/loading", "texture/animations/none"}) {
        auto place = screen().add<engine::Container>({});
        int ends = 0;
        playOnce(*place, {.folder = folder, .onDone = [&] { ++ends; }});
        pass(6);
        EXPECT_EQ(ends, 1) << folder;
        EXPECT_EQ(place->childCount(), 0) << folder;
    }
}

// The letters show the order in which the celebrations end, and the rounds show with which
// automatic tap. The second has nothing to show but still waits its turn, so its end comes right
// after the first: "ab" with one tap.
TEST_F(SharedPieces, CelebrationsWaitForEachOtherAndAutomaticPlayTapsThemAway) {
    std::string ended;
    rewards::celebrate(json(R"({"user":{"gamepoint":5,"goldpoint":2}})"), [&] { ended += 'a'; });
    rewards::celebrate(json("{}"), [&] { ended += 'b'; });
    rewards::celebrate(json(R"({"user":{"exp":1}})"), [&] { ended += 'c'; });
    // The automatic tap after the first half second comes too early and ends nothing. Gains in one
    // reply, like the two of the first, take a single tap together.
    for (std::string_view expected : {"", "ab", "abc"}) {
        pass(0.5);
        AutoClickManager::instance().raise(AutoClickEvent::AUTO_CLICK);
        EXPECT_EQ(ended, expected);
    }
    EXPECT_EQ(popUps().childCount(), 0);
}

// Taps soon after the reward has appeared are ignored. They come at 0, 0.1 and 0.2 seconds of
// passed frames; the one that counts comes at 0.5.
TEST_F(SharedPieces, ADoubleTapLeavesTheRewardThatItHasBrought) {
    int ended = 0;
    rewards::celebrate(json(R"({"user":{"gamepoint":5}})"), [&] { ++ended; });
    ASSERT_TRUE(passUntil([this] { return popUps().childCount() > 0; }));
    // If the waiting time were taken from this clock, it would be over at once and the first tap
    // would end the celebration.
    engine::Time::instance().advance(1); // One slow frame, of which the scenes' clocks count little.
    for (int taps = 0; taps < 3; ++taps, pass(0.1))
        tap(screen());
    EXPECT_EQ(ended, 0);
    pass(0.2);
    tap(screen());
    EXPECT_EQ(ended, 1);
}

// Three things lie over each other: a dialog, a celebration and an error box. A tap belongs to the
// topmost one alone, so it takes one tap each to get down to the button.
TEST_F(SharedPieces, TheTapThatEndsACelebrationDoesNothingElse) {
    int bought = 0, ended = 0;
    auto dialog = make<Dialog>(engine::Size{600, 900}, "");
    dialog->addButton({100, 860}, Dialog::Purpose::Main, "buy")->onClick([&] { ++bought; });
    dialog->open();
    rewards::celebrate(json(R"({"user":{"gamepoint":5}})"), [&] { ++ended; });
    pass(1);
    MessageService::instance().LoadError("", {}, "again");
    pass(0.5);
    ASSERT_TRUE(tapText("again"));
    pass(0.5);
    EXPECT_EQ(ended, 0) << "that tap was the box's";
    // The result of tapText() is not asserted here, as the celebration lies over the button and
    // takes the tap; the two counters tell what came of it.
    tapText("buy");
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(bought, 0);
    pass(0.5);
    tapText("buy");
    EXPECT_EQ(bought, 1);
}

// A question is dropped at a change of screen without its action being run. A change also ends the
// celebration whose turn it is, callback included, and the next one follows: two changes end a and
// b, and c is left for a tap.
TEST_F(SharedPieces, AQuestionEndsWithItsScreenAndCelebrationsGoOnAtTheNext) {
    std::string ended;
    rewards::celebrate(json(R"({"user":{"gamepoint":5}})"), [&] { ended += 'a'; });
    rewards::celebrate(json(R"({"user":{"goldpoint":2}})"), [&] { ended += 'b'; });
    rewards::celebrate(json(R"({"user":{"exp":1}})"), [&] { ended += 'c'; });
    pass(1);
    say::ask("spend?", [] { ADD_FAILURE(); });
    for (int change = 0; change < 2; ++change) { // The second change comes while the animation loads again.
        Game::instance().raise(GameEvent::PANEL_CHANGED_BEGIN);
        // Empties the caches after the change, so the next celebration has to load its animation
        // anew.
        TextureManager::CleanLocal();
        AnimationManager::instance().clear();
    }
    pass(1);
    EXPECT_EQ(findText(popUps(), "spend?"), nullptr);
    EXPECT_EQ(ended, "ab");
    // With the question gone, the first child of the layer is the celebration that is left.
    tap(*popUps().childAt(0));
    EXPECT_EQ(ended, "abc");
    EXPECT_EQ(popUps().childCount(), 0);
}

TEST_F(SharedPieces, AListOfGoodsLeavesNothingBehind) {
    const Value goods = json(R"({"user":{"gamepoint":5}})");
    // Counted after the fixture has opened the game, so the difference is what the list of goods
    // made.
    const int before = engine::DisplayObject::liveCount();
    rewards::showGained(goods);
    pass(1);
    EXPECT_GT(popUps().childCount(), 0);
    Game::instance().raise(GameEvent::PANEL_CHANGED_BEGIN);
    pass(1);
    EXPECT_EQ(popUps().childCount(), 0);
    EXPECT_LE(engine::DisplayObject::liveCount(), before + 1); // The cover object is kept for the next box.
}

} // namespace
} // namespace client
