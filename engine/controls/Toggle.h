#pragma once

#include "engine/controls/Button.h"

namespace engine {

// A button that stays on or off. Raises "change" whenever that changes, by a tap or by code.
class Toggle : public Button {
public:
    explicit Toggle(Ref<Texture> off = {}, Ref<Texture> on = {});

    void setSelected(bool isSelected) override;
    void setSelectedSilently(bool isSelected);

protected:
    void onTriggered() override;
};

// Toggles of which one at most is on. Raises "change" when the index changes, by a tap or by code.
class RadioGroup final : public EventDispatcher {
public:
    RadioGroup();
    ~RadioGroup() override;

    void add(Ref<Toggle> toggle);
    void remove(Toggle& toggle);
    int selectedIndex() const { return m_selected; }  // -1 for none.
    void setSelectedIndex(int index);
    Ref<Toggle> selected() const;

private:
    std::vector<Ref<Toggle>> m_toggles;
    int m_selected = -1;
};

}  // namespace engine
