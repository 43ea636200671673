/*
 * Plays a whole tune into one score and returns it as mp3 data. Each phrase lays melody, chords
 * and struck instruments over the same eight bars, then the start moves on 32 beats; the last
 * chord follows the final phrase.
 */
#include "content/motion/sound/Tune.h"

#include <stdexcept>
#include <string>

namespace content {
namespace {

constexpr int kPhraseBars = 8;
constexpr double kBarBeats = 4;

} // namespace

std::string playTune(const Tune& tune) {
    Score score(tune.beatsPerMinute, tune.shift);
    double at = 0;
    for (std::size_t i = 0; i < tune.phrases.size(); ++i) {
        const Phrase& phrase = tune.phrases[i];
        const double end = score.play(i % 2 ? tune.band.second : tune.band.lead, phrase.melody, at);
        // Compared exactly, which suits lengths like 0.5 or 1.5 that binary holds exactly; a
        // melody too short or too long would drift from its chords.
        if (end != at + kPhraseBars * kBarBeats)
            throw std::logic_error("A melody has " + std::to_string(end - at) + " beats: " + phrase.melody);
        for (const Strum& strum : tune.band.strums)
            score.accompany(strum.voice, phrase.chords, strum.pattern, at);
        // In the first half of the first phrase, the struck instruments are silent.
        const int silent = i == 0 ? kPhraseBars / 2 : 0;
        for (const Strum& beat : tune.band.beats)
            score.beat(beat.voice, beat.pattern, kPhraseBars - silent, at + silent * kBarBeats);
        at += kPhraseBars * kBarBeats;
    }
    for (const Strum& strum : tune.band.strums)
        score.accompany(strum.voice, tune.lastChord, "024 _ _ _", at);
    return score.mix().mp3({.peak = 0.5, .roomSeconds = 1.8});
}

} // namespace content
