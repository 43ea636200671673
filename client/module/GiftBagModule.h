#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// Gifts, gift codes, the fund and the games of chance.
class GiftBagModule {
public:
    static GiftBagModule& instance() { return engine::service<GiftBagModule>(); }

    // Which pages are open, by page key.
    void InitGiftBag(OnReply done) { sendCommand("GS_INIT", std::move(done)); }
    // "ret" is the page of a list. Other pages have size 0, and may stand in the reply itself.
    void EnterPage(std::string_view pageKey, int page, int pageSize, OnReply done) {
        sendCommand("GS_ENTER", {pageKey, page, pageSize}, std::move(done));
    }
    // Kind 1 is a gift, 2 a task's reward, 3 a day of the sign-in. "getobj" has the goods; on a refusal show
    // "m", when it is there, in place of "r".
    void GetAward(int kind, std::string_view giftId, OnReply done) {
        sendCommand("GS_GET", {giftId, kind}, std::move(done));
    }
    void GetInfo(std::string_view giftId, OnReply done) {
        sendCommand("GS_GETINFO", {giftId}, std::move(done));
    }
    void ChangeAward(std::string_view code, OnReply done) {
        sendCommand("GS_CDK_GIFT", {code}, std::move(done));
    }
    void BuyFund(OnReply done) { sendCommand("GS_CITYER_FUND", std::move(done)); }
    void StartWeal(OnReply done) { sendCommand("GS_BUY_LOTTO", std::move(done)); }
    void Convert(OnReply done) { sendCommand("GS_OLD_MAN", std::move(done)); }
    void InitShop(OnReply done) { sendCommand("GS_SHIFT_WHEET_SHOP_INIT", std::move(done)); }
    void Buy(std::string_view itemId, int count, OnReply done) {
        sendCommand("GS_BUY_SHOP", {itemId, count}, std::move(done));
    }
    void StartShiftWheel(int spins, OnReply done) {
        sendCommand("GS_BUY_SHIFT_WHEET", {spins}, std::move(done));
    }
    void InitLaba(OnReply done) { sendCommand("LABA_INIT", std::move(done)); }
    void StartLaba(OnReply done) { sendCommand("LABA_START", std::move(done)); }
};

} // namespace client
