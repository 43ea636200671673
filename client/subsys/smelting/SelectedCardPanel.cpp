/*
 * Lays out the places for helpers and fills them from the left with the picked cards; the
 * remaining ones show a plus.
 */
#include "client/subsys/smelting/SelectedCardPanel.h"

namespace client::smelting {

namespace {

constexpr engine::Point kPlaces[] = {{0, 0}, {146, 129}, {307, 129}};

} // namespace

SelectedCardPanel::SelectedCardPanel() {
    for (int i = 0; i < kSlots; ++i) {
        m_slots[i] = add<SmeltingItem>(kPlaces[i]);
        m_slots[i]->setName("helper" + std::to_string(i));
    }
}

// Expects at most `kSlots` entries: `m_selectedNum` takes their full number, while further ones
// would have no place to appear.
void SelectedCardPanel::update(const selectCardPanel::Choice& entries) {
    m_selectedNum = static_cast<int>(entries.size());
    for (int i = 0; i < kSlots; ++i)
        m_slots[i]->setHead(i < m_selectedNum ? entries[i].sourceId : SmeltingItem::kPlus);
}

selectCardPanel::SourceIds SelectedCardPanel::selectedCards() const {
    selectCardPanel::SourceIds ids;
    for (const Ref<SmeltingItem>& slot : m_slots) {
        // An empty place has an empty id, which must not reach the server or the picker.
        if (!slot->cardID().empty())
            ids.push_back(slot->cardID());
    }
    return ids;
}

} // namespace client::smelting
