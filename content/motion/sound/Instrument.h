#pragma once

#include <vector>

namespace content {

constexpr int kSoundRate = 44100;
using Samples = std::vector<float>;

struct Note {
    double hertz = 440;
    double seconds = 0.5; // How long it is held; it may ring on.
    double force = 1;     // 0 to 1: louder notes are also brighter.
};

// Plays one note. The same note always sounds the same.
using Instrument = Samples (*)(const Note&);

// Plucked strings: a long, bright zither, a short, soft one, and a bass.
Samples zither(const Note& note);
Samples harp(const Note& note);
Samples bass(const Note& note);
Samples bell(const Note& note);
Samples marimba(const Note& note);
Samples flute(const Note& note);
Samples strings(const Note& note); // Many, softly.
Samples horns(const Note& note);

// Struck things; only the force counts.
Samples drum(const Note& note);
Samples smallDrum(const Note& note);
Samples woodBlock(const Note& note);
Samples shaker(const Note& note);
Samples cymbal(const Note& note);

// For effects: a tone that glides from one pitch to another, and wind that does.
Samples glide(double fromHertz, double toHertz, double seconds);
Samples wind(double fromHertz, double toHertz, double seconds, double width = 0.6);

} // namespace content
