#pragma once

#include <array>
#include <vector>

#include "client/components/OptimizeScrollContainer.h"
#include "client/net/RequestInfo.h"
#include "client/subsys/trade/cityPanel/control/CityDialog.h"
#include "client/subsys/trade/cityPanel/items/IItem.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

// A pop-up with a list that comes whole and scrolls under three column heads.
class InfoPanelBase : public CityDialog {
public:
    void initData(const Value& subject); // {"id": city}, or a reply that holds the list.

protected:
    InfoPanelBase(std::string_view title, const std::array<std::string_view, 3>& columns); // Language keys.

    virtual void getPageData(const Value& subject, RequestInfo::Callback onReply) = 0;
    virtual Ref<IItem> createItem() = 0;
    virtual void onItemBtnTouch(const Value&) {}

private:
    void onDispose() override;
    void updateItems(const Value& entries);

    Ref<OptimizeScrollContainer> m_list;
    Ref<engine::Container> m_emptyNote;
    std::vector<Ref<IItem>> m_rows;
    int m_loading = 0; // Numbers the loads: replies to an earlier one are ignored.
};

} // namespace client::trade::cityPanel
