#pragma once

#include <optional>
#include <vector>

#include "client/components/PanelBase_SL.h"
#include "client/subsys/mysteryShop/Item.h"

namespace client::mysteryShop {

class CanBuyAnimLayer;
class CountTimeTitle;
class OfferPopUps;
class UserSoul;

// The travelling merchant's stall. Its heads are named "offer0" to "offer5".
class MysteryShopPanel : public PanelBase_SL {
public:
    MysteryShopPanel();
    ~MysteryShopPanel() override;

    void updateData(); // Asks what he has now; that never costs anything.

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void refresh() override { showSouls(); }
    void onDispose() override;

    bool p_isCreate = false;

private:
    void build();
    void showOffers(const Value& reply, Item::Entrance entrance);
    void addItem();
    void showSouls();
    void askToRefresh();
    void onRefreshed(const Value& reply);
    void buy(const ItemData& offer);
    void onBought(const Value& reply, const std::string& offerId);

    Ref<engine::Container> m_shelves;
    std::vector<Ref<Item>> m_items;
    Ref<CountTimeTitle> m_clock;
    Ref<UserSoul> m_souls;
    Ref<CanBuyAnimLayer> m_sparkles;
    Ref<OfferPopUps> m_popUps;
    std::optional<int> m_refreshPrice; // Unknown until the server has answered once.
};

} // namespace client::mysteryShop
