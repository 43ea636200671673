/*
 * Plays the guild screens from end to end against a practice server: founding, offices, members,
 * applications, the list of guilds and technology. Taps drive the client, while the tests check
 * what is shown, how often a command was sent and what the server now holds. To make something
 * happen behind the client's back, a test changes the server's guild and calls hearNews(),
 * replaces a reply in player.replies, or calls catchUp::tellOutdated() to have data read anew.
 * Most steps build on the ones before them, so their order matters.
 */
#include <set>

#include "client/Game.h"
#include "client/components/OptimizeScrollContainer.h"
#include "client/managers/CatchUp.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/subsys/trade/MyTradePanel.h"
#include "client/subsys/trade/controls/FormDialog.h"
#include "client/subsys/trade/members/PersonRow.h"
#include "client/subsys/trade/technology/TechnologyData.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/Card.h"
#include "server/battle/Lineups.h"
#include "tests/client/subsys/trade/Guilds.h"
#include "tests/support/ServerTest.h"

namespace client::trade {
namespace {

using namespace server::guild;

// The team has a single card, on which teamPower() relies, and the gold pays for the founding and
// the donations.
constexpr std::string_view kRich = "{'level': 30, 'user': {'goldpoint': 1000}, 'team': ['13000002']}";

bool isTicked(PlayDriver& player, const std::string& name) {
    // False also when there is no such tick at all, so an expectation of false does not prove that
    // the person's row is shown.
    const Ref<engine::DisplayObject> tick = player.find("tick:" + name);
    return tick && dynamic_cast<ToggleLabel&>(*tick).isSelected();
}

// The power as the client reckons it, read anew at each call, so that two calls show the effect of
// what was done between them.
int teamPower() {
    return Card(TeamInfoManager::instance().battleTeam()->master()).cur_power(); // It is the only card.
}

TEST(GuildLife, FromFoundingOneToJoiningAnother) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    ASSERT_TRUE(player.open(MenuBtnEnum::TRADE));
    ASSERT_TRUE(tapAll(player, {"TRADE_CREATE"}));
    ASSERT_TRUE(player.fill("海风"));
    ASSERT_TRUE(tapAll(player, {"confirm", "note"}));
    // The tag must appear as it was typed and not be taken for markup.
    ASSERT_TRUE(player.fill("<b>早安"));
    ASSERT_TRUE(tapAll(player, {"confirm"}));
    EXPECT_TRUE(player.sees("<b>早安"));

    ASSERT_TRUE(tapAll(player, {"applications", "TRADE_ALL", "TRADE_PASS"}));
    EXPECT_TRUE(player.sees("nobody"));
    const std::vector<server::Person> members = ownGuild(player).members();
    // The founder and four accepted applicants. It has to hold before members[1] and members[2]
    // are used below.
    ASSERT_EQ(members.size(), 5u);

    ASSERT_TRUE(tapAll(player, {"home", "members", "TRADE_WEEK_RANKING", "tick:" + members[1].name,
                                "TRADE_PROMOTE", "confirm"}));
    EXPECT_EQ(player.timesSent("UNIONS_PROMOTION"), 0); // No office is picked yet.
    ASSERT_TRUE(tapAll(player, {"choice", "item:200000", "confirm"}));
    EXPECT_EQ(ownGuild(player).officeOf(members[1].id), kElder);
    EXPECT_FALSE(isTicked(player, members[1].name));

    ASSERT_TRUE(tapAll(player, {"home", "tick:" + members[2].name, "TRADE_KICK", "确定"}));
    EXPECT_FALSE(ownGuild(player).has(members[2].id));
    EXPECT_FALSE(player.find(members[2].name));

    // Taken before the guild has any skill in use. Raising the skill and donating leave it
    // unchanged, putting the skill in a slot raises it, and losing the guild brings it back to
    // this value.
    const int before = teamPower();
    ASSERT_TRUE(
        tapAll(player, {"home", "technology", "raise:str", "确定", "TECH_DONATE", "all", "confirm", "确定"}));
    EXPECT_FALSE(player.find("raise:str")); // The guild's level allows no higher one.
    EXPECT_EQ(teamPower(), before);
    ASSERT_TRUE(tapAll(player, {"TECH_MATCH", "slot0", "skill:str", "confirm", "saveSlots"}));
    EXPECT_GT(teamPower(), before);
    server::Player onServer = player.onServer();
    // Client and server work out the power separately, and a battle would go wrong if they
    // differed.
    EXPECT_EQ(teamPower(), server::battle::sideOf(player.server().world(), onServer).power());

