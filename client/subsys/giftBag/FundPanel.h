#pragma once

#include "client/subsys/giftBag/PanelType0.h"

namespace client::giftBag {

// The fund: bought once, it pays diamonds back level by level.
class FundPanel final : public PanelType0 {
public:
    static constexpr std::string_view kKey = "cityer";

    FundPanel();

private:
    bool hasPage(const Value& reply, int page) override;
    void readHead(const Value& page) override;
    void askToBuy();
    void onBought(const Value& reply);
    void showAsBought();

    Value m_terms; // Null until the server has named them.
    Ref<engine::TextField> m_note;
    Ref<engine::Container> m_buttons;
};

} // namespace client::giftBag
