/*
 * Holds the expected traffic of TradeModule: guild membership and ranks, skills and donations, the
 * guild shop, fights between guilds, city battles and the RAVIK commands. A row's function makes
 * one call with fixed arguments, and the test in CommandTest.cpp compares the first message the
 * server gets with the row's command and parameter text. The arguments are made up so that a
 * swapped or dropped one changes that text, as with "u1" and "tom" in UNIONS_KICK. Rows follow the
 * areas of the module, with blank lines between them.
 */
#pragma once

#include "client/module/TradeModule.h"
#include "tests/client/module/CommandCase.h"

namespace client {

// Returns the shared instance by reference, so all rows talk to the same TradeModule object and
// whatever it keeps can outlast a row.
inline TradeModule& guild() {
    return TradeModule::instance();
}

// Some rows pin values that the call does not show. kPromote must go out as 1 and kDemote as 0.
// The three UN_GETPKLOG methods share one command and differ in the last parameter, "attack",
// "defend" or "user", while an empty text is put in front: GetTradeFightAttack(0, 20) becomes
// ["",0,20,"attack"]. Ids such as "3" stay quoted while page numbers do not, and a call without
// arguments sends [] rather than null. CITY_JOINLIST is the one row here whose request must not
// make the player wait.
inline const CommandCase kGuildCases[] = {
    {"UNIONS_INIT", "[0,20]", [](OnReply done) { guild().InitTradeData(0, 20, done); }},
    {"UNIONS_SEARCH", R"(["wolves"])", [](OnReply done) { guild().SearchTrade("wolves", done); }},
    {"UNIONS_APPLY", R"(["g1"])", [](OnReply done) { guild().ApplyTrade("g1", done); }},
    {"UNIONS_SETUP", R"(["wolves"])", [](OnReply done) { guild().CreateTrade("wolves", done); }},
    {"UNIONS_ENERT", "[]", [](OnReply done) { guild().MyTradeData(done); }},
    {"UNIONS_ADD_NOTES", R"(["hello"])", [](OnReply done) { guild().CreateNote("hello", done); }},

    {"UNIONS_ADDMEMBERS_INIT", "[0,20]", [](OnReply done) { guild().ApplayTradeData(0, 20, done); }},
    {"UNIONS_ADDMEMBERS", R"([["u1","u2"]])",
     [](OnReply done) {
         // The names form one parameter, which is why the expected text has two pairs of brackets.
         // With a single pair, ["u1","u2"] would be two parameters and the comparison would fail.
         guild().PassApply(Value::list({"u1", "u2"}), done);
     }},
    {"UNIONS_DELAPPLYMEMBERS", R"([["u1","u2"]])",
     [](OnReply done) {
         // Same shape as PassApply above. Only the command tells the server whether these
         // applicants are taken or refused, so a mix-up of the two would show in the command and
         // not in the parameters.
         guild().RefuseApply(Value::list({"u1", "u2"}), done);
     }},
    {"UNIONS_MEMBERS", "[0,20]", [](OnReply done) { guild().GetMemberListData(0, 20, done); }},
    {"UNIONS_MEMBERS_RANK", "[0,20]", [](OnReply done) { guild().GetWeekRankData(0, 20, done); }},
    {"UNIONS_PROMOTION_INIT", R"([1,"u1"])",
     [](OnReply done) { guild().GetPromoteListData(TradeModule::kPromote, "u1", done); }},
    {"UNIONS_PROMOTION", R"([0,"u1","tom","3"])",
     [](OnReply done) { guild().Promote(TradeModule::kDemote, "u1", "tom", "3", done); }},
    {"UNIONS_QUIT", "[]", [](OnReply done) { guild().ExitTrade(done); }},
    {"UNIONS_DISMISS", "[]", [](OnReply done) { guild().DissolveMember(done); }},
    {"UNIONS_KICK", R"(["u1","tom"])", [](OnReply done) { guild().KickMember("u1", "tom", done); }},
    {"UNIONS_STEPPEDBACK", R"(["u1","tom"])", [](OnReply done) { guild().TransferBoss("u1", "tom", done); }},

    {"UNIONS_UNIONSKILLINIT", "[]", [](OnReply done) { guild().GetTechnologyInfo(done); }},
    {"UNIONS_UNIONSKILL", R"(["str"])", [](OnReply done) { guild().AddSkillLevel("str", done); }},
    {"UNIONS_PERSONKILL_INIT", "[]", [](OnReply done) { guild().GetMatchPointInfo(done); }},
    {"UNIONS_RESET_KILL", "[]", [](OnReply done) { guild().ResetSKills(done); }},
    {"UNIONS_DONATIONS", "[1,500]", [](OnReply done) { guild().Donate(1, 500, done); }},
    {"UNIONS_ADD_PERSON_KILL", R"([["str","com"]])",
     [](OnReply done) {
         // The pair is wrapped like the applicants' lists and must keep the caller's order, "str"
         // before "com".
         guild().SaveMatch(Value::list({"str", "com"}), done);
     }},
    {"UNIONS_DONATIONS_INIT", "[]", [](OnReply done) { guild().getPersonalDoantionInfo(done); }},
    {"UNIONS_SHOP_GET_SHOP_INFO", "[0,20]", [](OnReply done) { guild().getTradeBankInfo(0, 20, done); }},
    {"UNIONS_SHOP_EXCHANGE_ITEM", R"(["9"])", [](OnReply done) { guild().tradeBackBuyItem("9", done); }},

    {"UN_PKBASEINFO", "[]", [](OnReply done) { guild().GetTradeFight(done); }},
    {"UN_GETPKLIST", "[0,20]", [](OnReply done) { guild().GetTradeChallengeData(0, 20, done); }},
    {"UN_SEARCH", R"(["wolves"])", [](OnReply done) { guild().SearchChallengeTrade("wolves", done); }},
    {"UN_ATTACK", R"(["g1"])", [](OnReply done) { guild().TradeChallegeChallege("g1", done); }},
    {"UN_DEFEND", R"(["k1"])", [](OnReply done) { guild().TradeFightAccept("k1", done); }},
    {"UN_CPKCD", "[]", [](OnReply done) { guild().ClearTradeFightChallegeLeaveTime(done); }},
    {"UN_GETPKLOG", R"(["",0,20,"attack"])", [](OnReply done) { guild().GetTradeFightAttack(0, 20, done); }},
    {"UN_GETPKLOG", R"(["",0,20,"defend"])", [](OnReply done) { guild().GetTradeFightDefense(0, 20, done); }},
    {"UN_GETPKLOG", R"(["",0,20,"user"])", [](OnReply done) { guild().GetTradeFightMyState(0, 20, done); }},
    {"UN_GETAPKLOG", R"(["k1"])", [](OnReply done) { guild().GetTradeFightItem("k1", done); }},

    {"CITY_ENTER", "[]", [](OnReply done) { guild().InitCityData(done); }},
    {"CITY_GET_CITY_DAILY_REWARD", R"(["3"])", [](OnReply done) { guild().GetCityReward("3", done); }},
    {"CITY_LOOK_ONE_CITY", R"(["3"])", [](OnReply done) { guild().GetCityInfo("3", done); }},
    {"CITY_SIGN", R"(["3"])", [](OnReply done) { guild().SignUp("3", done); }},
    {"CITY_JOIN", R"(["3"])", [](OnReply done) { guild().SignList("3", done); }},
    {"CITY_JOINLIST", R"(["3"])", [](OnReply done) { guild().GetWaitingData("3", done); }, PlayerWaits::No},
    {"CITY_GET_CUR_FIGHT", "[]", [](OnReply done) { guild().GetBattleData(done); }},
    {"CITY_SIGNLIST", R"(["3"])", [](OnReply done) { guild().GetApplyData("3", done); }},
    {"CITY_FIGHTVS", R"(["3"])", [](OnReply done) { guild().GetEnterData("3", done); }},
    {"CITY_GETRECORD", R"(["3"])", [](OnReply done) { guild().GetRecordData("3", done); }},

    {"RAVIK_INIT", "[]", [](OnReply done) { guild().RewardTaskInit(done); }},
    {"RAVIK_FIGHT", "[]", [](OnReply done) { guild().rewardTaskFight(done); }},
    {"RAVIK_CLEAN", "[50]", [](OnReply done) { guild().rewardTaskClean(50, done); }},
};

} // namespace client
