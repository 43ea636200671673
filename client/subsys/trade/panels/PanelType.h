#pragma once

#include "client/components/ServerList.h"
#include "client/subsys/trade/panels/IItem.h"
#include "client/subsys/trade/panels/Refreshing.h"

namespace client::trade {

// The base of the guild's lists, which load their first page at every showing. A list gives `getPageData`,
// and `createItem` with rows that are `IItem`s.
class PanelType : public Refreshing<ServerList> {
public:
    using Refreshing::Refreshing;

    void updateData(const Value& data) override; // `data` may be the first page's reply.
    void askAnew() override { reload(Page::Same); }

protected:
    virtual void setTradeGold(int) {} // Gets "unionsGold" of every first page.
    Entries readPage(const Value& reply, int page) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;

    // Like `succeeded`. A refusal for lack of rights tells that the office has changed: the list loads anew.
    [[nodiscard]] bool isGranted(const Value& reply);
    // The live entries with this value under the key, of all pages that are there.
    std::vector<Value> entriesWith(std::string_view key, const Value& value) const;
    void dropEntries(std::string_view key, const Value& value);
};

} // namespace client::trade
