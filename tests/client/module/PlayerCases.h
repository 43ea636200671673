/*
 * Covers the calls around the player's own account: login and registration, user data, online
 * gifts, the bag, and the long run of battle commands. CommandTest.cpp makes each call in turn and
 * compares the JSON text the server receives. Several wrappers add or change something on the way,
 * such as a platform field, a digest or a flag, and those rows matter most when a wrapper is
 * edited.
 */
#pragma once

#include "client/module/BagModule.h"
#include "client/module/BattleModule.h"
#include "client/module/MainPanelModule.h"
#include "client/module/PlayerModule.h"
#include "client/module/UserModule.h"
#include "tests/client/module/CommandCase.h"

namespace client {

inline UserModule& user() {
    return UserModule::instance();
}
inline BattleModule& battle() {
    return BattleModule::instance();
}

// The digest of an empty store is that of the empty text.
#define EMPTY_DIGEST "\"d41d8cd98f00b204e9800998ecf8427e\""

// EMPTY_DIGEST is a string literal, so the compiler joins it with the pieces around it into one
// text. The three rows with it hold only while the store is empty when they run. SyncLock's true
// must arrive as 1, yet EnterBigMission's true stays true. BuyChooseDict and BuyDice share
// BA_BUYDICT: the first sends a fixed 1, the second the number it is given. Calls without
// parameters differ too: BA_ROLL sends null, BA_PRO sends [].
inline const CommandCase kPlayerCases[] = {
    {"U_FML", "null", [](OnReply done) { user().CreateAndLogin(done); }},
    {"U_FLOGIN", R"(["tom","secret","",{"platform":"ZN"}])",
     [](OnReply done) { user().Login("tom", "secret", "", {}, done); }},
    {"U_FLOGIN", R"(["tom","secret","sig",{"platform":"ZN","a":1}])",
     [](OnReply done) {
         // The caller's platform must not win: "old" is replaced by "ZN", while the extra field
         // "a" is kept. The row before shows that the field is also added when the object is
         // empty.
         user().Login("tom", "secret", "sig", Value::object({{"platform", "old"}, {"a", 1}}), done);
     }},
    {"U_PFLOGIN", R"(["77","token","",{"platform":"ZN"}])",
     [](OnReply done) { user().PfLogin("77", "token", "", {}, done); }},
    {"U_REG", R"(["tom","secret","code"])",
     [](OnReply done) { user().Register("tom", "secret", "code", done); }},
    {"SS_BUYENERGY", "[1]", [](OnReply done) { user().BuyEnergy(done); }},
    {"U_USERINFO", "[]", [](OnReply done) { user().UpdateUserInfo(done); }, PlayerWaits::No},
    {"PLAY_PLAYERINFO", R"(["ann"])",
     [](OnReply done) { PlayerModule::instance().GetPlayerInfo("ann", done); }},
    {"ACTIVATE_ONLINE", "[]", [](OnReply done) { MainPanelModule::instance().GetOnlineGift(done); }},
    {"ACTIVATE_CARD", "[]", [](OnReply done) { MainPanelModule::instance().GetNextDayGift(done); }},

    {"B_MULTISELL", "[" EMPTY_DIGEST R"(,{"1000001":2}])",
     [](OnReply done) {
         // The ids and counts stay together in one object after the digest, whereas SyncSell below
         // sends its id and count as two parameters.
         BagModule::instance().SyncSellBag(Value::object({{"1000001", 2}}), done);
     }},
    {"B_SELL", "[" EMPTY_DIGEST R"(,"1000001",2])",
     [](OnReply done) { BagModule::instance().SyncSell("1000001", 2, done); }},
    {"B_LOCK", "[" EMPTY_DIGEST R"(,"1000001",1])",
     [](OnReply done) { BagModule::instance().SyncLock("1000001", true, done); }},

    {"BA_FIGHT", R"(["r1"])", [](OnReply) { battle().Fight("r1"); }, PlayerWaits::Yes, 0},
    {"BA_REWARD", "null", [](OnReply done) { battle().GetReward(done); }},
    {"BA_ROLL", "null", [](OnReply done) { battle().Roll(done); }},
    {"BA_GET", R"(["rec"])", [](OnReply done) { battle().GetRecord("rec", done); }},
    {"BA_PRO", "[]", [](OnReply done) { battle().GetProcess(done); }},
    {"BA_SAVE_ERROR", R"(["rec","text"])", [](OnReply done) { battle().SaveError("rec", "text", done); }},
    {"BA_FIGHTNPC", R"(["10000",[3,4],["yes"]])",
     [](OnReply done) {
         // The braced pair must arrive as a nested array, [3,4], and the list after it as another.
         battle().FightNpc("10000", {3, 4}, Value::list({"yes"}), done);
     }},
    {"BA_PVP", R"(["10000",[3,4],"u2"])",
     [](OnReply done) {
         // Unlike in FightNpc, the last parameter is plain text and not a list.
         battle().FightPVP("10000", {3, 4}, "u2", done);
     }},
    {"BA_BEETLE", R"(["10000",[3,4],"hi"])",
     [](OnReply done) {
         battle().SendMsg("10000", {3, 4}, "hi", done);
     }},
    {"BA_CHECKACTIVE", R"(["10000",[3,4]])",
     [](OnReply done) {
         // Nothing follows the pair here, so the array has two entries.
         battle().CheckActive("10000", {3, 4}, done);
     }},
    {"BA_CHECKTIPSACTIVE", R"(["10000",[3,4]])",
     [](OnReply done) {
         // Sends the same parameters as CheckActive, so the command alone tells the two apart.
         battle().CheckTipsActive("10000", {3, 4}, done);
     }},
    {"BA_BUYDICT", "[1]", [](OnReply done) { battle().BuyChooseDict(done); }},
    {"BA_BUYDICT", "[5]", [](OnReply done) { battle().BuyDice(5, done); }},
    {"BA_GIVEUP", R"(["10000"])", [](OnReply done) { battle().GiveUpBattle("10000", done); }},
    {"BA_VAIL", R"(["10000",[["m",1]]])",
     [](OnReply done) {
         // Without a last argument this request goes out in the background, hence PlayerWaits::No.
         // The next row passes PlayerWaits::Yes and expects the waiting, and also shows that an
         // empty list is still sent, as [].
         battle().SubmitLocalData("10000", Value::list({Value::list({"m", 1})}), done);
     },
     PlayerWaits::No},
    {"BA_VAIL", R"(["10000",[]])",
     [](OnReply done) { battle().SubmitLocalData("10000", Value::list(), done, PlayerWaits::Yes); }},
    {"BA_ENTERB", R"(["10000",true])", [](OnReply done) { battle().EnterBigMission("10000", done); }},
    {"BA_ENTER", R"(["10000"])", [](OnReply done) { battle().EnterMission("10000", done); }},
    {"BA_BOX_INIT", R"(["m1"])", [](OnReply done) { battle().GetLuckDrawItems("m1", done); }},
    {"BA_BOX_REWARD", R"(["m1"])", [](OnReply done) { battle().GetLuckDrawItem("m1", done); }},
    {"BA_HEALING", R"(["10000"])", [](OnReply done) { battle().UseMedicine("10000", done); }},
    {"BA_BUYRISK", R"([1,"10000"])", [](OnReply done) { battle().BuyFightTimes(1, "10000", done); }},
};

} // namespace client
