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
    // The view is there at once; `onComplete` comes after the time.
    void MoveViewTo(engine::Point point, std::function<void()> onComplete = {}, double seconds = 0.5);
    // Moves the map as near to this offset as its edges allow; answers with where that is.
    engine::Point fixedMapPostion(engine::Point offset);

    bool cancelUserScreen = false; // A teleport is under way: no dragging, no rolls.
    std::function<void()> OnMapXYChange;

private:
    void onTouch(const engine::Touch& touch);

    engine::Size m_mapSize;
    engine::Container& m_dis;
    engine::Rectangle m_srceenRect;
    engine::Point m_dragRest; // Less than a pixel, so that a slow finger moves the map, too.
};

} // namespace client::copy
