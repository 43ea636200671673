#pragma once

#include <string_view>

#include "client/subsys/goodsPanels/GoodsDialog.h"

namespace client::goodsPanels::type2 {

// What a prop or a material is good for, and where it is found: `updateData(id)`, then `show()`. The next
// touch anywhere closes it; `onClose` comes after that.
class ItemDetailPanel final : public GoodsDialog {
public:
    ItemDetailPanel();

    void updateData(std::string_view itemId);

private:
    Ref<engine::TextField> addParagraph(double y, std::string_view caption);
    void onStageTouch(const engine::Touch& touch);

    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_use;
    Ref<engine::TextField> m_source;
};

} // namespace client::goodsPanels::type2
