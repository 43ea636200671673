#pragma once

#include <functional>
#include <vector>

#include "engine/controls/Toggle.h"
#include "engine/display/SlicedImage.h"

namespace engine {

// A row of tabs of which one is selected. Starts at 0 silently; another index raises "change", also from
// inside its handler; the same index raises nothing.
class TabBar : public Container {
public:
    struct Tab {
        std::string label = {};
        Ref<Texture> icon = {};
        Ref<Texture> selectedIcon = {};
    };
    using MakeTab = std::function<Ref<Toggle>(const Tab&, int index)>;

    TabBar(std::vector<Tab> tabs, MakeTab makeTab, double gap = 0, Direction direction = Direction::Horizontal);
    ~TabBar() override;

    int selectedIndex() const;
    void setSelectedIndex(int index);
    Ref<Toggle> tab(int index) const;
    int tabCount() const;
    // The selected tab stays selected; if it goes, the first is, with "change".
    void removeTab(int index);

private:
    struct Data;
    std::unique_ptr<Data> m_data;
};

}  // namespace engine
