#pragma once

#include <array>
#include <functional>

#include "client/components/GameButton_kit.h"
#include "client/managers/effect/PointsMover.h"
#include "engine/display/Image.h"

namespace client::worldMap {

// The two tabs of a copy's pop-up, normal and elite: one before its box, one behind it. A tap on either makes
// them change places.
class TitleSwitchBtnGroup final : public engine::Living {
public:
    TitleSwitchBtnGroup(engine::Container& frontLayer, engine::Container& behindLayer);

    int currentIndex() const { return m_front; } // 0 normal, 1 elite.
    void setCurrentIndex(int index);             // At once, also while locked, and without `onChange`.
    void setTouchable(bool canSwitch) { m_canSwitch = canSwitch; }
    void updateDisplay(); // Puts each tab into its layer.

    std::function<void()> onChange; // Called when the tabs begin to change places.
    std::function<void()> onLock;   // Called at a tap while they may not.

private:
    void onTapped();
    engine::Point restingPlace(int tab) const;

    engine::Container& m_frontLayer;
    engine::Container& m_behindLayer;
    std::array<Ref<GameButton_kit>, 2> m_tabs;
    Ref<engine::Image> m_hint; // On the tab in front.
    std::array<Ref<PointsMover>, 2> m_moves;
    int m_front = 0;
    bool m_canSwitch = true;
};

} // namespace client::worldMap
