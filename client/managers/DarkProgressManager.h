#pragma once

namespace client {

// How far the player has come on the dark map.
class DarkProgressManager final {
public:
    static DarkProgressManager& instance();

    bool isOutFromDark = false; // Of the two maps, the dark one was left last.
};

} // namespace client
