#pragma once

#include "client/components/OptimizeScrollContainer.h"
#include "client/components/Pictures.h"
#include "client/components/TabRow.h"

namespace client {

// A long row of tabs that scrolls, with an arrow at each end where it goes on. Add it at (0, 0).
class TabStrip final : public engine::Container {
public:
    // Takes the row in and shows that many of its tabs at a time. The arrows, "turn_left" and "turn_right" of
    // the pictures, stand beside them.
    TabStrip(TabRow& row, engine::Point place, int tabs, const Pictures& pictures);

    void scrollToTab(int index);
    void relayout() { m_strip->relayout(); } // After a tab has come or gone.

private:
    Ref<engine::DisplayObject> makeArrow(const Pictures& pictures, std::string_view name, int direction);

    Ref<TabRow> m_row;
    Ref<OptimizeScrollContainer> m_strip;
};

} // namespace client
