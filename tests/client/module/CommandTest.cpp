/*
 * Checks the request wrappers against the tables of the case headers, and how a reply is judged to
 * be an error. The first test sends each row through a fresh ScriptedGame, the second feeds
 * crafted replies to two commands that keep their code in different fields, and the third compares
 * the tables with kCommands. A new command therefore needs a row in a case header or a name in the
 * third test's list of exceptions.
 */
#include "client/module/Command.h"

#include <gtest/gtest.h>

#include <set>
#include <span>

#include "client/components/Say.h"
#include "client/module/FriendModule.h"
#include "client/utils/LanguageHelper.h"
#include "tests/client/module/ActivityCases.h"
#include "tests/client/module/CardCases.h"
#include "tests/client/module/GuildCases.h"
#include "tests/client/module/PlayerCases.h"
#include "tests/client/module/ShopCases.h"
#include "tests/client/module/SocialCases.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

// Spans let arrays of different lengths stand in one list. A new table must be added here, or both
// loops below pass it by.
const std::span<const CommandCase> kCases[] = {kPlayerCases, kCardCases,  kActivityCases,
                                               kShopCases,   kGuildCases, kSocialCases};

TEST(Command, EveryOperationSendsItsParametersInTheServersOrder) {
    for (std::span<const CommandCase> cases : kCases) {
        for (const CommandCase& expected : cases) {
            SCOPED_TRACE(std::string(expected.command) + " " + std::string(expected.params));
            // A new game for each row keeps received messages and the loading count from carrying
            // over.
            ScriptedGame game;
            int replies = 0;
            // The comparison adds 1 only for a reply whose "r" is "0", so an expected count of 1
            // also proves that the reply was a success.
            expected.call([&](const Value& reply) { replies += reply["r"] == "0"; });
            // Read before the exchange, while the request is still unanswered.
            EXPECT_EQ(game.messages.loading, expected.waits == PlayerWaits::Yes ? 1 : 0);
            game.exchange();
            // front() needs an element, so an empty list has to end the test here.
            ASSERT_FALSE(game.received.empty());
            EXPECT_EQ(game.received.front().command, expected.command);
            EXPECT_EQ(game.received.front().params, expected.params);
            EXPECT_EQ(replies, expected.replies);
        }
    }
}

// FS_FBI is judged by "ret" and FS_SEND_ENERGY by "r". With {'r': '0', 'ret': '7'} the first shows
// the text of ERR_7 and the second shows nothing.
TEST(Command, IsJudgedByTheCodeThatIsItsOwn) {
    struct Case {
        std::string reply;
        std::string follow, gift; // What the player is told: one has its code in "ret", the other in "r".
    };
    // The later rows are the edge cases: a numeric 7 counts like the text '7', a "ret" that is an
    // object or '-1' gives way to "r", and code 8 shows the caller's "own" instead of the loaded
    // "full".
    const Case cases[] = {
        {"{'r': '0', 'ret': '7'}", "needs", ""},
        {"{'r': '7', 'ret': '0'}", "", "needs"},
        {"{'ret': '0'}", "", ""},
        {"{'r': '0', 'ret': 7}", "needs", ""},
        {"{'r': '7', 'ret': {'list': []}}", "needs", "needs"},
        {"{'r': '7', 'ret': '-1'}", "needs", "needs"},
        {"{'r': '7', 'ret': '8'}", "own", "needs"},
    };
    for (const Case& c : cases) {
        ScriptedGame game;
        LanguageHelper::instance().onLoadComplete("ERR_7=needs\r\nERR_8=full\r\nERR_-1=failed");
        // Scripts the reply, drops boxes left by the command before, sends, and returns the first
        // box's text, or "" when none came up.
        const auto told = [&](std::string_view command, auto send) {
            game.answer(command, json(c.reply));
            game.messages.boxes.clear();
            send([](const Value& reply) { std::ignore = succeeded(reply, {{"8", Tell::Alert, "own"}}); });
            game.exchange();
            return game.messages.boxes.empty() ? "" : game.messages.boxes[0].content;
        };
        // This local hides the function friends() from SocialCases.h.
        FriendModule& friends = FriendModule::instance();
        EXPECT_EQ(told("FS_FBI", [&](OnReply done) { friends.Attention("u2", done); }), c.follow) << c.reply;
        EXPECT_EQ(
            told("FS_SEND_ENERGY", [&](OnReply done) { friends.SendEnergy(FriendModule::kOne, "u2", done); }),
            c.gift)
            << c.reply;
    }
}

TEST(Command, NoCommandOfTheTableIsLeftOut) {
    std::set<std::string_view> sent = {
        // The item stores send these; their own tests look at them.
        "B_GET", "B_FRAG", "B_GETSUIT", "B_GETOTHER", "B_GET_UNIONS", "B_GET_EQUIP", "B_GET_EQUIP_FRAG",
        "B_FRAGSELL", "B_EQUIPS", "B_EQUIPS_FRAG",
        // The shop sends this one after a payment.
        "SS_CORDERID",
        // The tutorial's own tests play these.
        "NEW_CREATE", "NEW_BATTLE", "NEW_SUMMON", "NEW_SAVE", "NEW_LEVEL", "NEW_STAR", "NEW_BREAK",
        "NEW_RAVIKREWARD"};
    for (std::span<const CommandCase> cases : kCases) {
        for (const CommandCase& row : cases)
            sent.insert(row.command);
    }
    // Works one way only: a listed name that kCommands lacks is not reported here.
    for (const CommandRow& row : kCommands)
        EXPECT_TRUE(sent.contains(row.name)) << row.name << " stands in none of the lists of cases";
}

} // namespace

} // namespace client
