#pragma once

#include <functional>

#include "client/components/Pictures.h"
#include "engine/base/FrameClock.h"
#include "engine/display/Container.h"

namespace client::upgrade {

inline constexpr Pictures kUpgrade{"upgrade"};

engine::FrameClock& gameClock();

// A goal for a tween that passes a number to `set`. A new one of the same name replaces a running one.
engine::Goal counting(std::string name, double from, double to, std::function<void(double)> set);

// Angle 0 is straight below the centre; growing angles run through the left side to the top.
engine::Point onRing(engine::Point centre, double radius, double angle);

// Plays particles of "texture/particles/upgrade/" once. `onDone` comes also when they can't be had.
struct Burst {
    std::string description;
    std::string_view picture;
};
inline const Burst kStarLight{"star_up/light", "star_up/light"};
void playBurst(engine::Container& place, const Burst& burst, engine::Point at,
               std::function<void()> onDone = {});

} // namespace client::upgrade
