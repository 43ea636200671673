/*
 * Takes a simulated player through guild robberies, bounties and the war for a city, with a
 * practice server behind him. The GuildWar fixture starts him at home and offers the steps that
 * the tests share; the helpers from Wars.h bring him into a guild, a signing or a battle. Most
 * trouble is staged through player.replies, which puts a scripted answer in place of the server's
 * until it is cleared. The last test needs no player and checks the rounding of costs, amounts and
 * ages.
 */
#include "client/configs/TradeConfigManager.h"
#include "client/managers/AwakeHold.h"
#include "client/managers/CatchUp.h"
#include "client/managers/LayerManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TimerManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/trade/cityPanel/CityFightManager.h"
#include "client/subsys/trade/cityPanel/WaitingPanel.h"
#include "client/subsys/trade/cityPanel/main/MyCityInfo.h"
#include "client/subsys/trade/rewardTask/RewardTaskData.h"
#include "client/subsys/trade/tradeFight/ListItem.h"
#include "client/subsys/trade/tradeFight/TradeFightData.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Json.h"
#include "server/OwnedCard.h"
#include "tests/client/subsys/trade/Wars.h"
#include "tests/support/ServerTest.h"

namespace client::trade {
namespace {

using cityPanel::CityFightManager;
using server::json;

// Each test begins at home as kChampion and must end without a recorded error, which TearDown
// checks even where the test staged refusals.
class GuildWar : public testing::Test {
protected:
    void SetUp() override { ASSERT_TRUE(player.startAtHome(kChampion)); }
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    PlayDriver::Result reads(std::string_view key) { return player.sees(LanguageHelper::T(key)); }
    // The casts to a reference throw if the object is of another type, and the name must be on the
    // screen, since the result of find() is dereferenced unchecked.
    std::string glyphs(std::string_view name) {
        return dynamic_cast<TextureTextField&>(*player.find(name)).text();
    }
    // Skips every battle until this word can be seen.
    PlayDriver::Result skipUntil(std::string_view word) {
        // A turn either taps "skip" or lets 0.4 pass, so that a chain of battles has time to bring
        // up the next one. The limit of 120 turns ends the loop when the word never comes, and the
        // last look then returns the failure.
        for (int turn = 0; turn < 120 && !player.find(word); ++turn) {
            if (!player.tap("skip", 0.1))
                player.pass(0.4);
        }
        return player.sees(word, 1);
    }
    PlayDriver::Result finishBattle() {
        PlayDriver::Result result = player.tap("skip");
        // The battle counts as finished once the movie layer has been taken off its parent.
        return result ? player.waitFor([] { return !LayerManager::instance().movieParent->parent(); })
                      : result;
    }
    // Needs the bounty screen to be open. It skips through however many battles the run has, won
    // or lost, until the result can be closed.
    PlayDriver::Result runBounty() {
        PlayDriver::Result result = player.tap("TRADE_REWARD_ACCEPT");
        if (result)
            result = skipUntil("closeResult");
        return result ? tapAll(player, {"closeResult"}) : result;
    }
    // Of the first challenge that waits for an answer.
    std::string timeToAccept() {
        const auto time = player.findIf([](engine::DisplayObject& object) {
            const auto* text = dynamic_cast<engine::TextField*>(&object);
            // A countdown is recognised by its shape, a colon at index 2 as in "04:15", and by
            // standing directly in a list row. Texts of this width can be compared as strings:
            // "04:13" is less than "04:15". The fallback "none" is greater than any of them, so a
            // missing countdown fails an EXPECT_LT.
            return text && dynamic_cast<tradeFight::ListItem*>(text->parent()) && text->text().find(':') == 2;
        });
        return time ? static_cast<engine::TextField&>(*time).text() : "none";
    }
    // Catches rewards that the client has credited twice, or not at all, compared with the server.
    void expectSameCoins() {
        EXPECT_EQ(UserInfoManager::s_user()->gamePoint, player.onServer().amount("gamepoint"));
    }

