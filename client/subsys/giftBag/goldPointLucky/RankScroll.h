#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::giftBag {

// The latest wins at the slot machine, passing by one after the other. Unseen while there are none.
class RankScroll final : public engine::Container {
public:
    RankScroll();

    void updateData(Value winners); // [{name: amount}]

private:
    void showWinner();
    void advance();

    Ref<engine::TextField> m_line;
    Value m_winners;
    std::size_t m_index = 0;
};

} // namespace client::giftBag
