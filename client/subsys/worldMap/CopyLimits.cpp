/*
 * Decides whether a run or sweep of a copy may begin, and offers a reset when the day's fights are
 * used up. The checks stop at the first failure. `withFightLeft` either goes on at once or leads
 * through the offer, the purchase and `noteReset` before it calls `goOn`; after a refusal or a
 * failed reply `goOn` is not called.
 */
#include "client/subsys/worldMap/CopyLimits.h"

#include "client/components/Say.h"
#include "client/configs/CopyConfigManager.h"
#include "client/configs/VipConfigManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BattleModule.h"
#include "client/subsys/chart/Gates.h"
#include "client/utils/LanguageHelper.h"

namespace client::worldMap {

namespace {

constexpr int kNormalEnergy = 5;
constexpr int kEliteEnergy = 10;
constexpr int kMostRunsAndSweeps = 2;
constexpr std::string_view kNoResetLeft =
    "今日已重置该副本{0}次，重置副本次数不足，提升vip等级可以获得更多次数";
constexpr std::string_view kResetOffer =
    "重置副本进入次数需要花费{0}钻石，是否继续？（今日已重置该副本{1}次）";

// Forgets the fights of today: else the next start would offer the same reset again.
void noteReset(const std::string& copyId) {
    CopyProgressManager& progress = CopyProgressManager::instance();
    progress.addCopyBoughtTimes(copyId);
    if (progress.foughtTimes.isObject()) {
        progress.foughtTimes.remove(copyId);
        progress.foughtTimes.remove(CopyConfigManager::instance().getOtherBattleid(copyId));
    }
}

void buyReset(const std::string& copyId, const std::function<void()>& goOn) {
    BattleModule::instance().BuyFightTimes(1, copyId, [copyId, goOn](const Value& reply) {
        if (!succeeded(reply))
            return;
        noteReset(copyId);
        goOn();
    });
}

// Whether a new run or sweep may begin at all, however many fights are left.
bool checkOpen(const BattleConfigInfo& copy) {
    if (!chart::checkLevel(copy, ""))
        return false;
    if (CopyProgressManager::instance().getWipingBattleID(copy.id).empty())
        return true;
    say::alert("ERR_9512");
    return false;
}

} // namespace

bool checkFreePlace(const std::string& copyId) {
    CopyProgressManager& progress = CopyProgressManager::instance();
    // `isUnderWay` counts as 1 or 0, so a copy's own run takes no place from itself: with 2 files,
    // one of them this copy's, 2 - 1 is below 2 and it may go on, while a new copy is refused at 2
    // - 0.
    if (progress.getFileCount() - isUnderWay(copyId) < kMostRunsAndSweeps)
        return true;
    say::alert("WORLDMAP_FILE_FULL");
    return false;
}

bool isUnderWay(const std::string& copyId) {
    return CopyProgressManager::instance().fileRecord().has(copyId);
}

bool checkReadyToSetOut(const BattleConfigInfo& copy) {
    // A waiting run skips the level, sweep and energy checks, as it had its energy when it began.
    const bool isNew = !isUnderWay(copy.id);
    if ((isNew && !checkOpen(copy)) || !chart::checkRoomInBag())
        return false;
    if (isNew && UserInfoManager::s_user()->energy < (copy.isNormal() ? kNormalEnergy : kEliteEnergy)) {
        say::tip("ERROR_CODE_NOT_ENERGY");
        return false;
    }
    return checkFreePlace(copy.id);
}

void withFightLeft(const BattleConfigInfo& copy, const std::function<bool(int price)>& isReady,
                   std::function<void()> goOn) {
    CopyProgressManager& progress = CopyProgressManager::instance();
    if (progress.getLaveFightTimes(copy.id) > 0)
        return goOn();
    if (!checkOpen(copy))
        return;
    const int bought = progress.getCopyBoughtTimes(copy.id);
    // A limit of 3 lets resets be offered while `bought` is 0 to 2; at 3 the recharge offer comes
    // instead.
    if (chart::vipRow()->copyCanBuyNum <= bought)
        return say::offerRecharge(LanguageHelper::T2(kNoResetLeft, bought));
    // The price depends on which reset of the day it is: after 1 purchase, that of number 2 is
    // looked up.
    const int price = VipConfigManager::instance().getCopyBuyPrice(bought + 1);
    if (isReady(price))
        say::ask(LanguageHelper::T2(kResetOffer, price, bought),
                 [copyId = copy.id, goOn] { buyReset(copyId, goOn); });
}

} // namespace client::worldMap
