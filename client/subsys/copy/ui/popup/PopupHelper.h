#pragma once

#include <map>
#include <typeindex>

#include "client/subsys/copy/Forward.h"
#include "engine/display/DisplayObject.h"

namespace client::goodsPanels::type {
class GoodsInfoPanel;
}

namespace client::copy {

class BeetleTipPanel;
class ChooseDiceTipPanel;
class ExitTipPanel;
class FightTipPanel;
class LuckDrawPanel;
class RewardTipPanel;
class SelfMotionDiceTipPanel;
class StateTipPanel;

// The pop-ups of one showing of the dungeon screen, each made when it is first asked for.
class PopupHelper final {
public:
    StateTipPanel& stateTip();
    ExitTipPanel& exitTip();
    BeetleTipPanel& beetleTip();
    RewardTipPanel& rewardTip();
    FightTipPanel& fightTip();
    ChooseDiceTipPanel& chooseDiceTip();
    SelfMotionDiceTipPanel& selfMotionTip();
    LuckDrawPanel& luckDrawPanel();
    goodsPanels::type::GoodsInfoPanel& goodsInfoPanel();

    void dispose();

private:
    template <class Popup>
    Popup& one();

    std::map<std::type_index, Ref<engine::DisplayObject>> m_made;
};

} // namespace client::copy