    PlayDriver player;
};

// One long day in which each part builds on the last: the gold, the bounties used and the hour all
// carry over, so the parts cannot be reordered.
TEST_F(GuildWar, FromARobberyToTheIncomeOfACity) {
    ASSERT_TRUE(enterGuild(player));
    jumpToHour(player, 8);

    // The player robs another guild. Then he does not answer a raid in time, and is robbed himself.
    ASSERT_TRUE(tapAll(
        player, {"tradeFight", "TRADE_FIGHT_CHALLENGE", "challenge:103", "确定", "TRADE_FIGHT_CHALLENGE"}));
    EXPECT_TRUE(reads("TRADE_CD_NOT_REACH"));
    ASSERT_TRUE(tapAll(player, {"tab1", "tab2", "tab1"})); // The challenge stands in both.
    const std::string left = timeToAccept();
    player.pass(2);
    EXPECT_LT(timeToAccept(), left);
    ASSERT_TRUE(tapAll(player, {"tab0"}));
    player.jump(240); // The view is read anew every minute, but here the row alone asks at its end.
    player.jump(45);
    ASSERT_TRUE(player.sees("公会贡献-15"));
    // The raid cost the guild 15 and the robbery brought it 30, which leaves +15.
    EXPECT_TRUE(player.find("+15")) << "what the guild has gained by both";
    ASSERT_TRUE(tapAll(player, {"tab1"}));
    ASSERT_TRUE(player.sees("公会贡献+30"));

    // Revenge on the next raider, bought out of the rest after another robbery.
    player.jump(1800);
    ASSERT_TRUE(tapAll(
        player, {"TRADE_FIGHT_CHALLENGE", "challenge:103", "确定", "tab0", "TRADE_FIGHT_ACCEPT", "确定"}));
    ASSERT_TRUE(finishBattle());
    // Of the 5000 gold at the start, 20 went for buying out the rest.
    EXPECT_EQ(player.onServer().amount("goldpoint"), 5000 - 20);
    EXPECT_FALSE(player.find("TRADE_FIGHT_ACCEPT"));
    ASSERT_TRUE(player.tap("TRADE_FIGHT_REPLAY"));
    ASSERT_TRUE(finishBattle());
    ASSERT_TRUE(tapAll(player, {"tab2", "tab0"}));
    player.jump(301);
    ASSERT_TRUE(tapAll(player, {"tab2"}));
    EXPECT_EQ(timeToAccept(), "none") << "the other robbery is decided, too";

    // A bounty in one go; the next one is lost with one weak card, and ended after the rest.
    ASSERT_TRUE(tapAll(player, {"home", "rewardTask"}));
    ASSERT_TRUE(runBounty());
    // One bounty is a chain of three battles, each asked for with its own command.
    EXPECT_EQ(player.timesSent("RAVIK_FIGHT"), 3);
    ASSERT_TRUE(tapAll(player, {"TRADE_REWARD_CLEAN", "确定"}));
    // The team is kept aside to be put back below, as the third bounty has to be won again.
    const Value members = player.onServer().team()["members"];
    player.onServer().cards().set("13000009", server::OwnedCard::fresh("", "13000009").array());
    player.onServer().team().set("members", Value::list({"13000009"}));
    ASSERT_TRUE(runBounty());
    // A lost battle breaks the chain: one command more, not three.
    EXPECT_EQ(player.timesSent("RAVIK_FIGHT"), 4);
    player.onServer().team().set("members", members);
    // One second more than ten minutes, so this time the rest runs out by itself instead of being
    // bought off.
    player.jump(601);
    ASSERT_TRUE(runBounty());
    // Three runs are used up, the lost one included, which leaves 2 of 5.
    EXPECT_TRUE(player.sees("今日剩余：2/5"));
    EXPECT_EQ(player.onServer().store("unions")["unionsGold"], 20 + 40);
    expectSameCoins();

    jumpToHour(player, 11);
    ASSERT_TRUE(tapAll(player, {"home", "cityWar", "city1", "TRADE_CITY_SIGN"}));
    EXPECT_TRUE(reads("TRAED_APPLY_SUCCESS"));
    ASSERT_TRUE(tapAll(player, {"TRADE_CITY_SIGN_LIST"}));
    // Forgets what was sent so far, so that the count below covers the closing of the two panels
    // alone. Neither may ask for the cities again.
    player.commands.clear();
    ASSERT_TRUE(tapAll(player, {"close", "close"}));
    EXPECT_EQ(player.timesSent("CITY_ENTER") + player.timesSent("CITY_LOOK_ONE_CITY"), 0);
    // 20.995 hours is 20:59:42, 18 seconds before nine.
    jumpToHour(player, 20.995);
    ASSERT_TRUE(tapAll(player, {"city1", "TRADE_CITY_ENTER", "TRADE_CITY_ACTION"}));
    ASSERT_TRUE(player.sees("winner", 90));
    EXPECT_FALSE(player.find("skip"));
    ASSERT_TRUE(tapAll(player, {"close"}));
    // Closing the first result leads back to the waiting room, where the next fight is awaited.
    ASSERT_TRUE(player.find<cityPanel::WaitingPanel>());
    ASSERT_TRUE(player.sees("winner", 200));
    ASSERT_TRUE(player.sees("shine")); // The result closes by itself.

    const std::int64_t coins = player.onServer().amount("gamepoint");
    ASSERT_TRUE(tapAll(player, {"income"}));
    // The second tap on "income" below must find it already taken.
    EXPECT_EQ(player.onServer().amount("gamepoint"), coins + 20000);
    expectSameCoins();
    EXPECT_FALSE(player.find("shine"));
    player.pass(2);
    player.tapAt({320, 480});
    ASSERT_TRUE(player.tap("income"));
    EXPECT_TRUE(reads("TRADE_ALREADY_GET_REWARD"));
}

TEST_F(GuildWar, AfterAnOutageACityKnowsItsStateAlsoBehindItsList) {
    ASSERT_TRUE(enterSigning(player));
    ASSERT_TRUE(tapAll(player, {"cityWar", "city1", "TRADE_CITY_SIGN_LIST"}));
    // Signs up on the server, behind the back of the client, while the list covers the city. The
    // notice of being outdated then has to refresh the city underneath, or it would still offer
    // the signing.
    server::guild::CityWar(guildsOnServer(player)).sign(ownGuild(player), "1");
    catchUp::news().raise(catchUp::kOutdated);
    ASSERT_TRUE(tapAll(player, {"close"}));
    EXPECT_TRUE(player.find("city/btn4"));
    EXPECT_FALSE(player.find("TRADE_CITY_SIGN"));
}

TEST_F(GuildWar, AChainThatBreaksLeavesNothingFrozen) {
    ASSERT_TRUE(enterGuild(player));
    ASSERT_TRUE(tapAll(player, {"rewardTask", "TRADE_REWARD_ACCEPT"}));
    player.replies["RAVIK_FIGHT"] = json("{'r': '8003'}");
    // The coins change in the middle of the chain, when the screen may be holding the new figure
    // back.
    player.onServer().add("gamepoint", 7);
    hearNews(player);
    ASSERT_TRUE(skipUntil("确定"));
    ASSERT_TRUE(tapAll(player, {"确定"}));
    // A second change after the break: if the broken chain had left the figures held, the
    // comparison at the end would differ.
    player.onServer().add("gamepoint", 1);
    player.replies.clear();
    ASSERT_TRUE(runBounty());
    expectSameCoins();
}

TEST_F(GuildWar, OneWhoIsThrownOutDuringABattleGoesHome) {
    ASSERT_TRUE(enterBattle(player));
    player.pass(2.5);
    ownGuild(player).remove(player.onServer().id());
    hearNews(player);
    ASSERT_TRUE(player.tap("确定"));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    // A minute is enough for anything left over from the battle to show itself: a running fight, a
    // message, a hidden game layer or a hold that keeps the device awake.
    player.pass(60);
    EXPECT_FALSE(CityFightManager::instance().isPlaying());
    EXPECT_EQ(LayerManager::instance().messageParent->childCount(), 0);
    EXPECT_TRUE(LayerManager::instance().gameParent->isVisible());
    EXPECT_EQ(AwakeHold::count(), 0);
}

TEST_F(GuildWar, ABountyBegunInTheLastSecondIsFoughtBeforeTheWar) {
    ASSERT_TRUE(enterSignedUp(player, 20.995));
    ASSERT_TRUE(tapAll(player, {"cityWar", "city1", "TRADE_CITY_ENTER", "TRADE_CITY_ACTION"}));
    ASSERT_TRUE(tapAll(player, {"home", "home", "rewardTask"}));
    // The server is given 0.3 for its answer while less than 0.2 remains on the countdown, so the
    // war begins while the bounty is still being asked for.
    player.serverSeconds = 0.3;
    ASSERT_TRUE(player.waitFor([] {
        return TimerManager::instance().getCountDown(cityPanel::WaitingPanel::FIGHT_TIME)->timeCounter() <
               0.2;
    }));
    ASSERT_TRUE(runBounty());
    // Seen after the bounty's result is closed: the war waited for it and was not dropped.
    EXPECT_TRUE(player.sees("remaining0"));
}

TEST_F(GuildWar, TheWaitingRoomFindsAWayOnWhateverTheServerSays) {
    ASSERT_TRUE(enterSignedUp(player, 20.995));
    // Neither a fight nor an end is named, and both fields are null instead of absent.
    player.replies["CITY_GET_CUR_FIGHT"] = json("{'r': '0', 'recid': null, 'end': null}");
    ASSERT_TRUE(tapAll(player, {"cityWar", "city1", "TRADE_CITY_ENTER", "TRADE_CITY_ACTION",
                                "TRADE_FIGHT_REFRESH", "TRADE_FIGHT_REFRESH"}));
    // Entering and two quick refreshes together ask for the list once.
    EXPECT_EQ(player.timesSent("CITY_JOINLIST"), 1);
    ASSERT_TRUE(player.waitFor([&] { return player.timesSent("CITY_GET_CUR_FIGHT") == 1; }));
    player.pass(26); // The refresh button starts the count anew meanwhile.
    // Five more questions in 26 seconds, about one every five.
    EXPECT_EQ(player.timesSent("CITY_GET_CUR_FIGHT"), 6);

    // The record named here cannot be had, and the player has to be told instead of waiting on.
    player.replies["CITY_GET_CUR_FIGHT"] = json("{'r': '0', 'recid': '987654', 'end': 1}");
    ASSERT_TRUE(player.sees("确定"));
    // With no record and no end the room asks on; after the long jump it has to give up and lead
    // back to the map.
    player.replies["CITY_GET_CUR_FIGHT"] = json("{'r': '0', 'end': 0}");
    player.jump(300);
    ASSERT_TRUE(player.tap("确定"));
    EXPECT_TRUE(reads("TRADE_CITY_WAR_OVER"));
    EXPECT_TRUE(player.sees("city1"));
}

TEST_F(GuildWar, TheLastFightMayNeedAMoment) {
    ASSERT_TRUE(enterSignedUp(player, 20.995));
    player.replies["CITY_GET_CUR_FIGHT"] = json("{'r': '0', 'recid': '', 'end': 0}"); // Not fought yet.
    ASSERT_TRUE(tapAll(player, {"cityWar", "city1", "TRADE_CITY_ENTER", "TRADE_CITY_ACTION"}));
    // Three answers without a fight must not be read as the end of the war, since the fight may
    // still be decided.
    ASSERT_TRUE(player.waitFor([&] { return player.timesSent("CITY_GET_CUR_FIGHT") == 3; }, 60));
    player.pass(1);
    EXPECT_FALSE(player.find(LanguageHelper::T("TRADE_CITY_WAR_OVER")));
    player.replies.clear(); // Now the server names the fight.
    EXPECT_TRUE(player.sees("remaining0", 200));
}

TEST_F(GuildWar, WhoeverIsSentAwayLeavesAlsoWhereNoGuildIsNull) {
    ASSERT_TRUE(enterGuild(player));
    ownGuild(player).remove(player.onServer().id());
    player.replies["U_CH"] = json("{'unionsId': null, 'unionsName': null}");
    hearNews(player);
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    // The null has to become an empty id, because other code tells by the id whether there is a
    // guild.
    EXPECT_EQ(UserInfoManager::s_user()->tradeId, "");
}

TEST_F(GuildWar, TheLastBountyRunGoesOnWhenItCountsFromItsBeginning) {
    ASSERT_TRUE(enterGuild(player));
    ASSERT_TRUE(tapAll(player, {"rewardTask"}));
    ASSERT_TRUE(runBounty());
    player.jump(601);
    Value reply = json("{'r': '0', 'iswin': 1, 'laveGates': 1, 'laveNums': 0, 'laveTime': 600}");
    // Keeps the record number last asked for with BA_GET, so that the scripted reply names a
    // battle the server can really deliver.
    for (const PlayDriver::Command& command : player.commands) {
        if (command.name == "BA_GET")
            reply.set("record", command.params[0]);
    }
    // No runs are left (laveNums 0) although one battle of this run is (laveGates 1). A chain that
    // looked at the runs alone would stop here.
    player.replies["RAVIK_FIGHT"] = reply; // The last run of the day, which the server has counted.
    const int before = player.timesSent("RAVIK_FIGHT");
    ASSERT_TRUE(tapAll(player, {"TRADE_REWARD_ACCEPT", "skip"}));
    // This reply names no further battles and so ends the chain: one command for the first battle
    // and one for the last make before + 2.
    player.replies["RAVIK_FIGHT"] = Value::object({{"r", "0"}, {"record", reply["record"]}, {"iswin", 1}});
    player.pass(5);
    EXPECT_EQ(player.timesSent("RAVIK_FIGHT"), before + 2);
}

TEST_F(GuildWar, TheWaitingRoomTellsWhyThereIsNoFight) {
    ASSERT_TRUE(enterSignedUp(player, 20.995));
    player.replies["CITY_GET_CUR_FIGHT"] = json("{'r': '9504'}");
    ASSERT_TRUE(tapAll(player, {"cityWar", "city1", "TRADE_CITY_ENTER", "TRADE_CITY_ACTION"}));
    EXPECT_TRUE(player.sees(LanguageHelper::GetError("9504")));
}

TEST_F(GuildWar, TheWaitingRoomPilesUpNoQuestionsWithoutAnAnswer) {
    // 20.95 hours is 20:57, three minutes before the war.
    ASSERT_TRUE(enterSignedUp(player, 20.95));
    ASSERT_TRUE(tapAll(player, {"cityWar", "city1", "TRADE_CITY_ENTER", "TRADE_CITY_ACTION"}));
    player.isServerSilent = true;
    player.pass(110);
    player.isServerSilent = false;
    // Drops the record of the silent time, so that a pile of waiting questions sent off together
    // by the retry would be counted.
    player.commands.clear();
    ASSERT_TRUE(player.tap(LanguageHelper::T("RETRY")));
    player.pass(2);
    EXPECT_EQ(player.timesSent("CITY_JOINLIST"), 1);
}

TEST_F(GuildWar, TheWaitingRoomAnswersTapsAndAsksOnInSilence) {
    // 36 seconds before nine, so the 90 seconds of errors below reach across the beginning of the
    // battle.
    ASSERT_TRUE(enterSignedUp(player, 20.99));
    ASSERT_TRUE(tapAll(player, {"cityWar", "city1", "TRADE_CITY_ENTER", "TRADE_CITY_ACTION"}));
    player.httpError = 500; // Also when the battle begins.
    player.pass(90);
    // The room's own questions fail without a dialog; a refresh that the player asks for himself
    // does report its failure.
    EXPECT_FALSE(player.find("确定"));
    ASSERT_TRUE(tapAll(player, {"TRADE_FIGHT_REFRESH", "确定"}));
    player.httpError.reset();
    EXPECT_TRUE(player.sees("remaining0", 40));
}

TEST_F(GuildWar, TheCallToACitysIncomeEndsOnceTheMapHasNone) {
    ASSERT_TRUE(enterGuild(player));
    NotificationManager& notices = NotificationManager::instance();
    // The notice is raised before each visit, and the map decides whether it stays: only an income
    // that is due keeps it, not one already taken and not a missing city.
    for (const auto& [city, isDue] : {std::pair{"{'id': '1', 'canget': 1}", true},
                                      {"{'id': '1', 'canget': 0}", false},
                                      {"null", false}}) {
        player.replies["CITY_ENTER"] = Value::object({{"r", "0"}, {"mycity", json(city)}});
        notices.setNoticeObject(MessageBCEnum::NO_UNIONS_CITY_REWARD, 1);
        ASSERT_TRUE(tapAll(player, {"cityWar", "home"}));
        EXPECT_EQ(notices.getNoticeObject(MessageBCEnum::NO_UNIONS_CITY_REWARD).isTrue(), isDue) << city;
    }
}

TEST_F(GuildWar, PlaysARecordByItsTimesAndRefusesOneWithoutDuels) {
    ASSERT_TRUE(enterGuild(player));
    // The record mixes the forms that have to be understood: ids as text and as numbers, and a
    // master as an object with the key '1' or as a list whose index 1 holds the card. The winner
    // '7' is the unionsId of the top guild, whose name "T" is shown at the end.
    Value record = json(R"({'w': '7', 'info': {
        'top': {'list': [{'id': 1, 'name': 'a', 'master': {'1': '13000001'}}], 'union': {'unionsId': 7, 'unionsName': 'T'}},
        'bottom': {'list': [{'id': 2, 'name': 'b', 'master': [0, '13000002']}, {'id': 3, 'name': 'c', 'master': [0, '13000003']}],
                   'union': {'unionsId': 8, 'unionsName': 'B'}}},
        'f': [{'r': 1, 'w': 'top', 'u': {'id': '1', 'b': 1, 'a': 0.5, 'd': 5}, 'd': {'id': 2, 'b': 1, 'a': 0, 'd': 9}},
              {'r': 9, 'w': 'top', 'u': {'id': 1, 'b': 0.5, 'a': 0.1, 'd': 4}, 'd': {'id': 3, 'b': 1, 'a': 0, 'd': 9}}]})");
    int closed = 0;
    auto play = [&](const std::string& text) {
        CityFightManager::instance().Play(text, {.canSkip = true, .onClose = [&] { ++closed; }});
    };
    play(engine::writeJson(record));
    player.pass(2.5);
    // Two of two stand at 2.5 seconds, one of two at 4.3 after the first duel. No winner may show
    // at 7.2, yet one must by 7.8. Changing the times in the record shifts all of these.
    EXPECT_EQ(glyphs("remaining0"), "2l2");
    player.pass(1.8);
    EXPECT_EQ(glyphs("remaining0"), "1l2");
    EXPECT_EQ(glyphs("wins"), "1");
    EXPECT_TRUE(player.find("第2回合"));
    player.pass(2.9);
    EXPECT_FALSE(player.find("winner"));
    ASSERT_TRUE(player.sees("winner", 0.6));
    EXPECT_EQ(dynamic_cast<engine::TextField&>(*player.find("winner")).text(), "T");

