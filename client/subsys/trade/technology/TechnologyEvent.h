#pragma once

#include <string_view>

namespace client::trade {

// How the pages of the technology view ask it for one another.
struct TechnologyEvent {
    static constexpr std::string_view CHANGE_TEC_PANEL = "changeTecPanel"; // Bubbles, with this as its data.

    enum class Page { Main, Slots };
    Page type;
};

} // namespace client::trade
