/*
 * Tests the chat from the markup of a single line up to the whole panel with its two channels.
 * Lines reach a log from the server's replies or directly through hearLine. What a player types
 * leaves the field when sent and returns if the server has not taken it. To reach the awkward
 * moments, the tests slow the server down, lose its replies or make it fail, and set it right
 * again before they go on.
 */
#include "client/MenuBtnEnum.h"
#include "client/subsys/chat/ChatLines.h"
#include "engine/text/Markup.h"
#include "tests/client/subsys/chat/Chatter.h"
#include "tests/client/subsys/trade/Guilds.h"
#include "tests/client/subsys/upgrade/Grower.h"
#include "tests/support/ServerTest.h"

#include <cmath>
#include <stdexcept>

namespace client::chat {
namespace {

// Waits for the field first, as it may not be there right after a change of screen.
std::string typed(PlayDriver& player) {
    player.sees("line");
    return player.find<engine::TextInput>()->text();
}

TEST(Chat, EachChannelWritesItsOwnKindsAndNobodyWritesMarkup) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    struct Case {
        std::string_view message, world, guild;
    };
    for (const Case& c : {
             Case{"{'cid': '0', 'name': 'a', 'viplv': 0, 'content': 'x'}", "【世界】a : x", ""},
             Case{"{'cid': 2, 'name': 'a', 'content': 'x'}", "【系统】x", ""},
             Case{"{'cid': 3, 'name': 'a', 'viplv': 2, 'content': 'x'}", "(VIP2) : x", ""},
             Case{"{'cid': 1, 'name': 'a', 'officalRank': 400000, 'content': 'x'}", "", "【公会】会长 a : x"},
             Case{"{'cid': 1, 'name': 'a', 'officalRank': 7, 'content': 'x'}", "", "【公会】a : x"},
         }) {
        // Both writers get every message, and the one it is not meant for must give an empty text.
        // Even that has to make one paragraph, since the first is read here.
        EXPECT_EQ(engine::markupParagraphs(worldLine(server::json(c.message)))[0].text, c.world);
        EXPECT_EQ(engine::markupParagraphs(guildLine(server::json(c.message)))[0].text, c.guild);
    }
    const std::string name = "'><b>\"&amp;";
    const std::string text = "</font><a href='event:x'>y</a><br>";
    const engine::Paragraph line =
        engine::markupParagraphs(worldLine(server::chatLine(server::LineKind::World, name, 0, text)))[0];
    EXPECT_EQ(line.text, "【世界】" + name + " : " + text);
    // The tags in the name and in the text must come out as plain letters: no run is bold, and the
    // only links are those that end with the sender's name.
    for (const engine::Paragraph::Run& run : line.runs)
        EXPECT_TRUE(!run.mark.isBold && (run.mark.link.empty() || run.mark.link.ends_with(name)))
            << run.mark.link;
}

TEST(Chat, ALogGrowsWithItsTextBetweenItsLimits) {
    PlayDriver player;
    ASSERT_TRUE(player.start());
    const auto log = make<ChatScrollText>();
    log->viewPort().setPadding({10, 10, 10, 10});
    log->viewPort().setVisibleWidth({.most = 200});
    // Padding counts towards the size: 200 wide leaves 180 for the text. An empty log takes the
    // least height, 100, and the long text below stops at 300 and scrolls.
    log->viewPort().setVisibleHeight({.least = 100, .most = 300});
    EXPECT_EQ(log->width(), 200);
    EXPECT_EQ(log->textField().width(), 180);
    EXPECT_EQ(log->height(), 100);

    log->setText(std::string(60, '\n') + "x");
    EXPECT_EQ(log->height(), 300);
    EXPECT_EQ(log->maxScroll().y, log->textField().height() + 20 - 300);
    // A limit that is not a number is refused before anything changes, so the old height stays.
    EXPECT_THROW(log->viewPort().setVisibleHeight({.most = std::nan("")}), std::invalid_argument);
    EXPECT_EQ(log->height(), 300);
}

TEST(Chat, ARefusalKeepsTheTextAndAFailedLookUpBringsTheLogBack) {
    PlayDriver player;
    // The player has nothing to pay a line with, neither the item nor the money to buy it.
    ASSERT_TRUE(player.startAtHome("{'user': {'beetle': 0, 'point': 0, 'goldpoint': 0}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::CHAT));
    ASSERT_TRUE(player.tap("tab1"));
    ASSERT_TRUE(dismiss(player, "CHAT_NOT_JOINT_TRADE"));
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    ASSERT_TRUE(dismiss(player, "CHAT_PLEASE_INPUT"));
    ASSERT_TRUE(typeInto(player, "line", "有人吗"));
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    ASSERT_TRUE(dismiss(player, "ERR_7004"));
    ASSERT_TRUE(player.tap("autoBuy"));
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    ASSERT_TRUE(dismiss(player, "CHAT_ERR_9003"));
    // Send was pressed three times by now, with an empty field, without the item and with
    // automatic buying, yet only one line went to the server.
    EXPECT_EQ(player.timesSent("MSG_SCHAT"), 1);
    EXPECT_EQ(typed(player), "有人吗");

    // This sender no longer exists. The failed look-up must bring back the log as well as the
    // unsent text.
    tapSender(player, "早已离开");
    ASSERT_TRUE(dismiss(player, "ERR_-4"));
    EXPECT_EQ(typed(player), "有人吗");
    EXPECT_TRUE(player.find<ChatScrollText>());

    player.onServer().set("beetle", 1);
    UserInfoManager::s_user()->beetle = 1;
    // Blanks do not count as an empty field: the client tries to send them and shows the code -1
    // instead of asking for words.
    ASSERT_TRUE(typeInto(player, "line", "  "));
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    EXPECT_TRUE(dismiss(player, LanguageHelper::T("CAHT_SEND_FAIL") + "-1"));
    EXPECT_TRUE(player.errors.empty());
}

// A failed assertion here ends only this function; the test that called it goes on.
void say(PlayDriver& player, std::string_view words) {
    ASSERT_TRUE(typeInto(player, "line", words));
    ASSERT_TRUE(player.tap("LABEL_SEND"));
}

TEST(Chat, ALineLeavesTheFieldAtOnceAndComesBackIfTheServerHasNotTakenIt) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'user': {'beetle': 0, 'point': 0, 'goldpoint': 0}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::CHAT));
    // With a slow server both lines are under way at the same time, and both will be refused.
    player.serverSeconds = 3;
    for (std::string_view words : {"一", "二"}) {
        say(player, words);
        EXPECT_EQ(typed(player), "");
    }
    player.serverSeconds = PlayDriver::kServerSeconds;
    ASSERT_TRUE(player.sees(LanguageHelper::T("ERR_7004")));
    player.pass(4); // There is a box for each.
    ASSERT_TRUE(upgrade::tapAll(player, {"确定", "确定"}, 1));
    // Refused lines come back one at a time in the order they were written; the second appears
    // once the first has been sent.
    EXPECT_EQ(typed(player), "一");

