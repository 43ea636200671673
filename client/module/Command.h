#pragma once

#include <initializer_list>
#include <span>
#include <string_view>

#include "client/net/RequestInfo.h"

namespace client {

using OnReply = RequestInfo::Callback;

// What the server expects of a command that has no parameters.
enum class Bare { EmptyList, Null };

struct CommandRow {
    std::string_view name;
    PlayerWaits waits = PlayerWaits::Yes;
    Bare bare = Bare::EmptyList;
    ResultIn result = ResultIn::R;
    bool catchesUp = false; // The client sends it by itself, to be in step with the server.
};

// Every command that the features send, with what is particular to it.
inline constexpr CommandRow kCommands[] = {
    // Account and player.
    {"U_FML", PlayerWaits::Yes, Bare::Null},
    {"U_FLOGIN"},
    {"U_PFLOGIN"},
    {"U_REG"},
    {.name = "U_USERINFO", .waits = PlayerWaits::No, .catchesUp = true},
    {"U_VIP"},
    {.name = "PLAY_PLAYERINFO", .result = ResultIn::Ret},
    {"ACTIVATE_ONLINE"},
    {"ACTIVATE_CARD"},
    // Item stores.
    {.name = "B_GET", .catchesUp = true},
    {.name = "B_FRAG", .catchesUp = true},
    {.name = "B_GETSUIT", .catchesUp = true},
    {.name = "B_GETOTHER", .catchesUp = true},
    {.name = "B_GET_UNIONS", .catchesUp = true},
    {.name = "B_GET_EQUIP", .catchesUp = true},
    {.name = "B_GET_EQUIP_FRAG", .catchesUp = true},
    {"B_SELL"},
    {"B_MULTISELL"},
    {"B_LOCK"},
    {"B_FRAGSELL"},
    {"B_EQUIPS"},
    {"B_EQUIPS_FRAG"},
    // Battles and dungeons.
    {"BA_FIGHT"},
    {"BA_REWARD", PlayerWaits::Yes, Bare::Null},
    {"BA_ROLL", PlayerWaits::Yes, Bare::Null},
    {"BA_GET"},
    {"BA_PRO"},
    {"BA_SAVE_ERROR"},
    {"BA_FIGHTNPC"},
    {"BA_PVP"},
    {"BA_BEETLE"},
    {"BA_CHECKACTIVE"},
    {"BA_CHECKTIPSACTIVE"},
    {"BA_BUYDICT"},
    {"BA_GIVEUP"},
    {.name = "BA_VAIL", .waits = PlayerWaits::No, .result = ResultIn::Ret},
    {"BA_ENTERB"},
    {"BA_ENTER"},
    {"BA_BOX_INIT"},
    {"BA_BOX_REWARD"},
    {"BA_HEALING"},
    {"BA_BUYRISK"},
    {"BA_RAIDSINIT"},
    {"BA_RAIDS"},
    {"BA_CLEANCD"},
    {"DARK_FIGHT"},
    {"DARK_RAIDS"},
    {"DARK_PRO"},
    {"DARK_FREE_REDIS"},
    // Cards, teams and equipment.
    {"CS_BREAK"},
    {"CS_UNBREAK"},
    {"CS_STAR"},
    {"CS_LEVEL"},
    {"CS_TRAIN"},
    {"CS_SAVETRAIN"},
    {"S_SUMMON"},
    {"S_ENTERSUMMON", PlayerWaits::Yes, Bare::Null},
    {"S_ACT_SUMMON_INIT", PlayerWaits::Yes, Bare::Null},
    {"S_EQUIP"},
    {.name = "T_SAVE", .catchesUp = true},
    {.name = "T_GINFO", .catchesUp = true},
    {"T_OTHER_CARDINFO"},
    {"EQUIP_COMPOSE"},
    {"EQUIP_MAKEUP"},
    {"EQUIP_UPDATE"},
    {"ELV_INIT"},
    {"ELV_EVOLVET"},
    {"DECOMPOSE_START"},
    {"V_CARDMEET"},
    {"TT_TITLE"},
    {"TT_TITLEINIT"},
    {"TT_TITLEREWARD"},
    // Arena and activities.
    {"P_ENTER"},
    {"P_RANK"},
    {"P_REWARD"},
    {"P_CLEANCD"},
    {"P_BUYCOUNT"},
    {"P_FIGHT"},
    {"P_PLAYBACK"},
    {"ACT_ACTINFO"},
    {"ACT_BOSS"},
    {.name = "ACT_DISPLAYLIST", .catchesUp = true},
    {"ACT_CLICK"},
    {"ACT_EQT"},
    {"ACT_BOSSFIGHT"},
    {"ACT_SELECT"},
    {"ACT_RAVIKINFO"},
    {"ACT_SELECTCARD"},
    {"ACT_SHORTTIME"},
    {"ACT_RAVIKREWARD"},
    {"ACT_FBINFO"},
    {"ACT_FIGHT"},
    {"ACT_REWARD"},
    {"ACT_GUESSINFO"},
    {"ACT_STARTGUESS"},
    {"ACT_GUESSREWARD"},
    // Shops.
    {"ACT_SHOP"},
    {"ACT_BUY"},
    {"SS_GINFO"},
    {"SS_DETAIL"},
    {"SS_BUYITEM"},
    {"SS_BUYENERGY"},
    {"SS_CORDERID"},
    {"SS_MONTH"},
    {"SS_CAN_BUY_MONTH"},
    // Gifts and tasks.
    {"GS_INIT"},
    {"GS_ENTER"},
    {"GS_GET"},
    {"GS_GETINFO"},
    {"GS_GET_VIP"},
    {"GS_CDK_GIFT"},
    {"GS_CITYER_FUND"},
    {"GS_BUY_LOTTO"},
    {"GS_OLD_MAN"},
    {"GS_SHIFT_WHEET_SHOP_INIT"},
    {"GS_BUY_SHOP"},
    {"GS_BUY_SHIFT_WHEET"},
    {"LABA_INIT"},
    {"LABA_START"},
    {"TASK_ENTER"},
    // Guild.
    {"UNIONS_INIT"},
    {"UNIONS_SEARCH"},
    {"UNIONS_APPLY"},
    {"UNIONS_SETUP"},
    {"UNIONS_ENERT"},
    {"UNIONS_ADD_NOTES"},
    {"UNIONS_ADDMEMBERS_INIT"},
    {"UNIONS_ADDMEMBERS"},
    {"UNIONS_DELAPPLYMEMBERS"},
    {"UNIONS_MEMBERS"},
    {"UNIONS_MEMBERS_RANK"},
    {"UNIONS_PROMOTION_INIT"},
    {"UNIONS_PROMOTION"},
    {"UNIONS_QUIT"},
    {"UNIONS_DISMISS"},
    {"UNIONS_KICK"},
    {"UNIONS_STEPPEDBACK"},
    {"UNIONS_UNIONSKILLINIT"},
    {"UNIONS_UNIONSKILL"},
    {"UNIONS_PERSONKILL_INIT"},
    {"UNIONS_RESET_KILL"},
    {"UNIONS_DONATIONS"},
    {"UNIONS_DONATIONS_INIT"},
    {"UNIONS_ADD_PERSON_KILL"},
    {"UNIONS_SHOP_GET_SHOP_INFO"},
    {"UNIONS_SHOP_EXCHANGE_ITEM"},
    {"UN_PKBASEINFO"},
    {"UN_GETPKLIST"},
    {"UN_SEARCH"},
    {"UN_ATTACK"},
    {"UN_DEFEND"},
    {"UN_CPKCD"},
    {"UN_GETPKLOG"},
    {"UN_GETAPKLOG"},
    {"CITY_ENTER"},
    {"CITY_GET_CITY_DAILY_REWARD"},
    {"CITY_LOOK_ONE_CITY"},
    {"CITY_SIGN"},
    {"CITY_JOIN"},
    {.name = "CITY_JOINLIST", .waits = PlayerWaits::No, .catchesUp = true},
    {"CITY_GET_CUR_FIGHT"},
    {"CITY_SIGNLIST"},
    {"CITY_FIGHTVS"},
    {"CITY_GETRECORD"},
    {"RAVIK_INIT"},
    {"RAVIK_FIGHT"},
    {"RAVIK_CLEAN"},
    // Other players.
    {.name = "FS_GETGZ", .result = ResultIn::Ret},
    {.name = "FS_GETFS", .result = ResultIn::Ret},
    {"FS_RECOMMEND_NAMES"},
    {.name = "FS_FBI", .result = ResultIn::Ret},
    {.name = "FS_UNF", .result = ResultIn::Ret},
    {.name = "FS_UNFD", .result = ResultIn::Ret},
    {.name = "FS_PROPERTY", .result = ResultIn::Ret},
    {"FS_SEND_ENERGY"},
    {"FS_GET_ENERGY"},
    {.name = "MSG_READ", .waits = PlayerWaits::No, .bare = Bare::Null, .catchesUp = true},
    {"MSG_SCHAT", PlayerWaits::No},
    {"MSG_VIEWINFO"},
    {.name = "MAIL_RECV", .result = ResultIn::Ret},
    {.name = "MAIL_READMAIL", .result = ResultIn::Ret},
    {.name = "MAIL_DELETE", .result = ResultIn::Ret},
    {.name = "MAIL_SEND", .result = ResultIn::Ret},
    {"MAIL_ATTENT"},
    {"MAIL_INPUT"},
    {"RANK_POWERS"},
    {"RANK_GAMEPOINT"},
    {"RANK_CARD_POWER"},
    // The tutorial. Each also records a step.
    {"NEW_CREATE"},
    {"NEW_BATTLE"},
    {"NEW_SUMMON"},
    {"NEW_SAVE"},
    {"NEW_LEVEL"},
    {"NEW_STAR"},
    {"NEW_BREAK"},
    {"NEW_RAVIKREWARD"},
};

// A command by its name; the compiler refuses one that is not in the table.
class Command {
public:
    consteval Command(const char* name) : m_row(find(name)) {}

    const CommandRow& row() const { return *m_row; }

private:
    static consteval const CommandRow* find(std::string_view name) {
        for (const CommandRow& row : kCommands) {
            if (row.name == name)
                return &row;
        }
        throw "there is no such command in the table";
    }

    const CommandRow* m_row;
};

// Queues the command with its parameters, in the order that the server expects.
Ref<RequestInfo> sendCommand(Command command, std::initializer_list<Value> params, OnReply done);
Ref<RequestInfo> sendCommand(Command command, std::initializer_list<Value> params, OnReply done,
                             PlayerWaits waits);
// A command without parameters.
Ref<RequestInfo> sendCommand(Command command, OnReply done);

} // namespace client
