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

    void show(const Value& data) override { updateData(data); }
    void updateData(const Value& data) override; // With data: that is the first page's reply.

protected:
    virtual void setTradeGold(int) {} // "unionsGold" of every first page.
    Entries readPage(const Value& reply, int page) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;

    // As `succeeded`. A refusal for lack of rights means that the office has changed, so the list loads anew.
    [[nodiscard]] bool isGranted(const Value& reply);
    // The live entries with this value under the key, of all pages that are there.
    std::vector<Value> entriesWith(std::string_view key, const Value& value) const;
    void dropEntries(std::string_view key, const Value& value);
};

} // namespace client::trade
