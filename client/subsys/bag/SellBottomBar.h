#pragma once

#include <cstdint>
#include <functional>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::bag {

// At the foot of a page that sells: how many are chosen, what they bring, and the button. Add it at (0, 0).
class SellBottomBar final : public engine::Container {
public:
    SellBottomBar();

    void setPrice(std::size_t chosen) { m_chosen->setText(std::to_string(chosen)); }
    void setTotalPrice(std::int64_t total) { m_total->setText(std::to_string(total)); }

    std::function<void()> onSell;

private:
    Ref<engine::TextField> m_chosen;
    Ref<engine::TextField> m_total;
};

} // namespace client::bag
