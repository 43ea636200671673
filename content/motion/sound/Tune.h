#pragma once

#include <string>
#include <vector>

#include "content/motion/sound/Score.h"

namespace content {

// Eight bars: one chord a bar, and the melody above them.
struct Phrase {
    const char* chords;
    const char* melody;
};

struct Strum {
    Voice voice;
    const char* pattern;
};

// The people who play a piece.
struct Band {
    Voice lead;
    Voice second; // Takes the lead in every second phrase.
    std::vector<Strum> strums;
    std::vector<Strum> beats;
};

// A piece of background music: the phrases, and a last chord that rings out.
struct Tune {
    const char* path;
    double beatsPerMinute;
    int shift; // Half tones.
    std::vector<Phrase> phrases;
    Band band;
    const char* lastChord;
};

std::string playTune(const Tune& tune);

} // namespace content