    play(engine::writeJson(record)); // This battle closes the first one.
    EXPECT_EQ(closed, 1);
    ASSERT_TRUE(player.sees("skip"));
    const engine::Stage& stage = player.app().gameStage();
    const engine::Rectangle skip = player.find("skip")->bounds(&stage);
    // The skip button must not cover the counter beside it.
    EXPECT_TRUE(engine::common(skip, player.find("remaining1")->bounds(&stage)).isEmpty());
    ASSERT_TRUE(player.tap("skip"));
    // After a skip the result closes by itself, which calls onClose for the second battle.
    player.pass(12);
    EXPECT_EQ(closed, 2);

    // No fighter has the id 4, so this duel cannot be played. The change goes through a temporary
    // Value and counts on its sharing the contents of record.
    Value(record["f"][1]["d"]).set("id", 4);
    for (const std::string& text :
         {engine::writeJson(record), std::string(R"({"f": []})"), std::string("[]")}) {
        const int before = closed;
        play(text);
        // A refused record still reports its close once, so whoever waits for onClose is not left
        // hanging, and no hold on the device remains.
        EXPECT_EQ(closed, before + 1);
        EXPECT_TRUE(player.sees("没有战斗"));
        EXPECT_EQ(AwakeHold::count(), 0);
    }
}

