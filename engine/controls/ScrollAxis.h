#pragma once

#include <algorithm>
#include <cmath>

namespace engine {

// How far a view can move over its content in one direction, and its pages: each as long as the view, the
// last one ending with the content.
struct ScrollAxis {
    double view = 0;
    double content = 0;
    double position = 0;
    bool scrolls = true; // By the player's finger; code may always scroll.
    bool snaps = false;  // Comes to rest on whole pages only.

    double max() const { return std::max(0.0, content - view); }
    double within(double at) const { return std::clamp(at, 0.0, max()); }
    bool canDrag() const { return scrolls && max() > 0; }

    int pageCount() const {
        constexpr double kRounding = 1e-6;
        return view > 0 ? std::max(1, static_cast<int>(std::ceil(content / view - kRounding))) : 1;
    }
    double pageStart(int page) const { return within(std::clamp(page, 0, pageCount() - 1) * view); }
    int page() const {
        int before = view > 0 ? static_cast<int>(position / view) : 0;
        bool isNextNearer = pageStart(before + 1) - position < position - pageStart(before);
        return std::min(before + isNextNearer, pageCount() - 1);
    }
    // Where it comes to rest when it is let go with this speed: nearest page, or the one ahead of a flick.
    double restAfter(double speed, double flickSpeed) const {
        if (!snaps)
            return position;
        double pages = view > 0 ? position / view : 0;
        if (speed > flickSpeed)
            return pageStart(static_cast<int>(std::floor(pages)) + 1);
        if (speed < -flickSpeed)
            return pageStart(static_cast<int>(std::ceil(pages)) - 1);
        return pageStart(page());
    }
};

} // namespace engine
