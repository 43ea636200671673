/*
 * Follows one player through the places where other players can be met, and checks that the same
 * pop-up opens from each with the right name. The long test goes from chat to friends, mail and
 * ranks with one running client, so later steps build on earlier ones: the person followed in the
 * chat is the friend who gives energy and the writer of the thanks. The helpers at the top open
 * the pop-up, wait for the name and close it again. The last test feeds the pop-up made-up teams
 * to check its pages.
 */
#include "client/subsys/playerPanel/PlayerPanel.h"

#include "client/MenuBtnEnum.h"
#include "client/components/CardView.h"
#include "client/components/OptimizeScrollContainer.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/skyArena/ListItem.h"
#include "server/Goods.h"
#include "server/Mailbox.h"
#include "tests/client/subsys/chat/Chatter.h"
#include "tests/client/subsys/trade/Wars.h"
#include "tests/support/ServerTest.h"
#include "tests/support/Sight.h"

namespace client::playerPanel {
namespace {

// Searches inside the panel only, because the same name usually also stands in the list behind it.
// It waits, as the panel may appear before its contents.
PlayDriver::Result seesPlayer(PlayDriver& player, const std::string& name) {
    return player.waitFor([&] {
        const Ref<PlayerPanel> panel = player.find<PlayerPanel>();
        return panel &&
               sight::find(*panel, [&](engine::DisplayObject& part) { return sight::shows(part, name); });
    });
}

// Closes the pop-up after a success, so that the next control can be reached. On a failure the
// first result that went wrong is returned and nothing is closed.
PlayDriver::Result looksAt(PlayDriver& player, std::string_view control, const std::string& name) {
    PlayDriver::Result result = player.tap(control);
    if (result)
        result = seesPlayer(player, name);
    return result ? player.tap("closePlayer") : result;
}

// Taps the head of any other player in a guild's list.
PlayDriver::Result looksAtAHead(PlayDriver& player) {
    const std::string prefix = "head:";
    // Skips the player's own head and those that cannot be reached by a tap. The name follows the
    // prefix: "head:abc" is expected to open the panel of "abc".
    const auto head = player.findIf([&](engine::DisplayObject& object) {
        return object.name().starts_with(prefix) &&
               object.name() != prefix + UserInfoManager::s_user()->name && player.reach(object);
    });
    if (!head)
        return testing::AssertionFailure() << "nobody is listed";
    return looksAt(player, std::string(head->name()), std::string(head->name().substr(prefix.size())));
}

// In the arena and in the guild, several lists use the same pop-up.
void opensPlayersInArenaAndGuild(PlayDriver& player) {
    ASSERT_TRUE(player.become("{'level': 30}"));
    ASSERT_TRUE(player.open("skyArena"));
    player.pass(1);
    const auto rival = player.findIf([](engine::DisplayObject& object) {
        const auto* row = dynamic_cast<skyArena::ListItem*>(&object);
        return row && !row->data().isOwn;
    });
    ASSERT_TRUE(rival);
    auto& row = static_cast<skyArena::ListItem&>(*rival);
    // This row's part gets a name of its own, so that the tap goes to the rival found above and
    // not to the same part of another row.
    row.child("player")->setName("rival");
    ASSERT_TRUE(looksAt(player, "rival", row.data().player.name));
    ASSERT_TRUE(player.tap("ranking"));
    ASSERT_TRUE(looksAt(player, "rank1", neighbour(player).name));

    // Each way starts again from the guild's entrance, and its last word names the list in the
    // message of a failure.
    for (const std::vector<std::string>& way :
         {std::vector<std::string>{"members"}, {"members", "TRADE_WEEK_RANKING"}, {"applications"}}) {
        ASSERT_TRUE(trade::enterGuild(player));
        ASSERT_TRUE(trade::tapAll(player, way));
        ASSERT_TRUE(looksAtAHead(player)) << way.back();
    }
    ASSERT_TRUE(trade::enterSignedUp(player, 20.5));
    ASSERT_TRUE(trade::tapAll(player, {"cityWar", "city1", "TRADE_CITY_ENTER", "TRADE_CITY_ACTION"}));
    ASSERT_TRUE(looksAtAHead(player)) << "in the waiting room";
}

TEST(OtherPlayers, ChatFollowEnergyMailAndRanksInOneSitting) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'user': {'energy': 20}}"));
    // A reference to the live data, so the later comparisons see each change without fetching it
    // again.
    const UserInfo& user = *UserInfoManager::s_user();
    // The strongest of the crowd. The same name is expected as the sender in the chat, as the
    // friend, and at the top of the ranking.
    const std::string name = neighbour(player).name;

