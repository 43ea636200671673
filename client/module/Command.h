/*
 * Gives the features one way to queue a server command. The table holds a row for each known
 * command, Command turns a literal name into a pointer to its row while compiling, and the
 * sendCommand overloads take that Command with the parameters and the reply callback. The row then
 * decides what the caller leaves open: whether the player waits, what stands in for missing
 * parameters, and the `result` and `doubt` of the request. To send a new command, first add its
 * row here, or the call does not compile.
 */
#pragma once

#include <initializer_list>
#include <span>
#include <string_view>

#include "client/net/RequestInfo.h"
#include "engine/base/Run.h" // For the `instance()` of every module.

namespace client {

using OnReply = RequestInfo::Callback;

// What the server expects of a command that has no parameters.
enum class Bare { EmptyList, Null };

// The order of the fields is part of the table, since many rows fill them by position:
// {"CITY_JOINLIST", Doubt::Nothing, PlayerWaits::No} sets `doubt`, then `waits`, and leaves the
// rest at their defaults. A new field belongs at the end, with a default, so that those rows keep
// their meaning. Rows with designators must also name the fields in this order.
struct CommandRow {
    // Both the key of the lookup and the name handed to the Connecter. It must be unique: of two
    // rows with the same name only the first would be found.
    std::string_view name;
    // A row that leaves this out, such as BA_FIGHT, gets Views, so a new command needs an explicit
    // value when that does not fit. ACT_SHOP keeps the default here because MysteryShopModule
    // picks the value for each request.
    Doubt doubt = Doubt::Views;
    // Used by the overloads that take no `waits` of their own; the one that does ignores this
    // field.
    PlayerWaits waits = PlayerWaits::Yes;
    // Read only by the overload without parameters. A command sent with a parameter list, even an
    // empty one, goes out as a list whatever stands here.
    Bare bare = Bare::EmptyList;
    // Being last, it is set by designator in the table, so that a row like MAIL_DELETE can change
    // it and keep the three defaults before it.
    ResultIn result = ResultIn::R;
};

// Every command that the features send, with what is particular to it.
inline constexpr CommandRow kCommands[] = {
    // Account and player.
    {.name = "U_FML", .doubt = Doubt::Nothing, .bare = Bare::Null},
    {"U_FLOGIN", Doubt::Nothing},
    {"U_PFLOGIN", Doubt::Nothing},
    {"U_REG"},
    {"U_USERINFO", Doubt::Goods, PlayerWaits::No},
    {"U_VIP"},
    {.name = "PLAY_PLAYERINFO", .doubt = Doubt::Goods, .result = ResultIn::Ret},
    {"ACTIVATE_ONLINE"},
    {"ACTIVATE_CARD"},
    // Item stores.
    {"B_GET", Doubt::Nothing},
    {"B_FRAG", Doubt::Nothing},
    {"B_GETSUIT", Doubt::Nothing},
    {"B_GETOTHER", Doubt::Nothing},
    {"B_GET_UNIONS", Doubt::Nothing},
    {"B_GET_EQUIP", Doubt::Nothing},
    {"B_GET_EQUIP_FRAG", Doubt::Nothing},
    {"B_SELL"},
    {"B_MULTISELL"},
    {"B_LOCK"},
    {"B_FRAGSELL"},
    {"B_EQUIPS"},
    {"B_EQUIPS_FRAG"},
    // Battles and dungeons.
    {"BA_FIGHT"},
    {.name = "BA_REWARD", .bare = Bare::Null},
    {.name = "BA_ROLL", .bare = Bare::Null},
    {"BA_GET", Doubt::Goods},
    {"BA_PRO", Doubt::Goods},
    {"BA_SAVE_ERROR", Doubt::Goods},
    {"BA_FIGHTNPC"},
    {"BA_PVP"},
    {"BA_BEETLE"},
    {"BA_CHECKACTIVE", Doubt::Goods},
    {"BA_CHECKTIPSACTIVE", Doubt::Goods},
    {"BA_BUYDICT"},
    {"BA_GIVEUP"},
    {.name = "BA_VAIL", .waits = PlayerWaits::No, .result = ResultIn::Ret},
    {"BA_ENTERB"},
    {"BA_ENTER"},
    {"BA_BOX_INIT", Doubt::Goods},
    {"BA_BOX_REWARD"},
    {"BA_HEALING"},
    {"BA_BUYRISK"},
    {"BA_RAIDSINIT", Doubt::Goods},
    {"BA_RAIDS"},
    {"BA_CLEANCD"},
    {"DARK_FIGHT"},
    {"DARK_RAIDS"},
    {"DARK_PRO", Doubt::Goods},
    {"DARK_FREE_REDIS", Doubt::Goods},
    // Cards, teams and equipment.
    {"CS_BREAK"},
    {"CS_UNBREAK"},
    {"CS_STAR"},
    {"CS_LEVEL"},
    {"CS_TRAIN"},
    {"CS_SAVETRAIN"},
    {"S_SUMMON"},
    {.name = "S_ENTERSUMMON", .doubt = Doubt::Goods, .bare = Bare::Null},
    {.name = "S_ACT_SUMMON_INIT", .doubt = Doubt::Goods, .bare = Bare::Null},
    {"S_EQUIP"},
    {"T_SAVE"},
    {"T_GINFO", Doubt::Nothing},
    {"T_OTHER_CARDINFO", Doubt::Goods},
    {"EQUIP_COMPOSE"},
    {"EQUIP_MAKEUP"},
    {"EQUIP_UPDATE"},
    {"ELV_INIT", Doubt::Goods},
    {"ELV_EVOLVET"},
    {"DECOMPOSE_START"},
    {"V_CARDMEET", Doubt::Goods},
    {"TT_TITLE"},
    {"TT_TITLEINIT", Doubt::Goods},
    {"TT_TITLEREWARD"},
    // Arena and activities.
    {"P_ENTER", Doubt::Goods},
    {"P_RANK", Doubt::Goods},
    {"P_REWARD"},
    {"P_CLEANCD"},
    {"P_BUYCOUNT"},
    {"P_FIGHT"},
    {"P_PLAYBACK", Doubt::Goods},
    {"ACT_ACTINFO", Doubt::Goods},
    {"ACT_BOSS", Doubt::Goods},
    {"ACT_DISPLAYLIST", Doubt::Nothing},
    {"ACT_CLICK"},
    {"ACT_EQT"},
    {"ACT_BOSSFIGHT"},
    {"ACT_SELECT"},
    {"ACT_RAVIKINFO", Doubt::Goods},
    {"ACT_SELECTCARD"},
    {"ACT_SHORTTIME"},
    {"ACT_RAVIKREWARD"},
    {"ACT_FBINFO", Doubt::Goods},
    {"ACT_FIGHT"},
    {"ACT_REWARD"},
    {"ACT_GUESSINFO", Doubt::Goods},
    {"ACT_STARTGUESS"},
    {"ACT_GUESSREWARD"},
    // Shops.
    {"ACT_SHOP"},
    {"ACT_BUY"},
    {"SS_GINFO", Doubt::Goods},
    {"SS_DETAIL", Doubt::Goods},
    {"SS_BUYITEM"},
    {"SS_BUYENERGY"},
    {"SS_CORDERID"},
    {"SS_MONTH"},
    {"SS_CAN_BUY_MONTH", Doubt::Goods},
    // Gifts and tasks.
    {"GS_INIT", Doubt::Goods},
    {"GS_ENTER", Doubt::Goods},
    {"GS_GET"},
    {"GS_GETINFO", Doubt::Goods},
    {"GS_GET_VIP"},
    {"GS_CDK_GIFT"},
    {"GS_CITYER_FUND"},
    {"GS_BUY_LOTTO"},
    {"GS_OLD_MAN"},
    {"GS_SHIFT_WHEET_SHOP_INIT", Doubt::Goods},
    {"GS_BUY_SHOP"},
    {"GS_BUY_SHIFT_WHEET"},
    {"LABA_INIT", Doubt::Goods},
    {"LABA_START"},
    {"TASK_ENTER", Doubt::Goods},
    // Guild.
    {"UNIONS_INIT", Doubt::Goods},
    {"UNIONS_SEARCH", Doubt::Goods},
    {"UNIONS_APPLY"},
    {"UNIONS_SETUP"},
    {"UNIONS_ENERT", Doubt::Goods},
    {"UNIONS_ADD_NOTES"},
    {"UNIONS_ADDMEMBERS_INIT", Doubt::Goods},
    {"UNIONS_ADDMEMBERS"},
    {"UNIONS_DELAPPLYMEMBERS"},
    {"UNIONS_MEMBERS", Doubt::Goods},
    {"UNIONS_MEMBERS_RANK", Doubt::Goods},
    {"UNIONS_PROMOTION_INIT", Doubt::Goods},
    {"UNIONS_PROMOTION"},
    {"UNIONS_QUIT"},
    {"UNIONS_DISMISS"},
    {"UNIONS_KICK"},
    {"UNIONS_STEPPEDBACK"},
    {"UNIONS_UNIONSKILLINIT", Doubt::Goods},
    {"UNIONS_UNIONSKILL"},
    {"UNIONS_PERSONKILL_INIT", Doubt::Goods},
    {"UNIONS_RESET_KILL"},
    {"UNIONS_DONATIONS"},
    {"UNIONS_DONATIONS_INIT", Doubt::Goods},
    {"UNIONS_ADD_PERSON_KILL"},
    {"UNIONS_SHOP_GET_SHOP_INFO", Doubt::Goods},
    {"UNIONS_SHOP_EXCHANGE_ITEM"},
    {"UN_PKBASEINFO", Doubt::Goods},
    {"UN_GETPKLIST", Doubt::Goods},
    {"UN_SEARCH", Doubt::Goods},
    {"UN_ATTACK"},
    {"UN_DEFEND"},
    {"UN_CPKCD"},
    {"UN_GETPKLOG", Doubt::Goods},
    {"UN_GETAPKLOG", Doubt::Goods},
    {"CITY_ENTER", Doubt::Goods},
    {"CITY_GET_CITY_DAILY_REWARD"},
    {"CITY_LOOK_ONE_CITY", Doubt::Goods},
    {"CITY_SIGN"},
    {"CITY_JOIN"},
    {"CITY_JOINLIST", Doubt::Nothing, PlayerWaits::No},
    {"CITY_GET_CUR_FIGHT", Doubt::Goods},
    {"CITY_SIGNLIST", Doubt::Goods},
    {"CITY_FIGHTVS", Doubt::Goods},
    {"CITY_GETRECORD", Doubt::Goods},
    {"RAVIK_INIT", Doubt::Goods},
    {"RAVIK_FIGHT"},
    {"RAVIK_CLEAN"},
    // Other players.
    {.name = "FS_GETGZ", .doubt = Doubt::Goods, .result = ResultIn::Ret},
    {.name = "FS_GETFS", .doubt = Doubt::Goods, .result = ResultIn::Ret},
    {"FS_RECOMMEND_NAMES", Doubt::Goods},
    {.name = "FS_FBI", .result = ResultIn::Ret},
    {.name = "FS_UNF", .result = ResultIn::Ret},
    {.name = "FS_UNFD", .result = ResultIn::Ret},
    {.name = "FS_PROPERTY", .doubt = Doubt::Goods, .result = ResultIn::Ret},
    {"FS_SEND_ENERGY"},
    {"FS_GET_ENERGY"},
    {"MSG_READ", Doubt::Nothing, PlayerWaits::No, Bare::Null},
    {.name = "MSG_SCHAT", .waits = PlayerWaits::No},
    {"MSG_VIEWINFO", Doubt::Goods},
    {.name = "MAIL_RECV", .doubt = Doubt::Goods, .result = ResultIn::Ret},
    {.name = "MAIL_READMAIL", .doubt = Doubt::Goods, .result = ResultIn::Ret},
    {.name = "MAIL_DELETE", .result = ResultIn::Ret},
    {.name = "MAIL_SEND", .result = ResultIn::Ret},
    {"MAIL_ATTENT"},
    {"MAIL_INPUT", Doubt::Goods},
    {"RANK_POWERS", Doubt::Goods},
    {"RANK_GAMEPOINT", Doubt::Goods},
    {"RANK_CARD_POWER", Doubt::Goods},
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
    // Implicit, so that callers can pass a plain literal to sendCommand. It takes a const char*
    // because a literal would need two user-defined conversions to get here through a string_view,
    // and the language allows one. Being consteval, it cannot take a name that is only known at
    // run time.
    consteval Command(const char* name) : m_row(find(name)) {}

    // Needs no null check: a Command exists only if find() returned a row. The reference stays
    // valid for the whole run, as the table is static.
    const CommandRow& row() const { return *m_row; }

private:
    // A plain search from the top is enough, since it costs time only in the compiler, not in the
    // game.
    static consteval const CommandRow* find(std::string_view name) {
        // Must stay a reference: the address returned below has to be that of the table's own row,
        // not of a copy that ends with the loop.
        for (const CommandRow& row : kCommands) {
            if (row.name == name)
                return &row;
        }
        // Never thrown at run time. Reaching a throw means that the call is no constant
        // expression, so a misspelt name stops the build at the place where it is used.
        throw "there is no such command in the table";
    }

    // Points into kCommands and owns nothing, so a Command is as cheap to copy as a pointer.
    const CommandRow* m_row;
};

// Queues the command with its parameters, in the order that the server expects.
Ref<RequestInfo> sendCommand(Command command, std::initializer_list<Value> params, OnReply done);
// For callers that decide about the waiting themselves; the row still supplies `result` and
// `doubt`.
Ref<RequestInfo> sendCommand(Command command, std::initializer_list<Value> params, OnReply done,
                             PlayerWaits waits);
// A command without parameters.
Ref<RequestInfo> sendCommand(Command command, OnReply done);

} // namespace client
