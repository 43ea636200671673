/*
 * Turns written lines of notes, chords and strokes into sound in a mix. The three public methods
 * split their text, work out pitch, start and length in beats, and hand each note to note(), which
 * goes over to seconds, makes or reuses the samples and adds them to m_mix. Start beats are passed
 * in and end beats returned, so parts can be laid over each other or one after another. Text that
 * names no known tone or chord throws.
 */
#include "content/motion/sound/Score.h"

#include <cmath>
#include <sstream>
#include <stdexcept>
#include <vector>

namespace content {
namespace {

constexpr double kBarBeats = 4;
constexpr int kChordOctave = 3;

struct Chord {
    std::string_view kind;
    std::vector<int> steps;
};
// The kind must equal all that follows the root, so "" is the plain major chord and an unlisted
// ending throws.
const Chord kChords[] = {
    {"", {0, 4, 7}},         {"m", {0, 3, 7}},    {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},
    {"maj7", {0, 4, 7, 11}}, {"sus4", {0, 5, 7}}, {"sus2", {0, 2, 7}},  {"5", {0, 7}},
};

std::vector<std::string> words(std::string_view text) {
    std::istringstream stream{std::string(text)};
    std::vector<std::string> words;
    for (std::string word; stream >> word;) {
        if (word != "|")
            words.push_back(word);
    }
    return words;
}

// Reads "F#" at the start of the text and takes it away; half tones above C.
int readTone(std::string_view& text) {
    constexpr int kTones[] = {9, 11, 0, 2, 4, 5, 7}; // A to G.
    if (text.empty() || text[0] < 'A' || text[0] > 'G')
        throw std::invalid_argument("no note: " + std::string(text));
    int tone = kTones[text[0] - 'A'];
    text.remove_prefix(1);
    // Signs add up and are not wrapped: "Cb" gives -1, so "Cb4" becomes 59, just below C4 at 60.
    for (; !text.empty() && (text[0] == '#' || text[0] == 'b'); text.remove_prefix(1))
        tone += text[0] == '#' ? 1 : -1;
    return tone;
}

// Notes of the chord, going on an octave higher after its last.
int chordPitch(std::string_view chord, int index) {
    std::string_view kind = chord;
    const int root = readTone(kind);
    for (const Chord& known : kChords) {
        if (known.kind != kind)
            continue;
        const int count = static_cast<int>(known.steps.size());
        // "Am7" with index 5: count is 4, so 12 * (3 + 1 + 1) + 9 + steps[1], which is 3, makes
        // 72.
        return 12 * (kChordOctave + 1 + index / count) + root + known.steps[index % count];
    }
    throw std::invalid_argument("no chord: " + std::string(chord));
}

} // namespace

void Score::note(const Voice& voice, int pitch, double at, double beats, double force) {
    pitch += m_shift + voice.shift;
    const double seconds = beats * m_beat;
    // The key rounds length to milliseconds and force to hundredths; equal notes share one
    // rendering, and a new key starts out empty.
    Samples& samples =
        m_played[{voice.instrument, pitch, std::lround(seconds * 1000), std::lround(force * 100)}];
    if (samples.empty())
        samples = voice.instrument({440 * std::pow(2, (pitch - 69) / 12.0), seconds, force});
    // A copy, so the small change of gain stays with this note and off the voice.
    Place place = voice.place;
    place.gain *= 1 + 0.08 * m_hand.next();
    m_mix.add(samples, at * m_beat + 0.006 * (1 + m_hand.next()), place);
}

double Score::play(const Voice& voice, std::string_view notes, double at) {
    for (const std::string& word : words(notes)) {
        const std::size_t colon = word.find(':');
        const double beats = colon == std::string::npos ? 1 : std::stod(word.substr(colon + 1));
        std::istringstream chord(word.substr(0, colon));
        // A rest reads no names but still moves the time on below.
        for (std::string name; word[0] != '-' && std::getline(chord, name, '+');) {
            std::string_view rest = name;
            const int tone = readTone(rest);
            // The first beat of a bar is louder.
            const double force = std::fmod(at, kBarBeats) == 0 ? 0.95 : 0.8;
            // "C5" gives 12 * (5 + 1) + 0 = 72; sounding for 95% of the length leaves a gap before
            // the next note.
            note(voice, tone + 12 * (std::stoi(std::string(rest)) + 1), at, beats * 0.95, force);
        }
        at += beats;
    }
    return at;
}

double Score::accompany(const Voice& voice, std::string_view chords, std::string_view pattern, double at) {
    const std::vector<std::string> steps = words(pattern);
    const double step = kBarBeats / static_cast<double>(steps.size());
    for (const std::string& chord : words(chords)) {
        for (std::size_t i = 0; i < steps.size(); ++i) {
            if (steps[i] == "." || steps[i] == "_")
                continue;
            // Counts the step and the "_" after it, up to the end of the bar: "024 _ _ _" holds
            // for 4 beats.
            double held = 1;
            while (i + static_cast<std::size_t>(held) < steps.size() &&
                   steps[i + static_cast<std::size_t>(held)] == "_")
                ++held;
            for (const char index : steps[i]) // "024" are three notes at once.
                note(voice, chordPitch(chord, index - '0'), at + step * static_cast<double>(i), held * step,
                     i == 0 ? 0.9 : 0.7);
        }
        at += kBarBeats;
    }
    return at;
}

double Score::beat(const Voice& voice, std::string_view pattern, int bars, double at) {
    // Every character is a step, spaces too: 16 of them make steps of a quarter beat.
    const double step = kBarBeats / static_cast<double>(pattern.size());
    for (int bar = 0; bar < bars; ++bar, at += kBarBeats) {
        for (std::size_t i = 0; i < pattern.size(); ++i) {
            if (pattern[i] == 'x' || pattern[i] == 'o')
                note(voice, 60, at + step * static_cast<double>(i), step, pattern[i] == 'x' ? 1 : 0.45);
        }
    }
    return at;
}

} // namespace content