    player.onServer().set("beetle", 5);
    player.unpushed = {"U_CH", "U_SetUser"}; // The client counts what a line costs.
    player.jump(0);
    UserInfoManager::s_user()->beetle = 5;
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    player.pass(1);
    EXPECT_EQ(typed(player), "二");

    player.serverSeconds = 3;
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    // The panel is left before the reply arrives. The line must still be paid for, 5 - 2 = 3 after
    // two lines, and must not come back.
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    player.pass(4);
    EXPECT_EQ(UserInfoManager::s_user()->beetle, 3);
    player.serverSeconds = PlayDriver::kServerSeconds;

    ASSERT_TRUE(player.open(MenuBtnEnum::CHAT));
    EXPECT_EQ(typed(player), "");
    // A lost reply leaves open whether the server took the line. It returns to the field even
    // though the panel was closed meanwhile, and pressing send brings a warning first instead of
    // sending it again at once.
    player.losesReplies = true;
    say(player, "三");
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    player.losesReplies = false;
    player.httpError = 500;
    player.pass(12);
    ASSERT_TRUE(player.open(MenuBtnEnum::CHAT));
    EXPECT_EQ(typed(player), "三");
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    ASSERT_TRUE(dismiss(player, "CHAT_MAY_BE_SENT"));
    EXPECT_EQ(typed(player), "三");
}

