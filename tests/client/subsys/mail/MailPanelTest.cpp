/*
 * Plays through the mail page with a client and its server. Letters are put straight into the
 * mailbox on the server, then read, emptied or deleted through the buttons on the screen. The
 * outbox tests begin with a recipient, send, and compare the message box that appears and what is
 * left in the two fields. Two of them leave the recipient's name unfinished in the input method.
 * Steps build on one another, so most are ASSERTs.
 */
#include "client/MenuBtnEnum.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/mail/ReadView.h"
#include "engine/text/Keyboard.h"
#include "server/Goods.h"
#include "server/Mailbox.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"
#include "tests/support/ServerTest.h"

namespace client::mail {
namespace {

// Goes past the client, which sends nothing and learns of the letter from the server.
void deliver(PlayDriver& player, const server::Letter& letter) {
    server::Player reader = player.onServer();
    server::sendMail(player.server().world(), reader, letter);
}

// Waits for the field first, as it may still be on its way in. The field must exist and be a
// TextInput, since the cast is by reference.
std::string textOf(PlayDriver& player, std::string_view field) {
    player.sees(field);
    return dynamic_cast<engine::TextInput&>(*player.find(field)).text();
}

// The outbox is open, with the system as the recipient.
void answerTheSystem(PlayDriver& player) {
    // ASSERT_TRUE leaves with a bare return, so this helper has to be void.
    ASSERT_TRUE(player.startAtHome());
    deliver(player, {.text = "通知"});
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIL));
    ASSERT_TRUE(player.tap("mail:1"));
    player.pass(1);
    ASSERT_TRUE(player.tap("MAIL_REPLY"));
}

TEST(Mail, TheReaderMovesFromRowToRowAndLeavesWithThePage) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    // Letters get the ids 1 to 20 in order of delivery, and the one with the gift gets 21. The
    // newest stands first, so mail:1 is the one on the second page.
    for (int i = 1; i <= 20; ++i)
        deliver(player, {.text = "信" + std::to_string(i), .sender = "a"});
    deliver(player, {.text = "奖励", .goods = server::goodsOf("user", "gamepoint", 5)});
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIL));
    ASSERT_TRUE(player.tap("mail:21"));
    player.pass(1);
    // Index 0 is the newest letter, mail:21. The client still offers the gift it was told about,
    // and only the server's answer to the tap reveals that it is gone.
    Value(player.onServer().data("mail")["list"][0]).remove("goods"); // Taken elsewhere.
    ASSERT_TRUE(player.tap("MAIL_TAKE"));
    ASSERT_TRUE(dismiss(player, "MAIL_NO_GIFT"));

    ASSERT_TRUE(player.tap("mail:20"));
    ASSERT_TRUE(player.sees("信20"));
    player.pass(1);
    const auto row = dynamic_cast<engine::Container*>(player.find("mail:20").get());
    EXPECT_FALSE(row->child("unread")->isVisible());
    const Ref<ReadView> reader = player.find<ReadView>();
    // The reader lies right below the row it belongs to: its top is at the row's lower edge or
    // less than one row height further down.
    EXPECT_GE(reader->y(), row->y() + row->height());
    EXPECT_LT(reader->y(), row->y() + 2 * row->height());

    ASSERT_TRUE(player.tap("nextPage"));
    EXPECT_FALSE(reader->parent()) << "it would stand still while the rows fly";
    ASSERT_TRUE(player.sees("mail:1"));
    EXPECT_FALSE(reader->parent());
    player.pass(2);
    ASSERT_TRUE(player.tap("MAIL_DELETE"));
    ASSERT_TRUE(dismiss(player, "MAIL_SURE_DELETE"));
    ASSERT_TRUE(player.sees("mail:21"));
    // 21 letters needed a second page, the remaining 20 do not.
    EXPECT_FALSE(player.find("nextPage"));
    EXPECT_EQ(player.timesSent("MAIL_READMAIL"), 2);

    // Ids are not used again: one letter was deleted, yet the next is mail:22. The page is left
    // and opened again to show it.
    deliver(player, {.text = "奖励", .goods = server::goodsOf("user", "gamepoint", 5)});
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIL));
    for (std::string_view word : {"mail:22", "MAIL_TAKE", "lower"}) {
        ASSERT_TRUE(player.tap(word));
        player.pass(1);
    }
    EXPECT_FALSE(player.find("MAIL_TAKE")->isTouchable()) << "it has been taken";
    EXPECT_TRUE(player.errors.empty());
}

