/*
 * Checks what becomes of the screen when something reaches the client that the player did not ask
 * for: midnight, a lost reply, goods from the server, or word that his records were wrong. The
 * usual path is to bring him to a View with open(), note the visible text with seenBy(), let the
 * news come and compare the text again. What he has opened, typed or picked must remain, pages out
 * of sight must load anew when next shown, and offers made for the old day must go. open() stops
 * shortly before midnight, so a test turns the day itself by letting secondsOfDayLeft() pass.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/TextureTextField.h"
#include "client/managers/CatchUp.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/module/FriendModule.h"
#include "client/net/MessageBroadcaster.h"
#include "server/Days.h"
#include "server/Goods.h"
#include "server/PracticeServer.h"
#include "tests/client/road/LostReply.h"
#include "tests/client/subsys/bag/Hoarder.h"
#include "tests/client/subsys/selectCardPanel/Collector.h"
#include "tests/client/subsys/trade/Guilds.h"
#include "tests/client/subsys/tutorial/Classroom.h"
#include "tests/support/ServerTest.h"

namespace client {

namespace {

// What a player is looking at, and would have to find again.
struct View {
    std::string_view what;
    std::string_view screen;
    // Must hold at least one tap for open(), which splits off the last one. The views inside
    // kPages leave it empty and are opened in another way.
    std::vector<std::string> taps;
    std::string state = "{'level': 60}";
    std::string typed = {}; // Before the last tap.
};

// The goods in letter 2 are what MAIL_TAKE is pressed for in a later test; letter 1 has none.
const View kLetter{
    "an open letter",
    MenuBtnEnum::MAIL,
    {"mail:2"},
    "{'data': {'mail': {'received': 2, 'list': [{'id': '2', 'sender': '', 'text': 'a', 'time': "
    "0, 'isRead': true, 'goods': {'user': {'gamepoint': 500}}}, {'id': '1', 'sender': 'b', "
    "'text': 'c', 'time': 0, 'isRead': true}]}}}"};
const View kGuild{.what = "a guild that he has searched",
                  .screen = MenuBtnEnum::TRADE,
                  .taps = {"TRADE_SEARCH"},
                  .typed = "星辰阁"};

// At 23:50:00 this gives 600. At midnight itself it gives a whole day and not 0, so passing this
// long always reaches the next midnight.
double secondsOfDayLeft(const PlayDriver& player) {
    return static_cast<double>(server::kDay - server::secondOfDay(player.server().world().now()));
}

// Shortly before midnight.
void open(PlayDriver& player, const View& view) {
    ASSERT_TRUE(player.startAtHome(view.state));
    // Jumps before the screen is opened, so that the view is built on the old day. The 30 seconds
    // have to cover the taps and the 5 seconds of waiting below.
    player.jump(secondsOfDayLeft(player) - 30);
    ASSERT_TRUE(player.open(view.screen));
    player.pass(1);
    // All taps but the last, because a text has to be typed before the button that uses it is
    // pressed. With a single tap the range is empty and nothing happens here.
    ASSERT_TRUE(upgrade::tapAll(player, {view.taps.begin(), view.taps.end() - 1}));
    if (!view.typed.empty())
        ASSERT_TRUE(player.fill(view.typed));
    ASSERT_TRUE(player.tap(view.taps.back()));
    player.pass(4);
}

// Also by how much a figure has just changed.
std::string seenBy(const PlayDriver& player) {
    std::string lines;
    for (const std::string& word : sight::words(*LayerManager::instance().gameParent))
        lines += word + '\n';
    // Used as a walk over the display objects: the predicate returns false each time, so the
    // search does not stop at a match. The cast to a reference throws if an object named change is
    // no TextureTextField.
    player.findIf([&](const engine::DisplayObject& object) {
        if (object.name() == "change")
            lines += dynamic_cast<const TextureTextField&>(object).text() + '\n';
        return false;
    });
    return lines;
}

TEST(Unasked, NewsLeaveThePlayerWhereHeIs) {
    const View views[] = {
        kLetter,
        kGuild,
        {"a page of guilds", MenuBtnEnum::TRADE, {"nextPage"}},
        {"the gains of a training", MenuBtnEnum::UPGRADE, upgrade::choosing("tab3", "13000002", {"start"}),
         upgrade::grower()},
        {"what he is about to sell", MenuBtnEnum::BAG, {"tab4", "row:13000004"}, std::string(bag::kHoarder)},
    };
    for (const View& view : views) {
        SCOPED_TRACE(view.what);
        PlayDriver player;
        ASSERT_NO_FATAL_FAILURE(open(player, view));
        const std::string shown = seenBy(player);
        // Goes past midnight by five seconds, which leaves the news time to arrive and to do harm.
        player.pass(secondsOfDayLeft(player) + 5);
        EXPECT_EQ(shown, seenBy(player)) << "a new day";
        // The loss has to be arranged before Attention() sends the command that it is meant for.
        player.failAfterwards("FS_FBI");
        FriendModule::instance().Attention("1", {});
        player.pass(15);
        EXPECT_EQ(shown, seenBy(player)) << "a lost reply";
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

// A page of a screen, and what it asks the server: a command with its first parameter, or nothing.
struct Page {
    std::vector<std::string> taps;
    // Written as the command, a space and the first parameter, exactly as timesAsked() puts them
    // together. A command whose first parameter is empty therefore keeps its space at the end, as
    // in "ACT_BOSS ". An empty question matches no command and counts 0.
    std::string question;
};
// The player looks at all pages, and each time goes back to another one.
struct Pages {
    View view;
    std::vector<Page> pages;
    // Taps that lead away from each page, so that it is out of sight when the news come.
    std::vector<std::string> back;
    // Set for a screen whose pages ask at each visit, and not just at the first one after news.
    bool asksAtEveryShowing = false;
    // Brings the player into the state that the screen needs, and is null where none is needed.
    // Being a plain function pointer, it takes a lambda without captures.
    PlayDriver::Result (*prepare)(PlayDriver& player) = nullptr;
};

const Pages kPages[] = {
    {{"the shop", MenuBtnEnum::SHOP}, {{{"tab1"}, "GS_ENTER open"}, {{"tab2"}, ""}}, {"tab0"}},
    {{"friends", MenuBtnEnum::FRIEND}, {{{"tab1"}, "FS_GETFS 1"}}, {"tab0"}},
    {{"rankings", MenuBtnEnum::RANK},
     {{{"tab1"}, "RANK_GAMEPOINT 0"}, {{"tab2"}, "RANK_CARD_POWER 0"}},
     {"tab0"}},
    {{"tasks", MenuBtnEnum::TASK}, {{{"tab1"}, "TASK_ENTER glow"}}, {"tab0"}},
    {{"the mail, while he writes", MenuBtnEnum::MAIL}, {{{"tab0"}, "MAIL_RECV 1"}}, {"tab1"}},
    {{"gifts", MenuBtnEnum::GIFT_BAG},
     {{{"tab1"}, "GS_ENTER 100003"},
      {{"tab2"}, "GS_ENTER 100004"},
      {{"tab3"}, "GS_ENTER 100002"},
      {{"tab4"}, "GS_ENTER 200007"}},
     {"tab0"}},
    {{"the hunt, while he reads its rules", MenuBtnEnum::BOSS_FIGHT}, {{{"tab0"}, "ACT_BOSS "}}, {"tab1"}},
    {{"the draws", MenuBtnEnum::SUMMON},
     {{{"nextPage", "nextPage"}, "S_ACT_SUMMON_INIT "}},
     {"previousPage", "previousPage"}},
    {.view = {"the guild", MenuBtnEnum::TRADE},
     .pages = {{{"members"}, "UNIONS_MEMBERS 0"},
               {{"applications"}, "UNIONS_ADDMEMBERS_INIT 0"},
               {{"ranking"}, "UNIONS_INIT 0"},
               {{"rewardTask"}, "RAVIK_INIT "}},
     .back = {"home"},
     .asksAtEveryShowing = true,
     .prepare = [](PlayDriver& player) { return trade::enterGuild(player); }},
};

TEST(Unasked, APageOutOfSightAsksOnceWhenItIsSeenAndIsThenAsIfOpenedAnew) {
    for (const Pages& screen : kPages) {
        SCOPED_TRACE(screen.view.what);
        PlayDriver player;
        ASSERT_TRUE(player.startAtHome("{'level': 60, 'user': {'goldpoint': 9000}}"));
        if (screen.prepare)
            ASSERT_TRUE(screen.prepare(player));
        // Twice the margin that open() leaves above, since all pages are toured once before
        // midnight.
        player.jump(secondsOfDayLeft(player) - 60);
        const auto timesAsked = [&](const std::string& question) {
            return std::ranges::count_if(player.commands, [&](const PlayDriver::Command& sent) {
                return sent.name + " " + sent.params[0].toText() == question;
            });
        };
        // Returns what he sees.
        const auto visitAll = [&](std::optional<int> questions) {
            std::string seen;
            for (const Page& page : screen.pages) {
                const auto before = timesAsked(page.question);
                EXPECT_TRUE(upgrade::tapAll(player, page.taps, 1.5));
                // An empty optional means that nobody counts, while 0 means that the page must not
                // ask at all.
                if (questions && !page.question.empty())
                    EXPECT_EQ(timesAsked(page.question), before + *questions) << page.question;
                // The text is taken before going back, while the page is still in sight.
                seen += seenBy(player);
                EXPECT_TRUE(upgrade::tapAll(player, screen.back, 1.5));
            }
            return seen;
        };
        // Goes by way of HELP so that the screen is really opened again, and returns the text of
        // all its pages as a fresh screen shows them.
        const auto open = [&] {
            EXPECT_TRUE(player.open(MenuBtnEnum::HELP));
            EXPECT_TRUE(player.open(screen.view.screen));
            player.pass(2);
            return visitAll({});
        };
        // Every page is loaded once beforehand. Otherwise a question after the news could simply
        // be the page's first one.
        open();
        for (std::string_view news : {"a new day", "a lost reply"}) {
            SCOPED_TRACE(news);
            // Holds one count per page, in the order of screen.pages, and is compared by index
            // below.
            std::vector<std::ptrdiff_t> before;
            for (const Page& page : screen.pages)
                before.push_back(timesAsked(page.question));
            if (news == "a new day") {
                player.pass(secondsOfDayLeft(player) + 5);
            } else {
                player.failAfterwards("FS_FBI");
                FriendModule::instance().Attention("1", {});
                player.pass(15);
            }
            for (std::size_t index = 0; index < before.size(); ++index)
                EXPECT_EQ(timesAsked(screen.pages[index].question), before[index]) << "nobody sees it";
            EXPECT_EQ(LayerManager::instance().messageParent->childCount(), 0);
            // The order matters: the first tour has to ask once per question, and the second shows
            // that this settled it. The fresh opening comes last, as it asks anew and would hide a
            // page that had stayed old.
            const std::string seen = visitAll(1);
            visitAll(screen.asksAtEveryShowing ? 1 : 0);
            EXPECT_EQ(seen, open());
        }
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

TEST(Unasked, GoodsThatTheServerGivesByItselfCountWhereThePlayerStands) {
    struct Case {
        std::string_view screen;
        std::string goods;
        std::vector<std::string> taps = {};
    };
    for (const Case& c :
         {Case{MenuBtnEnum::SHOP, "{'item': {'13000021': 1}}"},
          Case{MenuBtnEnum::MYSTERY_SHOP, "{'other': {'silver': 2}}"},
          Case{MenuBtnEnum::DARK_WORLD_MAP, "{'other': {'redisCard': 3}}", {"battle:20001"}}}) {
        SCOPED_TRACE(c.screen);
        PlayDriver player;
        ASSERT_TRUE(player.startAtHome("{'level': 60}"));
        // Used before and after the gift, so that both texts come from the same place on the
        // screen.
        const auto open = [&] {
            EXPECT_TRUE(player.open(c.screen));
            player.pass(2);
            EXPECT_TRUE(upgrade::tapAll(player, c.taps, 2));
        };
        open();
        server::Player kept = player.onServer();
        const Value goods = server::give(player.server().world(), kept, server::json(c.goods));
        // Hands the message to the broadcaster directly, as though the server had pushed it, with
        // the goods that give() returned.
        MessageBroadcaster::acceptNetMsg(Value::object({{"m", "NO_ALERT"}, {"p", Value::list({1, goods})}}));
        for (int shown = 0; shown < 2; ++shown) { // The second is a trifle.
            // Waits until a message is up and then taps it away, so that it does not cover the
            // text compared below.
            player.pass(4);
            player.tapAt({320, 444});
        }
        player.pass(4);
        const std::string seen = seenBy(player);
        // The screen that took the goods in while open must read the same as one opened
        // afterwards.
        EXPECT_TRUE(player.open(MenuBtnEnum::HELP));
        open();
        EXPECT_EQ(seen, seenBy(player));
    }
}

TEST(Unasked, APageWhoseQuestionHasFailedAsksOnceMoreWhenItIsNextChosen) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 60}"));
    for (std::string_view screen : {MenuBtnEnum::RANK, MenuBtnEnum::GIFT_BAG}) {
        SCOPED_TRACE(screen);
        ASSERT_TRUE(player.open(screen));
        player.pass(2);
        player.httpError = 500;
        ASSERT_TRUE(upgrade::tapAll(player, {"tab2", "确定"}));
        // The two counts are added because each screen sends one of the two commands; the failed
        // attempts are already included.
        const int asked = player.timesSent("RANK_CARD_POWER") + player.timesSent("GS_ENTER");
        player.pass(60);
        // With the server back, the page must still not ask by itself. It waits until it is chosen
        // again.
        player.httpError.reset();
        player.pass(10);
        EXPECT_EQ(player.timesSent("RANK_CARD_POWER") + player.timesSent("GS_ENTER"), asked);
        const std::string empty = seenBy(player);
        // The player stands on tab2 already, so he has to leave it before he can choose it again.
        ASSERT_TRUE(upgrade::tapAll(player, {"tab0", "tab2"}, 2));
        // Sizes are in bytes. A Chinese character takes three in UTF-8, so 100 bytes are little
        // more than thirty characters, which a filled list easily exceeds.
        EXPECT_GT(seenBy(player).size(), empty.size() + 100);
    }
}

// With the day, a sale may end, a price rise, and a stall get other goods.
TEST(Unasked, ANewDayTakesAwayWhatAsksForMoney) {
    struct Case {
        View view;
        std::string_view answer;
    };
    const std::string rich = "{'level': 60, 'user': {'goldpoint': 9000}}";
    const Case cases[] = {
        {{"a ware of the store", MenuBtnEnum::SHOP, {"buy:1002"}, rich}, "LABEL_YES"},
        {{"energy", MenuBtnEnum::SHOP, {"buy:11111"}, rich}, "购买"},
        {{"what the merchant sells", MenuBtnEnum::MYSTERY_SHOP, {"offer1"}, rich}, "LABEL_BUY"},
        {{"a card of the merchant", MenuBtnEnum::MYSTERY_SHOP, {"offer0"}, rich}, "cardButton0"},
        {{"equipment", MenuBtnEnum::SUMMON, {"pool2", "equipTen"}, rich}, "确定"},
        {{"the turn of a wheel", MenuBtnEnum::GIFT_BAG, {"turn_right", "积分盘", "积分盘", "start"}, rich},
         "INTEGRAL_SPIN_ONCE"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.view.what);
        PlayDriver player;
        ASSERT_NO_FATAL_FAILURE(open(player, c.view));
        // Without this, the button's absence after midnight would prove nothing.
        ASSERT_TRUE(player.find(c.answer));
        player.pass(secondsOfDayLeft(player) + 5);
        EXPECT_FALSE(player.find(c.answer));
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

TEST(Unasked, WhatStaysOpenTellsTheTruthAfterALostReply) {
    struct Case {
        // A reference is enough, as both letters and guilds come from constants that outlive the
        // loop.
        const View& view;
        std::string button;
        std::string command;
    };
    for (const Case& c :
         {Case{kLetter, "MAIL_TAKE", "MAIL_ATTENT"}, Case{kGuild, "apply:103", "UNIONS_APPLY"}}) {
        SCOPED_TRACE(c.view.what);
        PlayDriver player;
        ASSERT_NO_FATAL_FAILURE(open(player, c.view));
        player.failAfterwards(c.command);
        ASSERT_TRUE(upgrade::tapAll(player, {c.button, "确定"}, 2));
        // The view must still be open, with its button in place but dead, because the server has
        // already done what the button offers. It also keeps the next line from following an empty
        // find().
        ASSERT_TRUE(player.find(c.button));
        EXPECT_FALSE(player.find(c.button)->isTouchable());
    }
}

// At any moment, also twice.
void tellThatGoodsAreOthers(PlayDriver& player) {
    // The second round comes a tenth of a second after the first, when the screen may still be
    // busy with it.
    for (int times = 0; times < 2; ++times) {
        catchUp::news().raise(catchUp::kCorrected);
        player.pass(0.1);
    }
    player.pass(2);
}

TEST(Unasked, WhatThePlayerHasArrangedStaysWhenHisGoodsTurnOutToBeOthers) {
    const std::string hoarder(bag::kHoarder);
    const View views[] = {
        {"cards to be sold", MenuBtnEnum::BAG, {"tab4", "filtrate", "row:13000004"}, hoarder},
        {"fragments to be sold", MenuBtnEnum::BAG, {"tab2", "row:93000008"}, hoarder},
        {"cards in his order", MenuBtnEnum::BAG, {"sort", "search_quality_down"}, hoarder},
        {"a page of cards", MenuBtnEnum::BAG, {"nextPage"}, selectCardPanel::collector()},
        {"cards to be fed", MenuBtnEnum::UPGRADE, upgrade::choosing("", "13000002", {"autoFeed"}),
         upgrade::grower()},
        {"cards to be melted", "smelting",
         upgrade::choosing(
             "", "13000043",
             {"helper1", "pick:13000011", "pickConfirm", "fragments", "pick:93000005", "pickConfirm"}),
         upgrade::grower()},
        {"a card to be evolved", "evolve", upgrade::choosing("", "13000043"), upgrade::grower()},
    };
    for (const View& view : views) {
        SCOPED_TRACE(view.what);
        PlayDriver player;
        ASSERT_NO_FATAL_FAILURE(open(player, view));
        // Filters, order, page and picks all show in this text, so losing one of them makes the
        // comparison fail.
        const std::string shown = seenBy(player);
        tellThatGoodsAreOthers(player);
        EXPECT_EQ(shown, seenBy(player));
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

// Of all lessons, the trial's looks anew where to point when its screen has been told something.
TEST(Unasked, NewsLeadNoLessonAstray) {
    using guide::GuideType::REFINE_MEETING_OPERATE;
    PlayDriver player;
    ASSERT_TRUE(tutorial::beginAt(player, REFINE_MEETING_OPERATE));
    Pupil pupil(player);
    // Runs before each tap of the pupil, but disturbs him just while the trial's own screen is
    // open. The three seconds let the screen react before he taps.
    pupil.beforeTap = [&](std::string_view) {
        if (Game::instance().getCurrentPanelType() != MenuBtnEnum::REFINE_MEETING)
            return;
        catchUp::tellOutdated();
        player.pass(3);
    };
    EXPECT_TRUE(pupil.follow([] { return guide::steps().getIsStepComplete(REFINE_MEETING_OPERATE); }));
    // A lesson that ends because the pupil skipped a step would count as complete, too.
    EXPECT_EQ(pupil.skips, 0);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

} // namespace

} // namespace client