TEST_F(GuildWar, ACityOffersWhatItsStateAllows) {
    struct Case {
        int signedUp;
        int signedFor;
        int phase;
        std::string_view shown;
    };
    // The first case has 4 of 4 signed up and also a city signed for: btn5 goes before btn4. An
    // empty text means that none of the four controls may show. The last case has to stay last,
    // since its reply is still in force when the city is opened again below.
    const Case cases[] = {{4, 1, 2, "city/btn5"},
                          {1, 3, 2, "city/btn4"},
                          {1, 3, 4, "city/label_4"},
                          {1, -1, 5, "city/label_4"},
                          {1, -1, 1, "TRADE_CITY_SIGN"},
                          {1, -1, 0, ""},
                          {1, -1, 6, ""},
                          {1, -1, 2, "TRADE_CITY_SIGN"}};
    // Weekdays count from 0 for Monday: 6 is Sunday and 2 is Wednesday, as the text expected below
    // shows.
    const Value days = json(
        "{'sign': [{'weekday': 0, 'hour': 9}, {'weekday': 6, 'hour': 20}],"
        "'join': {'weekday': 2, 'hour': 21}}");
    ASSERT_TRUE(enterGuild(player, server::guild::kElder));
    ASSERT_TRUE(player.tap("cityWar"));
    for (const Case& c : cases) {
        player.replies["CITY_LOOK_ONE_CITY"] = Value::object({{"r", "0"},
                                                              {"cityCfg", Value::list({c.signedUp, 4})},
                                                              {"signgeCity", c.signedFor},
                                                              {"sign", days["sign"]},
                                                              {"join", days["join"]},
                                                              {"cdtype", c.phase}});
        ASSERT_TRUE(tapAll(player, {"city1"}));
        for (std::string_view control : {"city/btn5", "city/btn4", "city/label_4", "TRADE_CITY_SIGN"})
            EXPECT_EQ(player.find(control) != nullptr, control == c.shown) << c.phase << control;
        EXPECT_TRUE(player.find("报名：星期一 9:00　至　星期日 20:00\n入场：星期三 21:00"));
        ASSERT_TRUE(tapAll(player, {"close"}));
    }
    // The button is offered, but the client itself turns the tap down, so no CITY_SIGN goes out.
    ASSERT_TRUE(tapAll(player, {"city1", "TRADE_CITY_SIGN"}));
    EXPECT_TRUE(reads("TRADE_APPLY_LIMIT"));
    EXPECT_EQ(player.timesSent("CITY_SIGN"), 0);
}

