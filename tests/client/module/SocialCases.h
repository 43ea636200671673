/*
 * Gathers the calls of the friend, chat, mail and rank wrappers with the message each must cause.
 * CommandTest.cpp runs them one by one against a scripted server. Different modules may send the
 * same command: following a player is FS_FBI from both the friend list and the chat, and MAIL_SEND
 * comes from friends and mail alike. Such pairs are kept as separate rows, because each wrapper
 * builds its request by itself and could go wrong alone.
 */
#pragma once

#include "client/module/ChatModule.h"
#include "client/module/FriendModule.h"
#include "client/module/MailModule.h"
#include "client/module/RankModule.h"
#include "tests/client/module/CommandCase.h"

namespace client {

// A local variable named friends hides this function, as happens in one test of CommandTest.cpp.
inline FriendModule& friends() {
    return FriendModule::instance();
}
inline ChatModule& chat() {
    return ChatModule::instance();
}
inline MailModule& mail() {
    return MailModule::instance();
}
inline RankModule& ranks() {
    return RankModule::instance();
}

// SendEnergy and GetEnergy put the kind first: kOne goes out as 0 with the player's id, kAll as 1,
// and the empty id then becomes null, giving [1,null]. The last parameter of MSG_SCHAT is the
// AutoBuy choice: left out it must be true, with AutoBuy::No it is false. The first MSG_SCHAT row
// passes no callback, so it expects 0 replies. Reading and sending chat messages must not make the
// player wait, while the other chat rows do. Friend and mail pages start at 1 in these rows, rank
// pages at 0.
inline const CommandCase kSocialCases[] = {
    {"FS_GETGZ", "[1,20]", [](OnReply done) { friends().GetAttention(1, 20, done); }},
    {"FS_GETFS", "[1,20]", [](OnReply done) { friends().GetFan(1, 20, done); }},
    {"FS_RECOMMEND_NAMES", "[1,10]", [](OnReply done) { friends().GetRecommend(1, 10, done); }},
    {"FS_FBI", R"(["u2"])", [](OnReply done) { friends().Attention("u2", done); }},
    {"FS_UNF", R"(["u2"])", [](OnReply done) { friends().clearAttention("u2", done); }},
    {"FS_UNFD", R"(["u2"])", [](OnReply done) { friends().clearFan("u2", done); }},
    {"FS_PROPERTY", R"(["u2"])", [](OnReply done) { friends().GetPlayerInfo("u2", done); }},
    {"MAIL_SEND", R"(["ann","hi"])", [](OnReply done) { friends().SendMail("ann", "hi", done); }},
    {"FS_SEND_ENERGY", R"([0,"u2"])",
     [](OnReply done) { friends().SendEnergy(FriendModule::kOne, "u2", done); }},
    {"FS_SEND_ENERGY", "[1,null]", [](OnReply done) { friends().SendEnergy(FriendModule::kAll, "", done); }},
    {"FS_GET_ENERGY", R"([0,"u2"])",
     [](OnReply done) { friends().GetEnergy(FriendModule::kOne, "u2", done); }},
    {"FS_GET_ENERGY", "[1,null]", [](OnReply done) { friends().GetEnergy(FriendModule::kAll, "", done); }},

    {"MSG_READ", "null", [](OnReply done) { chat().getMsgInfo(done); }, PlayerWaits::No},
    {"MSG_SCHAT", R"(["0","hi","",true])", [](OnReply) { chat().sendMsg("0", "hi", ""); }, PlayerWaits::No,
     0},
    {"MSG_SCHAT", R"(["1","hi","",false])",
     [](OnReply done) { chat().sendMsg("1", "hi", "", ChatModule::AutoBuy::No, done); }, PlayerWaits::No},
    {"FS_FBI", R"(["u2"])", [](OnReply done) { chat().attention("u2", done); }},
    {"FS_UNF", R"(["u2"])", [](OnReply done) { chat().unAttention("u2", done); }},
    {"MSG_VIEWINFO", R"(["u2"])", [](OnReply done) { chat().viewInformation("u2", done); }},

    {"MAIL_RECV", "[1,20]", [](OnReply done) { mail().GetAllMail(1, 20, done); }},
    {"MAIL_READMAIL", R"(["m1"])", [](OnReply done) { mail().GetMailContent("m1", done); }},
    {"MAIL_DELETE", R"(["m1"])", [](OnReply done) { mail().DeleteMail("m1", done); }},
    {"MAIL_SEND", R"(["ann","hi"])", [](OnReply done) { mail().SendMail("ann", "hi", done); }},
    {"MAIL_ATTENT", R"(["m1","all"])", [](OnReply done) { mail().GetAttach("m1", "all", done); }},
    {"MAIL_INPUT", R"(["an"])", [](OnReply done) { mail().GetRelationData("an", done); }},

    {"RANK_POWERS", "[0,20]", [](OnReply done) { ranks().GetStr(0, 20, done); }},
    {"RANK_GAMEPOINT", "[0,20]", [](OnReply done) { ranks().GetWealth(0, 20, done); }},
    {"RANK_CARD_POWER", "[0,20]", [](OnReply done) { ranks().GetCard(0, 20, done); }},
    {"T_OTHER_CARDINFO", R"(["ann","1000001"])",
     [](OnReply done) { ranks().Get_Other_Card_Info("ann", "1000001", done); }},
};

} // namespace client
