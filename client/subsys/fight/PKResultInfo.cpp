/*
 * Turns a raw reward into the flat list that the result screen shows. Both constructors end in
 * `updateDataByObject`, which takes the sections in a fixed order: items, fragments, the listed
 * others, equipment, equipment fragments. That order is also the order of the heads on the screen.
 */
#include "client/subsys/fight/PKResultInfo.h"

#include <algorithm>

#include "client/managers/EquipInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/GoodsHelper.h"

namespace client::fight {

namespace {

using Items = std::vector<PKResultInfo::Item>;

constexpr std::string_view kListedOthers[] = {"gold", "silver", "train", "redisCard"};

void put(Items& items, PKResultInfo::Item item) {
    // The later entry wins: an id listed before loses its old count and place, and the counts are
    // not added up.
    std::erase_if(items, [&](const PKResultInfo::Item& listed) { return listed.id == item.id; });
    items.push_back(std::move(item));
}

void putSection(Items& items, std::string_view section, const Value& counts) {
    for (const auto& [id, count] : counts.entries())
        put(items, {id, count.toInt(), GoodsHelper::getGoodsName(section, id)});
}

} // namespace

PKResultInfo::PKResultInfo(const Value& reward, Exp exp) : isuserAddedExp(exp == Exp::AlreadyAdded) {
    const std::string round = reward["chapterID"].toText();
    // Only the part before the first underscore is kept, so "12_3" gives "12"; without an
    // underscore the whole text stays.
    updateDataByObject(reward["iswin"].isTrue(), round.substr(0, round.find('_')), reward);
}

PKResultInfo::PKResultInfo(bool hasWon, std::string chapter, const Value& reward) {
    updateDataByObject(hasWon, std::move(chapter), reward);
}

void PKResultInfo::updateDataByObject(bool hasWon, std::string chapter, const Value& reward) {
    win = hasWon;
    chapterID = std::move(chapter);
    rewardExp = reward["user"]["exp"].toInt();
    rewardGamePoint = reward["user"]["gamepoint"].toInt();
    // A copy of its own, so later changes to the caller's reward cannot alter what is credited.
    sourceInfo = reward.deepCopy();
    getRewardItems.clear();
    putSection(getRewardItems, "item", reward["item"]);
    putSection(getRewardItems, "frag", reward["frag"]);
    for (std::string_view key : kListedOthers) {
        if (reward["other"].has(key)) {
            put(getRewardItems, {std::string(GoodsExpandInfoManager::GetGoodsId(key)),
                                 reward["other"][key].toInt(), GoodsExpandInfoManager::GetGoodsName(key)});
        }
    }
    putSection(getRewardItems, "equip", EquipInfoManager::getSouceIdObjectByIdObject(reward["equip"]));
    putSection(getRewardItems, "equip_frag", reward["equip_frag"]);
}

} // namespace client::fight