TEST_F(GuildWar, ACityIsAskedForAnewAfterItsWar) {
    ASSERT_TRUE(enterGuild(player));
    player.replies["CITY_LOOK_ONE_CITY"] = json("{'r': '0', 'cityCfg': [1, 4], 'acttype': 1}");
    player.replies["CITY_FIGHTVS"] = json("{'r': '0', 'end': 60}");
    ASSERT_TRUE(tapAll(player, {"cityWar", "city1", "TRADE_CITY_ENTER"}));
    // While the player sits in the waiting room the war ends and the city gets a new owner.
    // Leaving has to ask for both the city and the map again, as either could still show the old
    // state.
    player.replies["CITY_LOOK_ONE_CITY"] = json("{'r': '0', 'cityCfg': [1, 4], 'acttype': 0}");
    player.replies["CITY_ENTER"] =
        json("{'r': '0', 'canJoinCity': [1], 'cityStatus': {'1': {'unionsName': '新主人', 'lv': 3}}}");
    ASSERT_TRUE(tapAll(player, {"close"}));
    EXPECT_TRUE(player.find("新主人")) << "in its detail";
    EXPECT_TRUE(player.find("TRADE_CITY_RECORDS"));
    EXPECT_FALSE(player.find("TRADE_CITY_ENTER")) << "it would lead to nobody";
    ASSERT_TRUE(tapAll(player, {"close"}));
    EXPECT_TRUE(player.find("新主人")) << "on the map";
}

