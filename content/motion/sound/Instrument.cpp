/*
 * Computes single notes and noises as mono samples at kSoundRate, from plain arithmetic and fixed
 * noise seeds, so equal arguments give equal samples. Several instruments only hand a few numbers
 * to one of three makers: a plucked delay line, a sum of dying sine waves, or three detuned saw
 * waves. The others run their own loop over time. Where the pitch moves, phase is summed step by
 * step, because a changing pitch multiplied by the time would jump.
 */
#include "content/motion/sound/Instrument.h"

#include <algorithm>
#include <initializer_list>

#include "content/motion/sound/Filters.h"

namespace content {
namespace {

std::size_t count(double seconds) {
    return static_cast<std::size_t>(seconds * kSoundRate);
}

// Rises over `attack`, holds, and fades over `release` after the note's length.
double swell(double time, double length, double attack, double release) {
    // The rise is an S curve, half way up at half the attack. The fade is squared, so half way
    // through the release a quarter is left. Attack and release are divisors and must be above
    // zero. From length + release on the result is 0, so sounds made that long need no fadeTail.
    const double in = std::min(1.0, time / attack);
    const double out = std::clamp((length + release - time) / release, 0.0, 1.0);
    return in * in * (3 - 2 * in) * out * out;
}

// Fades the end out: a sound that was cut short would end with a click.
void fadeTail(Samples& samples, double seconds = 0.02) {
    // A sound shorter than the fade is faded as a whole, and an empty one is left alone. The last
    // sample becomes 0.
    const std::size_t length = std::min(samples.size(), count(seconds));
    for (std::size_t i = 0; i < length; ++i)
        samples[samples.size() - 1 - i] *= static_cast<float>(i) / length;
}

// Makes the first moment of a note as loud as that of every other.
void level(Samples& samples, double loudness) {
    // The tiny start keeps the division below finite when the sound is silent.
    double sum = 1e-9;
    const std::size_t length = std::min(samples.size(), count(0.25));
    for (std::size_t i = 0; i < length; ++i)
        sum += samples[i] * samples[i];
    const float factor = static_cast<float>(loudness / std::sqrt(sum / static_cast<double>(length)));
    for (float& sample : samples)
        sample *= factor;
}

struct String {
    double brightness; // Of the pluck, in hertz above the tone.
    double ring;       // Seconds until it has all but died away, at 220 hertz.
    double pluckAt;    // Where it is plucked: takes some overtones out.
};

// A delay line as long as one wave: what goes round in it loses its overtones first, as a string does.
Samples pluck(const Note& note, const String& string) {
    // Higher strings die sooner: a ring of 3.2 seconds at 220 hertz becomes about 2.1 at 440.
    const double ring = std::min(4.0, string.ring * std::pow(220 / note.hertz, 0.6));
    Samples samples(count(std::min(ring, note.seconds + 0.35 * ring)));
    // High strings go round so often that they need softer walls.
    const double softness = std::clamp(0.5 * std::sqrt(220 / note.hertz), 0.12, 0.5);
    // One trip round takes the line's length plus the delay of the two filters in the loop:
    // softness samples in the smoothing, fraction samples in the all-pass. At 440 hertz a wave is
    // 100.23 samples and softness 0.354, so the line gets 99 and the all-pass 0.874. With whole
    // samples alone, high notes would be out of tune.
    const double period = kSoundRate / note.hertz - softness;
    // Taking off 0.1 keeps fraction from coming near 0, where the all-pass factor would approach 1
    // and the filter would ring by itself.
    const int length = std::max(2, static_cast<int>(period - 0.1));
    const double fraction = period - length;
    // A pulled string is a corner that runs both ways; the finger adds a little noise.
    std::vector<double> line(length);
    Noise noise(static_cast<std::uint32_t>(note.hertz * 8));
    LowPass soft(note.hertz + string.brightness * (0.4 + 0.6 * note.force));
    // The first round only settles the filter; the second overwrites it, so that the end of the
    // line joins its start without a step.
    for (int round = 0; round < 2; ++round) {
        for (int i = 0; i < length; ++i) {
            // Over one wave the two heights all but cancel, as 0.13 * 0.87 against 0.87 * 0.13, so
            // hardly any constant offset goes round.
            const double pulled = i < string.pluckAt * length ? 1 - string.pluckAt : -string.pluckAt;
            line[i] = soft.next(pulled + 0.15 * noise.next());
        }
    }

    // The loss per trip: ring * hertz trips bring the tone down to a thousandth. For 3.2 seconds
    // at 220 hertz that is 704 trips, each keeping about 0.990.
    const double keep = std::pow(0.001, 1 / (ring * note.hertz));
    const double allPass = (1 - fraction) / (1 + fraction);
    double last = 0, tuned = 0, tunedInput = 0;
    for (std::size_t i = 0, at = 0; i < samples.size(); ++i, at = at + 1 == line.size() ? 0 : at + 1) {
        double& sample = line[at];
        samples[i] = static_cast<float>(sample);
        const double smooth = keep * std::lerp(sample, last, softness);
        last = sample;
        tuned = allPass * (smooth - tuned) + tunedInput;
        tunedInput = smooth;
        sample = tuned;
    }
    level(samples, 0.16 * note.force);
    fadeTail(samples, 0.08);
    return samples;
}

struct Partial {
    double ratio;
    double gain;
    double ring;
};

// The longest ring alone sets the length of the sound; the note's seconds play no part.
Samples strike(const Note& note, std::initializer_list<Partial> partials) {
    double longest = 0;
    for (const Partial& partial : partials)
        longest = std::max(longest, partial.ring);
    Samples samples(count(longest));
    for (const auto& [ratio, gain, ring] : partials) {
        // Tones above half the sound rate would fold back as wrong pitches, so the limit is 17640
        // hertz. A marimba note of 2000 hertz goes without its 9.2 partial, at 18400.
        if (note.hertz * ratio > kSoundRate / 2.5)
            continue;
        const double step = kTurn * note.hertz * ratio / kSoundRate;
        const double keep = std::pow(0.001, 1 / (ring * kSoundRate));
        // Overtones feel the force twice: at 0.5 they shrink by a further 0.7, which makes soft
        // notes duller. This variable hides the function level() only inside the loop.
        double level = gain * note.force * (ratio > 1 ? 0.4 + 0.6 * note.force : 1);
        for (std::size_t i = 0; i < count(ring); ++i, level *= keep)
            samples[i] += static_cast<float>(level * std::sin(step * i));
    }
    for (std::size_t i = 0; i < 60 && i < samples.size(); ++i)
        samples[i] *= i / 60.0f;
    level(samples, 0.15 * note.force);
    return samples;
}

// Several slightly different voices of one section.
Samples section(const Note& note, double height, double attack, double release, double detune) {
    Samples samples(count(note.seconds + release));
    // The detuning counts in semitones: 0.07 at 440 hertz gives voices at about 438.2, 440 and
    // 441.8. Different start phases and vibrato speeds keep them from moving as one.
    for (int voice = -1; voice <= 1; ++voice) {
        LowPass first(height), second(height);
        const double hertz = note.hertz * std::pow(2, voice * detune / 12);
        double phase = 0.3 * (voice + 1);
        for (std::size_t i = 0; i < samples.size(); ++i) {
            const double time = static_cast<double>(i) / kSoundRate;
            phase += hertz * (1 + 0.002 * std::sin(kTurn * (4.6 + 0.3 * voice) * time)) / kSoundRate;
            phase -= std::floor(phase);
            const double level = swell(time, note.seconds, attack, release);
            samples[i] +=
                static_cast<float>(0.3 * note.force * level * second.next(first.next(2 * phase - 1)));
        }
    }
    return samples;
}

} // namespace

Samples zither(const Note& note) {
    return pluck(note, {5200, 3.2, 0.13});
}
// Plucked at 0.4 of the wave, the fifth partial fits twice into the raised part and mostly cancels
// out.
Samples harp(const Note& note) {
    return pluck(note, {1700, 2.4, 0.4});
}
Samples bass(const Note& note) {
    return pluck(note, {500, 1.6, 0.3});
}

Samples bell(const Note& note) {
    return strike(note,
                  {{1, 0.5, 1.8}, {2, 0.22, 1.2}, {3.01, 0.12, 0.7}, {4.2, 0.07, 0.4}, {6.8, 0.04, 0.15}});
}

Samples marimba(const Note& note) {
    return strike(note, {{1, 0.6, 0.7}, {3.93, 0.16, 0.18}, {9.2, 0.05, 0.05}});
}

Samples flute(const Note& note) {
    constexpr double kRelease = 0.12;
    Samples samples(count(note.seconds + kRelease));
    Noise noise(11);
    BandPass breath(note.hertz * 2, 0.5);
    double phase = 0;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const double time = static_cast<double>(i) / kSoundRate;
        // Vibrato sets in after 0.15 seconds and is full at 0.65, so short notes stay straight.
        const double vibrato = std::clamp(time / 0.5 - 0.3, 0.0, 1.0) * std::sin(kTurn * 5.2 * time);
        // Blown notes start a little low.
        phase += note.hertz * (1 + 0.004 * vibrato - 0.012 * std::exp(-time / 0.03)) / kSoundRate;
        const double angle = kTurn * phase;
        const double tone = std::sin(angle) + 0.32 * std::sin(2 * angle) + 0.12 * std::sin(3 * angle);
        const double level = swell(time, note.seconds, 0.05, kRelease) * (1 + 0.12 * vibrato);
        samples[i] =
            static_cast<float>(0.25 * note.force * level * (tone + 0.35 * breath.next(noise.next())));
    }
    return samples;
}

