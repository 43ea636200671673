/*
 * Shows the normal copies, apart from two guide ids, as tiles in a scrolling grid, and reports the
 * id of a tapped tile unless it is locked. The constructor leaves the grid empty, so `updateData`
 * must run to fill it. Showing and leaving go through `MessageBoxManager`, with touch switched off
 * from the start of leaving until the next showing.
 */
#include "client/subsys/worldMap/WorldMapPreviewPanel.h"

#include <map>
#include <numbers>

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/configs/CopyConfigManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/subsys/worldMap/Atlases.h"
#include "client/subsys/worldMap/Item.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"

namespace client::worldMap {

namespace {

constexpr engine::Size kFrame{573, 625};
constexpr engine::Rectangle kList{16, 78, 585, 515};
constexpr engine::Point kTitleMiddle{286, 44};
constexpr engine::Point kClosePos{528, -10};
constexpr engine::Point kTopArrow{286, 78};
constexpr engine::Point kBottomArrow{286, 600};

// Counts in full turns: 0.5 becomes pi radians and points the same picture the other way. The
// centred pivot lets it turn on the spot.
Ref<engine::Image> makeArrow(double turns) {
    auto arrow = make<engine::Image>(kMap["arrow"]);
    arrow->setPivotToCenter();
    arrow->setRotation(turns * 2 * std::numbers::pi);
    arrow->setTouchable(false);
    return arrow;
}

bool isListed(const BattleConfigInfo& copy) {
    return copy.isNormal() && copy.id != CopyConfigManager::GUIDE_COPY_ID &&
           copy.id != CopyConfigManager::GUIDE_BATTLE_ID;
}

} // namespace

WorldMapPreviewPanel::WorldMapPreviewPanel() : VScrollList(kList.width, kList.height) {
    setPivot({kFrame.width / 2, kFrame.height / 2});
    // Index 0 puts the frame behind whatever the base class has already added.
    addChild(Frame::frame7(kFrame.height, kFrame.width), 0);
    addCentred(*this, kTitleMiddle, kMap["preview/title"]);
    p_scrollContainer->setPosition({kList.x, kList.y});
    p_scrollContainer->setLayout(make<engine::TiledRowsLayout>());
    p_scrollContainer->setScrolls(engine::Direction::Horizontal, false);
    p_scrollContainer->setIsCheckChildTouch(true);
    p_scrollContainer->onChildTouch =
        whileAlive([this](engine::DisplayObject& tile, const engine::Touch&) { onTileTapped(tile); });
    createVScrollControl(makeArrow(0), makeArrow(0.5), kTopArrow.x, kTopArrow.y, kBottomArrow.x,
                         kBottomArrow.y);
    auto close = add<GameButton>(kClosePos, kMap["close_btn"]);
    close->setName("closePreview");
    close->onClick(whileAlive([this] { removeFromStage(); }));
}

void WorldMapPreviewPanel::updateData() {
    // The map gives one tile to each id and sorts ids as text, so "210" would stand before "22".
    std::map<std::string, Ref<BattleConfigInfo>> tiles; // Null for one that is locked.
    for (const Ref<BattleConfigInfo>& copy : CopyConfigManager::instance().battleConfig()) {
        if (isListed(*copy))
            tiles[copy->id] = nullptr;
    }
    const CopyProgressManager& progress = CopyProgressManager::instance();
    // Beaten and open copies overwrite the null entries from the first pass; what stays null is
    // drawn as locked. A copy found in both lists still gets a single tile.
    for (const auto* reached : {&progress.koBattles(), &progress.newOpenBattles()}) {
        for (const Ref<BattleConfigInfo>& copy : *reached) {
            if (isListed(*copy))
                tiles[copy->id] = copy;
        }
    }
    // The old tiles go first, so a repeated call replaces the grid instead of adding to it.
    p_scrollContainer->disposeItems();
    for (const auto& [id, copy] : tiles) {
        auto tile = make<Item>();
        p_scrollContainer->addItem(tile);
        tile->updateData(copy);
    }
}

void WorldMapPreviewPanel::addToStage() {
    setTouchable(true);
    MessageBoxManager::instance().AddObject(this);
}

void WorldMapPreviewPanel::removeFromStage(std::function<void()> onComplete) {
    // Blocks touch at once, so no second tile can be chosen while the panel is leaving.
    // `addToStage` lifts the block, as the same panel is shown again.
    setTouchable(false);
    MessageBoxManager::instance().RemoveObject(*this, {.onDone = std::move(onComplete)});
}

void WorldMapPreviewPanel::onTileTapped(engine::DisplayObject& tile) {
    // The cast relies on `updateData` adding nothing but `Item` tiles. Locked ones were given a
    // null copy, so a tap on them is ignored.
    const Ref<BattleConfigInfo> copy = static_cast<Item&>(tile).battleConfigInfo();
    if (copy)
        tell(onItemSelect, copy->id);
}

} // namespace client::worldMap
