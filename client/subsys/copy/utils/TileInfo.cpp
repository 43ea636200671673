/*
 * Handles the icon that stands for a tile's cell: makes it, hangs bubbles on it and removes it
 * once the cell is used. `cellicon` links these steps, so `GetIcon` has to run before `ShowEffect`
 * can show anything.
 */
#include "client/subsys/copy/utils/TileInfo.h"

#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/cells/CellIcons.h"
#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"

namespace client::copy {

namespace {

constexpr engine::Point kBubblePos{0, -80};

} // namespace

void TileInfo::pick() {
    m_isPicked = true;
    // The member is emptied before the icon is disposed of, so a second call finds nothing to
    // dispose.
    if (const Ref<engine::DisplayObject> icon = std::exchange(cellicon, nullptr))
        icon->dispose();
}

bool TileInfo::GetNeedVisibleControl() const {
    using namespace CellTypes;
    return hasCell(MONSTER) || hasCell(RITEM) || hasCell(SEND) || hasCell(EVENT) || hasCell(EVENTTIPS);
}

Ref<engine::DisplayObject> TileInfo::GetIcon(const BattleMap& map) {
    if (tilecell)
        cellicon = GetIconByType(tilecell->type, *this, map);
    return cellicon;
}

void TileInfo::ShowEffect(const Ref<engine::DisplayObject>& effect, const Role& role) const {
    // Without an icon, or with one that cannot hold children, the effect is not shown.
    if (auto* holder = dynamic_cast<engine::Container*>(cellicon.get())) {
        effect->setPosition(kBubblePos);
        effect->setScaleX(role.direction().x == 1 ? -1 : 1);
        holder->addChild(effect);
    }
}

} // namespace client::copy