    const double coins = UserInfoManager::s_user()->gamePoint;
    ASSERT_TRUE(tapAll(player, {"bank", "buy:1", "确定"}));
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, coins + 5000);
    // The rest of the gold must agree on both sides: first as the client shows it, then as the
    // server has stored it.
    EXPECT_EQ(TradeInfoManager::instance().getItem("unionsGold"), 170);
    EXPECT_EQ(player.onServer().store("unions")["unionsGold"], 170);
    for (int thing = 0; thing < 2; ++thing) {
        // Two of them come one after the other, and the wait lets each appear before it is tapped
        // away.
        player.pass(2);
        player.tapAt({320, 140}); // The celebration.
    }

    ASSERT_TRUE(
        tapAll(player, {"home", "home", "members", "tick:" + members[1].name, "TRADE_TRANSFER", "确定"}));
    // Having handed over the guild, he is no longer its leader, so the button for dissolving it
    // must be gone.
    EXPECT_FALSE(player.find("TRADE_DISSOLVE"));
    // Going to the week's ranking and back may cost one load in total, not one for each way.
    const int loads = player.timesSent("UNIONS_MEMBERS_RANK");
    ASSERT_TRUE(tapAll(player, {"TRADE_WEEK_RANKING", "home"}));
    EXPECT_EQ(player.timesSent("UNIONS_MEMBERS_RANK"), loads + 1);
    ASSERT_TRUE(tapAll(player, {"home", "technology", "TECH_DONATE"}));
    // Expelled on the server while the donation form is open: the form and its text field have to
    // go with the screen, and the skill's bonus with the guild.
    ownGuild(player).remove(player.onServer().id());
    hearNews(player);
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    EXPECT_FALSE(player.find<FormDialog>());
    EXPECT_FALSE(player.find<engine::TextInput>());
    EXPECT_EQ(teamPower(), before);
    ASSERT_TRUE(player.tap("确定")); // Closes the message about it.

    ASSERT_TRUE(player.open(MenuBtnEnum::TRADE));
    ASSERT_TRUE(tapAll(player, {"apply:102", "TRADE_CREATE"}));
    // Counted while the form for founding a guild is open. During the jump guild 102 takes him in,
    // and the news must close that form and show the hall after a single visit.
    const int visits = player.timesSent("UNIONS_ENERT");
    player.jump(60);
    hearNews(player);
    EXPECT_EQ(player.timesSent("UNIONS_ENERT"), visits + 1); // For guild and office together.
    EXPECT_TRUE(player.sees("破浪会"));
    EXPECT_TRUE(player.find<MyTradePanel>());
    EXPECT_FALSE(player.find<FormDialog>());
    ASSERT_TRUE(player.tap("home")); // Leads home, not back to the list of guilds.
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    // The streamed part is evaluated when the check fails, so front() is not called on an empty
    // list.
    EXPECT_TRUE(player.errors.empty()) << player.errors.front();
}

TEST(GuildLife, AFounderWhoHearsOfThePriceBeforeHisGuildStaysInItsHall) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    ASSERT_TRUE(player.open(MenuBtnEnum::TRADE));
    // The answer tells the new amount of gold and says nothing of a guild, so the client hears of
    // the price first.
    player.replies["U_CH"] = server::json("{'goldpoint': 500}");
    ASSERT_TRUE(tapAll(player, {"TRADE_CREATE"}));
    ASSERT_TRUE(player.fill("海风"));
    ASSERT_TRUE(tapAll(player, {"confirm"}));
    ASSERT_TRUE(player.sees("note"));
    // A copy, because the loop overwrites tradeId while its first entry still refers to this text.
    const std::string heard = UserInfoManager::s_user()->tradeId; // Some servers have told it by now.
    for (std::string_view guild : {std::string_view(heard), std::string_view("mine"), std::string_view()}) {
        // Checks what the turn before has done: the second turn judges the id that was heard, the
        // third judges "mine". The empty id comes last and is judged after the loop, where the
        // player must be sent home.
        EXPECT_EQ(Game::instance().getCurrentPanelType(), MenuBtnEnum::TRADE);
        UserInfoManager::s_user()->tradeId = guild;
        UserInfoManager::instance().raise(UserInfoManager::USER_INFO_CHANGE);
    }
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN)) << "the guild has gone";
}

