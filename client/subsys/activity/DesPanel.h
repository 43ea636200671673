#pragma once

#include <array>
#include <string_view>

#include "client/components/Pictures.h"
#include "engine/display/Container.h"

namespace client::activity {

// Over an activity's levels: its host, what it is about, and the kinds of goods that it gives.
class DesPanel final : public engine::Container {
public:
    struct Prize {
        std::string_view section;
        std::string_view key;
        std::string_view tag = {}; // A picture at the foot of the prize, to tell it from its neighbours.
    };
    DesPanel(const Pictures& pictures, std::string_view host, const std::array<Prize, 3>& prizes);
};

} // namespace client::activity
