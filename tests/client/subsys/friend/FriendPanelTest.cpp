/*
 * Checks the friend screen against the practice server: lists that must follow changes made in
 * another tab, gifts of energy there and back, and searches or gifts that the client turns down
 * itself. Prepared replies supply states that are hard to reach by play, such as a full list or 41
 * pages. Rows and buttons are found by name, and pauses of 1.5 s let a list settle before the next
 * tap.
 */
#include "client/MenuBtnEnum.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/friend/BaseListItem.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"
#include "tests/support/ServerTest.h"

namespace client::friend_ {
namespace {

TEST(Friends, RecommendationsAndFollowsKeepEachOtherUpToDate) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    ASSERT_TRUE(player.open(MenuBtnEnum::FRIEND));
    ASSERT_TRUE(player.sees("关注 0/20"));
    EXPECT_FALSE(player.find("FRIEND_SEND_ALL")->isTouchable());
    ASSERT_TRUE(player.tap("tab2"));
    player.pass(1.5);
    // Kept for the whole test: this very row must lose its follow button and get it back after the
    // change in the other tab.
    const Ref<BaseListItem> row = player.find<BaseListItem>();
    const std::string rowName = row->name();
    ASSERT_TRUE(player.tap("PLAYER_FOLLOW"));
    ASSERT_TRUE(player.sees("关注 1/20"));
    EXPECT_FALSE(row->child("PLAYER_FOLLOW")->isVisible());

    ASSERT_TRUE(player.tap("tab0"));
    ASSERT_TRUE(player.tap(rowName));
    ASSERT_TRUE(player.tap("PLAYER_UNFOLLOW"));
    ASSERT_TRUE(player.tap("closePlayer"));
    ASSERT_TRUE(player.tap("tab2"));
    EXPECT_TRUE(player.sees("关注 0/20"));
    EXPECT_TRUE(row->child("PLAYER_FOLLOW")->isVisible());

    // The list is full by this reply, though the server counts nobody. The client has to go by it
    // and refuse without asking: FS_FBI stays at the one of the first follow.
    player.replies["FS_RECOMMEND_NAMES"] =
        server::json("{'r': '0', 'following': 20, 'list': [{'id': 'x', 'name': 'x', 'icon': '13000001'}]}");
    ASSERT_TRUE(player.tap("FRIEND_MORE"));
    player.pass(1.5);
    ASSERT_TRUE(player.tap("PLAYER_FOLLOW"));
    EXPECT_TRUE(player.sees(LanguageHelper::T("FRIEND_NUM_FULL")));
    EXPECT_EQ(player.timesSent("FS_FBI"), 1);
    EXPECT_TRUE(player.errors.empty());
}

TEST(Friends, AGiftReachesTheListOfFansThatIsAlreadyShown) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    ASSERT_TRUE(player.open(MenuBtnEnum::FRIEND));
    const auto tap = [&](std::initializer_list<std::string_view> words) {
        for (std::string_view word : words) {
            ASSERT_TRUE(player.tap(word));
            player.pass(1.5);
        }
    };
    // Follows two players, then gives energy to one by his own button and to the rest by the
    // common one.
    tap({"tab2", "PLAYER_FOLLOW", "PLAYER_FOLLOW", "tab0", "FRIEND_SEND", "FRIEND_SEND_ALL"});
    EXPECT_FALSE(player.find("FRIEND_SEND")) << "the first was for one of them, the second for the other";
    tap({"tab1"});
    ASSERT_FALSE(player.find("FRIEND_GET"));
    EXPECT_TRUE(player.sees("FRIEND_GET", 240)); // The friend returns the gift; the next keep-alive tells it.
}

TEST(Friends, RefusesBadSearchesAndEnergyThatDoesNotFit) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    player.replies["FS_GETFS"] = server::json(
        "{'ret': '0', 'pages': 41, 'list': [{'id': 'x', 'name': 'x', 'icon': '13000001', 'hasEnergy': 1}]}");
    ASSERT_TRUE(player.open(MenuBtnEnum::FRIEND));
    // What is typed, and the refusal it must meet. The first two need no server to be recognised;
    // the typed text has to stay in the field afterwards.
    const std::pair<std::string, std::string_view> kSearches[] = {
        {"", "FRIEND_NAME_EMPTY"},
        {UserInfoManager::s_user()->name, "FRIEND_NOT_SEARCH_MYSELF"},
        {"<b>", "ERR_-4"}};
    for (const auto& [text, refusal] : kSearches) {
        ASSERT_TRUE(typeInto(player, "name", text));
        if (text.empty()) // The key does what the button does.
            engine::Keyboard::instance().press(engine::Keyboard::Key::Enter);
        else
            ASSERT_TRUE(player.tap("search"));
        ASSERT_TRUE(dismiss(player, refusal));
        ASSERT_TRUE(player.sees("name"));
        EXPECT_EQ(player.find<engine::TextInput>()->text(), text);
    }
    ASSERT_TRUE(player.tap("tab1"));
    // He has no room for the energy, so neither button may send FS_GET_ENERGY, as the count below
    // shows.
    ASSERT_TRUE(player.tap("FRIEND_GET"));
    ASSERT_TRUE(player.tap("FRIEND_GET_ALL"));
    ASSERT_TRUE(player.tap("nextPage"));
    player.pass(1);
    EXPECT_EQ(player.timesSent("FS_GET_ENERGY"), 0);
    EXPECT_EQ(player.commands.back().params[0], 2);
    // Tells of new gifts while he reads page 2. The list is asked for again with that page, not
    // with the first.
    NotificationManager::instance().setNoticeObject(MessageBCEnum::CAN_ENERGY, server::json("{'nums': 9}"));
    player.pass(1);
    EXPECT_EQ(player.timesSent("FS_GETFS"), 4);
    EXPECT_EQ(player.commands.back().params[0], 2) << "a gift leaves him on his page";
}

} // namespace
} // namespace client::friend_
