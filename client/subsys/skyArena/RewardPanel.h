#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client::skyArena {

// Pops up after a challenge with the exploit that it has brought, and then with the streak of wins.
class RewardPanel final : public engine::Container {
public:
    RewardPanel() { setTouchable(false); }

    void updateData(const Value& reward, int streak);

private:
    Ref<engine::Container> addBanner(std::string_view picture, const std::string& number);
};

} // namespace client::skyArena