TEST(GuildLife, NobodyPaysForANameThatHeDoesNotSee) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    ASSERT_TRUE(player.open(MenuBtnEnum::TRADE));
    ASSERT_TRUE(tapAll(player, {"TRADE_CREATE"}));
    ASSERT_TRUE(player.fill("破浪"));
    player.app().composeText("hai yang"); // The rest of the name, and too long for the field.
    // Found once beforehand, so both taps hit the same point 0.1 seconds apart; tapAll() would
    // wait 0.6 seconds after each.
    const engine::Point confirm = *player.reach(*player.find("confirm"));
    for (int taps = 0; taps < 2; ++taps) { // In haste.
        player.tapAt(confirm);
        player.pass(0.1);
    }
    player.pass(1);
    // The text still being composed changes the name as it is confirmed, so these hasty taps must
    // not buy it. A later tap, with the final name in sight, sends the command once.
    EXPECT_EQ(player.timesSent("UNIONS_SETUP"), 0);
    ASSERT_TRUE(tapAll(player, {"confirm"}));
    EXPECT_EQ(player.timesSent("UNIONS_SETUP"), 1);
}

TEST(GuildOffices, ShowWhatEachMayDo) {
    struct Case {
        std::string_view office;
        // The buttons met in the member list, the week's ranking and the technology view taken
        // together.
        std::set<std::string_view> shown;
    };
    const Case cases[] = {
        {kLeader, {"TRADE_DISSOLVE", "TRADE_TRANSFER", "TRADE_KICK", "TRADE_PROMOTE", "TECH_RESET"}},
        {kViceLeader, {"TRADE_QUIT", "TRADE_KICK"}},
        {kMember, {"TRADE_QUIT"}}};
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    for (const Case& c : cases) {
        ASSERT_TRUE(enterGuild(player, c.office));
        std::set<std::string_view> shown;
        // Adds to the set from whichever view is open, so it is called once in each of the three.
        const auto look = [&] {
            for (std::string_view name : {"TRADE_DISSOLVE", "TRADE_QUIT", "TRADE_TRANSFER", "TRADE_KICK",
                                          "TRADE_PROMOTE", "TECH_RESET"}) {
                if (player.find(name))
                    shown.insert(name);
            }
        };
        ASSERT_TRUE(tapAll(player, {"members"}));
        look();
        const Guild guild = ownGuild(player);
        for (const server::Person& member : guild.members()) {
            // Members on another page have no row to check. A tick belongs beside those of lower
            // office than the player, and to nobody if he is below vice leader; his own row has
            // none, as he is not lower than himself.
            if (player.find(member.name)) {
                EXPECT_EQ(player.find("tick:" + member.name) != nullptr,
                          c.office >= kViceLeader && guild.officeOf(member.id) < c.office);
            }
        }
        ASSERT_TRUE(tapAll(player, {"TRADE_WEEK_RANKING"}));
        look();
        // The first home leads from the ranking to the members, the second to the hall, where
        // technology can be tapped.
        ASSERT_TRUE(tapAll(player, {"home", "home", "technology"}));
        look();
        // Compares whole sets, so a button too many fails just like a missing one.
        EXPECT_EQ(shown, c.shown) << c.office;
    }
}

