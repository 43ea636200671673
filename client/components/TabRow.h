#pragma once

#include <string>
#include <vector>

#include "client/Basics.h"
#include "engine/controls/TabBar.h"

namespace client {

// The game's row of tabs, each with a caption and room for a badge. The tabs are named "tab0", "tab1"…
class TabRow final : public engine::TabBar {
public:
    static constexpr engine::Point kPlace{15, 119}; // Under a screen's title bar.
    static constexpr engine::Size kTab{142, 48};

    // Captions are language keys, or texts. More than four tabs share the screen's width, unless their own is
    // given.
    explicit TabRow(const std::vector<std::string>& captions, double tabWidth = 0);

    void setCount(int tab, int count); // The number on a tab's badge; 0 takes the badge away.
};

} // namespace client
