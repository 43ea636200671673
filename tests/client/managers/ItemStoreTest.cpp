/*
 * Runs seven item stores through the same exchanges with a scripted server. A store reads its
 * local file, sends a digest of what it holds, and either keeps the file or takes over the items
 * in the reply. The first two tests loop over one table of stores; the others look at removal
 * limits, the joint loading of all stores, the counting of equipment and the parameters of a sale.
 * Each test makes its ScriptedGame or engine::Run before it fetches a store.
 */
#include "client/managers/ItemStore.h"

#include <gtest/gtest.h>

#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/ItemStores.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/module/BagModule.h"
#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

// The store is held as a function and not as a reference, so the table can be filled before a game
// exists and nothing is fetched until a case has made its own.
struct StoreCase {
    ItemStore& (*store)();
    std::string_view file;
    std::string_view command;
    // The "r" of a reply that makes this store take over the items under "i". It differs from
    // store to store.
    std::string_view replaceCode;
    // Put behind the digest inside the JSON array, hence the leading comma.
    std::string_view moreParams = {};
};

template <class T>
ItemStore& of() {
    return T::instance();
}

const StoreCase kStores[] = {
    {of<BagModule>, "datas/baginfo.txt", "B_GET", "9012", ",3,0,10000"},
    {of<FragInfoManager>, "datas/fraginfo.txt", "B_FRAG", "9014"},
    {of<SuitInfoManager>, "datas/suitinfo.txt", "B_GETSUIT", "9015"},
    {of<GoodsExpandInfoManager>, "datas/othergoodsinfo.txt", "B_GETOTHER", "9016"},
    {of<TradeInfoManager>, "datas/unionsinfo.txt", "B_GET_UNIONS", "9017"},
    {of<EquipInfoManager>, "datas/equipinfo.txt", "B_GET_EQUIP", "9018"},
    {of<EquipFragInfoManager>, "datas/equipfraginfo.txt", "B_GET_EQUIP_FRAG", "9019"},
};

// The keys stand in the order of numbers, which is not the order of texts, and the spaces differ
// from what the JSON writer puts out. A needless sort or rewrite of the file would therefore show
// in the comparison.
constexpr std::string_view kFile = R"({"3": 1, "20": 5, "100": 2})";

// With the digest "abc", B_GET gives ["abc",3,0,10000] and B_FRAG gives ["abc"].
std::string paramsWith(const StoreCase& store, std::string_view digest) {
    return "[\"" + std::string(digest) + "\"" + std::string(store.moreParams) + "]";
}

TEST(ItemStore, ComparesItselfWithTheServerByADigestOfSortedKeys) {
    for (const StoreCase& c : kStores) {
        SCOPED_TRACE(c.command);
        ScriptedGame game;
        game.writeFile(c.file, kFile);
        int done = 0;
        // The comparison starts in the callback of the reading, because the digest is taken over
        // the items that the file brings in.
        c.store().GetLocalData([&] { c.store().SyncServerData([&] { ++done; }); });
        game.exchange();
        // Each item adds "key:count|", with the keys sorted as texts: "100" comes before "20", and
        // "20" before "3". The last item has its bar too.
        EXPECT_EQ(game.lastParams(c.command), paramsWith(c, engine::md5("100:2|20:5|3:1|")));
        EXPECT_EQ(game.readFile(c.file), kFile) << "an up-to-date file is left alone";
        EXPECT_EQ(done, 1);
        EXPECT_EQ(c.store().getItem("20"), 5);
    }
}

TEST(ItemStore, TakesOverWhatTheServerSendsAndSurvivesWhatItCannotRead) {
    struct Case {
        std::string reply; // "CODE" stands for the store's own.
        std::string file;
        int count;
    };
    // Only the first reply changes anything, and its file is the text of "i" as sent, with the
    // space before the colon. Broken items, missing items, a refusal and a code that belongs to
    // none of the stores leave the old file, which has no "7" and so counts 0.
    const Case cases[] = {
        {R"({"r":"CODE","i":"{\"7\" : 3}"})", R"({"7" : 3})", 3},
        {R"({"r":"CODE","i":"{\"7\" : "})", std::string(kFile), 0},
        {R"({"r":"CODE"})", std::string(kFile), 0},
        {R"({"r":"-1"})", std::string(kFile), 0},
        {R"({"r":"9011","i":"{\"7\" : 3}"})", std::string(kFile), 0},
    };
    for (const StoreCase& store : kStores) {
        for (const Case& c : cases) {
            SCOPED_TRACE(std::string(store.command) + " " + c.reply);
            ScriptedGame game;
            game.writeFile(store.file, kFile);
            std::string reply = c.reply;
            if (std::size_t at = reply.find("CODE"); at != std::string::npos)
                reply.replace(at, 4, store.replaceCode);
            // The dereference needs a reply that parses. The broken case is broken only inside the
            // string under "i", so the outer object can still be read.
            game.answer(store.command, *engine::parseJson(reply));
            int done = 0;
            store.store().GetLocalData({});
            game.exchange();
            // The callback has to run once for every reply, also for those that the store cannot
            // use; otherwise whoever waits for the store would hang.
            store.store().FreshLocalData([&] { ++done; });
            game.exchange();
            EXPECT_EQ(game.lastParams(store.command), paramsWith(store, ""));
            EXPECT_EQ(game.readFile(store.file), c.file);
            EXPECT_EQ(store.store().getItem("7"), c.count);
            EXPECT_EQ(done, 1);
        }
    }
}

