/*
 * Declares the list page behind one task tab: it asks for pages and turns their entries into Item
 * rows, all of the one Kind given at construction.
 */
#pragma once

#include "client/subsys/giftBag/PanelType0.h"
#include "client/subsys/task/Item.h"

namespace client::task {

// The tasks of one tab.
class PanelType0 final : public giftBag::PanelType0 {
public:
    PanelType0(std::string_view key, Item::Kind kind) : giftBag::PanelType0(key, Shape{}), m_kind(kind) {}

private:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Entries readPage(const Value& reply, int page) override;
    Ref<engine::DisplayObject> createItem(int) override { return make<Item>(m_kind); }
    void fillRow(engine::DisplayObject& item, const Value& entry) override;

    Item::Kind m_kind;
};

} // namespace client::task
