#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/managers/guide/panels/Holes.h"
#include "client/subsys/selectCardPanel/CardItem.h"
#include "client/subsys/selectCardPanel/SortFields.h"

#include <string_view>

namespace client::guide {

// Leads the player through picking one card: first a row, then the button that confirms.
class PickerGuide final : public engine::RefCounted {
public:
    explicit PickerGuide(GuideScript& script) : m_script(script) {}

    // `onShow` and `onRowsBuilt` come in either order: the rows come last if the picker's panel or a card's
    // record must be loaded first.
    void onShow();
    void onRowsBuilt();
    void onRowChanged(const selectCardPanel::CardItem& row);
    void onHide();
    bool isOpen() const { return m_isOpen; }

    engine::Rectangle rowHole = holes::kFirstPickerRow;

private:
    void pointAtRow();

    GuideScript& m_script;
    bool m_isOpen = false;
    bool m_hasRows = false;
};

// Makes a key the first of an order, or takes it out again.
void putFirst(selectCardPanel::SortFields& order, std::string_view key);
void takeOut(selectCardPanel::SortFields& order, std::string_view key);

} // namespace client::guide