TEST(GuildOffices, AChangeReachesTheViewThatIsOpen) {
    struct Case {
        std::string door;
        std::string_view leadersOnly;
    };
    const Case cases[] = {{"note", "confirm"}, {"members", "TRADE_DISSOLVE"}, {"technology", "TECH_RESET"}};
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    ASSERT_TRUE(enterGuild(player));
    // The server's change alone does not reach the client; the reply to the command sent by
    // hearNews() carries it.
    auto become = [&](std::string_view office) {
        ownGuild(player).setOffice(player.onServer().id(), office);
        hearNews(player);
    };
    for (const Case& c : cases) {
        ASSERT_TRUE(tapAll(player, {c.door}));
        ASSERT_TRUE(player.find(c.leadersOnly));
        become(kElder);
        EXPECT_FALSE(player.find(c.leadersOnly)) << c.leadersOnly;
        become(kLeader);
        // Some views close to the hall when the office is lost. Tapping home there would leave the
        // guild's screens altogether, so it is tapped only if the view is still open.
        if (!player.find<MyTradePanel>()) {
            EXPECT_TRUE(player.find(c.leadersOnly)) << c.leadersOnly;
            ASSERT_TRUE(tapAll(player, {"home"}));
        }
    }
    ASSERT_TRUE(tapAll(player, {"applications"}));
    become(kMember);
    // A plain member may not see applications: a message tells him so, and behind it is the hall.
    ASSERT_TRUE(tapAll(player, {"确定"}));
    EXPECT_TRUE(player.find<MyTradePanel>());
    EXPECT_TRUE(player.errors.empty()) << player.errors.front();
}

TEST(GuildMembers, KeepsTheSelectionWithThePersonAndFollowsAChangeOfOffice) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    ASSERT_TRUE(enterGuild(player));
    const std::vector<server::Person> members = ownGuild(player).members();
    ASSERT_TRUE(tapAll(player, {"members", "tick:" + members[1].name}));
    // Picking a row moves the selection, so the second member's tick must go out.
    player.tapAt({440, 484}); // Anywhere on the third row.
    EXPECT_FALSE(isTicked(player, members[1].name));
    EXPECT_TRUE(isTicked(player, members[2].name));
    ASSERT_TRUE(tapAll(player, {"nextPage"}));
    // A page has 20 rows, so members[22] stands third on page 2, in the same place as members[2]
    // on page 1. A selection tied to the row would tick him by mistake.
    ASSERT_TRUE(player.sees(members[22].name));
    EXPECT_FALSE(isTicked(player, members[22].name));
    // The selected person is on the other page now, and still he is the one to be expelled.
    ASSERT_TRUE(tapAll(player, {"TRADE_KICK", "确定", "previousPage"}));
    player.pass(2);
    ASSERT_TRUE(tapAll(player, {"tick:" + members[1].name}));
    EXPECT_FALSE(ownGuild(player).has(members[2].id));
    EXPECT_FALSE(player.find(members[2].name));

    // No news is fetched here, so the client still offers the expulsion. The server refuses it,
    // the second 确定 closes that message, and the button has gone because the refusal brought the
    // new office along.
    ownGuild(player).setOffice(members[1].id, kLeader);
    ownGuild(player).setOffice(player.onServer().id(), kMember);
    ASSERT_TRUE(tapAll(player, {"TRADE_KICK", "确定", "确定"}));
    EXPECT_FALSE(player.find("TRADE_KICK"));

    // A question about leaving the guild closes when the guild has been left.
    ASSERT_TRUE(tapAll(player, {"TRADE_QUIT"}));
    // Leaves without touching the open question, as if it had happened elsewhere.
    TradeModule::instance().ExitTrade([](const Value&) {});
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    player.pass(1);
    EXPECT_FALSE(player.find("确定要退出公会吗？"));
    EXPECT_TRUE(player.errors.empty()) << player.errors.front();
}

TEST(GuildMembers, EverybodyStandsOnSomePageAfterAnExpulsion) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    ASSERT_TRUE(enterGuild(player));
    const std::vector<server::Person> members = ownGuild(player).members();
    ASSERT_TRUE(tapAll(player, {"members", "tick:" + members[1].name, "TRADE_KICK", "确定"}));
    // Gathers names over both pages. Of 24 members 23 remain, and the 21st moves up from page 2 to
    // the end of page 1; if the first page were not read again, he would be missing from both.
    std::set<std::string> seen;
    const auto look = [&] {
        player.pass(1);
        const auto list = player.find<OptimizeScrollContainer>();
        for (int row = 0; row < list->itemCount(); ++row)
            seen.insert(dynamic_cast<PersonRow&>(*list->itemAt(row)).getData().name);
    };
    look();
    ASSERT_TRUE(tapAll(player, {"nextPage"}));
    look();
    EXPECT_EQ(seen.size(), members.size() - 1);
}

