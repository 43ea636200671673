/*
 * Builds a toggle for each tab as a child of the bar and a member of a RadioGroup, which keeps the
 * selection and whose change lays the tabs out anew before the bar passes it on.
 */
#include "engine/controls/TabBar.h"

namespace engine {

TabBar::TabBar(std::vector<Tab> tabs, MakeTab makeTab, double gap, Direction direction)
    : m_group(make<RadioGroup>(RadioGroup::Rule::AlwaysOne)), m_gap(gap), m_direction(direction) {
    for (int index = 0; index < static_cast<int>(tabs.size()); ++index) {
        const Tab& tab = tabs[index];
        Ref<Toggle> button = makeTab(tab, index);
        if (!tab.label.empty())
            button->setLabel(tab.label);
        if (tab.icon)
            button->setIcon(tab.icon);
        if (tab.selectedIcon)
            button->setSelectedIcon(tab.selectedIcon);
        addChild(button);
        m_group->add(std::move(button));
    }
    m_group->on(event::kChange, whileAlive([this] {
                    layOut();
                    raise(event::kChange);
                }));
    layOut();
}

TabBar::~TabBar() = default;

Ref<Toggle> TabBar::tab(int index) const {
    return index >= 0 && index < tabCount() ? m_group->toggles()[index] : nullptr;
}

void TabBar::showTab(int index, bool isShown) {
    const Ref<Toggle> button = tab(index);
    if (!button || isShown == (button->parent() != nullptr))
        return;
    // A hidden tab leaves the bar but stays in the group, so the indexes of the others don't
    // shift.
    if (isShown)
        addChild(button);
    else
        button->removeFromParent();
    layOut();
}

void TabBar::takeApart() {
    m_group->dispose();
    Container::takeApart();
}

void TabBar::layOut() {
    double at = 0;
    for (const Ref<Toggle>& tab : m_group->toggles()) {
        if (!tab->parent())
            continue;
        // The exchange gives the old place and moves on: widths of 100 and 80 with a gap of 10 put
        // the tabs at 0, 110 and 200.
        if (m_direction == Direction::Horizontal)
            tab->setX(std::exchange(at, at + tab->width() + m_gap));
        else
            tab->setY(std::exchange(at, at + tab->height() + m_gap));
    }
}

} // namespace engine
