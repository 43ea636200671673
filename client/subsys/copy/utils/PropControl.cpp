/*
 * Books dice and medicines as they are won, and keeps the tool bar in step. The counts live in a
 * `PropData` that belongs to the caller, so it must outlive this object.
 */
#include "client/subsys/copy/utils/PropControl.h"

#include "client/managers/GoodsExpandInfoManager.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/ui/ToolBar.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::copy {

void PropControl::setProp(std::string_view name, int count) {
    if (name == GoodsTypeEnum::DICE) {
        // Adds and shows in one go: 2 held and 3 won show 5.
        toolBar().setDiceCount(m_props.dice += count);
        toolBar().shakeIcon(ToolBar::kDice);
    } else if (name == GoodsTypeEnum::HEALING) {
        toolBar().setMedicineCount(m_props.heal += count);
        toolBar().shakeIcon(ToolBar::kMedicine);
    }
}

void PropControl::addFrom(const Value& goods) {
    // Only the goods under `OTHER` are looked at.
    for (const auto& [name, count] : goods[GoodsTypeEnum::OTHER].entries())
        setProp(name, count.toInt());
}

void removeUsedProp(std::string_view name) {
    GoodsExpandInfoManager& store = GoodsExpandInfoManager::instance();
    if (store.getItem(name) > 0)
        store.removeItem(name);
}

} // namespace client::copy
