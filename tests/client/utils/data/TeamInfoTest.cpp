/*
 * Checks the battle team as the server and the player change it. The fixture loads the tables,
 * sets up the managers and then pushes a team, which the tests read back as a short text with one
 * character per slot. Each change goes out as a T_SAVE request, and the scripted server accepts or
 * refuses it when messages are exchanged. Slots, captain and saved parameters have to agree after
 * either answer.
 */
#include "client/utils/data/TeamInfo.h"

#include <gtest/gtest.h>

#include "client/configs/CardConfigManager.h"
#include "client/configs/RoleConfigManager.h"
#include "client/managers/FormationManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

// The battle team has cards a (the captain), b and c in the slots 0, 2 and 3.
class BattleTeam : public testing::Test {
protected:
    BattleTeam() {
        CardConfigManager::instance().initConfig(
            json("{'1000001': {'starleader': [15]},"
                 " '1000002': {'starleader': [15]},"
                 " '1000003': {'starleader': [15, 19, 29]}}"));
        RoleConfigManager::instance().initConfig(json("{'0': {'ctl': 50, 'needexp': 0}}"));
        UserInfoManager::instance().init();
        TeamInfoManager::instance().init();
        game.push("U_SetUser", json("[{'uid': '7', 'exp': 0}]"));
        setTeam("1000001");
    }
    // The captain is named by his number in the card table, not by the id of his card. The list
    // has four entries, and the team fills it up to six slots.
    void setTeam(std::string_view master) {
        Value members =
            json("[['a', '1000001', 0, 0, 0], '', ['b', '1000002', 0, 0, 0], ['c', '1000003', 0, 0, 0]]");
        game.push("T_SetTeam", Value::list({Value::object({{"master", master}, {"members", members}})}));
    }
    static TeamInfo& team() { return *FormationManager::instance().GetCurrentTeamInfo(); }
    static std::string ids() {
        std::string text;
        for (const Ref<CardInfo>& card : team().mebers())
            text += card ? card->id : "-";
        return text;
    }
    void remove(int slot) {
        // Holding the card here keeps it alive while the team lets go of it.
        Ref<CardInfo> card = team().mebers()[slot];
        TeamInfo::removeFromTeamById(*card, [this](const Value&) { ++replies; });
        game.exchange();
    }

    ScriptedGame game;
    int replies = 0;
};

TEST_F(BattleTeam, StaysWhenTheServerSendsNoList) {
    // An empty value is no list, so the earlier team stays in place.
    game.push("T_SetTeam", Value());
    ASSERT_TRUE(TeamInfoManager::instance().battleTeam());
    EXPECT_EQ(TeamInfoManager::instance().battleTeam()->master()->id, "a");
}

TEST_F(BattleTeam, HandsTheCaptainOnWhenHeLeaves) {
    remove(0);
    // The captain moves to b, the first card that is left, already in the request and not only
    // after the answer.
    EXPECT_EQ(game.lastParams("T_SAVE"), R"([["","","b","c","",""],"b",""])");
    EXPECT_EQ(ids(), "--bc--");
    EXPECT_EQ(team().master()->id, "b");
    remove(3);
    EXPECT_EQ(game.lastParams("T_SAVE"), R"([["","","b","","",""],"b",""])");
    EXPECT_EQ(team().master()->id, "b");
    EXPECT_EQ(replies, 2);
}

TEST_F(BattleTeam, StaysAsItIsWhenTheServerRefuses) {
    // This refusal shows a passing tip, while the -1 further down opens a box. The callback runs
    // in both cases, hence the two replies at the end.
    game.answer("T_SAVE", json("{'r': '9509'}"));
    remove(0);
    EXPECT_EQ(ids(), "a-bc--");
    EXPECT_EQ(team().master()->id, "a");
    EXPECT_EQ(game.messages.tips.size(), 1u);
    game.answer("T_SAVE", json("{'r': '-1'}"));
    remove(0);
    ASSERT_EQ(game.messages.boxes.size(), 1u);
    EXPECT_EQ(game.messages.boxes[0].content, "FORMATION_SAVE_FAIL");
    EXPECT_EQ(replies, 2);
}

TEST_F(BattleTeam, HasALeaderButNoCaptainWhenNobodyIsNamed) {
    setTeam("1999999");
    // No member has the number that was sent, so the first card stands in as leader without being
    // the captain. The save then sends null and does not promote him.
    EXPECT_EQ(team().master()->id, "a");
    EXPECT_FALSE(team().checkIsCaptain(*team().master()));
    remove(3);
    EXPECT_EQ(game.lastParams("T_SAVE"), R"([["a","","b","","",""],null,""])");
}

TEST_F(BattleTeam, KnowsWhenAStarCostsTooMuchLeadership) {
    // The team uses 45 of its 50 points of leadership.
    Ref<CardInfo> card = team().mebers()[3];
    // The step adds 4 points: 45 - 15 + 19 = 49, which is still within 50.
    EXPECT_FALSE(team().checkIsLeaderOverByStarup(*card)) << "from 15 to 19";
    // The team holds this very card, so its star counts there as well. The next step costs 10 more
    // and passes 50.
    card->starLv = 1;
    EXPECT_TRUE(team().checkIsLeaderOverByStarup(*card)) << "from 19 to 29";
}

TEST_F(BattleTeam, LosesOnlyTheCardThatNoTableKnows) {
    // The unknown card leaves an empty slot instead of spoiling the whole team, and the short
    // arrays are enough for the known one.
    Ref<TeamInfo> other =
        make<TeamInfo>(json("{'master': '1000002', 'members': [['x', '1999999'], '', ['b', '1000002']]}"));
    EXPECT_EQ(other->numMeber(), 1);
    EXPECT_EQ(other->master()->id, "b");
}

TEST_F(BattleTeam, TakesAndLeavesACardAtATap) {
    FormationManager& formation = FormationManager::instance();
    Ref<CardInfo> card = make<CardInfo>(json("['d', '1000001', 0, 0, 0]"));
    EXPECT_TRUE(formation.AddCard(card));
    // The card shows before the server has answered. It lands in slot 4, although slot 1 is empty
    // too.
    EXPECT_EQ(ids(), "a-bcd-");
    EXPECT_FALSE(formation.AddCard(make<CardInfo>(json("['e', '1000001', 0, 0, 0]"))))
        << "5 waits for a friend";
    // Adding a card that is already in the team takes it out again.
    EXPECT_TRUE(formation.AddCard(card));
    EXPECT_EQ(ids(), "a-bc--");
    game.exchange();
    // Saves made by taps mark empty slots with null, where removeFromTeamById sends empty texts.
    EXPECT_EQ(game.lastParams("T_SAVE"), R"([["a",null,"b","c",null,null],"a",""])");
}

TEST_F(BattleTeam, HasTheCaptainThatTheServerHas) {
    FormationManager& formation = FormationManager::instance();
    formation.RemoveCard(0);
    game.exchange();
    EXPECT_EQ(game.lastParams("T_SAVE"), R"([[null,null,"b","c",null,null],"b",""])");
    EXPECT_TRUE(team().checkIsCaptain(*team().mebers()[2]));

    setTeam("1999999");
    // After a refusal both the card and the state of the captain must return, and that state was
    // that nobody is named.
    game.answer("T_SAVE", json("{'r': '9509'}"));
    formation.RemoveCard(3);
    game.exchange();
    EXPECT_EQ(ids(), "a-bc--");
    EXPECT_FALSE(team().checkIsCaptain(*team().master())) << "nobody is named, as before";
}

} // namespace

} // namespace client
