#pragma once

#include <functional>

#include "client/subsys/copy/fightPanelClass/RoleMoveControl.h"
#include "engine/display/Container.h"

namespace client::copy {

// The arrows of a junction around the captain's place. They are named "main" and "other", as their roads are.
class DirectionChoice final : public engine::Container {
public:
    DirectionChoice(const std::vector<DirectionOption>& options, std::function<void(GridPoint)> onChosen);

    // A hint at the arrows of one name, and its end.
    void scaleArrow(std::string_view name);
    void resumeArrow(std::string_view name);

private:
    void addArrow(const DirectionOption& option);

    std::function<void(GridPoint)> m_onChosen;
    std::vector<Ref<engine::Tween>> m_hints;
};

} // namespace client::copy
