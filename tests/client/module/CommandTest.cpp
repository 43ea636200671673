#include "client/module/Command.h"

#include <gtest/gtest.h>

#include <set>
#include <span>

#include "client/components/Say.h"
#include "client/module/FriendModule.h"
#include "tests/client/module/ActivityCases.h"
#include "tests/client/module/CardCases.h"
#include "tests/client/module/GuildCases.h"
#include "tests/client/module/PlayerCases.h"
#include "tests/client/module/ShopCases.h"
#include "tests/client/module/SocialCases.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

const std::span<const CommandCase> kCases[] = {kPlayerCases, kCardCases,  kActivityCases,
                                               kShopCases,   kGuildCases, kSocialCases};

TEST(Command, EveryOperationSendsItsParametersInTheServersOrder) {
    for (std::span<const CommandCase> cases : kCases) {
        for (const CommandCase& expected : cases) {
            SCOPED_TRACE(std::string(expected.command) + " " + std::string(expected.params));
            ScriptedGame game;
            int replies = 0;
            expected.call([&](const Value& reply) { replies += reply["r"] == "0"; });
            EXPECT_EQ(game.messages.loading, expected.waits == PlayerWaits::Yes ? 1 : 0);
            game.exchange();
            ASSERT_FALSE(game.received.empty());
            EXPECT_EQ(game.received.front().command, expected.command);
            EXPECT_EQ(game.received.front().params, expected.params);
            EXPECT_EQ(replies, expected.replies);
        }
    }
}

TEST(Command, IsJudgedByTheCodeThatIsItsOwn) {
    ScriptedGame game;
    std::string done;
    const auto note = [&done](const Value& reply) { done += isDone(reply) ? "done " : "refused "; };
    for (const auto& [r, ret] : {std::pair{"0", "7019"}, {"7019", "0"}}) {
        for (std::string_view command : {"FS_FBI", "FS_SEND_ENERGY"})
            game.answer(command, Value::object({{"r", r}, {"ret", ret}}));
        FriendModule::instance().Attention("u2", note);
        FriendModule::instance().SendEnergy(FriendModule::kOne, "u2", note);
        game.exchange();
    }
    EXPECT_EQ(done, "refused done done refused ");
}

TEST(Command, NoCommandOfTheTableIsLeftOut) {
    std::set<std::string_view> sent = {// The item stores send these; their own tests look at them.
                                       "B_GET", "B_FRAG", "B_GETSUIT", "B_GETOTHER", "B_GET_UNIONS",
                                       "B_GET_EQUIP", "B_GET_EQUIP_FRAG", "B_FRAGSELL", "B_EQUIPS",
                                       "B_EQUIPS_FRAG",
                                       // The shop sends this one after a payment.
                                       "SS_CORDERID"};
    for (std::span<const CommandCase> cases : kCases) {
        for (const CommandCase& row : cases)
            sent.insert(row.command);
    }
    for (const CommandRow& row : kCommands)
        EXPECT_TRUE(sent.contains(row.name)) << row.name << " stands in none of the lists of cases";
}

} // namespace

} // namespace client
