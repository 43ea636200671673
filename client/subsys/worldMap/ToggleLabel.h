#pragma once

#include <string>

#include "client/components/GameButton_kit.h"
#include "engine/text/TextField.h"

namespace client::worldMap {

// A switch with a text before it. Raises "change" whenever it changes, by a tap or by code.
class ToggleLabel final : public engine::Container {
public:
    ToggleLabel();

    const std::string& label() const { return m_label->text(); }
    void setLabel(std::string text) { m_label->setText(std::move(text)); }
    bool isSelected() const { return m_toggle->isSelected(); }
    void setSelected(bool isSelected) { m_toggle->setSelected(isSelected); }
    GameButton_kit& toggle() const { return *m_toggle; }

private:
    Ref<engine::TextField> m_label;
    Ref<GameButton_kit> m_toggle;
};

} // namespace client::worldMap