TEST_F(GuildWar, TheReaderOfALogStaysOnHisPageUntilHeLeaves) {
    player.replies["UN_GETPKLOG"] =
        json("{'r': '0', 'itemcount': 40, 'list': [{'id': '1_2_3'}, {'id': '2_2_3'}]}");
    ASSERT_TRUE(enterGuild(player));
    ASSERT_TRUE(tapAll(player, {"tradeFight", "nextPage"}));
    const int asked = player.timesSent("UN_PKBASEINFO");
    // Just over a minute, enough for one renewal of the view; it must not throw the reader back to
    // the first page.
    player.pass(62);
    EXPECT_EQ(player.timesSent("UN_PKBASEINFO"), asked + 1);
    EXPECT_TRUE(player.find("previousPage"));
    ASSERT_TRUE(tapAll(player, {"home"}));
    player.pass(62);
    // The count stands still after leaving, so the renewal ends with the screen. Coming back
    // starts on the first page.
    EXPECT_EQ(player.timesSent("UN_PKBASEINFO"), asked + 1);
    ASSERT_TRUE(tapAll(player, {"tradeFight"}));
    EXPECT_FALSE(player.find("previousPage"));
}

TEST_F(GuildWar, ChallengesGoOnWhenTheirPageCannotBeReadAnew) {
    // Chooses the answer by what is asked: offset 0 is the first page, the second command overall
    // is the first look at the next page, and later looks at that page fail. This relies on the
    // command being counted before the handler runs.
    player.onCommand = [&](const PlayDriver::Command& sent) {
        if (sent.name == "UN_GETPKLOG")
            player.replies[sent.name] =
                json(sent.params[1] == 0 ? "{'r': '0', 'itemcount': 22, 'list': [{'id': '1_2_3'}]}"
                     : player.timesSent(sent.name) == 2
                         ? "{'r': '0', 'list': [{'id': '2_2_3', 'attackLeaveTime': 5},"
                           "{'id': '3_2_3', 'attackLeaveTime': 300}]}"
                         : "{'r': '608'}");
    };
    player.replies["UN_GETAPKLOG"] =
        json("{'r': '0', 'item': {'result': 3, 'donatesToTrade': 12, 'attackLeaveTime': 0}}");
    ASSERT_TRUE(enterGuild(player));
    ASSERT_TRUE(tapAll(player, {"tradeFight", "nextPage"}));
    player.pass(100);
    EXPECT_GT(player.timesSent("UN_GETPKLOG"), 3);
    EXPECT_EQ(player.timesSent("UN_GETAPKLOG"), 1) << "the first is decided once";
    EXPECT_TRUE(player.find(LanguageHelper::T("TRADE_TRADE_DONATION") + "+12"));
    // The second challenge had 300 seconds, so after 100 about 03:20 remain: its countdown goes on
    // despite the failed renewals.
    EXPECT_LT(timeToAccept(), "03:30");
}

