/*
 * Carries the sweep's dealings with the server. A start passes through start, offerEnergy if
 * energy is short, sendWithFightLeft and send, and each step goes on only if the one before allows
 * it. Replies can arrive after the panel has turned to another copy or is gone, so callbacks carry
 * the copy's id, and the bookkeeping is kept apart from the redrawing. What changes the remaining
 * time ends in setTimeLeft, which updates the data, the clock and the view together.
 */
#include <algorithm>
#include <cmath>

#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/CopyConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/UserModule.h"
#include "client/module/WorldMapModule.h"
#include "client/net/Codes.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/shop/EnergyPurchase.h"
#include "client/subsys/worldMap/CopyLimits.h"
#include "client/subsys/worldMap/Sweeps.h"
#include "client/subsys/worldMap/WorldMapWipePanel.h"
#include "client/utils/LanguageHelper.h"

namespace client::worldMap {

namespace {

int colourOf(const GoodsItemData& goods) {
    // Image ids that begin with 9 are looked up as fragments, all others as cards. An id without
    // an entry counts as colour 0.
    if (goods.imageId.starts_with('9')) {
        const auto fragment = FragConfigManager::instance().getFragInfo(goods.imageId);
        return fragment ? fragment->color : 0;
    }
    const auto card = CardConfigManager::instance().getCardConfigBySourceID(goods.imageId);
    return card ? card->color : 0;
}

void showReward(const Value& reward) {
    std::vector<GoodsItemData> goods = GoodsHelper::ConvertToArr(reward);
    // Highest colour first; equal colours keep their order. Colours 2, 5, 2 become 5, 2, 2, with
    // the two 2s as they stood.
    std::ranges::stable_sort(goods, std::greater{}, colourOf);
    rewards::showGained(std::move(goods), rewards::Sound::None);
}

// The server has sold the experience cards at once, so they must not be credited.
Value withoutExpCards(const Value& reward) {
    // Works on a copy, because the full reward is still shown to the player afterwards.
    Value kept = reward.deepCopy();
    Value cards = kept["item"];
    // Walks the original, so that removing from the copy doesn't disturb the loop.
    for (const Value::Entry& card : reward["item"].entries()) {
        if (CardConfigManager::isExpCard(card.key))
            cards.remove(card.key);
    }
    return kept;
}

} // namespace

void WorldMapWipePanel::wipeServer(OnReply onCallback) {
    // Needs `m_data`; send() checks it before calling.
    WorldMapModule::instance().startWipe(m_id, level().id, m_data->autoBuy, m_data->autoSell, m_type,
                                         std::move(onCallback));
}

void WorldMapWipePanel::askForData() {
    WorldMapModule::instance().initWipe(m_id, m_type, whileAlive([this, id = m_id](const Value& reply) {
                                            // A late reply about a copy that the panel no longer
                                            // shows is dropped.
                                            if (id != m_id || !succeeded(reply))
                                                return;
                                            m_data = make<WipeData>(reply);
                                            // Only a running sweep is recorded; for an idle one
                                            // updateDisplay removes the record.
                                            if (isWiping())
                                                sweeps::record(m_id, m_data->leaveTime);
                                            setTimeLeft(m_data->leaveTime);
                                        }));
}

void WorldMapWipePanel::start() {
    if (!checkFreePlace(m_id) || !m_data)
        return;
    auto goOn = whileAlive([this] { sendWithFightLeft(); });
    if (UserInfoManager::s_user()->energy < level().energyCost)
        offerEnergy(goOn);
    else
        goOn();
}

void WorldMapWipePanel::offerEnergy(std::function<void()> goOn) {
    const int left = shop::energyPurchasesLeft();
    const int price = shop::nextEnergyPrice().value_or(0);
    // The purchase limit is tested before the price, so a player with no purchases left gets that
    // message even when short of gold as well.
    if (left <= 0)
        return say::alert("WORLD_WIPE_NO_ENERGY");
    if (UserInfoManager::s_user()->paygold() < price)
        return say::alert("WORLDMAP_NO_ENERGY_MONEY");
    if (m_data->autoBuy) // The server buys the energy together with the sweep.
        return goOn();
    // The automatic purchase has already branched off above; for it the bag is checked by
    // `isReady` in sendWithFightLeft.
    if (!chart::checkRoomInBag())
        return;
    say::ask(LanguageHelper::T2("WORLDMAP_SURE_COST", price, left), [goOn] {
        UserModule::instance().BuyEnergy([goOn](const Value& reply) {
            if (succeeded(reply))
                goOn();
        });
    });
}

bool WorldMapWipePanel::buysEnergy() const {
    // Ticking the toggle isn't enough: nothing is bought while the energy covers the level's cost.
    // Needs `m_data`.
    return m_data->autoBuy && UserInfoManager::s_user()->energy < level().energyCost;
}

void WorldMapWipePanel::sendWithFightLeft() {
    const Ref<BattleConfigInfo> copy = CopyConfigManager::instance().getBattleInfoByID(m_id);
    if (!copy || !m_data)
        return;
    const auto isReady = [buysEnergy = buysEnergy()](int price) {
        if (!chart::checkRoomInBag())
            return false;
        // The fights must leave enough for the energy that the server buys together with the sweep.
        const int more = buysEnergy ? shop::nextEnergyPrice().value_or(0) : 0;
        // With fights at 20 and energy at 50 the player needs 70 gold. Without an energy purchase
        // no gold is compared here.
        if (more == 0 || UserInfoManager::s_user()->paygold() >= price + more)
            return true;
        say::alert("WORLDMAP_NO_ENERGY_MONEY");
        return false;
    };
    withFightLeft(*copy, isReady, whileAlive([this] { send(); }));
}

void WorldMapWipePanel::send() {
    // The steps before may have waited for the player or the server, so the state is tested again.
    if (!m_data || isWiping())
        return;
    // Read before sending, because the clock's chosen level may be another one when the reply
    // comes.
    const int seconds = level().timeLevel;
    auto show = whileAlive([this, id = m_id, seconds](const Value& reward) {
        if (reward.isObject()) {
            showReward(reward);
            onWipeComplete();
        } else {
            say::alert("NO_REWARD");
        }
        if (id == m_id)
            setTimeLeft(seconds);
    });
    // Not bound to the panel's life, unlike `show`: the purchase count, the sweep record and the
    // goods must be booked even if the panel is gone. `buys` is settled now, from the energy
    // before the sweep.
    wipeServer([id = m_id, seconds, buys = buysEnergy(), sells = m_data->autoSell, show](const Value& reply) {
        if (!succeeded(reply, {{Codes::ERR_ITEM_IS_FULL, Tell::BagFull},
                               {Codes::ERR_NOT_ENOUGH_ENERGY, Tell::Alert, "ERROR_CODE_NOT_ENERGY"}}))
            return;
        if (buys)
            UserInfoManager::s_user()->count(&UserInfo::energyBuyCount, 1);
        sweeps::begin(id, seconds);
        const Value& reward = reply["reward"];
        // Credited before `show` runs, since onWipeComplete relies on the reward being in the
        // stores.
        if (reward.isObject())
            GoodsHelper::getGoods(sells ? withoutExpCards(reward) : reward);
        show(reward);
    });
}

void WorldMapWipePanel::setTimeLeft(double seconds) {
    if (!m_data)
        return;
    m_data->leaveTime = seconds;
    // The clock comes before the redraw, because the energy label takes its level from the clock.
    m_clock->updateData(m_data, m_id);
    updateDisplay();
}

void WorldMapWipePanel::offerToEnd() {
    if (!isWiping())
        return;
    // Each started minute is charged in full: 90 seconds left at a price of 2 give ceil(1.5) = 2
    // minutes, so 4.
    const int price = Value(level().endWipePrice * std::ceil(m_data->leaveTime / 60)).toInt();
    if (UserInfoManager::s_user()->paygold() < price)
        return say::alert("NO_ENOUGH_GOLDGAME_POINT");
    auto show = whileAlive([this, id = m_id] {
        if (id == m_id)
            setTimeLeft(0);
    });
    // Like the reply in send(), this clears the records even without the panel; only `show`
    // depends on it.
    auto onReply = [id = m_id, show](const Value& reply) {
        if (!succeeded(reply))
            return;
        say::tip("WORLD_WIPE_END_SUCESS");
        sweeps::forget(id);
        sweeps::removeCountDown(id);
        show();
    };
    say::ask(LanguageHelper::T2("WORLD_WIPE_IS_END", price),
             [id = m_id, onReply] { WorldMapModule::instance().endWipe(onReply, id); });
}

} // namespace client::worldMap
