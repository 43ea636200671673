#pragma once

#include <vector>

#include "client/subsys/copy/Forward.h"
#include "engine/display/DisplayObject.h"

namespace client::copy {

// The dungeon's pop-ups that are open.
class PopupManager final {
public:
    static PopupManager& instance();

    void addBox(Ref<engine::DisplayObject> box) { m_boxContainer.push_back(std::move(box)); }
    void removeBox(const engine::DisplayObject& box) { std::erase(m_boxContainer, &box); }

    void closeAll(); // Closes them unanswered, as the screen is being left.

private:
    std::vector<Ref<engine::DisplayObject>> m_boxContainer;
};

} // namespace client::copy
