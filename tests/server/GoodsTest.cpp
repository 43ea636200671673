/*
 * Keeps the goods of one player twice, once with the server's functions and once with the client's
 * managers, and compares the digests of each store after every step. The client is handed what
 * give() returns and the same price that take() gets, so the two sides can part only by counting
 * differently. The second test leaves the client out and checks that a price is paid in full or
 * leaves the player untouched.
 */
#include "server/Goods.h"

#include "client/configs/FragConfigManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/module/BagModule.h"
#include "server/Commands.h"
#include "tests/support/Paths.h"
#include "tests/support/ScriptedGame.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace server {

namespace {

// Joins a section of the server's player to the client's store for the same goods.
struct Side {
    std::string_view section;
    client::ItemStore& store; // The client's.
};

class ServerGoods : public testing::Test {
protected:
    ServerGoods() {
        client::FragConfigManager::instance().initConfig(world.tables["frag"]);
        // The managers are single instances that outlive a test, so what an earlier test put into
        // them has to go first.
        for (const Side& side : sides)
            side.store.replace(Value::object());
    }
    void expectAgreement() {
        for (const Side& side : sides)
            EXPECT_EQ(side.store.digest(), digestOf(player.store(side.section))) << side.section;
    }

    // Comes before the world, which keeps its state in it, so it is also removed after the world
    // is gone.
    engine::TestFolder folder;
    client::ScriptedGame game;
    World world{{.content = sourcePath("content"), .state = folder / "state", .clock = [] { return 0.0; }}};
    Player player{client::json("{'user': {'uid': '7', 'gamepoint': 50, 'point': 10, 'goldpoint': 20}}")};
    const Side sides[7] = {{"item", client::BagModule::instance()},
                           {"suit", client::SuitInfoManager::instance()},
                           {"frag", client::FragInfoManager::instance()},
                           {"unions", client::TradeInfoManager::instance()},
                           {"equip", client::EquipInfoManager::instance()},
                           {"equip_frag", client::EquipFragInfoManager::instance()},
                           {"other", client::GoodsExpandInfoManager::instance()}};
};

} // namespace

// If the two counted differently, the store would be sent again at every login, and sales would be refused.
TEST_F(ServerGoods, AreCountedAsTheClientCountsThem) {
    const Value goods = client::json(
        "{'item': {'13000001': 3, '23000002': 2, '21000001': 1},"
        " 'frag': {'93000001': 95, '93000003': 1}, 'suit': {'30000001': 2},"
        " 'unions': {'unionsGold': 9}, 'equip': {'60000001': 2},"
        " 'equip_frag': {'70000001': 3}, 'other': {'dice': 4}}");
    // The second round adds to counts that are already there, and to fragments that the first
    // round may have left over.
    for (int time = 0; time < 2; ++time) {
        client::GoodsHelper::getGoods(give(world, player, goods));
        expectAgreement();
    }
    EXPECT_GT(player.store("item")["23000001"].toInt(), 5) << "no fragments became cards";

    // Two rounds gave 4 of the suit and this takes all 4, so the sides must also agree on how a
    // count that has run out is kept.
    const Value price = client::json(
        "{'item': {'13000001': 1, '23000001': 2}, 'suit': {'30000001': 4},"
        " 'frag': {'93000003': 1}, 'equip': {'7|60000001': 1}}");
    take(player, price);
    client::GoodsHelper::reduceGoods(price);
    expectAgreement();
    EXPECT_FALSE(player.cards().has("13000001"));
}

TEST_F(ServerGoods, ArePaidWholeOrNotAtAll) {
    struct Case {
        std::string price;
        std::string_view code; // Empty: the price is paid.
    };
    // One player goes through all the cases, so the one that is paid must come last. Paygold is
    // point and goldpoint together, 10 + 20 = 30, which makes 31 too much. Paying 15 uses up the
    // 10 points first and then 5 of goldpoint, leaving 15. In the third case the coins would do
    // but the dice are missing, and the coins must stay at 50.
    for (const Case& c :
         {Case{"{'user': {'gamepoint': 51}}", "7003"}, Case{"{'user': {'paygold': 31}}", "7004"},
          Case{"{'user': {'gamepoint': 50}, 'other': {'dice': 1}}", "9003"},
          Case{"{'user': {'gamepoint': 50, 'paygold': 15}}", ""}}) {
        std::string code;
        try {
            take(player, client::json(c.price));
        } catch (const Refusal& refusal) {
            // The refusal's text is its code. Any other exception is let through and fails the
            // test.
            code = refusal.what();
        }
        EXPECT_EQ(code, c.code) << c.price;
        EXPECT_EQ(player.amount("gamepoint"), c.code.empty() ? 0 : 50) << c.price;
    }
    EXPECT_EQ(player.amount("point"), 0);
    EXPECT_EQ(player.amount("goldpoint"), 15);
}

} // namespace server
