#include "client/subsys/darkLand/Tickets.h"

#include <algorithm>

#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/EquipFragConfigManager.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::darkLand {

namespace {

using GoodsTypeEnum::WIPE_TICKET;

enum class Kind { Rest, Ticket, Fragment, Equipment };

template <class Row>
int colourOf(const Ref<Row>& row) {
    return row ? row->color : 0;
}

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

} // namespace

int ticketsInBag() {
    return GoodsExpandInfoManager::instance().getItem(WIPE_TICKET);
}

int ticketsHeld() {
    return ticketsInBag() + DarkProgressManager::instance().vipTicket;
}

void creditSweep(const Value& reply) {
    GoodsHelper::getGoods(reply["reward"]);
    // Servers differ in the sign that they give it.
    const std::int64_t used = std::abs(std::int64_t{reply["cutRedisCard"].toInt()});
    if (const int gone = static_cast<int>(std::min<std::int64_t>(used, ticketsInBag())); gone > 0)
        GoodsExpandInfoManager::instance().removeItem(WIPE_TICKET, gone);
    DarkProgressManager::instance().vipTicket = reply["laveNums"].toInt();
}

std::vector<GoodsItemData> listSweepReward(const Value& reward) {
    std::vector<GoodsItemData> goods = GoodsHelper::ConvertToArr(reward);
    std::ranges::stable_sort(goods, std::greater{}, worthOf);
    return goods;
}

} // namespace client::darkLand
