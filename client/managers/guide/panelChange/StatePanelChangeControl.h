#pragma once

#include "client/PanelInfo.h"

#include <string_view>

namespace client::guide {

// Keeps a screen closed until the line that introduces it has opened.
class StatePanelChangeControl : public IPanelChangeControl {
public:
    StatePanelChangeControl(std::string_view stepName, std::string_view tipKey)
        : p_stepName(stepName), p_tips(tipKey) {}

    bool checkStart() override;

protected:
    std::string_view p_stepName;
    std::string_view p_tips; // A key: the first gates are made before the language table is there.
};

// The team's screen is open during the first line as well.
class TeamPanelChangeControl final : public StatePanelChangeControl {
public:
    using StatePanelChangeControl::StatePanelChangeControl;

    bool checkStart() override;
};

} // namespace client::guide
