/*
 * Moves the mask through a card picker, from a row to the confirm button, once the picker is open
 * and its rows exist, whichever comes last.
 */
#include "client/managers/guide/panels/PickerGuide.h"

#include <algorithm>
#include <utility>

namespace client::guide {

namespace {

constexpr double kSecondsToRow = 0.7;

} // namespace

void PickerGuide::onShow() {
    m_isOpen = true;
    m_script.removeMask();
    m_script.lock();
    if (m_hasRows)
        pointAtRow();
}

void PickerGuide::onRowsBuilt() {
    // Only the first build points at the row. `m_hasRows` stays set, so a reopened picker points
    // from `onShow`.
    if (!std::exchange(m_hasRows, true) && m_isOpen)
        pointAtRow();
}

void PickerGuide::onRowChanged(const selectCardPanel::CardItem& row) {
    // Without a mask the row isn't being pointed at yet, so a selection is ignored.
    if (m_script.hasMask() && row.isSelected())
        m_script.mask(holes::kPickerConfirm);
}

void PickerGuide::onHide() {
    m_isOpen = false;
    m_script.removeMask();
    m_script.lock(); // Until the screen points at what follows.
}

void PickerGuide::pointAtRow() {
    m_script.lockFor(kSecondsToRow, [this] {
        if (m_isOpen)
            m_script.mask(rowHole);
    });
}

void putFirst(selectCardPanel::SortFields& order, std::string_view key) {
    if (std::ranges::count(order.sorfields, key) == 0)
        order.sorfields.emplace(order.sorfields.begin(), key);
}

void takeOut(selectCardPanel::SortFields& order, std::string_view key) {
    std::erase(order.sorfields, key);
}

} // namespace client::guide
