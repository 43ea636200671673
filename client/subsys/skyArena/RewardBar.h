#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client::skyArena {

// What the player's rank brings every day.
class RewardBar final : public engine::Container {
public:
    RewardBar();

    void updateData(const Value& goods);
    static std::string amountText(int count); // "w" stands for ten thousand.

private:
    Ref<engine::Container> m_goods;
};

} // namespace client::skyArena
