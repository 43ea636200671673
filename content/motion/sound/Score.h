#pragma once

#include <map>
#include <string_view>
#include <tuple>

#include "content/motion/sound/Filters.h"
#include "content/motion/sound/Mix.h"

namespace content {

// Who plays, where, and how loud.
struct Voice {
    Instrument instrument = harp;
    Place place{.gain = 0.5, .room = 0.3};
    int shift = 0; // Half tones.
};

// Writes music into a mix. Times are beats.
class Score {
public:
    explicit Score(double beatsPerMinute, int shift = 0) : m_beat(60 / beatsPerMinute), m_shift(shift) {}

    // "E5:1.5 D5:.5 - C5+E5:2": notes with their lengths when these are not 1, a rest, two notes at once.
    // "|" is for the reader. Returns where the line ends.
    double play(const Voice& voice, std::string_view notes, double at = 0);
    // One bar of 4 beats for each chord ("G Em Am7"), in which the pattern's steps share the time: "0 2 4 2"
    // are notes of the chord, upwards from its root; "." is a rest, "_" holds the note before.
    double accompany(const Voice& voice, std::string_view chords, std::string_view pattern, double at = 0);
    // The same for what is struck: "x" loud, "o" soft, anything else silent.
    double beat(const Voice& voice, std::string_view pattern, int bars, double at = 0);

    Mix& mix() { return m_mix; }

private:
    void note(const Voice& voice, int pitch, double at, double beats, double force);

    double m_beat;
    int m_shift;
    Mix m_mix;
    Noise m_hand{1}; // Nobody plays exactly on time.
    std::map<std::tuple<Instrument, int, int, int>, Samples> m_played;
};

} // namespace content
