/*
 * Tries what happens when a command reaches the server but its reply is lost, or when the server
 * is away for a while. The tables name, for each case, the command, the screen, the taps that lead
 * to its button, the taps that send it and the state of the player. The fixtures of LostReply.h
 * play these cases: one test compares the screen with the server, one leaves the screen during the
 * outage and compares announced() before and after a new login, and one lets a minute go by
 * without a tap. A new row in a table runs through both tests of LostReply, so its taps must work
 * in each.
 */
#include "client/managers/NotificationManager.h"
#include "client/managers/Reminders.h"
#include "client/managers/TimerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/FriendModule.h"
#include "engine/base/Json.h"
#include "tests/client/road/LostReply.h"
#include "tests/client/subsys/giftBag/Collector.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"
#include "tests/client/subsys/upgrade/Grower.h"

namespace client {

namespace {

using Case = LostCommand;

// The one table that LongOutage plays as well. That test taps "确定" without looking at isTold, so a
// row here must belong to a command whose failure is told in a box.
const Case kGrowth[] = {
    {"CS_LEVEL",
     MenuBtnEnum::UPGRADE,
     upgrade::choosing("tab0", "13000002"),
     {"autoFeed", "start"},
     upgrade::grower()},
    {"CS_STAR", MenuBtnEnum::UPGRADE, upgrade::choosing("tab1", "13000002"), {"start"}, upgrade::grower()},
    {"CS_UNBREAK",
     MenuBtnEnum::UPGRADE,
     upgrade::choosing("tab2", "13000002"),
     {"undo", "确定"},
     upgrade::grower()},
    {"CS_TRAIN", MenuBtnEnum::UPGRADE, upgrade::choosing("tab3", "13000002"), {"start"}, upgrade::grower()},
};

// Somebody for whom something waits everywhere.
const std::string kCollector =
    "{'level': 32, 'vip': 3, 'user': {'goldpoint': 9000, 'month': 12, 'vipGifts': 2, 'exploit': 400000, "
    "'titlelv': 5, 'beetle': 3, 'energy': 20}, 'goods': {'other': {'healing': 2, 'gold': 90, 'silver': 240}},"
    " 'data': {'draws': {'points': 150, 'told': 0}, 'signin': {'claimed': 8},"
    "  'events': {'100004': {'spentDiamonds': 600}},"
    "  'mail': {'received': 2, 'list': [{'id': '2', 'sender': '', 'text': 'a', 'time': 0, 'isRead': true,"
    "   'goods': {'user': {'gamepoint': 500}}},"
    "   {'id': '1', 'sender': 'b', 'text': 'c', 'time': 0, 'isRead': true}]}}}";

// Some return the energy that they have got.
void makeFriends(PlayDriver& player) {
    // The four neighbours are asked for with 0, 30, 60 and 90, and he follows them all. Only
    // places 2 and 3 get energy from him, so the list holds friends with and without it.
    for (int place = 0; place < 4; ++place) {
        const std::string id = neighbour(player, 30 * place).id;
        FriendModule::instance().Attention(id, {});
        if (place > 1)
            FriendModule::instance().SendEnergy(FriendModule::kOne, id, {});
    }
    // Nothing above waits for the replies, so some time has to pass before the clock jumps a
    // minute ahead and again after it.
    player.pass(1);
    player.jump(60);
    player.pass(1);
}

// Preparation for ACTIVATE_ONLINE: the clock moves on by an hour, and the second after it lets the
// client act on the new time.
void waitForGift(PlayDriver& player) {
    player.jump(3600);
    player.pass(1);
}

// A command is no key here: GS_GET stands in several rows, each with its own way and button. Rows
// that set one of the later fields name them all, and C++ wants them in the order in which
// LostCommand declares them. kCollector has to stay defined above the tables, as globals of one
// source file are initialised from top to bottom.
const Case kGifts[] = {
    {"GS_GET", MenuBtnEnum::GIFT_BAG, {"消费礼"}, {"claim"}, kCollector},
    {"GS_CITYER_FUND",
     MenuBtnEnum::GIFT_BAG,
     {"turn_right", "turn_right", "基金"},
     {"LABEL_BUY", "确定"},
     kCollector},
    {"GS_GET",
     MenuBtnEnum::GIFT_BAG,
     {"turn_right", "吃拉面"},
     {"GIFT_EAT"},
     kCollector,
     giftBag::waitForNoon},
    {"GS_GET", MenuBtnEnum::GIFT_BAG, {"turn_right", "月卡"}, {"claim0"}, kCollector},
    {"GS_BUY_LOTTO", MenuBtnEnum::GIFT_BAG, {"福利"}, {"start"}, kCollector},
    {"LABA_START", MenuBtnEnum::GIFT_BAG, {"摇钻机"}, {"lever"}, kCollector},
    {"GS_BUY_SHIFT_WHEET",
     MenuBtnEnum::GIFT_BAG,
     {"turn_right", "积分盘"},
     {"start", "INTEGRAL_SPIN_TEN"},
     kCollector},
    {"GS_BUY_SHOP",
     MenuBtnEnum::GIFT_BAG,
     {"turn_right", "积分盘", "INTEGRAL_SHOP", "ware:2", "LABEL_BUY"},
     {"LABEL_YES"},
     kCollector},
    {"GS_OLD_MAN",
     MenuBtnEnum::GIFT_BAG,
     {"turn_right", "turn_right", "钱庄"},
     {"BANK_EXCHANGE"},
     kCollector},
    {.command = "GS_CDK_GIFT",
     .screen = MenuBtnEnum::GIFT_BAG,
     .way = {"turn_right", "turn_right", "兑换码"},
     .act = {"GIFT_REDEEM"},
     .state = kCollector,
     .typed = "seagull"},
    {"GS_GET", MenuBtnEnum::TASK, {"tab1"}, {"claim"}, kCollector},
    {"GS_GET", MenuBtnEnum::MAIN, {"login30", "day9"}, {"GIFT_CLAIM"}, kCollector},
    {.command = "ACTIVATE_ONLINE",
     .screen = MenuBtnEnum::MAIN,
     .way = {"onlineGift"},
     .act = {"lower"},
     .state = kCollector,
     .prepare = waitForGift,
     .isTold = false},
};

// Where isTold is false, no box can be tapped away after the failure, and the test waits for the
// driver's httpError instead.
const Case kShops[] = {
    {"SS_BUYITEM", MenuBtnEnum::SHOP, {}, {"buy:1003", "LABEL_YES"}, kCollector},
    {"SS_BUYENERGY", MenuBtnEnum::SHOP, {}, {"buy:11111", "购买"}, kCollector},
    {.command = "GS_GET_VIP",
     .screen = MenuBtnEnum::SHOP,
     .way = {"tab2"},
     .act = {"vipReward"},
     .state = kCollector,
     .isTold = false},
    {.command = "U_USERINFO", // What he has paid for comes with it.
     .screen = MenuBtnEnum::SHOP,
     .way = {"tab1"},
     .act = {"buy:101", "确定"},
     .state = kCollector,
     .isTold = false},
    {.command = "ACT_BUY",
     .screen = MenuBtnEnum::MYSTERY_SHOP,
     .way = {},
     .act = {"offer1", "LABEL_BUY"},
     .state = kCollector,
     .isTold = false},
    {.command = "ACT_SHOP",
     .screen = MenuBtnEnum::MYSTERY_SHOP,
     .way = {},
     .act = {"force", "确定"},
     .state = kCollector,
     .isTold = false},
};

// Both energy commands need friends to act on, so makeFriends prepares them.
const Case kOthers[] = {
    {.command = "MAIL_ATTENT",
     .screen = MenuBtnEnum::MAIL,
     .way = {},
     .act = {"mail:2", "MAIL_TAKE"},
     .state = kCollector,
     .back = {"fold"}},
    {"MAIL_DELETE", MenuBtnEnum::MAIL, {}, {"MAIL_DELETE", "确定"}, kCollector},
    {"FS_SEND_ENERGY", MenuBtnEnum::FRIEND, {}, {"FRIEND_SEND"}, kCollector, makeFriends},
    {"FS_GET_ENERGY", MenuBtnEnum::FRIEND, {"tab1"}, {"FRIEND_GET"}, kCollector, makeFriends},
    {"TT_TITLE", MenuBtnEnum::TITLE, {}, {"upgrade"}, kCollector},
    {.command = "TT_TITLEREWARD",
     .screen = MenuBtnEnum::TITLE,
     .way = {},
     .act = {"dailyReward", "lower"},
     .state = kCollector,
     .firstParam = "1"},
};

// What leads elsewhere, what he can't do again in the same way, and a screen with a clock of plain digits.
constexpr std::string_view kOnlyOnce[] = {"UNIONS_DONATIONS", "UNIONS_PROMOTION", "UNIONS_ADD_PERSON_KILL",
                                          "UN_ATTACK",        "UN_CPKCD",         "ACT_BOSSFIGHT",
                                          "ACT_STARTGUESS",   "ACT_GUESSREWARD",  "P_FIGHT",
                                          "P_REWARD",         "P_BUYCOUNT",       "DARK_FIGHT",
                                          "BA_BUYRISK",       "DECOMPOSE_START",  "ELV_EVOLVET",
                                          "EQUIP_MAKEUP",     "S_EQUIP",          "S_SUMMON",
                                          "T_SAVE",           "GS_BUY_SHOP",      "GS_CDK_GIFT",
                                          "MAIL_ATTENT",      "U_USERINFO"};

// What badges, reminders, locks and clocks rest on, beside the player's figures.
using Announced = std::map<std::string, std::string>;

// A number may come as a text.
std::string withoutQuotes(const Value& notice) {
    // {"a":"5"} and {"a":5} both become {a:5} and so count as equal. The result is good for
    // comparing only, as it is no JSON any more.
    std::string text = engine::writeJson(notice);
    std::erase(text, '"');
    return text;
}

// Takes a snapshot of what the managers hold at this moment. The trial and the online gift always
// have an entry; the others are there only while they apply, so a missing key is a difference too.
Announced announced() {
    const NotificationManager& notices = NotificationManager::instance();
    Announced all{{"on trial", UserInfoManager::s_user()->refineId},
                  {"online gift", withoutQuotes(notices.getNoticeObject("NO_ONLINE")["reward"])}};
    // A notice that isn't true is left out, so it makes no difference whether it was never sent or
    // has been withdrawn.
    for (std::string_view key : {"NO_PVP", "NO_TITLE", "NO_HANDSEL_ENERGY", "NO_VIP", "NO_SUMMON",
                                 "UNIONS_APPLY_MIND", "UNIONS_REWARD", "UNIONS_CITY"}) {
        if (const Value notice = notices.getNoticeObject(key); notice.isTrue())
            all[std::string(key)] = withoutQuotes(notice);
    }
    // The number becomes part of the key, as in "reminder 2", which withoutNewsOfTheLogin() relies
    // on.
    for (const Value& reminder : notices.getOverlayNoticeObject("roleNotice").items())
        all["reminder " + reminder.toText()] = "waits";
    // Only whether a clock runs is noted. The time left would differ between two snapshots.
    for (std::string_view clock : {reminders::kTrialClock, reminders::kGuildFightClock}) {
        if (TimerManager::instance().getCountDown(clock))
            all[std::string(clock)] = "runs";
    }
    return all;
}

// A login tells once more what he has looked at already, and sends what a hunt that was broken off has
// earned.
Announced withoutNewsOfTheLogin(Announced atLogin, const Announced& running) {
    // News is dropped only if the running client had none of it. If it had "NO_TITLE" with another
    // value, or the login no longer brings it, the comparison still fails.
    for (std::string_view news : {"NO_TITLE", "UNIONS_CITY", "reminder 2", "reminder 3"}) {
        if (!running.contains(std::string(news)))
            atLogin.erase(std::string(news));
    }
    return atLogin;
}

} // namespace

// The reply alone is lost here; afterwards the screen must agree with the server, and where the
// button can be used again, a second try must work like the first.
TEST_P(LostReply, LeadsToAScreenThatShowsWhatTheServerHas) {
    // A fatal failure inside a helper ends only that helper, so each call is wrapped to end the
    // test as well.
    ASSERT_NO_FATAL_FAILURE(begin());
    ASSERT_NO_FATAL_FAILURE(loseReply());
    ASSERT_NO_FATAL_FAILURE(expectWhatTheServerHas());

    // Only the first tap of the act is looked for: for {"LABEL_BUY", "确定"} that is LABEL_BUY, as
    // the box with the second isn't open yet. kOnlyOnce is compared by command, so one entry there
    // covers all rows with that command.
    const Ref<engine::DisplayObject> first = player.find(GetParam().act.front());
    if (isStillThere() && first && first->isTouchable() &&
        std::ranges::count(kOnlyOnce, GetParam().command) == 0)
        expectTheSameAfterSuccess();
}

// Nor does the screen ask anew, as he has left it before the server is back.
TEST_P(LostReply, LeavesNothingThatOnlyARestartWouldPutRight) {
    ASSERT_NO_FATAL_FAILURE(beginTold());
    beginOutage();
    ASSERT_NO_FATAL_FAILURE(act());
    // The failure has to have arrived before he leaves, or the test would go home with the request
    // still under way.
    if (GetParam().isTold)
        ASSERT_TRUE(player.tap("确定", 60));
    else
        ASSERT_TRUE(player.waitFor([&] { return player.httpError.has_value(); }, 60));
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    endOutage();
    // Must be taken before become(), as the login after it tells the client everything afresh.
    const Announced running = announced();
    ASSERT_TRUE(player.become("{}"));
    player.pass(1);
    EXPECT_EQ(running, withoutNewsOfTheLogin(announced(), running));
}

// The message is tapped away once, and the outage lasts another 60 seconds. After its end the
// client has to catch up by itself, as no further tap follows.
TEST_P(LongOutage, IsMadeGoodWithoutATap) {
    ASSERT_NO_FATAL_FAILURE(begin());
    beginOutage();
    ASSERT_NO_FATAL_FAILURE(act());
    ASSERT_TRUE(player.tap("确定", 60));
    player.pass(60);
    endOutage();
    expectWhatTheServerHas();
}

// Both suites may use the prefix Growth, since the full test name contains the suite too.
INSTANTIATE_TEST_SUITE_P(Growth, LostReply, testing::ValuesIn(kGrowth));
INSTANTIATE_TEST_SUITE_P(Growth, LongOutage, testing::ValuesIn(kGrowth));
INSTANTIATE_TEST_SUITE_P(Gifts, LostReply, testing::ValuesIn(kGifts));
INSTANTIATE_TEST_SUITE_P(Shops, LostReply, testing::ValuesIn(kShops));
INSTANTIATE_TEST_SUITE_P(Others, LostReply, testing::ValuesIn(kOthers));

} // namespace client
