#pragma once

#include <array>

#include "client/subsys/selectCardPanel/CardList.h"
#include "client/subsys/smelting/SmeltingItem.h"

namespace client::smelting {

// The three places for cards and souls that are to be melted.
class SelectedCardPanel final : public engine::Container {
public:
    static constexpr int kSlots = 3;

    SelectedCardPanel();

    void update(const selectCardPanel::Choice& entries);
    selectCardPanel::SourceIds selectedCards() const; // The ids of what is shown, in its order.
    int selectedNum() const { return m_selectedNum; }

private:
    std::array<Ref<SmeltingItem>, kSlots> m_slots;
    int m_selectedNum = 0;
};

} // namespace client::smelting
