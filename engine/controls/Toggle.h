#pragma once

#include <vector>

#include "engine/controls/Button.h"

namespace engine {

// A button that stays on or off. Raises "change" whenever that changes, by a tap or by code.
class Toggle : public Button {
public:
    explicit Toggle(Ref<Texture> off = {}, Ref<Texture> on = {});

    void setSelected(bool isSelected) override;
    void setSelectedSilently(bool isSelected);
    // A tap then never switches it off, as in a group of which one stays on.
    void setStaysOn(bool staysOn) { m_staysOn = staysOn; }

protected:
    void onTriggered() override;

private:
    bool m_staysOn = false;
};

} // namespace engine
