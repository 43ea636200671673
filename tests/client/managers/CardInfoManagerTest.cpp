/*
 * Checks the cache of card records, which keeps one shared object for each card id and asks the
 * server with T_GINFO for those it lacks. Answers arrive when `game.exchange()` runs, so a test
 * scripts the reply, fetches, exchanges and then looks at `got`.
 */
#include "client/managers/CardInfoManager.h"

#include <gtest/gtest.h>

#include "client/configs/CardConfigManager.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

class CardCache : public testing::Test {
protected:
    CardCache() { CardConfigManager::instance().initConfig(json("{'1000001': {}, '1000002': {}}")); }
    void fetch(std::string_view id) {
        CardInfoManager::SyncGetCardInfo(id, [this](const Ref<CardInfo>& card) { got.push_back(card); });
    }

    ScriptedGame game;
    std::vector<Ref<CardInfo>> got;
};

TEST_F(CardCache, KeepsOneRecordForEachKindOfCard) {
    Ref<CardInfo> card = CardInfoManager::CreateCardInfo(json("['a', '1000001', 5, 0, 0]"));
    // The second entry is the card's id and the third its experience. A known id updates the
    // existing object in place, so `card`, taken earlier, now shows 50 instead of 5.
    EXPECT_EQ(CardInfoManager::CreateCardInfo(json("['a', '1000001', 50, 0, 0]")), card);
    EXPECT_EQ(card->exp, 50);
    CardInfoManager::CreateCardInfoWithOutCache(json("[0, '1000002', 0, 0, 0]"));
    EXPECT_FALSE(CardInfoManager::GetCardInfo("1000002"));
    CardInfoManager::RemoveCardInfo(*card);
    EXPECT_FALSE(CardInfoManager::GetCardInfo("1000001"));
}

TEST_F(CardCache, AnswersLaterEvenWhenItKnowsTheCard) {
    Ref<CardInfo> card = CardInfoManager::CreateCardInfo(json("['a', '1000001', 5, 0, 0]"));
    fetch("1000001");
    // The callback never runs inside the call, even for a cached card, so callers can rely on one
    // order of events. No request is sent for it either.
    EXPECT_TRUE(got.empty());
    game.exchange();
    ASSERT_EQ(got.size(), 1u);
    EXPECT_EQ(got[0], card);
    EXPECT_TRUE(game.received.empty());
}

TEST_F(CardCache, AsksTheServerOnceForAllWhoWait) {
    game.answer("T_GINFO", json("{'r': '0', 'i': ['a', '1000001', 5, 0, 0]}"));
    fetch("1000001");
    fetch("1000001");
    game.exchange();
    ASSERT_EQ(got.size(), 2u);
    EXPECT_EQ(got[0], got[1]);
    // The second fetch joins the request that is already under way, and both callers get the same
    // object.
    EXPECT_EQ(game.received.size(), 1u);
    EXPECT_EQ(CardInfoManager::GetCardInfo("1000001"), got[0]);
}

TEST_F(CardCache, GivesABareCardAfterAFailureAndAsksAgainNextTime) {
    game.answer("T_GINFO", json("{'r': '-1'}"));
    fetch("1000001");
    fetch("1999999"); // This card is not in the table either.
    game.exchange();
    ASSERT_EQ(got.size(), 2u);
    // A failure still answers, with a card that has its id and default values, so callers need not
    // handle null.
    EXPECT_EQ(got[0]->sourceID, "1000001");
    EXPECT_EQ(got[0]->equipColor, 1);
    EXPECT_EQ(got[1]->sourceID, "1999999");
    // The bare card stays out of the cache. If it were kept, the next fetch would return it and
    // never ask for the real one.
    EXPECT_FALSE(CardInfoManager::GetCardInfo("1000001"));
    game.answer("T_GINFO", json("{'r': '0', 'i': ['a', '1000001', 5, 0, 0]}"));
    fetch("1000001");
    game.exchange();
    EXPECT_EQ(got.back()->exp, 5);
}

} // namespace

} // namespace client
