#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "client/components/CardHeadPortrait.h"

namespace client::bag {

// What one cell of a sale stands for: a card, a soul, or all fragments of a kind.
struct Lot {
    std::string id;
    int count = 1;
    std::int64_t coins = 0; // For the whole lot.
    int level = -1;         // Below 0: no level is shown.
    bool isPrecious = false;
};
std::int64_t coinsOf(const std::vector<Lot>& lots);

// A head in the list of a sale, with a knob that takes it out.
class SellConfirmItem final : public engine::Container {
public:
    SellConfirmItem();

    void update(Lot lot);
    const Lot& lot() const { return m_lot; }

    std::function<void(SellConfirmItem& cell)> onCancel;

private:
    Lot m_lot;
    Ref<CardHeadPortrait> m_head;
};

} // namespace client::bag