Samples strings(const Note& note) {
    return section(note, 900 + note.hertz, 0.35, 0.7, 0.07);
}
Samples horns(const Note& note) {
    return section(note, 500 + 1.6 * note.hertz * note.force, 0.06, 0.2, 0.04);
}

Samples drum(const Note& note) {
    Samples samples(count(0.9));
    Noise noise(3);
    LowPass skin(900);
    double phase = 0;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const double time = static_cast<double>(i) / kSoundRate;
        // The pitch drops from 173 towards 78 hertz within a few hundredths of a second, which
        // gives the thump.
        phase += (78 + 95 * std::exp(-time / 0.035)) / kSoundRate;
        const double tone = std::sin(kTurn * phase) * std::exp(-time / 0.17);
        samples[i] = static_cast<float>(
            note.force * (0.85 * tone + 1.2 * skin.next(noise.next()) * std::exp(-time / 0.02)));
    }
    fadeTail(samples);
    return samples;
}

Samples smallDrum(const Note& note) {
    Samples samples(count(0.3));
    Noise noise(5);
    BandPass rattle(2100, 1.2);
    double phase = 0;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const double time = static_cast<double>(i) / kSoundRate;
        phase += (170 + 90 * std::exp(-time / 0.02)) / kSoundRate;
        const double tone = std::sin(kTurn * phase) * std::exp(-time / 0.06);
        samples[i] = static_cast<float>(
            note.force * (0.45 * tone + 0.5 * rattle.next(noise.next()) * std::exp(-time / 0.05)));
    }
    fadeTail(samples);
    return samples;
}

