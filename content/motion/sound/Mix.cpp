/*
 * Gathers placed sounds on a left, a right and a one-channel room track, and turns them into one
 * mp3. Adding only sums into the tracks and lets them grow. The finishing works on copies, so more
 * can be added afterwards. Its order counts, since later steps measure what earlier ones left:
 * echoes, tone, highest peak, cut of the silent end, rounding of peaks, and last the limit on
 * loudness.
 */
#include "content/motion/sound/Mix.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <span>

#include "content/motion/sound/Filters.h"
#include "content/motion/sound/Mp3.h"

namespace content {
namespace {

// Echoes of very different lengths, so that none of them stands out.
constexpr int kLeftEchoes[] = {1433, 1601, 1867, 2053, 2251, 2399};
// Other lengths than on the left, so the two ears hear different echoes and the room sounds wide.
constexpr int kRightEchoes[] = {1471, 1637, 1811, 2017, 2287, 2459};
constexpr int kDiffusers[] = {613, 241};
// No sound is louder than this, however much happens in it: what a victory sounds like.
constexpr double kMostLoudness = 0.26;

class Echo {
public:
    // Longer lines keep less per trip, so all of them fade to a thousandth in the same time. With
    // 1.6 seconds, 1433 samples keep about 0.87 and 2399 about 0.79.
    Echo(int length, double seconds)
        : m_line(length), m_keep(std::pow(0.001, length / (seconds * kSoundRate))) {}
    double next(double sample) {
        double& kept = m_line[m_at];
        const double out = kept;
        // The walls dull what goes round again, so high tones die away first, as in a real room.
        kept = sample + m_keep * m_walls.next(out);
        m_at = (m_at + 1) % m_line.size();
        return out;
    }

private:
    std::vector<double> m_line;
    double m_keep;
    LowPass m_walls{5000};
    std::size_t m_at = 0;
};

// An all-pass: it multiplies the echoes without favouring a pitch. That holds only while both
// factors are the same, and they must stay below 1 or the sound would grow.
class Diffuser {
public:
    explicit Diffuser(int length) : m_line(length) {}
    double next(double sample) {
        double& kept = m_line[m_at];
        const double out = kept - 0.6 * sample;
        kept = sample + 0.6 * out;
        m_at = (m_at + 1) % m_line.size();
        return out;
    }

private:
    std::vector<double> m_line;
    std::size_t m_at = 0;
};

Samples reverberate(const Samples& dry, std::span<const int> lengths, double seconds) {
    std::vector<Echo> echoes;
    for (int length : lengths)
        echoes.emplace_back(length, seconds);
    std::vector<Diffuser> diffusers(std::begin(kDiffusers), std::end(kDiffusers));
    Samples wet(dry.size() + static_cast<std::size_t>(seconds * kSoundRate));
    for (std::size_t i = 0; i < wet.size(); ++i) {
        const double sample = i < dry.size() ? dry[i] : 0;
        double sum = 0;
        for (Echo& echo : echoes)
            sum += echo.next(sample);
        for (Diffuser& diffuser : diffusers)
            sum = diffuser.next(sum);
        wet[i] = static_cast<float>(sum / 3);
    }
    return wet;
}

void lay(Samples& track, const Samples& sound, std::size_t at, double gain) {
    // Returning before the track grows matters: sounds without room leave the room track empty,
    // and mp3() then skips the echoes.
    if (gain == 0)
        return;
    if (track.size() < at + sound.size())
        track.resize(at + sound.size());
    for (std::size_t i = 0; i < sound.size(); ++i)
        track[at + i] += static_cast<float>(gain * sound[i]);
}

// For small loudspeakers: removes the low tones that they can't play, and raises the high ones.
void master(Samples& track) {
    LowPass rumble(70), warmth(2800);
    for (float& sample : track) {
        const double clean = sample - rumble.next(sample);
        sample = static_cast<float>(clean + 0.9 * (clean - warmth.next(clean)));
    }
}

// The place from which on nothing can be heard.
std::size_t audibleEnd(const Samples& left, const Samples& right, float loudest) {
    // Both sides must have the same length here. A silent piece gives 0.
    std::size_t end = left.size();
    while (end > 0 && std::max(std::abs(left[end - 1]), std::abs(right[end - 1])) < 0.003f * loudest)
        --end;
    return end;
}

// Ears go by the loudest moment, not by the highest peak.
double loudness(const Samples& both) {
    constexpr std::size_t kMoment = 2 * kSoundRate * 4 / 10;
    double power = 0, most = 0;
    for (std::size_t i = 0; i < both.size(); ++i) {
        // A sliding sum over 35280 values, 0.4 seconds of both sides: each new square comes in and
        // the one that falls out of the window is taken off.
        const double gone = i < kMoment ? 0 : both[i - kMoment];
        power += both[i] * both[i] - gone * gone;
        most = std::max(most, power);
    }
    return std::sqrt(most / kMoment);
}

} // namespace

void Mix::add(const Samples& sound, double seconds, const Place& place) {
    const std::size_t at = static_cast<std::size_t>(std::max(0.0, seconds) * kSoundRate);
    // Keeps the power the same across the pan: the middle gives both sides a factor of 1, the far
    // left gives 1.41 and 0.
    const double angle = (place.pan + 1) * std::numbers::pi / 4;
    lay(m_left, sound, at, place.gain * std::cos(angle) * std::numbers::sqrt2);
    lay(m_right, sound, at, place.gain * std::sin(angle) * std::numbers::sqrt2);
    lay(m_room, sound, at, place.gain * place.room);
}

std::string Mix::mp3(const Finish& finish) const {
    Samples left = m_left;
    Samples right = m_right;
    if (!m_room.empty()) {
        lay(left, reverberate(m_room, kLeftEchoes, finish.roomSeconds), 0, 1);
        lay(right, reverberate(m_room, kRightEchoes, finish.roomSeconds), 0, 1);
    }
    left.resize(std::max(left.size(), right.size()));
    right.resize(left.size());
    master(left);
    master(right);
    float loudest = 1e-6f;
    for (std::size_t i = 0; i < left.size(); ++i)
        loudest = std::max({loudest, std::abs(left[i]), std::abs(right[i])});
    const std::size_t length = audibleEnd(left, right, loudest);
    Samples both(length * 2);
    // Single loud moments are rounded off, so that the rest need not be quiet.
    const double drive = 1.5 / loudest;
    for (std::size_t i = 0; i < length; ++i) {
        both[2 * i] = static_cast<float>(finish.peak * std::tanh(drive * left[i]) / std::tanh(1.5));
        both[2 * i + 1] = static_cast<float>(finish.peak * std::tanh(drive * right[i]) / std::tanh(1.5));
    }
    // Only ever turns down: a loudness of 0.52 is halved, one of 0.2 stays.
    const double quieter = std::min(1.0, kMostLoudness / loudness(both));
    for (float& sample : both)
        sample *= static_cast<float>(quieter);
    return encodeMp3(both, finish.quality);
}

} // namespace content
