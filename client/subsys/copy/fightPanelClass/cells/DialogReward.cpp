/*
 * Makes the handler that a cell's dialog calls when an answer brings a reward. The handler finds
 * the reward in the map's reward object; showReward then books it and opens the goods list, and
 * closing the list sends the event items flying. Each path passes `goOn` along, whether there is
 * no reward id, no such reward or a list to close, so the dialog can continue in every case.
 */
#include "client/subsys/copy/fightPanelClass/cells/DialogReward.h"

#include "client/components/Say.h"
#include "client/configs/MapConfigManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/anim/CopyAnimHelper.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/subsys/copy/ui/ToolBar.h"
#include "client/subsys/copy/ui/popup/PopupHelper.h"
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::copy {

namespace {

// They count from the start: the reply to the dialog may tell the new count before they have landed.
// `onLanded` comes once, after the last.
void flyItems(BattleMap& map, const Value& items, const std::function<void()>& onLanded) {
    // The flights share one counter, so the last to land calls `onLanded`, whatever the order:
    // three items count 3, 2, 1, 0. With no items nothing flies and `onLanded` is never called, so
    // the caller has to deal with that case.
    auto flying = std::make_shared<std::size_t>(items.size());
    for (const auto& [id, count] : items.entries()) {
        map.buffControl().pickBuff(id, BuffKind::Item, count.toInt());
        CopyAnimHelper::playFlyHead(MapConfigManager::instance().GetBoxData(id)["icon"].toText(),
                                    [flying, onLanded] {
                                        toolBar().shakeIcon(ToolBar::kState);
                                        if (--*flying == 0 && onLanded)
                                            onLanded();
                                    });
    }
}

// Event items look as they do on the board.
std::vector<GoodsItemData> rowsOf(const Value& reward) {
    std::vector<GoodsItemData> rows = GoodsHelper::ConvertToArr(reward);
    for (GoodsItemData& row : rows) {
        if (GoodsHelper::getHeadType(row.imageId) == 1)
            row.imageTexture = kFightAtlas["event_tile/" + row.imageId];
    }
    return rows;
}

// The goods are earned and added before the list opens; the event items are counted when it
// closes.
void showReward(BattleMap& map, const Value& reward, GoOn when, const std::function<void()>& goOn) {
    ActionManager::instance().earn(reward);
    fightPanel().propControl().addFrom(reward);
    playSound("other_cell");
    auto& list = FightPanel::popupHelper()->goodsInfoPanel();
    // `items` and `goOn` are held by value because this runs long after showReward has returned.
    // The handler is set before the list is shown.
    list.onClose = [&map, &list, items = reward[GoodsTypeEnum::MAP_ITEM], when, goOn] {
        list.hide();
        // Without items there is no landing to wait for, so `goOn` is called directly even for
        // WhenItemsLanded.
        const bool waits = when == GoOn::WhenItemsLanded && !items.entries().empty();
        flyItems(map, items, waits ? goOn : nullptr);
        if (!waits)
            goOn();
    };
    list.updateData(rowsOf(reward));
    list.show();
}

} // namespace

DialogControl::OnReward dialogRewardOf(BattleMap& map, GoOn when) {
    return
        [&map, when](const std::string& dialogId, const std::string& rewardId, std::function<void()> goOn) {
            if (rewardId.empty())
                return goOn();
            // Dialog "12" with reward "3" is looked up as "12_3".
            const Value& reward = map.rewardobj()[dialogId + '_' + rewardId];
            if (reward.isObject())
                showReward(map, reward, when, goOn);
            else
                say::alert("NO_REWARD", std::move(goOn));
        };
}

} // namespace client::copy
