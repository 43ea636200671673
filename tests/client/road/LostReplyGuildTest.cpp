/*
 * Lists the guild commands for the lost reply tests, each with the taps that lead to it and those
 * that send it. The functions above the table prepare the server's world after the player has come
 * home and before the way is walked. They set his office, the hour and what the guild owns, so
 * that the button of the case is offered. The cases without such a function are for a player who
 * has no guild yet.
 */
#include "client/MenuBtnEnum.h"
#include "tests/client/road/LostReply.h"
#include "tests/client/subsys/trade/Wars.h"

namespace client {

namespace {

using Case = LostCommand;

// With something to spend in every corner of his guild's hall.
void leadGuild(PlayDriver& player) {
    trade::enterGuild(player);

    // The guild is changed on the server directly, not by taps. The donation gives it something to
    // spend, `com` is removed so that `raise:com` starts from nothing, and making the others plain
    // members leaves an office free for `UNIONS_PROMOTION`. The leader is passed over, as he would
    // lose his own office.
    server::guild::Guild guild = trade::ownGuild(player);
    guild.donate(player.onServer().id(), 3000);
    guild.skills().remove("com");
    for (const std::string& id : guild.memberIds()) { // All offices are free.
        if (id != guild.leaderId())
            guild.setOffice(id, server::guild::kMember);
    }
    trade::jumpToHour(player, 12);
}

void rest(PlayDriver& player) {
    leadGuild(player);
    // Set after `leadGuild`, which moves the clock: the 600 then count from the hour at which he
    // arrives, so the wait that `TRADE_REWARD_CLEAN` ends is still running.
    player.onServer().data("bounty").set("readyAt", player.server().world().steadyNow() + 600);
}

// For the case of quitting, which he does as a plain member; the leader's counterpart is
// `UNIONS_DISMISS`.
void joinGuild(PlayDriver& player) {
    trade::enterGuild(player, server::guild::kMember);
}

// Makes his guild the owner of city 1 and enters him by his own id among its veterans, so that the
// income is there to be claimed.
void ownCity(PlayDriver& player) {
    leadGuild(player);
    Value city = server::guild::CityWar(trade::guildsOnServer(player)).need("1");
    city.set("owner", trade::ownGuild(player).id());
    city.set("veterans", Value::object({{player.onServer().id(), true}}));
}

// Signing is tried at 11 and challenging at 20, while `leadGuild` goes to 12. A new case needs the
// function whose hour suits its button.
void waitForCityWar(PlayDriver& player) {
    trade::enterGuild(player);
    trade::jumpToHour(player, 11);
}

void waitForChallenges(PlayDriver& player) {
    trade::enterGuild(player);
    trade::jumpToHour(player, 20);
}

// The default state of `LostCommand` with 120 `unionsGold` added. It must stand above the table,
// which copies it while the file's static objects are built in order.
const std::string kGuildMember =
    "{'level': 60, 'user': {'gamepoint': 900000, 'goldpoint': 90000}, 'goods': {'unions': {'unionsGold': "
    "120}}}";

// Plain lists fill the fields in order as far as `prepare`; names are used where a later field is
// set. The way of `UNIONS_SETUP` is optional, because once the guild is founded there is no create
// button to tap when the screen is opened anew. `UN_CPKCD` makes its challenge within `act`, since
// its own command comes after one.
const Case kGuild[] = {
    {"UNIONS_UNIONSKILL", MenuBtnEnum::TRADE, {"technology"}, {"raise:com", "确定"}, kGuildMember, leadGuild},
    {"UNIONS_RESET_KILL",
     MenuBtnEnum::TRADE,
     {"technology"},
     {"TECH_RESET", "确定"},
     kGuildMember,
     leadGuild},
    {.command = "UNIONS_ADD_PERSON_KILL",
     .screen = MenuBtnEnum::TRADE,
     .way = {"technology", "TECH_MATCH"},
     .act = {"slot0", "skill:str", "confirm", "saveSlots"},
     .state = kGuildMember,
     .prepare = leadGuild,
     .back = {"TECH_MATCH"}},
    {"UNIONS_SHOP_EXCHANGE_ITEM",
     MenuBtnEnum::TRADE,
     {"technology", "bank"},
     {"buy:1", "确定"},
     kGuildMember,
     leadGuild},
    {"UNIONS_DONATIONS",
     MenuBtnEnum::TRADE,
     {"technology"},
     {"TECH_DONATE", "all", "confirm", "确定"},
     kGuildMember,
     leadGuild},
    {"UNIONS_KICK",
     MenuBtnEnum::TRADE,
     {"members"},
     {"tick:七月汽水", "TRADE_KICK", "确定"},
     kGuildMember,
     leadGuild},
    {"UNIONS_STEPPEDBACK",
     MenuBtnEnum::TRADE,
     {"members"},
     {"tick:七月汽水", "TRADE_TRANSFER", "确定"},
     kGuildMember,
     leadGuild},
    {"UNIONS_PROMOTION",
     MenuBtnEnum::TRADE,
     {"members", "TRADE_WEEK_RANKING"},
     {"tick:追风海盗", "TRADE_PROMOTE", "choice", "item:200000", "confirm"},
     kGuildMember,
     leadGuild},
    {"UNIONS_ADDMEMBERS",
     MenuBtnEnum::TRADE,
     {"applications"},
     {"TRADE_ALL", "TRADE_PASS"},
     kGuildMember,
     leadGuild},
    {"UNIONS_DELAPPLYMEMBERS",
     MenuBtnEnum::TRADE,
     {"applications"},
     {"TRADE_ALL", "TRADE_REFUSE"},
     kGuildMember,
     leadGuild},
    {"UNIONS_APPLY", MenuBtnEnum::TRADE, {}, {"apply:102"}},
    {.command = "UNIONS_SETUP",
     .screen = MenuBtnEnum::TRADE,
     .way = {"?TRADE_CREATE"},
     .act = {"confirm"},
     .typed = "海风"},
    {"UNIONS_QUIT", MenuBtnEnum::TRADE, {"members"}, {"TRADE_QUIT", "确定"}, kGuildMember, joinGuild},
    {"UNIONS_DISMISS", MenuBtnEnum::TRADE, {"members"}, {"TRADE_DISSOLVE", "确定"}, kGuildMember, leadGuild},
    {.command = "UN_ATTACK",
     .screen = MenuBtnEnum::TRADE,
     .way = {"tradeFight"},
     .act = {"TRADE_FIGHT_CHALLENGE", "challenge:103"},
     .state = kGuildMember,
     .prepare = waitForChallenges,
     .back = {"home"}},
    {.command = "UN_DEFEND",
     .screen = MenuBtnEnum::TRADE,
     .way = {"tradeFight"},
     .act = {"TRADE_FIGHT_ACCEPT"},
     .state = kGuildMember,
     .prepare = waitForChallenges,
     .isTold = false},
    {.command = "UN_CPKCD",
     .screen = MenuBtnEnum::TRADE,
     .way = {"tradeFight"},
     .act = {"TRADE_FIGHT_CHALLENGE", "challenge:103", "确定", "TRADE_FIGHT_ACCEPT", "确定"},
     .state = kGuildMember,
     .prepare = waitForChallenges,
     .isTold = false},
    {"RAVIK_FIGHT", MenuBtnEnum::TRADE, {"rewardTask"}, {"TRADE_REWARD_ACCEPT"}, kGuildMember, leadGuild},
    {"RAVIK_CLEAN", MenuBtnEnum::TRADE, {"rewardTask"}, {"TRADE_REWARD_CLEAN", "确定"}, kGuildMember, rest},
    {"CITY_SIGN",
     MenuBtnEnum::TRADE,
     {"cityWar", "city1"},
     {"TRADE_CITY_SIGN"},
     kGuildMember,
     waitForCityWar},
    {"CITY_GET_CITY_DAILY_REWARD", MenuBtnEnum::TRADE, {"cityWar"}, {"income"}, kGuildMember, ownCity},
};

} // namespace

// The test framework numbers the cases by their place in the table, so one inserted in the middle
// renumbers those below it.
INSTANTIATE_TEST_SUITE_P(Guild, LostReply, testing::ValuesIn(kGuild));

} // namespace client
