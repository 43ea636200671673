#pragma once

#include <array>

#include "client/components/ClaimRow.h"
#include "client/subsys/giftBag/IPanel.h"

namespace client::giftBag {

// The two month cards: each is bought with money, and then gives a reward every day.
class MonthCardPanel final : public engine::Container, public IPanel {
public:
    static constexpr std::string_view kKey = "month";

    MonthCardPanel();

    void initData() override;

private:
    struct Card {
        std::string id;
        int days = 0;
        Ref<engine::TextField> daysLabel;
        Ref<GameButton> buy;
        Ref<GameButton> claim;
    };

    void updateDay();
    void showState(int index, ClaimRow::State state);
    void onPaid(const Value& reply);
    void claim(int index);

    std::array<Card, 2> m_cards;
};

} // namespace client::giftBag