    ASSERT_TRUE(player.open(MenuBtnEnum::CHAT));
    ASSERT_TRUE(typeInto(player, "line", "大家好"));
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    player.pass(8);
    // The brackets belong to the markup around the line, so this finds the whole line as sent and
    // not a part of a longer one.
    EXPECT_NE(player.find<chat::ChatScrollText>()->text().find(">大家好<"), std::string::npos);
    EXPECT_EQ(user.beetle, 2);
    chat::tapSender(player, name);
    ASSERT_TRUE(seesPlayer(player, name));
    ASSERT_TRUE(player.tap("PLAYER_FOLLOW"));
    ASSERT_TRUE(player.sees("PLAYER_UNFOLLOW"));
    ASSERT_TRUE(player.tap("PLAYER_WRITE"));
    ASSERT_TRUE(typeInto(player, "letter", "交个朋友吧"));
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    ASSERT_TRUE(player.sees(LanguageHelper::T("MAIL_SEND_SUCESS")));
    // The chat's text is gone while the letter is open; closing the letter must bring the chat
    // back, which its input line shows.
    EXPECT_FALSE(player.find<chat::ChatScrollText>());
    ASSERT_TRUE(player.tap("closeLetter"));
    ASSERT_TRUE(player.sees("line"));

    ASSERT_TRUE(player.open(MenuBtnEnum::FRIEND));
    ASSERT_TRUE(player.tap("FRIEND_SEND"));
    ASSERT_TRUE(player.sees(LanguageHelper::T2("FRIEND_INFO_13", 4)));
    EXPECT_FALSE(player.find("FRIEND_SEND"));
    EXPECT_EQ(player.timesSent("FS_PROPERTY"), 0) << "the button is no tap on the row";
    player.jump(70);
    ASSERT_TRUE(player.tap("tab1"));
    ASSERT_TRUE(player.sees("mutual"));
    // Read after the jump in time, so that energy gained meanwhile is not mistaken for the gift,
    // which must add exactly 5.
    const double energy = user.energy;
    ASSERT_TRUE(player.tap("FRIEND_GET"));
    ASSERT_TRUE(player.waitFor([&] { return user.energy == energy + 5; }));
    EXPECT_TRUE(NotificationManager::instance().getNoticeObject("NO_HANDSEL_ENERGY").isNull());
    ASSERT_TRUE(player.tap("row:" + name));
    ASSERT_TRUE(seesPlayer(player, name));
    ASSERT_TRUE(player.tap("PLAYER_REMOVE_FAN"));
    ASSERT_TRUE(player.tap("closePlayer"));
    // Removing the fan has to take the row out of the list behind the pop-up as well.
    EXPECT_FALSE(player.find("row:" + name));
    ASSERT_TRUE(typeInto(player, "name", neighbour(player, 1).name));
    ASSERT_TRUE(player.tap("search"));
    ASSERT_TRUE(seesPlayer(player, neighbour(player, 1).name));

