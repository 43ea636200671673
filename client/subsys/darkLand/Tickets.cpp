/*
 * Checks and books what dark land battles cost in energy and tickets, and sorts the goods that a
 * sweep brings. Tickets come from two stores, the bag and vipTicket, and creditSweep brings both
 * up to date after a sweep.
 */
#include "client/subsys/darkLand/Tickets.h"

#include <algorithm>

#include "client/components/Say.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/EquipFragConfigManager.h"
#include "client/managers/DarkMapInfo.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/UserModule.h"
#include "client/subsys/shop/EnergyPurchase.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::darkLand {

namespace {

using GoodsTypeEnum::WIPE_TICKET;

// The order is the ranking: listSweepReward puts the higher value first, so a new kind must go in
// at its rank.
enum class Kind { Rest, Ticket, Fragment, Equipment };

// Goods without a config row count as colour 0 and so end up last within their kind.
template <class Row>
int colourOf(const Ref<Row>& row) {
    return row ? row->color : 0;
}

// Pairs compare by kind first and by colour second: equipment of colour 2 beats a fragment of
// colour 5.
std::pair<Kind, int> worthOf(const GoodsItemData& goods) {
    const std::string& id = goods.imageId;
    if (EquipInfoManager::IsEquip(id))
        return {Kind::Equipment, colourOf(EquipConfigManager::instance().getEquipConfig(id))};
    if (EquipInfoManager::IsEquipFrag(id))
        return {Kind::Fragment, colourOf(EquipFragConfigManager::instance().getFragInfo(id))};
    if (id == GoodsExpandInfoManager::GetGoodsId(WIPE_TICKET))
        return {Kind::Ticket, 0};
    return {Kind::Rest, colourOf(CardConfigManager::instance().getCardConfigBySourceID(id))};
}

void buyEnergy() {
    UserModule::instance().BuyEnergy([](const Value& reply) {
        if (succeeded(reply))
            say::tip("DARK_BUY_ENEGY_SUC");
    });
}

} // namespace

bool checkEnergy(const std::string& id, int times) {
    const Ref<DarkBattleConfigInfo> battle = DarkMapInfo::instance().getOneBattles(id);
    if (!battle)
        return false;
    // A battle that costs 6 needs 60 for 10 sweeps. Nothing is deducted here.
    if (UserInfoManager::s_user()->energy >= battle->enegy * times)
        return true;
    if (const int left = shop::energyPurchasesLeft(); left > 0)
        say::ask(LanguageHelper::T2("DARK_ASK_BUY_ENEGY", left), buyEnergy);
    else
        say::alert("WORLD_WIPE_NO_ENERGY");
    return false;
}

int ticketsInBag() {
    return GoodsExpandInfoManager::instance().getItem(WIPE_TICKET);
}

int ticketsHeld() {
    return ticketsInBag() + DarkProgressManager::instance().vipTicket;
}

void creditSweep(const Value& reply) {
    GoodsHelper::getGoods(reply["reward"]);
    // Some servers send the number of used tickets as a negative number.
    const std::int64_t used = std::abs(std::int64_t{reply["cutRedisCard"].toInt()});
    // The bag gives up no more than it holds: if 5 tickets were used and it has 3, 3 go. The VIP
    // tickets need no such sum, as the reply brings their new number. Widening to 64 bits before
    // abs leaves room for the lowest 32-bit value.
    if (const int gone = static_cast<int>(std::min<std::int64_t>(used, ticketsInBag())); gone > 0)
        GoodsExpandInfoManager::instance().removeItem(WIPE_TICKET, gone);
    DarkProgressManager::instance().vipTicket = reply["laveNums"].toInt();
}

std::vector<GoodsItemData> listSweepReward(const Value& reward) {
    std::vector<GoodsItemData> goods = GoodsHelper::ConvertToArr(reward);
    // Stable, so goods of equal kind and colour keep the order of the reward.
    std::ranges::stable_sort(goods, std::greater{}, worthOf);
    return goods;
}

} // namespace client::darkLand
