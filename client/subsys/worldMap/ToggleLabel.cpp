/*
 * Puts a right-aligned text in a box 256 wide with the switch directly behind it, and passes the
 * switch's change event on as its own, so listeners need this container alone.
 */
#include "client/subsys/worldMap/ToggleLabel.h"

#include "client/components/Labels.h"
#include "client/subsys/worldMap/Atlases.h"

namespace client::worldMap {

namespace {

constexpr engine::Rectangle kText{0, 0, 256, 32};

} // namespace

ToggleLabel::ToggleLabel()
    : m_label(addLabel(*this, kText, "", outlined(18, ink::kPlain, engine::HAlign::Right))),
      m_toggle(add<GameButton_kit>({kText.width, 0}, kWipe["toggle_btn"], kWipe["toggle_btn1"])) {
    m_toggle->on(engine::event::kChange, whileAlive([this] { raise(engine::event::kChange); }));
}

} // namespace client::worldMap
