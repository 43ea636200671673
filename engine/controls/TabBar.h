#pragma once

#include <functional>
#include <vector>

#include "engine/controls/RadioGroup.h"
#include "engine/display/SlicedImage.h"

namespace engine {

// A row of tabs of which one is selected. Starts at 0 silently; another index raises "change", also from
// inside its handler; the same index, and one that no tab has, raises nothing.
class TabBar : public Container {
public:
    struct Tab {
        std::string label = {};
        Ref<Texture> icon = {};
        Ref<Texture> selectedIcon = {};
    };
    // Makes the button of a tab with its skins and size; label and icons are filled in afterwards.
    using MakeTab = std::function<Ref<Toggle>(const Tab&, int index)>;

    TabBar(std::vector<Tab> tabs, MakeTab makeTab, double gap = 0,
           Direction direction = Direction::Horizontal);
    ~TabBar() override;

    int selectedIndex() const { return m_group->selectedIndex(); }
    void setSelectedIndex(int index) { m_group->setSelectedIndex(index); }
    Ref<Toggle> tab(int index) const; // Null beyond either end.
    int tabCount() const { return static_cast<int>(m_group->toggles().size()); }
    void showTab(int index, bool isShown); // All are, at first. One that isn't leaves no gap.
    double gap() const { return m_gap; }

protected:
    void takeApart() override;

private:
    void layOut();

    Ref<RadioGroup> m_group;
    double m_gap;
    Direction m_direction;
};

} // namespace engine
