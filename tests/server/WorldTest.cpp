/*
 * Drives a server through commands registered on the spot and checks what remains afterwards:
 * daily counts, shared values, mails, payments and the deeds that a listener hears. A handler
 * changes the world step by step, and a refusal or an exception must leave nothing of it behind.
 * The fixture holds the clock, the folder and the server, so later lines depend on what earlier
 * requests left there. Mailboxes, weighted draws and pages are also called directly, without a
 * command.
 */
#include <filesystem>
#include <map>

#include "engine/base/Json.h"
#include "server/Chance.h"
#include "server/Daily.h"
#include "server/Disk.h"
#include "server/Goods.h"
#include "server/Mailbox.h"
#include "server/Pages.h"
#include "tests/support/ServerTest.h"

namespace server {

using ServerWorld = ServerTest;

TEST_F(ServerWorld, ADailyCountBeginsAnewAtMidnight) {
    play();
    server->commands().add("REST", [](Player& player, Call& call) {
        Daily(call.world, player, "rests").use(2, Codes::ERR_NO_LEFTTIMES);
        return done();
    });
    const std::int64_t midnight = startOfDay(world().today() + 1);
    // Two calls use up the limit, so the third is refused just before midnight and the fourth
    // passes at midnight itself. The times are copied into the list first, so setting now in the
    // loop doesn't shift them.
    for (const auto& [time, code] :
         {std::pair{now, "0"}, {now, "0"}, {midnight - 1, "9402"}, {midnight, "0"}}) {
        now = time;
        EXPECT_EQ(ask("REST")["r"], code) << time;
    }
    EXPECT_EQ(world().today() - player().firstDay(), 1);
    EXPECT_EQ(weekdayOf(now), 4);
}

TEST_F(ServerWorld, WhatACommandDoesToOthersIsKeptOrUndoneWithIt) {
    play("berta");
    const std::string berta = player().id();
    play("anna");
    server->commands().add("DONATE",
                           [&](Player& player, Call& call) {
                               // The pot and the mail are changed before pay can refuse, so a
                               // refusal has something to undo.
                               Value pot = call.world.shared(call.server, "pot");
                               pot.set("coins", pot["coins"].toInt() + call.params[0].toInt());
                               Player other = *call.world.findPlayer(call.server, berta);
                               sendMail(call.world, other,
                                        {.text = "thanks", .goods = goodsOf("other", "dice", 1)});
                               pay(player, "gamepoint", call.params[0].toInt());
                               return done();
                           },
                           {param::any});
    EXPECT_EQ(ask("DONATE", Value::list({100}))["r"], "0");
    EXPECT_EQ(ask("DONATE", Value::list({99'999}))["r"], "7003");
    EXPECT_EQ(ask("DONATE", Value::list({-5}))["r"], "9004");
    std::filesystem::rename(folder / "state/accounts", folder / "state/aside");
    disk::write(folder / "state/accounts", ""); // Nothing can be written below a file.
    EXPECT_ANY_THROW(ask("DONATE", Value::list({7})));
    std::filesystem::remove(folder / "state/accounts");
    std::filesystem::rename(folder / "state/aside", folder / "state/accounts");

    // Only the first gift counts: 100 coins in the pot, one mail, and 4900 left of 5000 points.
    // The second pass looks again after start(), at what was kept.
    for (int run = 0; run < 2; ++run, start()) {
        EXPECT_EQ(world().shared(kServer, "pot")["coins"], 100);
        EXPECT_EQ(world().findPlayer(kServer, berta)->amount("mails"), 1);
        EXPECT_EQ(player().amount("gamepoint"), 4900);
    }
}

TEST_F(ServerWorld, DeedsAreHeardOnlyWhenTheCommandIsDone) {
    play();
    become("{'user': {'point': 10, 'goldpoint': 100}}");
    std::map<std::string, std::int64_t> heard;
    server->commands().onDeed([&](Player&, Call&, const Deed& deed) { heard[deed.name] += deed.count; });
    server->commands().add("FIGHT", [](Player& player, Call& call) {
        call.did(Deeds::kArenaWon);
        pay(player, "paygold", 80);
        giveKnown(call.world, player, json("{'user': {'goldpoint': 20, 'exp': 120}}"));
        return done();
    });
    // The first fight pays 80 with 10 vouchers and 70 diamonds, leaving 30, and wins 20. The
    // second finds only 50 and is refused, so its arenaWon, reported before the payment, is not
    // heard.
    EXPECT_EQ(ask("FIGHT")["r"], "0");
    EXPECT_EQ(ask("FIGHT")["r"], "7004");
    EXPECT_EQ(heard, (decltype(heard){
                         {"arenaWon", 1}, {"spentVouchers", 10}, {"spentDiamonds", 70}, {"levelGained", 2}}));
}

TEST_F(ServerWorld, AFullMailboxKeepsTheMailsWithGoods) {
    play();
    Player reader = player();
    sendMail(world(), reader, {.text = "prize", .goods = goodsOf("other", "dice", 1)});
    for (int i = 0; i < 150; ++i)
        sendMail(world(), reader, {.text = std::to_string(i), .sender = "berta"});
    // Of 151 mails, the 99 newest letters, 149 down to 51, stay ahead of the older prize.
    ASSERT_EQ(mailbox(reader).size(), 100u);
    EXPECT_EQ(mailbox(reader)[0]["text"], "149");
    EXPECT_EQ(mailbox(reader)[99]["text"], "prize");
}

TEST(ServerChance, DrawsByWeightAndNeverWhatHasNone) {
    engine::Random random;
    // A row without a weight counts as 1, so row 1 is expected in 3 of 4 draws, 3000 of 4000, and
    // row 3 in the rest.
    const Value rows = json("[{'weight': 0}, {'weight': 3}, {'weight': 0}, {}, {'weight': 0}]");
    int drawn[5] = {};
    for (int i = 0; i < 4000; ++i)
        ++drawn[drawIndex(random, rows)];
    EXPECT_NEAR(drawn[1], 3000, 100);
    EXPECT_EQ(drawn[1] + drawn[3], 4000);
    EXPECT_ANY_THROW(draw(random, json("[{'weight': 0}]")));
}

TEST(ServerPages, BearWhateverAClientAsksFor) {
    struct Case {
        int page, size;
        std::string_view rows;
    };
    // Page 0 counts as page 1. Page 3 skips 4 rows and finds one left. The product of two INT_MAX
    // wouldn't fit in an int.
    for (const Case& c : {Case{0, 2, "[1,2]"}, Case{1, 2, "[1,2]"}, Case{3, 2, "[5]"}, Case{4, 2, "[]"},
                          Case{2, -2, "[]"}, Case{INT_MAX, INT_MAX, "[]"}})
        EXPECT_EQ(engine::writeJson(pageOf(json("[1,2,3,4,5]"), c.page, c.size)), c.rows) << c.page;
}

} // namespace server
