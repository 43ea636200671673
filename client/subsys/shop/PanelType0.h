#pragma once

#include "client/components/ServerList.h"
#include "client/components/TabPage.h"

namespace client::shop {

using IPanel = TabPage;

// A tab that lists wares. Its first page is put in the order of their "sort"; later ones come in order.
class PanelType0 : public ServerList, public IPanel {
public:
    using ServerList::ServerList;

    void updateData() override { reload(); }
    void askAnew() override { reload(Page::Same); }

protected:
    Entries readPage(const Value& reply, int page) override;
};

} // namespace client::shop
