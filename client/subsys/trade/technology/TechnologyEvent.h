#pragma once

#include <string_view>

namespace client::trade {

// With this event, a page of the technology view asks the view to show another page.
struct TechnologyEvent {
    static constexpr std::string_view CHANGE_TEC_PANEL = "changeTecPanel"; // Bubbles, with this as its data.

    enum class Page { Main, Slots };
    Page type;
};

} // namespace client::trade
