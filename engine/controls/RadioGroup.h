#pragma once

#include <vector>

#include "engine/controls/Toggle.h"

namespace engine {

// Toggles of which one at most is on. Raises "change" when another one is, by a tap or by code.
class RadioGroup final : public EventDispatcher {
public:
    // AlwaysOne: the first is on silently from the start.
    enum class Rule { OneAtMost, AlwaysOne };
    explicit RadioGroup(Rule rule = Rule::OneAtMost);
    ~RadioGroup() override;

    void add(Ref<Toggle> toggle);
    int selectedIndex() const { return m_selected; } // -1 for none.
    void setSelectedIndex(int index);
    Ref<Toggle> selected() const;
    const std::vector<Ref<Toggle>>& toggles() const { return m_toggles; }

protected:
    void takeApart() override;

private:
    int indexOf(const Toggle& toggle) const;
    void onToggle(Toggle& toggle);
    void select(int index);

    std::vector<Ref<Toggle>> m_toggles;
    Rule m_rule;
    int m_selected = -1;
};

} // namespace engine
