/*
 * Keeps a set of toggles in step with one selected index. Taps come in through each toggle's
 * change event and onToggle(), code through setSelectedIndex(), and both lead to select(), which
 * sets m_selected first and then the toggles. The change events that this causes come back to
 * onToggle() and end there, because toggle and index already agree.
 */
#include "engine/controls/RadioGroup.h"

namespace engine {

RadioGroup::RadioGroup(Rule rule) : m_rule(rule) {}

RadioGroup::~RadioGroup() = default;

void RadioGroup::add(Ref<Toggle> toggle) {
    toggle->setStaysOn(true);
    toggle->setSelectedSilently(false);
    // Captures a plain pointer: a Ref would let the toggle keep itself alive through its own
    // listener.
    toggle->on(event::kChange, whileAlive([this, toggle = toggle.get()] { onToggle(*toggle); }));
    m_toggles.push_back(std::move(toggle));
    if (m_rule == Rule::AlwaysOne && m_selected < 0) {
        m_selected = 0;
        m_toggles.front()->setSelectedSilently(true);
    }
}

void RadioGroup::setSelectedIndex(int index) {
    // Under AlwaysOne, -1 for none is refused.
    bool isPossible =
        index < static_cast<int>(m_toggles.size()) && index >= (m_rule == Rule::AlwaysOne ? 0 : -1);
    if (isPossible && index != m_selected)
        select(index);
}

Ref<Toggle> RadioGroup::selected() const {
    return m_selected < 0 ? nullptr : m_toggles[m_selected];
}

void RadioGroup::takeApart() {
    m_toggles.clear();
    m_selected = -1;
    EventDispatcher::takeApart();
}

int RadioGroup::indexOf(const Toggle& toggle) const {
    auto found = std::find(m_toggles.begin(), m_toggles.end(), &toggle);
    return found == m_toggles.end() ? -1 : static_cast<int>(found - m_toggles.begin());
}

void RadioGroup::onToggle(Toggle& toggle) {
    int index = indexOf(toggle);
    if (index < 0 || toggle.isSelected() == (index == m_selected))
        return;
    // A toggle that is off at this point was the selected one; AlwaysOne puts it back on without
    // an event.
    if (toggle.isSelected())
        select(index);
    else if (m_rule == Rule::AlwaysOne)
        toggle.setSelectedSilently(true);
    else
        select(-1);
}

void RadioGroup::select(int index) {
    m_selected = index;
    Ref<Toggle> chosen = selected();
    // Walks over a copy, since a change handler may add toggles to the group meanwhile.
    for (const Ref<Toggle>& toggle : std::vector(m_toggles)) {
        toggle->setSelected(toggle == chosen);
        if (selected() != chosen)
            return; // A handler has chosen another one, and the change was raised then.
    }
    raise(event::kChange);
}

} // namespace engine
