#pragma once

#include <functional>

#include "client/subsys/copy/Forward.h"
#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace client::copy {

// The camera of a board: follows the captain, lets the player drag, and never shows what lies beyond the map.
class MapMoveControl final : public engine::Living {
public:
    MapMoveControl(engine::Size mapSize, engine::Container& mapSprite, Role& role,
                   engine::Rectangle showRect);

    const engine::Rectangle& srceenRect() const { return m_srceenRect; }
    // Moves the map at once; `onComplete` is called `seconds` later.
    void MoveViewTo(engine::Point point, std::function<void()> onComplete = {}, double seconds = 0.5);
    // Moves the map as near to this offset as its edges allow, and returns the offset that it has reached.
    engine::Point fixedMapPostion(engine::Point offset);

    bool cancelUserScreen = false; // A teleport is under way: no dragging, no rolls.
    std::function<void()> OnMapXYChange;

private:
    void onTouch(const engine::Touch& touch);

    engine::Size m_mapSize;
    engine::Container& m_dis;
    engine::Rectangle m_srceenRect;
    engine::Point m_dragRest; // Parts of a pixel still to move: else a slow finger would do nothing.
};

} // namespace client::copy