TEST(ItemStore, RefusesToGiveMoreThanItHolds) {
    ScriptedGame game;
    SuitInfoManager& store = SuitInfoManager::instance();
    store.replace(json("{'30000001': 3}"));
    // Turns the exception into its text, so that one comparison covers both the refusal and its
    // message. An empty result means that nothing was thrown.
    auto errorOf = [&](std::string_view id, int count) -> std::string {
        try {
            store.removeItem(id, count);
        } catch (const MissingGoods& error) {
            return error.what();
        }
        return "";
    };
    EXPECT_EQ(errorOf("30000002", 1), "没有找到相关套装30000002");
    EXPECT_EQ(errorOf("30000001", 4), "套装个数不足30000001 3 del:4");
    // A refused removal takes nothing, not even the 3 that were there.
    EXPECT_EQ(store.getItem("30000001"), 3);
    // The result tells whether any are left: 3 - 2 leaves 1, and the call without a count takes
    // that last one.
    EXPECT_TRUE(store.removeItem("30000001", 2));
    EXPECT_FALSE(store.removeItem("30000001"));
    // At zero the entry itself goes, and the removal has written the file without a call of
    // SaveDB().
    EXPECT_EQ(game.readFile("datas/suitinfo.txt"), "{}");
    // With Save::Later only the memory changes; the file follows at SaveDB().
    store.addItem("30000001", 2, ItemStore::Save::Later);
    EXPECT_EQ(game.readFile("datas/suitinfo.txt"), "{}");
    store.SaveDB();
    EXPECT_EQ(game.readFile("datas/suitinfo.txt"), R"({"30000001":2})");
}

TEST(ItemStore, EndsEveryExchangeThatItBegan) {
    ScriptedGame game;
    std::string order;
    // Both requests are under way before either is answered. Neither callback may be lost, and
    // they run in the order of the calls.
    SuitInfoManager::instance().SyncServerData([&] { order += "a"; });
    SuitInfoManager::instance().FreshLocalData([&] { order += "b"; });
    game.exchange();
    EXPECT_EQ(order, "ab");
}

TEST(ItemStores, ReadAllBeforeTheyAskAndEndWhateverTheServerSays) {
    ScriptedGame game;
    // One store is refused and another finds a file it cannot parse. Neither may keep the rest
    // from being asked or the last callback from running.
    game.answer("B_FRAG", json("{'r': '-1'}"));
    game.writeFile("datas/equipinfo.txt", "{'broken");
    std::string order;
    // Notes how many commands the server had received when reading ended. "read0" shows that no
    // store asked before all files were read.
    ItemStores::load([&] { order += "read" + std::to_string(game.received.size()) + " "; },
                     [&] { order += "done"; });
    game.exchange();
    EXPECT_EQ(order, "read0 done");
    std::string commands;
    for (const ScriptedGame::Received& entry : game.received)
        commands += entry.command + " ";
    EXPECT_EQ(commands, "B_GET B_FRAG B_GETSUIT B_GETOTHER B_GET_UNIONS B_GET_EQUIP B_GET_EQUIP_FRAG ");
}

TEST(ItemStores, DoNotGoOnAskingForOneThatTheServerRefuses) {
    ScriptedGame game;
    game.answer("B_FRAG", json("{'r': '-1'}"));
    ItemStores::load({}, {});
    // A hundred seconds, one at a time, give a repeated question the time to show up. Seven
    // commands are one for each store.
    for (int second = 0; second < 100; ++second)
        game.pass(1);
    EXPECT_EQ(game.received.size(), 7u);
}

TEST(Equipment, IsCountedByItsWholeSourceId) {
    engine::Run run;
    EquipInfoManager& store = EquipInfoManager::instance();
    // The source id is the part behind the bar, or the whole key without one. For 6000001 that is
    // 2 + 4 = 6: the first key counts for 6000002, and 60000012 only begins with the same digits.
    store.replace(json("{'6000001|6000002': 1, 'a|6000001': 2, '6000001': 4, 'b|60000012': 8}"));
    EXPECT_EQ(store.getSourceIdNumFromSouceId("6000001"), 6);
    EXPECT_EQ(engine::writeJson(EquipInfoManager::getSouceIdObjectByIdObject(store.GetInfo())),
              R"({"6000002":1,"6000001":6,"60000012":8})");
    EXPECT_TRUE(EquipInfoManager::IsEquip("7|6000001"));
    EXPECT_TRUE(EquipInfoManager::IsEquipFrag("7000001"));
}

TEST(Stores, SellByTheDigestOfWhatTheyHold) {
    ScriptedGame game;
    Value sale = json("{'1': 2}");
    // A sale sends the digest of the store's holdings first and the goods second, and works
    // without a callback.
    FragInfoManager::instance().sellFrag(sale, {});
    EquipInfoManager::instance().SellEquip(sale, {});
    EquipFragInfoManager::instance().sellFrag(sale, {});
    game.exchange();
    for (std::string_view command : {"B_FRAGSELL", "B_EQUIPS", "B_EQUIPS_FRAG"})
        EXPECT_EQ(game.lastParams(command), "[\"" + engine::md5("") + "\",{\"1\":2}]") << command;
}

} // namespace

} // namespace client
