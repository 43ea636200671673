#pragma once

#include "client/components/ServerList.h"
#include "client/subsys/giftBag/IPanel.h"
#include "client/subsys/giftBag/ItemDataType0.h"

namespace client::giftBag {

// A page that lists things to claim. As it stands it lists the gifts under one key of the gift bag.
class PanelType0 : public ServerList, public IPanel {
public:
    explicit PanelType0(std::string_view key); // The list lies below the head of a poster.

    void initData() override { reload(); }
    void askAnew() override { reload(Page::Same); }

protected:
    PanelType0(std::string_view key, const Shape& shape);

    virtual void readHead(const Value&) {} // Reads what a page's reply holds beside its entries.
    void claim(const Value& entry, int kind);

    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Entries readPage(const Value& reply, int page) override;
    Ref<engine::DisplayObject> createItem(int index) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;

    // The server knows the first page as 0, and the second as 2.
    static int numberOf(int page) { return page == 0 ? 0 : page + 1; }

    const std::string p_key;
};

} // namespace client::giftBag