TEST(Chat, ALogThatIsOpenForHoursDropsItsOlderHalfAndLeavesTheReaderWhereHeIs) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    ASSERT_TRUE(player.open(MenuBtnEnum::CHAT));
    player.isServerSilent = true;
    const Ref<ChatScrollText> log = player.find<ChatScrollText>();
    const std::string words(200, '<');
    std::size_t before = 0;
    engine::Point place;
    // Adds lines until the text gets shorter, which is the moment the older part was dropped. The
    // reader is kept 1000 above the end, and his distance from it is noted before each line.
    for (int line = 0; log->text().size() >= before; ++line) {
        before = log->text().size();
        log->setScrollPosition(log->maxScroll() - engine::Point{0, 1000});
        place = log->maxScroll() - log->scrollPosition();
        hearLine("a", std::to_string(line) + words);
        player.pass(0.05);
    }
    EXPECT_GT(before, 100'000u);
    EXPECT_LT(log->text().size(), before * 2 / 3);
    // What was cut lies above the reader, so his distance from the end may have grown only by the
    // height of the new line.
    const engine::Point newLine{0, log->maxScroll().y - log->scrollPosition().y - place.y};
    EXPECT_GT(newLine.y, 0);
    EXPECT_LT(newLine.y, 500);
    // The stored text is markup, so the cut has to fall between two lines and not inside a tag.
    EXPECT_TRUE(log->text().starts_with("<font color='#5cc9c4'>")) << log->text().substr(0, 100);
}

TEST(Chat, OnlyTheShownChannelPollsAndNewLinesScrollToTheEnd) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 30}"));
    ASSERT_TRUE(trade::enterGuild(player));
    // Enough lines to overflow the log, so that there is something to scroll.
    for (int i = 0; i < 40; ++i)
        hearLine("a", "line " + std::to_string(i));
    ASSERT_TRUE(player.open(MenuBtnEnum::CHAT));
    const Ref<ChatScrollText> world = player.find<ChatScrollText>();
    player.pass(1);
    EXPECT_TRUE(NotificationManager::instance().getNoticeObject("NO_MSG").isNull());
    EXPECT_GT(world->maxScroll().y, 0);
    world->setScrollPosition({});
    hearLine("a", "more");
    player.pass(0.8);
    EXPECT_EQ(world->scrollPosition().y, world->maxScroll().y);

    ASSERT_TRUE(player.tap("tab1"));
    player.pass(0.5);
    const int before = player.timesSent("MSG_READ");
    const int stores = player.timesSent("B_GET");
    // Only the reading of messages fails; the setting is renewed with each command, so others get
    // through.
    player.onCommand = [&player](const PlayDriver::Command& sent) {
        player.httpError = sent.name == "MSG_READ" ? std::optional(500) : std::nullopt;
    };
    player.pass(10);
    // Three polls in ten seconds: a failed one must not stop those that follow.
    EXPECT_EQ(player.timesSent("MSG_READ") - before, 3);
    EXPECT_EQ(player.timesSent("B_GET"), stores) << "a question that fails leaves nothing in doubt";
    player.onCommand = nullptr;
    player.httpError.reset();
    ASSERT_TRUE(typeInto(player, "line", "只说给公会听"));
    for (int press = 0; press < 2; ++press) { // Held a little too long, the key sends nothing more.
        engine::Keyboard::instance().press(engine::Keyboard::Key::Enter);
        player.pass(1);
    }
    EXPECT_TRUE(player.find<engine::TextInput>()->hasFocus());
    EXPECT_NE(player.find<ChatScrollText>()->text().find("只说给公会听"), std::string::npos);
    EXPECT_EQ(world->text().find("只说给公会听"), std::string::npos);

    player.serverSeconds = 2;
    const int beforeTabs = player.timesSent("MSG_READ");
    // Going back and forth while the server is slow must not start a poll for each change of tab;
    // one more is all that may be sent.
    for (std::string_view tab : {"tab0", "tab1", "tab0"})
        ASSERT_TRUE(player.tap(tab));
    player.pass(3);
    EXPECT_EQ(player.timesSent("MSG_READ"), beforeTabs + 1);
    player.serverSeconds = PlayDriver::kServerSeconds;

    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    player.pass(1);
    const int atHome = player.timesSent("MSG_READ");
    // Seven seconds would be time for another poll or two, but away from the chat there must be
    // none.
    player.pass(7);
    EXPECT_EQ(player.timesSent("MSG_READ"), atHome);
    EXPECT_TRUE(player.errors.empty());
}

} // namespace
} // namespace client::chat
