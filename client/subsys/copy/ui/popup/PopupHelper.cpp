/*
 * Makes the dungeon's pop-ups on demand and hands out the same instance until dispose(). The named
 * getters all go through one(), which keeps the objects in m_made by their type. Since instances
 * are reused, callers have to refresh a panel's contents before showing it again.
 */
#include "client/subsys/copy/ui/popup/PopupHelper.h"

#include "client/subsys/copy/ui/popup/BeetleTipPanel.h"
#include "client/subsys/copy/ui/popup/ChooseDiceTipPanel.h"
#include "client/subsys/copy/ui/popup/ExitTipPanel.h"
#include "client/subsys/copy/ui/popup/FightTipPanel.h"
#include "client/subsys/copy/ui/popup/LuckDrawPanel.h"
#include "client/subsys/copy/ui/popup/RewardTipPanel.h"
#include "client/subsys/copy/ui/popup/SelfMotionDiceTipPanel.h"
#include "client/subsys/copy/ui/popup/StateTipPanel.h"
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"

namespace client::copy {

using goodsPanels::type::GoodsInfoPanel;

// operator[] inserts an empty entry on the first request, which is then filled. The cast holds
// because an object is stored only under its own type.
template <class Popup>
Popup& PopupHelper::one() {
    Ref<engine::DisplayObject>& popup = m_made[typeid(Popup)];
    if (!popup)
        popup = make<Popup>();
    return static_cast<Popup&>(*popup);
}

StateTipPanel& PopupHelper::stateTip() {
    return one<StateTipPanel>();
}

ExitTipPanel& PopupHelper::exitTip() {
    return one<ExitTipPanel>();
}

BeetleTipPanel& PopupHelper::beetleTip() {
    return one<BeetleTipPanel>();
}

RewardTipPanel& PopupHelper::rewardTip() {
    return one<RewardTipPanel>();
}

FightTipPanel& PopupHelper::fightTip() {
    return one<FightTipPanel>();
}

ChooseDiceTipPanel& PopupHelper::chooseDiceTip() {
    return one<ChooseDiceTipPanel>();
}

SelfMotionDiceTipPanel& PopupHelper::selfMotionTip() {
    return one<SelfMotionDiceTipPanel>();
}

LuckDrawPanel& PopupHelper::luckDrawPanel() {
    return one<LuckDrawPanel>();
}

GoodsInfoPanel& PopupHelper::goodsInfoPanel() {
    // Must be read before one(), which inserts the entry and would make this false even on the
    // first request.
    const bool isNew = !m_made.contains(typeid(GoodsInfoPanel));
    GoodsInfoPanel& list = one<GoodsInfoPanel>();
    if (isNew) {
        list.type = GoodsInfoPanel::Type::Reward;
        // Closing only hides the list, as the instance stays in m_made for the next request.
        list.onClose = [&list] { list.hide(); };
        list.Show();
    }
    return list;
}

void PopupHelper::dispose() {
    // The map is emptied before the pop-ups are disposed, so a disposal that calls back into this
    // helper cannot change the map being walked, and later requests make new objects.
    for (const auto& [kind, popup] : std::exchange(m_made, {}))
        popup->dispose();
}

} // namespace client::copy
