/*
 * Lists what the shop, mystery shop, gift bag and task wrappers must send. The loop in
 * CommandTest.cpp calls each function once and compares command and parameters as text, so quotes,
 * order and added values all count. All rows here leave the defaults of CommandCase alone: the
 * player waits, and the callback gets one successful reply.
 */
#pragma once

#include "client/module/GiftBagModule.h"
#include "client/module/MysteryShopModule.h"
#include "client/module/ShopModule.h"
#include "client/module/TaskModule.h"
#include "tests/client/module/CommandCase.h"

namespace client {

// ShopModuleTest.cpp has a shop() of its own inside its fixture. It does not include this header,
// so the two stay apart.
inline ShopModule& shop() {
    return ShopModule::instance();
}
inline GiftBagModule& gifts() {
    return GiftBagModule::instance();
}

// Two rows do not mirror their call. GetAward(3, "17") takes the number first but must send the id
// first, ["17",3]. BuyStore("g1", 2) must add the currency itself, which gives
// ["g1",2,"goldpoint"]. The other rows keep the order of the arguments, and ids such as "5" or
// "17" stay text while counts and page numbers stay numbers.
inline const CommandCase kShopCases[] = {
    {"SS_GINFO", "[1,20]", [](OnReply done) { shop().GetStorePageData(1, 20, done); }},
    {"SS_DETAIL", R"(["g1"])", [](OnReply done) { shop().GetGiftBagInfo("g1", done); }},
    {"SS_BUYITEM", R"(["g1",2,"goldpoint"])", [](OnReply done) { shop().BuyStore("g1", 2, done); }},
    {"U_VIP", "[]", [](OnReply done) { shop().UpgradeVipLv(done); }},
    {"GS_GET_VIP", "[]", [](OnReply done) { shop().GetVipReward(done); }},
    {"SS_MONTH", R"(["1"])", [](OnReply done) { shop().BuyMonth("1", done); }},
    {"SS_CAN_BUY_MONTH", "[]", [](OnReply done) { shop().GetMonthCardState(done); }},
    {"ACT_SHOP", R"([1,100,"0"])",
     [](OnReply done) { MysteryShopModule::instance().GetShopData(1, 100, "0", done); }},
    {"ACT_BUY", R"(["5"])", [](OnReply done) { MysteryShopModule::instance().GetBuyData("5", done); }},

    {"GS_INIT", "[]", [](OnReply done) { gifts().InitGiftBag(done); }},
    {"GS_ENTER", R"(["login30",0,50])", [](OnReply done) { gifts().EnterPage("login30", 0, 50, done); }},
    {"GS_GET", R"(["17",3])", [](OnReply done) { gifts().GetAward(3, "17", done); }},
    {"GS_GETINFO", R"(["17"])", [](OnReply done) { gifts().GetInfo("17", done); }},
    {"GS_CDK_GIFT", R"(["abc"])", [](OnReply done) { gifts().ChangeAward("abc", done); }},
    {"GS_CITYER_FUND", "[]", [](OnReply done) { gifts().BuyFund(done); }},
    {"GS_BUY_LOTTO", "[]", [](OnReply done) { gifts().StartWeal(done); }},
    {"GS_OLD_MAN", "[]", [](OnReply done) { gifts().Convert(done); }},
    {"GS_SHIFT_WHEET_SHOP_INIT", "[]", [](OnReply done) { gifts().InitShop(done); }},
    {"GS_BUY_SHOP", R"(["8",2])", [](OnReply done) { gifts().Buy("8", 2, done); }},
    {"GS_BUY_SHIFT_WHEET", "[10]", [](OnReply done) { gifts().StartShiftWheel(10, done); }},
    {"LABA_INIT", "[]", [](OnReply done) { gifts().InitLaba(done); }},
    {"LABA_START", "[]", [](OnReply done) { gifts().StartLaba(done); }},
    {"TASK_ENTER", R"(["glow",1,20])",
     [](OnReply done) { TaskModule::instance().EnterPage("glow", 1, 20, done); }},
};

} // namespace client