TEST(GuildApplications, AllAreTickedEveryOtherTimeAndNobodyWhoHasWithdrawn) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    ASSERT_TRUE(enterGuild(player));
    // Sets what the next reading of the list brings. ofAll is the number of applications on all
    // pages, and decides whether there is a second page.
    const auto apply = [&](std::initializer_list<std::string_view> names, int ofAll = 1) {
        Value list = Value::list();
        for (std::string_view name : names)
            list.append(Value::object({{"uid", name}, {"name", name}, {"master", "13000001"}, {"lv", 5}}));
        player.replies["UNIONS_ADDMEMBERS_INIT"] =
            Value::object({{"r", "0"}, {"itemcount", ofAll}, {"list", list}});
    };
    apply({"first", "other"});
    player.replies["UNIONS_DELAPPLYMEMBERS"] = server::json("{'r': '0'}");
    ASSERT_TRUE(tapAll(player, {"applications", "TRADE_ALL"}));
    EXPECT_TRUE(isTicked(player, "first") && isTicked(player, "other"));
    // The second press unticks both although one was already unticked by hand: the button
    // alternates by its own presses and does not look at the ticks.
    ASSERT_TRUE(tapAll(player, {"tick:other", "TRADE_ALL"}));
    EXPECT_FALSE(isTicked(player, "first") || isTicked(player, "other"));
    ASSERT_TRUE(tapAll(player, {"TRADE_ALL"}));
    EXPECT_TRUE(isTicked(player, "first") && isTicked(player, "other"));
    // Prepared before the refusal, because the list is read again after it. The new list starts
    // the alternation afresh, so the next press ticks instead of unticking.
    apply({"second"});
    ASSERT_TRUE(tapAll(player, {"TRADE_REFUSE", "TRADE_ALL"}));
    EXPECT_TRUE(isTicked(player, "second"));
    // The second is still ticked when the list changes. Opened again, it has no row for him, and
    // refusing must send nothing.
    apply({"third"});
    ASSERT_TRUE(tapAll(player, {"home", "applications", "TRADE_REFUSE"}));
    EXPECT_EQ(player.timesSent("UNIONS_DELAPPLYMEMBERS"), 1) << "the second is not there any more";

    player.onCommand = [&](const PlayDriver::Command& sent) {
        // The first parameter is the page, counted from 0. With 20 on a page, 21 applications make
        // two pages.
        if (sent.name == "UNIONS_ADDMEMBERS_INIT")
            apply({sent.params[0] == 0 ? "on page 1" : "on page 2"}, 21);
    };
    ASSERT_TRUE(tapAll(player, {"home", "applications", "TRADE_ALL", "nextPage"}));
    player.pass(1);
    // Page 2 begins unticked although the button was pressed on page 1, so this press ticks it.
    // Back on page 1 the tick is still there and the next press removes it: each page alternates
    // on its own.
    ASSERT_TRUE(tapAll(player, {"TRADE_ALL"}));
    EXPECT_TRUE(isTicked(player, "on page 2"));
    ASSERT_TRUE(tapAll(player, {"TRADE_ALL", "previousPage"}));
    player.pass(1);
    ASSERT_TRUE(isTicked(player, "on page 1"));
    ASSERT_TRUE(tapAll(player, {"TRADE_ALL"}));
    EXPECT_FALSE(isTicked(player, "on page 1"));
}