TEST_F(GuildWar, ACityWithoutAPictureCanBeSeenAndTapped) {
    ASSERT_TRUE(enterGuild(player));
    // The Value shares its contents with the manager, which is how the added city gets onto the
    // map.
    Value cities = TradeConfigManager::instance().getCityInfo();
    cities.append(json("{'cityID': '9', 'cityName': '海风城', 'rewardDesc': '50000004', 'x': 330, 'y': 20}"));
    ASSERT_TRUE(tapAll(player, {"cityWar"}));
    EXPECT_TRUE(player.sees("海风城"));
    ASSERT_TRUE(player.tap("city9"));
    EXPECT_TRUE(reads("TRADE_CITY_CLOSE"));
}

TEST(GuildWarFigures, AreRoundedAsTheServerRoundsThem) {
    // Each minute begun costs 3: 61 seconds are two minutes and cost 6, 121 are three and cost 9.
    for (const auto& [seconds, cost] : {std::pair{0.5, 3}, {60, 3}, {61, 6}, {121, 9}}) {
        tradeFight::TradeFightData header;
        header.reset(
            Value::object({{"challengeLeaveTime", seconds}, {"clearChallegeLeaveTimeGoldPoint", 3}}));
        EXPECT_EQ(header.clearingCost(), cost) << seconds;
    }
    // The figures follow 4 plus 1 for each full 15 seconds: 59 seconds give 4 + 3 = 7, and 3600
    // give 4 + 240 = 244. No rest costs nothing.
    for (const auto& [seconds, cost] : {std::pair{0, 0}, {1, 4}, {30, 6}, {59, 7}, {60, 8}, {3600, 244}})
        EXPECT_EQ(RewardTaskInitData(Value::object({{"laveTime", seconds}})).clearingCost(), cost) << seconds;
    // From 10000 on, amounts are shown in units of ten thousand with one decimal, rounded: 12500
    // is 1.25 and becomes 1.3, while 99960 is 9.996 and becomes 10.0.
    for (const auto& [amount, shown] :
         {std::pair{9999, "9999"}, {10000, "1.0w"}, {12500, "1.3w"}, {99960, "10.0w"}})
        EXPECT_EQ(cityPanel::amountGlyphs(amount), shown);
    // The pairs 59 and 60, and 2399 and 2400, lie on either side of a step; the new text begins
    // exactly at the full minute.
    for (const auto& [seconds, key] : {std::pair{59, "TRADE_JUST"},
                                       {60, "TRADE_1_MIN_AGO"},
                                       {2399, "TRADE_20_MIN_AGO"},
                                       {2400, "TRADE_40_MIN_AGO"}})
        EXPECT_EQ(tradeFight::ageKey(seconds), key);
}

} // namespace
} // namespace client::trade