TEST(Mail, TheOutboxChecksInOrderAndForgetsTheSystemWithItsName) {
    PlayDriver player;
    answerTheSystem(player);
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    ASSERT_TRUE(dismiss(player, "MAIL_NOT_SEND_TO_SYS"));
    struct Case {
        std::string name, text;
        std::string_view refusal;
    };
    // The first two rows break two rules each and so show the order. An empty name is reported
    // before a short text, and a short text before the unknown name "x". 两字 is two characters but
    // six bytes in UTF-8, so characters are what counts.
    for (const Case& c : {Case{"x", "两字", "MAIL_NOT_LESS_3_WORD"}, Case{"", "两字", "MAIL_NAME_NOT_NULL"},
                          Case{UserInfoManager::s_user()->name, "三个字", "MAIL_NOT_SEND_SELF"},
                          Case{"查无此人", "三个字", "ERR_-4"}}) {
        ASSERT_TRUE(typeInto(player, "recipient", c.name));
        ASSERT_TRUE(typeInto(player, "letter", c.text));
        ASSERT_TRUE(player.tap("LABEL_SEND"));
        ASSERT_TRUE(dismiss(player, c.refusal));
        EXPECT_EQ(textOf(player, "letter"), c.text);
    }
    // This reply takes the place of the server's until it is cleared. With -4 in ret and -1 in r,
    // the box must go by ret.
    player.replies["MAIL_SEND"] = server::json("{'ret': '-4', 'r': '-1'}");
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    ASSERT_TRUE(dismiss(player, "ERR_-4"));
    player.replies.clear();
    const std::string name = neighbour(player).name;
    ASSERT_TRUE(typeInto(player, "recipient", name));
    ASSERT_TRUE(player.tap("recipient")); // To go on typing.
    ASSERT_TRUE(player.tap("suggestion:" + name));
    EXPECT_FALSE(player.find("suggestion:" + name));
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    ASSERT_TRUE(dismiss(player, "MAIL_SEND_SUCESS"));
    EXPECT_EQ(textOf(player, "letter"), "");
    EXPECT_EQ(textOf(player, "recipient"), name);
    EXPECT_TRUE(player.errors.empty());
}

TEST(Mail, AnUnfinishedNameReplacesTheSystemsToo) {
    PlayDriver player;
    answerTheSystem(player);
    ASSERT_TRUE(typeInto(player, "letter", "三个字"));
    ASSERT_TRUE(player.tap("recipient"));
    // Selects the system's name so that the composed text replaces it instead of being added to
    // it.
    engine::Keyboard::instance().selectAll();
    player.app().composeText(neighbour(player).name);
    player.pass(1);
    EXPECT_EQ(textOf(player, "recipient"), neighbour(player).name);
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    EXPECT_TRUE(dismiss(player, "MAIL_SEND_SUCESS"));
}

TEST(Mail, GoesToTheNameThatIsSeenAlthoughTheInputMethodHasNotFinishedIt) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIL));
    ASSERT_TRUE(player.tap("tab1"));
    ASSERT_TRUE(player.tap("recipient"));
    // Composed text is visible in the field but not yet committed by the input method. No step
    // commits it: the test just goes on to the letter.
    player.app().composeText(neighbour(player).name);
    player.pass(1);
    ASSERT_TRUE(typeInto(player, "letter", "三个字"));
    EXPECT_EQ(textOf(player, "letter"), "三个字") << "the click was heard, and the name stays where it is";
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    ASSERT_TRUE(dismiss(player, "MAIL_SEND_SUCESS"));
}

} // namespace
} // namespace client::mail
