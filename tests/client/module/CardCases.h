/*
 * Pairs calls to the card, summon, team, equipment, evolution, smelting and title wrappers with
 * the command and the exact JSON parameters they must send. CommandTest.cpp walks the table, runs
 * a row's function with a counting callback, and compares what the scripted server received.
 * CommandCase stores a plain function pointer, so the lambdas capture nothing and reach the
 * modules through their shared instances.
 */
#pragma once

#include "client/module/CardHelpModule.h"
#include "client/module/CardModule.h"
#include "client/module/EquipModule.h"
#include "client/module/EvolveModule.h"
#include "client/module/SmeltingModule.h"
#include "client/module/SummonModule.h"
#include "client/module/TeamModule.h"
#include "client/module/TitleModule.h"
#include "tests/client/module/CommandCase.h"

namespace client {

// CommandTest.cpp includes all the case headers into namespace client, so a helper's name must not
// be used again in another of them.
inline CardModule& cards() {
    return CardModule::instance();
}
inline SummonModule& summon() {
    return SummonModule::instance();
}
inline TitleModule& title() {
    return TitleModule::instance();
}

// Parameters are compared as text: 0 and "0" differ, and so do null and []. A row that ends after
// its call expects the player to wait and one good reply. The second T_SAVE row passes only the
// cards, so null and "" must be filled in for the other two parameters. It hands on no callback,
// hence 0 replies, and PlayerWaits::Yes is written out because replies comes after it.
inline const CommandCase kCardCases[] = {
    {"CS_BREAK", R"(["c1"])", [](OnReply done) { cards().Break("c1", done); }},
    {"CS_UNBREAK", R"(["c1","point"])", [](OnReply done) { cards().UnBreak("c1", "point", done); }},
    {"CS_STAR", R"(["c1",0])", [](OnReply done) { cards().Star("c1", 0, done); }},
    {"CS_LEVEL", R"(["c1",{"2000001":3}])",
     [](OnReply done) {
         // The count stays a number while its key is text: {"2000001":3}.
         cards().Level("c1", Value::object({{"2000001", 3}}), done);
     }},
    {"CS_TRAIN", R"(["c1","strong","goldpoint"])",
     [](OnReply done) { cards().Train("c1", "strong", "goldpoint", done); }},
    {"CS_SAVETRAIN", R"(["c1"])", [](OnReply done) { cards().SaveTrain("c1", done); }},

    {"S_SUMMON", "[1,2]", [](OnReply done) { summon().SyncSummon(1, 2, done); }},
    {"S_ENTERSUMMON", "null", [](OnReply done) { summon().SyncSummonEnter(done); }},
    {"S_ACT_SUMMON_INIT", "null", [](OnReply done) { summon().actSummonInit(done); }},
    {"S_EQUIP", "[2,0]", [](OnReply done) { summon().EquipSummon(2, 0, done); }},

    {"T_SAVE", R"([["c1","","","","",""],"c1",""])",
     [](OnReply done) {
         // Empty places must be sent too: six entries go in and six come out.
         TeamModule::instance().SaveTeam(Value::list({"c1", "", "", "", "", ""}), "c1", "", done);
     }},
    {"T_SAVE", R"([["c1"],null,""])", [](OnReply) { TeamModule::instance().SaveTeam(Value::list({"c1"})); },
     PlayerWaits::Yes, 0},
    {"T_GINFO", R"(["1000001"])", [](OnReply done) { TeamModule::instance().GetCardInfo("1000001", done); }},

    {"EQUIP_COMPOSE", R"(["6000001",1])",
     [](OnReply done) { EquipModule::instance().Compound("6000001", 1, done); }},
    {"EQUIP_MAKEUP", R"(["c1",5,"6000001"])",
     [](OnReply done) { EquipModule::instance().UserEquip("c1", 5, "6000001", done); }},
    {"EQUIP_UPDATE", R"(["c1"])", [](OnReply done) { EquipModule::instance().Upgrade("c1", done); }},

    {"ELV_INIT", R"(["c1"])", [](OnReply done) { EvolveModule::instance().getEvolveInfo("c1", done); }},
    {"ELV_EVOLVET", R"(["c1"])", [](OnReply done) { EvolveModule::instance().Evolve("c1", done); }},
    {"DECOMPOSE_START", R"(["1000001",["1000002","1000003"],"9000001"])",
     [](OnReply done) {
         // The list stays nested as the second of three parameters.
         SmeltingModule::instance().Smelting("1000001", Value::list({"1000002", "1000003"}), "9000001", done);
     }},
    {"V_CARDMEET", "[1,20]", [](OnReply done) { CardHelpModule::instance().GetPageData(1, 20, done); }},

    {"TT_TITLE", "[]", [](OnReply done) { title().upgrade(done); }},
    {"TT_TITLEINIT", "[]", [](OnReply done) { title().checkRewardExist(done); }},
    {"TT_TITLEREWARD", R"(["-1"])", [](OnReply done) { title().getReward("-1", done); }},
};

} // namespace client