    server::Player reader = player.onServer();
    // Put straight into the server's mailbox, so the client learns of it when the mail screen
    // opens. The "received" figure then gives the name of this mail's row.
    server::sendMail(player.server().world(), reader,
                     {.text = "奖励", .goods = server::goodsOf("other", "gold", 30)});
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIL));
    ASSERT_TRUE(player.sees(name)) << "the thanks for the letter";
    ASSERT_TRUE(player.tap("mail:" + reader.data("mail")["received"].toText()));
    player.pass(1);
    ASSERT_TRUE(player.tap("MAIL_TAKE"));
    ASSERT_TRUE(player.waitFor([&] { return GoodsExpandInfoManager::instance().getItem("gold") == 30; }));
    // Once the goods are taken the button stays visible but dead, so they cannot be taken twice.
    EXPECT_FALSE(player.find("MAIL_TAKE")->isTouchable());

    ASSERT_TRUE(player.open(MenuBtnEnum::RANK));
    ASSERT_TRUE(player.sees(LanguageHelper::T("RANK_NO_MYRANK")));
    ASSERT_TRUE(player.tap("rank:1"));
    ASSERT_TRUE(seesPlayer(player, name));
    ASSERT_TRUE(player.tap("closePlayer"));
    ASSERT_TRUE(player.tap("tab1"));
    ASSERT_TRUE(player.tap("rank:1"));
    ASSERT_TRUE(player.tap("closePlayer"));
    ASSERT_TRUE(player.tap("tab2"));
    // The second round lets the server refuse the card's details with 9003. The card must open and
    // close in both rounds.
    for (bool isGone : {false, true}) {
        if (isGone)
            player.replies["T_OTHER_CARDINFO"] = server::json("{'r': '9003'}");
        ASSERT_TRUE(player.tap("rank:2"));
        ASSERT_TRUE(player.tap("closeCard"));
    }
    ASSERT_TRUE(player.tap("tab0"));
    // Going back to the first tab shows the list that is already there and does not ask the server
    // again.
    EXPECT_EQ(player.timesSent("RANK_POWERS"), 1);

    opensPlayersInArenaAndGuild(player);
    EXPECT_TRUE(player.errors.empty());
}

TEST(OtherPlayers, ThePopUpLoadsOnlyNearCardsAndFitsEachNewTeam) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    // Shows made-up data directly, without a server's answer, and returns the container so that
    // its pages can be examined.
    auto show = [&](std::string_view team) {
        showPlayer(PlayerPanelData(
            server::json("{'name': 'a', 'titlelv': 999, 'team': " + std::string(team) + "}")));
        player.pass(1);
        return player.find<OptimizeScrollContainer>();
    };
    // Six places with four cards: the empty string and null take no page. Two items are loaded at
    // first, the rest when they come near.
    const auto pages =
        show("[{'id': '13000001'}, '', {'id': '13000002'}, null, {'id': '13000003'}, {'id': '13000004'}]");
    EXPECT_EQ(pages->itemCount(), 2);
    EXPECT_FALSE(player.find("previousCard"));
    ASSERT_TRUE(player.tap("nextCard"));
    ASSERT_TRUE(player.tap("nextCard"));
    player.pass(1);
    // Pages count from 0, so the two taps led to page 2, and this drag to the left leads to page
    // 3, the last of the four.
    player.drag({420, 500}, {60, 500});
    player.pass(1.5);
    EXPECT_EQ(pages->page(), 3);
    EXPECT_FALSE(player.find("nextCard"));

    // The result is ignored on purpose: the container from the first team must be the one that
    // takes the new team. It stood on page 3 and has to go back to the start, as one card leaves
    // nothing to scroll to.
    show("[{'id': '13000043'}]");
    ASSERT_EQ(pages->itemCount(), 1);
    EXPECT_EQ(pages->scrollPosition().x, 0);
    EXPECT_EQ(static_cast<CardView*>(pages->itemAt(0))->cardSouceId(), "13000043");
    EXPECT_FALSE(player.find("nextCard") || player.find("previousCard"));
    // A team of nothing but an empty place must clear the pages and raise no error.
    show("['']");
    EXPECT_EQ(pages->itemCount(), 0);
    EXPECT_TRUE(player.errors.empty());
}

} // namespace
} // namespace client::playerPanel