// The note's own pitch and length are replaced; only its force is passed on.
Samples woodBlock(const Note& note) {
    return strike({820, 0.1, note.force}, {{1, 0.5, 0.12}, {2.7, 0.25, 0.05}});
}

Samples shaker(const Note& note) {
    Samples samples(count(0.12));
    Noise noise(9);
    BandPass seeds(5600, 0.9);
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const double time = static_cast<double>(i) / kSoundRate;
        samples[i] =
            static_cast<float>(0.5 * note.force * seeds.next(noise.next()) * swell(time, 0.015, 0.012, 0.07));
    }
    return samples;
}

Samples cymbal(const Note& note) {
    Samples samples(count(1.6));
    Noise noise(13);
    BandPass low(4300, 1.1), high(5900, 0.7);
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const double time = static_cast<double>(i) / kSoundRate;
        const double hiss = noise.next();
        samples[i] = static_cast<float>(0.4 * note.force * (low.next(hiss) + high.next(hiss)) *
                                        std::exp(-time / 0.35));
    }
    fadeTail(samples, 0.1);
    return samples;
}

Samples glide(double fromHertz, double toHertz, double seconds) {
    constexpr double kWarmth = 0.3;
    Samples samples(count(seconds));
    double phase = 0;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const double share = static_cast<double>(i) / samples.size();
        // Equal times cover equal ratios: from 200 to 800 hertz, the middle is 400, not 500. Both
        // pitches must be above zero.
        phase += fromHertz * std::pow(toHertz / fromHertz, share) / kSoundRate;
        const double angle = kTurn * phase;
        const double tone =
            std::sin(angle) + kWarmth * std::sin(2 * angle) + kWarmth * kWarmth * std::sin(3 * angle);
        samples[i] =
            static_cast<float>(0.5 * tone * swell(share * seconds, seconds * 0.4, 0.012, seconds * 0.6));
    }
    return samples;
}

Samples wind(double fromHertz, double toHertz, double seconds, double width) {
    Samples samples(count(seconds));
    // The start pitch, cut to whole hertz, picks the noise, so winds that start at different
    // pitches don't hiss alike.
    Noise noise(static_cast<std::uint32_t>(fromHertz));
    BandPass first(fromHertz, width), second(fromHertz, width);
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const double share = static_cast<double>(i) / samples.size();
        const double hertz = fromHertz * std::pow(toHertz / fromHertz, share);
        first.set(hertz, width);
        second.set(hertz, width);
        // The root moves the loudest point to a quarter of the length, where share is 0.25 and the
        // sine is 1; the rest is a long fade.
        const double level = std::pow(std::sin(std::numbers::pi * std::sqrt(share)), 2);
        samples[i] = static_cast<float>(1.6 * level * second.next(first.next(noise.next())));
    }
    return samples;
}

} // namespace content
