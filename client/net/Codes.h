/*
 * Names the result codes as text and offers two tests on a reply. A caller usually asks `isDone`
 * first and compares "r" with single codes only when that is false. `isMissing` answers another
 * question: whether the reply came from the server at all. The two belong together, because a
 * reply that is not done may still stand for a command that the server has carried out.
 */
#pragma once

#include <string_view>

#include "client/Basics.h"

namespace client {

// The result codes that a reply has in "r", wherever the server said it: `reply["r"] == Codes::FAILED`.
namespace Codes {
// The codes are text, so they cannot be the cases of a `switch`; use comparisons or a map. They
// stand in numeric order, but `<` compares them letter by letter: "10000" sorts before "9003", so
// a range needs numbers.
inline constexpr std::string_view APK_VERSION_ERROR = "-11";
inline constexpr std::string_view CLIENT_VERSION_ERROR = "-10";
// Not what `Connecter` hands out when its own 10 second timer runs out. It then tries another
// server, waits for the network, sends the batch again or asks the player; a caller that finally
// hears of a failure gets "-1".
inline constexpr std::string_view TIME_OUT = "-7";
inline constexpr std::string_view ERR_USER_ALREADY_EXIST = "-5";
// Shares "-4" with the next name, so a comparison with either one matches both. Only the command
// that was sent can tell which is meant, and a map keyed by code has room for one of them.
inline constexpr std::string_view ERR_MUTEX = "-4";
inline constexpr std::string_view ERR_USER_NOT_EXIST = "-4";
inline constexpr std::string_view ERR_SUMMON_PARAMS = "-2";
// Has more than one source: `Connecter` also gives "-1" to a command that the server left out of
// its reply, and to those dropped when the player gives up on a silent server. The latter carry
// "isGivenUp" and need no message.
inline constexpr std::string_view FAILED = "-1";
inline constexpr std::string_view DONE = "0";
// The prefix does not sort failures from the rest: this name lacks `ERR_`, but so do `PAY_FAILED`
// and `BAG_MD5_DIFF`. Test with `isDone`, not by the kind of name.
inline constexpr std::string_view CREATE_NEW_USER = "503";
inline constexpr std::string_view PAY_FAILED = "506";
inline constexpr std::string_view PAY_TIMEOUT = "507";
inline constexpr std::string_view ERR_USER_PASSWORD = "508";
inline constexpr std::string_view ERR_ACCOUNT_NOT_REGISTER = "509";
// Concerns the one command that was answered. The end of a session reaches `Connecter` as an entry
// of its own, "CONN_CLOSE", after which it queues nothing more.
inline constexpr std::string_view ERR_USER_NOT_LOGIN = "510";
inline constexpr std::string_view ERR_USER_TOKEN_TIMEOUT = "513";
// The `NOT_ENOUGH` codes are not one block: they run from "603" through the 7000s and 9000s to
// "10009", and some names put the words last. Code that treats shortages alike has to list them.
inline constexpr std::string_view ERR_NOT_ENOUGH_VIP_LV = "603";
inline constexpr std::string_view ERR_NO_IN_ACT_TIME = "608";
inline constexpr std::string_view ERR_BAG_AGAIN = "609";
inline constexpr std::string_view ERR_ALREADY_FOLLOW = "2001";
inline constexpr std::string_view ERR_NOT_FOLLOW = "2002";
inline constexpr std::string_view ERR_MAX_FOLLOW = "2003";
inline constexpr std::string_view ERR_MAX_FOLLOWED = "2004";
inline constexpr std::string_view ERR_NOT_FOLLOWED = "2011";
inline constexpr std::string_view ERR_PLAYER_STAR_FAIL = "5009";
inline constexpr std::string_view ERR_STAR_LEVEL_IS_MAX = "5010";
inline constexpr std::string_view ERR_BEYOND_MAX_ARCHIVE = "5011";
inline constexpr std::string_view ERR_IN_TEAM = "5012";
inline constexpr std::string_view ERR_NOT_ENOUGH_GAMEPOINT = "7003";
inline constexpr std::string_view ERR_NOT_ENOUGH_GOLDPOINT = "7004";
inline constexpr std::string_view ERR_NOT_ENOUGH_LEVEL = "7005";
inline constexpr std::string_view ERR_LEVEL_IS_MAX = "7008";
inline constexpr std::string_view ERR_SUMMON_TIMES = "7013";
inline constexpr std::string_view ERR_NOT_ENOUGH_SUIT = "7014";
inline constexpr std::string_view ERR_NOT_ENOUGH_VIPEXP = "7016";
inline constexpr std::string_view ERR_BANK_NOT_ENOUGH = "7017";
inline constexpr std::string_view ERR_NOT_ENOUGH_HANDSELS = "7019";
inline constexpr std::string_view ERR_NOT_ENOUGH_GETS = "7020";
inline constexpr std::string_view ERR_NOT_CAN_OPERATE = "7022";
inline constexpr std::string_view ERR_NOT_ENOUGH_STAR = "7025";
inline constexpr std::string_view ERR_NOT_ENOUGH_EQUIP = "7026";
inline constexpr std::string_view ERR_NOT_ENOUGH_EQUIP_FRAG = "7027";
inline constexpr std::string_view ERR_NO_CD_TIME = "8002";
inline constexpr std::string_view ERR_IN_CDTIME = "8003";
inline constexpr std::string_view ERR_NO_TIME = "8802";
inline constexpr std::string_view ERR_USED = "8804";
inline constexpr std::string_view ERR_YOU_HAVE_BOUGHT_ONCE = "8903";
inline constexpr std::string_view ERR_NOT_ENOUGH_ITEM = "9003";
inline constexpr std::string_view ERR_OUT_OF_RANGE = "9004";
inline constexpr std::string_view ERR_ITEM_IS_FULL = "9009";
inline constexpr std::string_view ERR_ITEM_CAN_NOT_BUY = "9010";
// The `MD5_DIFF` codes run from "9012" to "9019", but "9013" between them is something else, so a
// test for the whole range would catch one too many.
inline constexpr std::string_view BAG_MD5_DIFF = "9012";
inline constexpr std::string_view ERR_AMRY_FULL = "9013";
inline constexpr std::string_view ERR_FRAG_MD5_DIFF = "9014";
inline constexpr std::string_view ERR_SUIT_MD5_DIFF = "9015";
inline constexpr std::string_view ERR_OTHER_MD5_DIFF = "9016";
inline constexpr std::string_view ERR_UNIONS_MD5_DIFF = "9017";
inline constexpr std::string_view ERR_EQUIP_MD5_DIFF = "9018";
inline constexpr std::string_view ERR_EQUIP_FRAG_MD5_DIFF = "9019";
inline constexpr std::string_view ERR_NOT_ENOUGH_ENERGY = "9100";
inline constexpr std::string_view ERR_ENERGY_IS_FULL = "9101";
inline constexpr std::string_view ERR_OUT_OF_BUY_ENERGY = "9104";
inline constexpr std::string_view ERR_TASK_NOT_FINISH = "9202";
inline constexpr std::string_view ERR_IS_ALREADY_GET = "9203";
inline constexpr std::string_view ERR_NOT_IN_MATCH_TIME = "9301";
inline constexpr std::string_view ERR_PLAYER_NOT_IN_MATCH = "9303";
inline constexpr std::string_view ERR_INVITE_NUMBER_IS_MAX = "9308";
inline constexpr std::string_view ERR_ILLEGAL_RIVAL = "9401";
inline constexpr std::string_view ERR_NO_LEFTTIMES = "9402";
inline constexpr std::string_view ERR_HAVE_GOT_PVP_RANK_REWARD = "9405";
inline constexpr std::string_view ERR_NOT_PVP_REWARD = "9406";
inline constexpr std::string_view ERR_FIGTH_LOSE = "9407";
inline constexpr std::string_view ERR_NOT_UNLOCK = "9503";
inline constexpr std::string_view ERR_BOSS_DEADED = "9504";
inline constexpr std::string_view ERR_BOSS_FIGHT_MUTI = "9505";
inline constexpr std::string_view ERR_BEYOND_CURBUY_NUMS = "9506";
inline constexpr std::string_view ERR_NOT_ENOUGH_GOLDSOUL = "9507";
inline constexpr std::string_view ERR_NOT_ENOUGH_SILVERSOUL = "9508";
inline constexpr std::string_view ERR_NOT_ENOUGH_LEADER = "9509";
inline constexpr std::string_view ERR_RAIDSING = "9512";
inline constexpr std::string_view ERR_OTHER_RAIDSING = "9513";
inline constexpr std::string_view ERR_NOT_EXIST_UNIONS = "10000";
// This and the next are opposites one digit apart: "10001" for being in, "10002" for not being in.
inline constexpr std::string_view ERR_IN_UNIONS = "10001";
inline constexpr std::string_view ERR_NOT_IN_UNIONS = "10002";
inline constexpr std::string_view ERR_NOT_ENOUGH_AUTHOR = "10003";
inline constexpr std::string_view ERR_UNIONSNAME_EXISTED = "10004";
inline constexpr std::string_view ERR_UNIONS_MEMBERS_FULLED = "10005";
inline constexpr std::string_view ERR_UNIONS_DONATION_FULLED = "10006";
inline constexpr std::string_view ERR_PERSON_DONATION_FULLED = "10007";
inline constexpr std::string_view ERR_KILL_LEVEL_ISMAX = "10008";
inline constexpr std::string_view ERR_KILLPOINT_NOT_ENOUGH = "10009";
inline constexpr std::string_view ERR_NEXT_APPLY_TIME = "10010";
inline constexpr std::string_view ERR_MAX_APPLY_NUMS = "10011";
inline constexpr std::string_view EXIST_KILL = "10012";
inline constexpr std::string_view ERR_NOT_IN_OFFICALS_LAVE_LIST = "10013";
inline constexpr std::string_view ERR_INVALID_UNIONS_NAME = "10014";
inline constexpr std::string_view ERR_IN_UNIONS_ACTIONS_TIME = "10015";
inline constexpr std::string_view ERR_IN_UNIONS_ACTIONS_TIME_PERSON = "10016";
inline constexpr std::string_view ERR_IN_UNIONS_ACTIONS_KICK = "10017";
inline constexpr std::string_view ERR_NOT_IN_PK_TIME = "10100";
inline constexpr std::string_view ERR_PK_TIME_OUT = "10101";
inline constexpr std::string_view ERR_NOT_CAN_FIGHT_SELF_UNIONS = "10102";
inline constexpr std::string_view ERR_ALREADY_SIGN = "10201";
inline constexpr std::string_view ERR_IS_NOT_IN_TIME = "10202";
inline constexpr std::string_view ERR_NOT_IN_JOIN_TIME = "10203";
inline constexpr std::string_view ERR_NOT_OPEN_CITY = "10204";
inline constexpr std::string_view ERR_CITY_UNIONS_SIGN_FULL = "10205";
inline constexpr std::string_view ERR_CITY_SIGN_FULL = "10206";
inline constexpr std::string_view ERR_NOT_JOIN_FIGHT = "10400";
inline constexpr std::string_view ERR_SUMMON_NOT_CD = "10502";
inline constexpr std::string_view ERR_ALREADY_EQUIP = "10600";
inline constexpr std::string_view ERR_UPDATE_CONDITION_EQUIP = "10601";
inline constexpr std::string_view ERR_INTEGRAL_NOT_ENOUGH = "10700";
} // namespace Codes

// True for "0" alone. Any other code gives false, also one that has no name above, so a new server
// code counts as not done without a change here. False does not prove that nothing happened on the
// server: see `isMissing`.
inline bool isDone(const Value& reply) {
    return reply["r"] == Codes::DONE;
}

// No answer has come: the request queue has made this one. The server may have done it all the same.
inline bool isMissing(const Value& reply) {
    // Only the presence of the key counts, not its value. The key is matched letter for letter, so
    // this spelling has to stay the same as where the reply is made; otherwise a missing answer
    // would look like a refusal by the server.
    return reply.has("reqeust");
}

} // namespace client
