/*
 * Holds the lost reply cases for play outside the guild: activities, draws, goods and equipment,
 * and journeys. A case's `way` is walked again when its screen is opened anew for comparison, so
 * the taps that send something stand in `act`. Where `act` sends several commands, the failure
 * begins with the one that is named. The tables are built before `main` runs, and so are the
 * states and taps that `grower` and `choosing` return for them.
 */
#include "client/MenuBtnEnum.h"
#include "tests/client/road/LostReply.h"
#include "tests/client/subsys/copy/Adventurer.h"
#include "tests/client/subsys/equip/Smith.h"
#include "tests/client/subsys/selectCardPanel/Collector.h"
#include "tests/client/subsys/skyArena/Climber.h"
#include "tests/client/subsys/trade/Wars.h"
#include "tests/client/subsys/upgrade/Grower.h"

namespace client {

namespace {

using Case = LostCommand;

// An hour at which every activity is open.
void waitForNoon(PlayDriver& player) {
    trade::jumpToHour(player, 12);
    // This changes the shared rules of the player's server, so the arena and guessing cases that
    // wait for noon also run with a `crowdShare` of 0, not only those of the boss.
    Value(player.server().world().sharedRules("activities")["boss"]).set("crowdShare", 0);
}

const std::string kStrong(activity::kStrong);

// Later steps of an activity repeat the earlier ones: `ACT_RAVIKREWARD` picks a card before it
// claims, with the same taps as `ACT_SELECTCARD`. The lambda for rank 3 must capture nothing, as
// `prepare` is a plain function pointer.
const Case kActivities[] = {
    {"P_REWARD",
     "skyArena",
     {"ranking"},
     {"claim"},
     kStrong,
     [](PlayDriver& player) { skyArena::visitAtRank(player, 3); }},
    {.command = "P_BUYCOUNT",
     .screen = "skyArena",
     .way = {},
     .act = {"buy", "确定"},
     .state = kStrong,
     .prepare = waitForNoon},
    {"P_FIGHT", "skyArena", {}, {"challenge"}, kStrong, waitForNoon},
    {"ACT_CLICK", "bossFight", {}, {"inspire"}, kStrong, waitForNoon},
    {"ACT_BOSSFIGHT", "bossFight", {}, {"fight"}, kStrong, waitForNoon},
    {"ACT_SELECTCARD",
     "refineMeeting",
     {},
     {"pickCard", "pick:13000001", "pickConfirm"},
     kStrong,
     waitForNoon},
    {"ACT_SHORTTIME",
     "refineMeeting",
     {},
     {"pickCard", "pick:13000001", "pickConfirm", "speed1"},
     kStrong,
     waitForNoon},
    {"ACT_RAVIKREWARD",
     "refineMeeting",
     {},
     {"pickCard", "pick:13000001", "pickConfirm", "claim", "确定"},
     kStrong,
     waitForNoon},
    {"ACT_STARTGUESS", "fingerGuess", {}, {"play1"}, kStrong, waitForNoon},
    {"ACT_GUESSREWARD", "fingerGuess", {}, {"play1", "hand0"}, kStrong, waitForNoon},
};

// `S_SUMMON` stands here twice, for two pages: one `nextPage` leads to `drawOne`, two lead to
// `drawEvent`. Drawing ten pieces has to be confirmed, drawing one doesn't, hence the extra tap.
const Case kCards[] = {
    {"S_SUMMON", MenuBtnEnum::SUMMON, {"nextPage"}, {"drawOne"}},
    {"S_SUMMON", MenuBtnEnum::SUMMON, {"nextPage", "nextPage"}, {"drawEvent"}},
    {"S_EQUIP", MenuBtnEnum::SUMMON, {}, {"pool1", "equipOne"}},
    {"S_EQUIP", MenuBtnEnum::SUMMON, {}, {"pool2", "equipTen", "确定"}},
    {"EQUIP_MAKEUP",
     "EQUIP",
     {"roleTable", "pick:13000005", "pickConfirm"},
     {"slot2", "EQUIP_WEAR"},
     std::string(equip::kSmith)},
};

// Two suites run this table, so a case added here must also stand an outage of a minute, and its
// screen should show the goods that it changes.
const Case kGoods[] = {
    {"DECOMPOSE_START",
     "smelting",
     {},
     upgrade::choosing("", "13000011", {"helper0", "pick:13000002", "pickConfirm", "start"}),
     upgrade::grower()},
    {"ELV_EVOLVET", "evolve", {}, upgrade::choosing("", "13000043", {"start"}), upgrade::grower()},
    {"B_MULTISELL", "BAG", {"tab4"}, {"row:13000004", "BAG_SELL", "LABEL_YES"}, std::string(bag::kHoarder)},
    {"B_FRAGSELL", "BAG", {"tab2"}, {"row:93000008", "BAG_SELL", "LABEL_YES"}, std::string(bag::kHoarder)},
    {"B_EQUIPS", "EQUIP", {"owned"}, {"owned:60000001", "BAG_SELL", "LABEL_YES"}, std::string(equip::kSmith)},
    {"EQUIP_COMPOSE",
     "EQUIP",
     {"roleTable", "pick:13000001", "pickConfirm", "slot0", "part:60000007"},
     {"EQUIP_COMPOUND"},
     std::string(equip::kSmith)},
    {"EQUIP_UPDATE",
     "EQUIP",
     {"roleTable", "pick:13000001", "pickConfirm"},
     {"EQUIP_UPGRATE"},
     "{'level': 40, 'user': {'gamepoint': 50000}, 'cards': {'13000001': {'level': 30, 'stage': 2, "
     "'equipment': "
     "['60000013', '60000008', '60000015', '60000010', '60000017', '60000012']}}}"},
};

// 60001 and 60002 are cleared and the dark battles up to 20003 have a best result, so that the
// cases can sweep them. The second place of the team is empty on purpose: four cards stand in five
// places.
const std::string kTraveller =
    "{'level': 40, 'vip': 3, 'user': {'goldpoint': 9000, 'energy': 300}, 'goods': {'other': {"
    "'redisCard': 22, 'healing': 2}}, 'team': ['13000001', '', '13000002', '13000003', '13000043'],"
    " 'data': {'dark': {'best': {'20001': 0, '20002': 0, '20003': 0}},"
    "  'campaign': {'cleared': {'60001': true, '60002': true}}}}";

// He stands in 60001, the journey that the `BA_HEALING` case opens, with two cards of his team
// wounded, so that the medicine has somebody to heal.
void beWounded(PlayDriver& player) {
    copy::Adventurer(player).standAt(
        {"60001", {3, 14}, copy::kRight, "1", "{'wounded': {'13000002': 0.2, '13000001': 0.6}}"});
}

void useUpFights(PlayDriver& player) {
    server::Player traveller = player.onServer();
    server::dungeon::Campaign campaign(player.server().world(), traveller);
    // Asks anew after each fight instead of assuming a number, so it holds if the allowance
    // changes; it ends because `useFight` lowers what is left. With none left, `startSweep` brings
    // up the question whose yes sends `BA_BUYRISK`.
    while (campaign.fightsLeft("60002") > 0)
        campaign.useFight("60002");
}

// `BA_CLEANCD` starts a sweep within `act`, before it taps `endSweep`. `T_SAVE` is sent by leaving
// through `home`, so its `back` must open the formation again before the screens are compared. No
// box tells of a failed healing, hence its `isTold` is false.
const Case kChart[] = {
    {"BA_RAIDS", MenuBtnEnum::WORLD_MAP, {"copy:60002", "?sweep"}, {"startSweep"}, kTraveller},
    {"BA_CLEANCD",
     MenuBtnEnum::WORLD_MAP,
     {"copy:60002", "?sweep"},
     {"startSweep", "close", "endSweep", "确定"},
     kTraveller},
    {"DARK_RAIDS", MenuBtnEnum::DARK_WORLD_MAP, {"battle:20003"}, {"sweepTen"}, kTraveller},
    {"DARK_FIGHT", MenuBtnEnum::DARK_WORLD_MAP, {"battle:20003"}, {"challenge"}, kTraveller},
    {.command = "BA_HEALING",
     .screen = MenuBtnEnum::WORLD_MAP,
     .way = {"copy:60001"},
     .act = {"medicine"},
     .state = kTraveller,
     .prepare = beWounded,
     .isTold = false,
     .back = {"state", "确定"}},
    {.command = "BA_BUYRISK",
     .screen = MenuBtnEnum::WORLD_MAP,
     .way = {"copy:60002", "?sweep"},
     .act = {"startSweep", "确定"},
     .state = kTraveller,
     .prepare = useUpFights},
    {.command = "T_SAVE",
     .screen = MenuBtnEnum::FORMATION,
     .way = {},
     .act = {"captain", "pick:13000001", "pickConfirm", "home"},
     .state = selectCardPanel::collector(),
     .back = {"formation_up"}},
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Activities, LostReply, testing::ValuesIn(kActivities));
INSTANTIATE_TEST_SUITE_P(Cards, LostReply, testing::ValuesIn(kCards));
INSTANTIATE_TEST_SUITE_P(Goods, LostReply, testing::ValuesIn(kGoods));
// The prefix may be used twice, because the suite is part of the full name: `Goods/LostReply` and
// `Goods/LongOutage`.
INSTANTIATE_TEST_SUITE_P(Goods, LongOutage, testing::ValuesIn(kGoods));
INSTANTIATE_TEST_SUITE_P(Chart, LostReply, testing::ValuesIn(kChart));

} // namespace client