TEST(GuildApplications, WhoHasGoneWithAPageThatCannotBeReadAnewIsNotAccepted) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    ASSERT_TRUE(enterGuild(player));
    // Captured by reference, so setting it later turns the answer for page 2 into a failure while
    // page 1 still loads.
    bool isRefused = false;
    player.onCommand = [&](const PlayDriver::Command& sent) {
        const bool isFirst = sent.params[0] == 0;
        if (sent.name == "UNIONS_ADDMEMBERS_INIT")
            player.replies[sent.name] =
                server::json(isFirst ? "{'r': '0', 'itemcount': 21, 'list': [{'uid': '1', 'name': 'first'}]}"
                             : isRefused ? "{'r': '608'}"
                                         : "{'r': '0', 'list': [{'uid': '2', 'name': 'second'}]}");
    };
    ASSERT_TRUE(tapAll(player, {"applications", "nextPage", "tick:second"}));
    isRefused = true;
    // Both pages have to be read anew. The second fails, which brings a message, and its old row
    // stays as it was.
    catchUp::tellOutdated();
    ASSERT_TRUE(tapAll(player, {"确定"}));
    EXPECT_TRUE(isTicked(player, "second")) << "his row stays";
    ASSERT_TRUE(tapAll(player, {"previousPage", "TRADE_PASS"}));
    // The tick is still set, but nothing confirms that he still applies, so accepting from page 1
    // sends no command.
    EXPECT_EQ(player.timesSent("UNIONS_ADDMEMBERS"), 0);
}

TEST(GuildFinder, SearchesAndKeepsAnApplicationOverPages) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    ASSERT_TRUE(player.open(MenuBtnEnum::TRADE));
    ASSERT_TRUE(tapAll(player, {"TRADE_SEARCH"}));
    // An empty field is not worth a command.
    EXPECT_EQ(player.timesSent("UNIONS_SEARCH"), 0);
    ASSERT_TRUE(player.fill("没有这个"));
    ASSERT_TRUE(tapAll(player, {"TRADE_SEARCH", "确定"}));
    // A search without a result leaves the full list in place, pages included.
    EXPECT_TRUE(player.find("nextPage"));

    ASSERT_TRUE(player.fill("星辰阁"));
    for (int press = 0; press < 2; ++press) // Held a little too long, the key searches for nothing more.
        engine::Keyboard::instance().press(engine::Keyboard::Key::Enter);
    ASSERT_TRUE(tapAll(player, {"apply:103"}));
    // A swipe that would turn the page of the full list. A search result has one page, so no other
    // guild may appear and no further list may be loaded.
    player.drag({560, 320}, {60, 320});
    player.pass(1);
    EXPECT_FALSE(player.find("碧海盟"));
    EXPECT_EQ(player.timesSent("UNIONS_INIT"), 1);
    // The answer for the full list arrives after the one for the search, and must not replace what
    // was searched for.
    player.answersBackwards = true; // The list itself comes last.
    catchUp::tellOutdated();
    player.pass(2);
    EXPECT_FALSE(player.find("nextPage")) << "there is but one guild";
    ASSERT_TRUE(tapAll(player, {"TRADE_SHOW_ALL", "nextPage"}));
    player.pass(1);
    // The mark belongs to guild 103, so nobody on page 2 may show it, and it must be back when
    // page 1 is.
    EXPECT_FALSE(player.find("已申请"));
    ASSERT_TRUE(tapAll(player, {"previousPage"}));
    player.pass(1);
    ASSERT_TRUE(player.sees("apply:103"));
    EXPECT_FALSE(player.find("apply:103")->isTouchable());
    EXPECT_TRUE(player.find("apply:101")->isTouchable());

    player.replies["UNIONS_INIT"] = server::json("{'r': '0', 'list': [], 'itemcount': 0}");
    // Going home first makes the guild screen open anew and ask for the list, which is empty now.
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    ASSERT_TRUE(player.open(MenuBtnEnum::TRADE));
    const std::string nothing = LanguageHelper::T("LIST_EMPTY");
    ASSERT_TRUE(player.sees(nothing));
    ASSERT_TRUE(player.fill("星辰阁"));
    ASSERT_TRUE(tapAll(player, {"TRADE_SEARCH"}));
    ASSERT_TRUE(player.sees("apply:103"));
    EXPECT_FALSE(player.find(nothing));
    ASSERT_TRUE(tapAll(player, {"TRADE_SHOW_ALL"}));
    EXPECT_TRUE(player.sees(nothing));
    EXPECT_TRUE(player.errors.empty()) << player.errors.front();
}

