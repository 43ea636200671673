/*
 * Lists the commands of the map, arena, boss and other activity modules, each with the parameters
 * it has to send and the call that should send it. A row holds the command's name, the parameters
 * as JSON text and a function that takes the reply handler. Whoever runs the table makes the call
 * and compares what was sent with the first two entries, so a new command needs only a new row.
 */
#pragma once

#include "client/module/ActivityModule.h"
#include "client/module/BossFightModule.h"
#include "client/module/DarkWorldMapModule.h"
#include "client/module/FingerGuessModule.h"
#include "client/module/PrisonEscapeModule.h"
#include "client/module/RefineMeetingModule.h"
#include "client/module/SkyArenaModule.h"
#include "client/module/WorldMapModule.h"
#include "tests/client/module/CommandCase.h"

namespace client {

// These short accessors keep the rows of the table on one line. They fetch the module at the
// moment of the call, so building the table does not touch a module; that happens when a row is
// run.
inline WorldMapModule& worldMap() {
    return WorldMapModule::instance();
}
inline DarkWorldMapModule& darkMap() {
    return DarkWorldMapModule::instance();
}
inline SkyArenaModule& arena() {
    return SkyArenaModule::instance();
}
inline BossFightModule& boss() {
    return BossFightModule::instance();
}
inline RefineMeetingModule& trial() {
    return RefineMeetingModule::instance();
}
inline PrisonEscapeModule& towers() {
    return PrisonEscapeModule::instance();
}
inline FingerGuessModule& guess() {
    return FingerGuessModule::instance();
}

// The JSON text fixes the type of a parameter as well as its value and place. For startWipe the
// row expects 1 and 0 as numbers but the last "0" as text, so passing a number there would not
// match. Calls without parameters expect an empty list. The reply handler is not part of the
// parameters, wherever it stands in the call: endWipe takes it first. The functions capture
// nothing, which lets them live in a table shared by several sources.
inline const CommandCase kActivityCases[] = {
    {"BA_RAIDSINIT", R"(["10000","1"])", [](OnReply done) { worldMap().initWipe("10000", "1", done); }},
    {"BA_RAIDS", R"(["10000","2",1,0,"0"])",
     [](OnReply done) { worldMap().startWipe("10000", "2", 1, 0, "0", done); }},
    {"BA_CLEANCD", R"(["10000"])", [](OnReply done) { worldMap().endWipe(done, "10000"); }},

    {"DARK_FIGHT", R"(["20001_1"])", [](OnReply done) { darkMap().Fight("20001_1", done); }},
    {"DARK_RAIDS", R"(["20001",3,1])", [](OnReply done) { darkMap().startWipe("20001", 3, 1, done); }},
    {"DARK_PRO", "[]", [](OnReply done) { darkMap().GetProcess(done); }},
    {"DARK_FREE_REDIS", "[]", [](OnReply done) { darkMap().GetFreeTicket(done); }},

    {"P_ENTER", R"(["default"])", [](OnReply done) { arena().GetSkyArenaBase("default", done); }},
    {"P_RANK", R"(["default",0,9])", [](OnReply done) { arena().GetRankData("default", 0, 9, done); }},
    {"P_REWARD", R"(["default"])", [](OnReply done) { arena().GetRewardData("default", done); }},
    {"P_CLEANCD", "[]", [](OnReply done) { arena().CleanCd(done); }},
    {"P_BUYCOUNT", "[]", [](OnReply done) { arena().BuyCount(done); }},
    {"P_FIGHT", R"(["default","u2"])", [](OnReply done) { arena().Fight("default", "u2", done); }},
    {"P_PLAYBACK", "[0,20]", [](OnReply done) { arena().GetRecordData(0, 20, done); }},

    {"ACT_BOSS", "[]", [](OnReply done) { boss().GetMainInfo(done); }},
    {"ACT_DISPLAYLIST", R"(["2"])", [](OnReply done) { boss().GetMainListInfo("2", done); }},
    {"ACT_CLICK", "[]", [](OnReply done) { boss().AddStr(done); }},
    {"ACT_EQT", "[7]", [](OnReply done) { boss().CommitGameResult(7, done); }},
    {"ACT_BOSSFIGHT", "[]", [](OnReply done) { boss().FightBoss(done); }},
    {"ACT_SELECT", "[3]", [](OnReply done) { boss().Revive(3, done); }},
    {"ACT_SHOP", "[1,10]", [](OnReply done) { boss().GetShopPageData(1, 10, done); }},
    {"ACT_BUY", R"(["5"])", [](OnReply done) { boss().BuyShop("5", done); }},

    {"ACT_RAVIKINFO", "[]", [](OnReply done) { trial().GetInfo(done); }},
    {"ACT_SELECTCARD", R"(["1000001"])", [](OnReply done) { trial().SelectCard("1000001", done); }},
    {"ACT_SHORTTIME", R"(["1000001",10])", [](OnReply done) { trial().ShortTime("1000001", 10, done); }},
    {"ACT_RAVIKREWARD", "[]", [](OnReply done) { trial().GetAward(done); }},

    {"ACT_FBINFO", "[]", [](OnReply done) { towers().GetMainInfo(done); }},
    {"ACT_FIGHT", R"(["10002"])", [](OnReply done) { towers().Fight("10002", done); }},
    {"ACT_REWARD", "[]", [](OnReply done) { towers().GetAwardAndClearFight(done); }},

    {"ACT_GUESSINFO", "[]", [](OnReply done) { guess().GetInfo(done); }},
    {"ACT_STARTGUESS", R"(["3"])", [](OnReply done) { guess().StartGuess("3", done); }},
    {"ACT_GUESSREWARD", R"(["012"])", [](OnReply done) { guess().GetAward("012", done); }},
    {"ACT_ACTINFO", "[]", [](OnReply done) { ActivityModule::instance().GetInfo(done); }},
};

} // namespace client
