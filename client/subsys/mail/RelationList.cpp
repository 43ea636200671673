/*
 * Shows names as rows of a scrolling list, with makeRow supplying the rows, and starts at the top
 * again when new names come.
 */
#include "client/subsys/mail/RelationList.h"

#include "client/components/Labels.h"

namespace client::mail {

namespace {

// At 48 a row, three full rows and a third of the next fit into the height of 160.
constexpr engine::Size kSize{216, 160};
constexpr engine::Rectangle kRow{0, 0, 204, 48};

Ref<engine::DisplayObject> makeRow(Ref<engine::DisplayObject> spare, const Value& name, bool) {
    // Without a spare, a row is built; a used one keeps its ground and label and just gets the new
    // name.
    Ref<engine::Container> row = static_cast<engine::Container*>(spare.get());
    if (!row) {
        row = make<engine::Container>();
        addGround(*row, kRow, Ground::Row);
        addLabel(*row, kRow, "", centred(22))->setName("text");
    }
    row->setName("suggestion:" + name.toText());
    static_cast<engine::TextField*>(row->child("text"))->setText(name.toText());
    return row;
}

} // namespace

RelationList::RelationList() : SelectList(kSize.width, kSize.height, kRow.height, makeRow) {
    setBars(Bars::Always);
}

void RelationList::updateData(const Value& names) {
    setData({names.items().begin(), names.items().end()});
    setScrollPosition({});
}

} // namespace client::mail
