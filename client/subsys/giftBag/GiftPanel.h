/*
 * A page with one input field and a button that redeems its text; initData() is empty, as there is
 * nothing to load on entry.
 */
#pragma once

#include "client/components/InputField.h"
#include "client/subsys/giftBag/IPanel.h"

namespace client::giftBag {

// Where gift codes are typed in.
class GiftPanel final : public engine::Container, public IPanel {
public:
    static constexpr std::string_view kKey = "";

    GiftPanel();

    void initData() override {}

private:
    void redeem();
    void onAnswer(const Value& reply);

    Ref<InputField> m_code;
};

} // namespace client::giftBag
