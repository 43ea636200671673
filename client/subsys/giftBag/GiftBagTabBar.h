#pragma once

#include "client/components/OptimizeScrollContainer.h"
#include "client/components/TabRow.h"

namespace client::giftBag {

// The strip in which a long row of tabs scrolls, with an arrow at each end where it goes on. Add it at (0,
// 0).
class GiftBagTabBar final : public engine::Container {
public:
    static constexpr double kTabWidth = 105;

    explicit GiftBagTabBar(TabRow& row); // Takes the row in.
    ~GiftBagTabBar() override;

    void scrollToTab(int index);

private:
    Ref<engine::DisplayObject> makeArrow(std::string_view name, int direction);

    Ref<TabRow> m_row;
    Ref<OptimizeScrollContainer> m_strip;
};

} // namespace client::giftBag
