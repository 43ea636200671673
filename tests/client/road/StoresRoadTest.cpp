#include "client/MenuBtnEnum.h"
#include "client/module/BagModule.h"
#include "server/Player.h"
#include "tests/client/subsys/upgrade/Grower.h"
#include "tests/support/Books.h"

namespace client {

TEST(StoresRoad, ABagThatDidNotComeWithTheLoginIsThereForTheNextScreen) {
    PlayDriver player;
    player.replies = {{"B_GET", Value::object({{"r", "-1"}})}};
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    ASSERT_TRUE(BagModule::instance().GetItems().isEmpty());
    ASSERT_TRUE(player.open(MenuBtnEnum::HELP)) << "a screen opens without it, too";

    player.replies.clear();
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    EXPECT_FALSE(BagModule::instance().GetItems().isEmpty());
}

TEST(StoresRoad, WhatWasBoughtWithAReplyThatNeverCameIsThereOnTheNextScreen) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 40, 'user': {'goldpoint': 9000}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
    ASSERT_TRUE(player.tap("tab0"));
    ASSERT_TRUE(player.sees("buy:1001"));
    player.losesReplies = true;
    ASSERT_TRUE(player.tap("buy:1001"));
    ASSERT_TRUE(player.tap("LABEL_YES"));
    player.pass(1);
    player.httpError = 500; // For the second try.
    ASSERT_TRUE(player.tap("确定"));
    EXPECT_GE(differencesFromServer(player).size(), 2u) << "the price and the goods";

    player.losesReplies = false;
    player.httpError = {};
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    player.pass(1);
    EXPECT_EQ(differencesFromServer(player), (std::map<std::string, std::string>()));
}

TEST(StoresRoad, ACardThatWasFedWithAReplyThatNeverCameHasGrown) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'goods': {'item': {'21000005': 1}}}"));
    ASSERT_TRUE(player.open(MenuBtnEnum::UPGRADE));
    const std::string captain = player.onServer().team()["master"].toText();
    ASSERT_TRUE(upgrade::tapAll(player, upgrade::choosing("tab0", captain, {"autoFeed"})));
    player.losesReplies = true;
    ASSERT_TRUE(player.tap("start"));
    player.pass(1);
    player.httpError = 500;
    ASSERT_TRUE(player.tap("确定"));
    ASSERT_TRUE(differencesFromServer(player).contains("card " + captain));

    player.losesReplies = false;
    player.httpError = {};
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    player.pass(1);
    EXPECT_EQ(differencesFromServer(player), (std::map<std::string, std::string>()));
}

} // namespace client
