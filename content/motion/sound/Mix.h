#pragma once

#include <string>

#include "content/motion/sound/Instrument.h"

namespace content {

struct Place {
    double gain = 1;
    double pan = 0;  // -1 (left) to 1 (right).
    double room = 0; // How much of it comes back from the walls.
};

// Where the sounds of a piece are laid over each other.
class Mix {
public:
    void add(const Samples& sound, double seconds, const Place& place = {});

    struct Finish {
        double peak = 0.8; // 1 at most; less where the sound would be louder than others.
        double roomSeconds = 1.6;
        double quality = 0.45; // Of the file: 0 is the best, 1 the smallest.
    };
    // The finished sound as the bytes of an mp3.
    std::string mp3(const Finish& finish) const;

private:
    Samples m_left;
    Samples m_right;
    Samples m_room;
};

} // namespace content