TEST(GuildTechnology, RefusesByItselfWhatCannotBeAndClosesGapsBetweenSlots) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kRich));
    ASSERT_TRUE(enterGuild(player));
    ownGuild(player).donate(player.onServer().id(), 3000); // Exactly three slots.
    // One diamond uses up 2 of this allowance, so 7 allows 3 diamonds and the 4 typed below is
    // refused without a command. All but one is 2, which leaves 7 - 4 = 3, enough for 1 more. The
    // client reckons that itself and does not ask again.
    player.replies["UNIONS_DONATIONS_INIT"] = Value::object({{"r", "0"}, {"donation", 7}});
    ASSERT_TRUE(tapAll(player, {"technology", "TECH_DONATE"}));
    ASSERT_TRUE(player.fill("4"));
    ASSERT_TRUE(tapAll(player, {"confirm", "all", "minus1", "confirm", "确定", "TECH_DONATE"}));
    EXPECT_TRUE(player.sees("今天还能捐献的钻石：1"));
    EXPECT_EQ(player.timesSent("UNIONS_DONATIONS_INIT"), 1);
    EXPECT_EQ(player.timesSent("UNIONS_DONATIONS"), 1);

    ASSERT_TRUE(tapAll(player, {"cancel"}));
    player.replies["UNIONS_DONATIONS_INIT"] = Value::object({{"r", "0"}, {"donation", 0}});
    catchUp::tellOutdated();
    player.pass(1);
    EXPECT_FALSE(player.find(LanguageHelper::T("TECH_DONATION_DAY_MAX"))) << "he has not asked to donate";
    // The failed reading must not leave the old 0 in force: the next tap on TECH_DONATE asks again
    // and gets 20, which is 10 diamonds.
    player.replies["UNIONS_DONATIONS_INIT"] = Value::object({{"r", "-1"}});
    catchUp::tellOutdated(); // A day begins while the server fails.
    player.pass(1);
    player.replies["UNIONS_DONATIONS_INIT"] = Value::object({{"r", "0"}, {"donation", 20}});
    ASSERT_TRUE(tapAll(player, {"TECH_DONATE"}));
    EXPECT_TRUE(player.sees("今天还能捐献的钻石：10"));
    ASSERT_TRUE(tapAll(player, {"cancel"}));
    ASSERT_TRUE(tapAll(player, {"TECH_MATCH", "slot3"}));
    // The 2 diamonds counted 4, so he has 3004, and 4996 more make the 8000 for the fourth slot.
    EXPECT_TRUE(player.sees("再贡献4996点，就能开启下一个技能位"));
    // The same skill goes into the third slot and then the first, and the second is confirmed with
    // nothing chosen. One entry may be saved, at the front.
    ASSERT_TRUE(tapAll(player, {"slot2", "skill:int", "confirm", "slot0", "skill:int", "confirm", "slot1",
                                "confirm", "saveSlots"}));
    const Value slots = UserInfoManager::s_user()->personSkills;
    EXPECT_EQ(slots.size(), 1u);
    EXPECT_EQ(slots[0]["kill"], "int");
    ASSERT_TRUE(tapAll(player, {"TECH_MATCH", "slot0", "skill:int", "confirm", "saveSlots"}));
    // Saving the same choice again changes nothing, so the count stays at 1.
    EXPECT_EQ(player.timesSent("UNIONS_ADD_PERSON_KILL"), 1);

    // The second reset finds nothing to take back and must not be sent; the purchase fails for
    // want of guild gold.
    ASSERT_TRUE(tapAll(player, {"TECH_RESET", "确定", "TECH_RESET", "确定", "bank", "buy:1"}));
    EXPECT_TRUE(UserInfoManager::s_user()->personSkills.isEmpty());
    EXPECT_EQ(player.timesSent("UNIONS_RESET_KILL"), 1);
    EXPECT_TRUE(player.sees("公会币不足"));
    EXPECT_TRUE(player.errors.empty()) << player.errors.front();
}

TEST(GuildTechnology, WritesBonusesWithoutNoise) {
    for (const auto& [share, text] :
         {std::pair{0.07, "+7%"}, {0.125, "+12.5%"}, {0.028, "+2.8%"}, {0.0, "+0%"}}) {
        const Value row = Value::object({{"ret", Value::object({{"str", share}})}});
        EXPECT_EQ(bonusText(*make<TradeSkillConfigInfo>(row)), text);
    }
}

} // namespace
} // namespace client::trade
