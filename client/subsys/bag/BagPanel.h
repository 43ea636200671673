#pragma once

#include <set>

#include "client/components/PanelBase_SL.h"
#include "client/subsys/bag/IPanel.h"

namespace client {
class TabPages;
}

namespace client::bag {

class SellConfirmPanel;

// What the player owns, on five tabs: cards, souls, fragments, props, and the sale of cards and souls.
class BagPanel final : public PanelBase_SL {
public:
    enum Tab { kCards, kSouls, kFragments, kProps, kSell };

    BagPanel();
    ~BagPanel() override;

    // Reads the card bag anew; the pages follow when its records are there.
    void updateDisplay(IPanel::Page page = IPanel::Page::First);

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void refresh() override;

private:
    void build();
    Ref<engine::Container> makeSellPage();
    void onCardsLoaded();
    void fill(int tab) const;
    void askToSell(const CardItemDatas& chosen);

    Ref<TabPages> m_tabs;
    std::set<int> m_opened; // Tabs whose pages have been made.
    Ref<SellConfirmPanel> m_confirm;
    CardItemDatas m_cards;
    CardItemDatas m_souls;
    IPanel::Page m_page = IPanel::Page::First;
    int m_missingCards = 0;
    int m_refresh = 0; // Numbers the refreshes: records for an earlier one are dropped.
};

} // namespace client::bag
