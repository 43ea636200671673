/*
 * Holds the music as data: melodies with their chords, four ways to arrange a band, and a table
 * that joins them to output paths. The recipe at the end walks the table and gives the plan one
 * file per tune, each with a function that plays the tune when called. Phrases and seats are named
 * constants, so changing one changes the tunes or bands that use it. They must stay above the
 * table, since globals in one file are set up from top to bottom.
 */
#include "content/bake/Recipe.h"
#include "content/motion/sound/Tune.h"

namespace content {
namespace {

// Seats in the room.
constexpr Place kFront{.gain = 0.6, .pan = 0.1, .room = 0.35};
// Mirrors kRight. By the sum in Mix::add, a gain of 0.42 at this pan comes to about 0.54 on the
// near side and 0.25 on the far one.
constexpr Place kLeft{.gain = 0.42, .pan = -0.45, .room = 0.3};
constexpr Place kRight{.gain = 0.42, .pan = 0.45, .room = 0.3};
// Quiet but with the largest share of room, which makes it seem far away.
constexpr Place kBack{.gain = 0.2, .pan = 0, .room = 0.6};
// In the middle and nearly without room, so that low notes don't blur into each other.
constexpr Place kFloor{.gain = 0.5, .pan = 0, .room = 0.08};
constexpr Place kHand{.gain = 0.16, .pan = 0.3, .room = 0.15};

// Melodies keep to the five notes of an old island scale, but for those of the battles; the chords below them
// tell the rest.
const Phrase kHomeFirst{"G Em C D G Em Am G",
                        "D5:1.5 E5:.5 G5:2 | E5 D5 B4:2 | G5 E5 D5 E5 | A4 B4 D5:2 | "
                        "D5:1.5 E5:.5 G5 A5 | B5:1.5 A5:.5 G5:2 | A5 G5 E5 D5 | G5:3 -"};
// The first string of a phrase has eight chords, as many as the second has bars. A note without a
// number counts 1, and so does the dash; each bar adds up to 4, as in 1.5 + .5 + 1 + 1. Keep that
// sum when changing a note. This phrase ends on D, which leads back to the G that kHomeFirst
// starts with.
const Phrase kHomeSecond{"C G Am Em C G Am D",
                         "E5 G5 A5:2 | B5:1.5 A5:.5 G5 D5 | E5 A5 G5 E5 | B4:3 - | "
                         "E5:1.5 G5:.5 A5 G5 | D5 B4 D5 G5 | A5:2 G5 E5 | D5:3 -"};
const Phrase kVoyageFirst{"D A Bm G D A G D",
                          "F#5:1.5 E5:.5 D5 A4 | B4 D5 E5:2 | F#5 A5 F#5 E5 | D5 B4 D5:2 | "
                          "F#5:1.5 A5:.5 B5:2 | A5 F#5 E5:2 | D5 E5 F#5 E5 | D5:3 -"};
const Phrase kVoyageSecond{"G A F#m Bm G A D D",
                           "B5:2 A5 F#5 | E5 F#5 A5:2 | A5:1.5 F#5:.5 E5 F#5 | D5:3 - | "
                           "B4 D5 E5 F#5 | A5:2 E5 F#5 | D5:1.5 E5:.5 F#5 E5 | D5:3 -"};
const Phrase kMarketFirst{
    "F Dm Bb C F Dm Gm F",
    "C5:.5 D5:.5 F5 A5:.5 G5:.5 F5 | D5:.5 F5:.5 A5 F5:2 | D5:.5 F5:.5 G5 F5:.5 D5:.5 C5 | G5:1.5 A5:.5 G5:2 "
    "| "
    "C5:.5 D5:.5 F5 A5:.5 G5:.5 F5 | A5:.5 C6:.5 A5 G5:2 | G5:.5 A5:.5 G5 F5:.5 D5:.5 C5 | F5:3 -"};
// Ends open, on C, which pulls towards F. That is why it can stand between two rounds of
// kMarketFirst or lead into it, but makes a weak ending.
const Phrase kMarketSecond{"Bb F Gm C Bb F Gm C",
                           "D5 F5:.5 G5:.5 A5 G5 | F5:.5 G5:.5 A5 C6:2 | A5 G5:.5 F5:.5 D5 F5 | G5:3 - | "
                           "D5 F5:.5 G5:.5 A5 C6 | A5:.5 G5:.5 F5 C5:2 | D5:.5 F5:.5 G5 F5 D5 | C5:3 -"};
const Phrase kPeakFirst{"Am F G Am Am F G Am",
                        "A4:1.5 C5:.5 E5:2 | D5 C5 A4:2 | G4 A4 C5 D5 | E5:3 - | "
                        "A5:1.5 G5:.5 E5:2 | D5 E5 C5 A4 | D5:1.5 C5:.5 A4 G4 | A4:3 -"};
const Phrase kPeakSecond{"F G C Am F G Em Am",
                         "A5:2 G5 E5 | D5 E5 G5:2 | E5:1.5 D5:.5 C5 D5 | E5:3 - | "
                         "C5 D5 E5 G5 | A5:1.5 G5:.5 D5 E5 | G5 E5 D5 E5 | A4:3 -"};
// Uses the same five notes as the home melodies, but starts and ends on E over E minor, which
// turns them dark.
const Phrase kCaveFirst{"Em C D Em Em C Am Em",
                        "E5:3 D5 | B4:2 G4 A4 | B4:1.5 A4:.5 D5:2 | B4:3 - | "
                        "E5:2 G5 E5 | D5 B4 G4:2 | A4 B4 D5 A4 | E4:3 -"};
const Phrase kCaveSecond{"C D G Em Am D Em Em",
                         "G5:2 E5 D5 | A5:1.5 G5:.5 E5 D5 | B4 D5 G5:2 | E5:3 - | "
                         "A4 B4 D5 E5 | G5 E5 D5:2 | B4:1.5 D5:.5 B4 A4 | E4:3 -"};
const Phrase kFightFirst{"Em Em C D Em Em C D",
                         "E5:.5 E5:.5 G5 E5:.5 D5:.5 B4 | D5:.5 E5:1.5 - B4 | C5:.5 E5:.5 G5 E5:.5 D5:.5 E5 "
                         "| D5:.5 A5:1.5 F#5:2 | "
                         "E5:.5 E5:.5 G5 A5:.5 G5:.5 E5 | B5:1.5 A5:.5 G5 E5 | G5:.5 A5:.5 G5 E5:.5 D5:.5 C5 "
                         "| D5:1.5 E5:.5 F#5:2"};
// The D# in the last bar belongs to B7 and lies outside E minor's plain scale. It pulls strongly
// to the E minor chord that opens kFightFirst.
const Phrase kFightSecond{
    "Am Em D Em C G D B7",
    "A5:1.5 G5:.5 E5 C5 | B4 E5 G5:2 | F#5:1.5 E5:.5 D5 A4 | B4:3 - | "
    "E5:.5 G5:.5 C5 E5 G5 | D5:.5 G5:.5 B5 A5 G5 | A5:1.5 G5:.5 F#5 D5 | B4 D#5 F#5 B5"};

// In this and the other bands, patterns have 4, 8 or 16 steps. These lengths divide each other, so
// the voices meet on the same beats; a pattern of 5 or 6 steps would not fit in evenly.
Band gentle(Instrument lead, Instrument second) {
    return {.lead = {lead, kFront},
            .second = {second, kFront},
            .strums = {{{harp, kLeft}, "0 2 4 2 5 4 2 1"},
                       {{strings, kBack}, "123 _ _ _"},
                       {{bass, kFloor, -12}, "0 _ . 2"}},
            .beats = {{{shaker, kHand}, "..o...oo"}}};
}

// The only band without strings: short marimba and harp notes on opposite sides leave gaps between
// them, which keeps it light.
Band playful(Instrument lead, Instrument second) {
    return {.lead = {lead, kFront},
            .second = {second, kFront},
            .strums = {{{marimba, kLeft}, ". 12 . 12 . 12 12 ."},
                       {{harp, kRight}, "0 . 2 . 4 . 2 ."},
                       {{bass, kFloor, -12}, "0 . 2 0"}},
            .beats = {{{shaker, kHand}, "o.xoo.xo"}, {{woodBlock, kHand}, "..x...xx"}}};
}

// Lead and second share the front seat, as in the other bands, so the accompaniment is spread
// around them. The drum gets a place of its own, louder than kHand and with more room than kFloor.
Band marching(Instrument lead, Instrument second) {
    return {.lead = {lead, kFront},
            .second = {second, kFront},
            .strums = {{{zither, kRight}, "0 2 1 2 0 2 1 2"},
                       {{strings, kBack}, "024 _ _ _"},
                       {{bass, kFloor, -12}, "0 . 0 2"}},
            .beats = {{{drum, {.gain = 0.4, .room = 0.3}}, "x..xx..."}, {{smallDrum, kHand}, "..x.oox."}}};
}

// The densest band: 16 steps for the zither and both drums, against 8 at most in the others. The
// small drum sits slightly left, away from the shaker on the right.
Band fighting(Instrument lead, Instrument second) {
    return {.lead = {lead, kFront},
            .second = {second, kFront},
            .strums = {{{zither, kLeft}, "0 0 2 0 1 0 2 1 0 0 2 0 3 2 1 2"},
                       {{strings, kBack}, "012 _ 012 _"},
                       {{bass, kFloor, -12}, "0 0 . 0 0 . 0 2"}},
            .beats = {{{drum, {.gain = 0.45, .room = 0.2}}, "x...o.x.x..xo.o."},
                      {{smallDrum, {.gain = 0.35, .pan = -0.2, .room = 0.2}}, "....x..o....x.oo"},
                      {{shaker, kHand}, "oxoxoxox"}}};
}

// Eight pieces for the ways through the dungeons; the client counts through them.
const Tune kTunes[] = {
    {"texture/login/login.mp3",
     76,
     0,
     {kVoyageFirst, kVoyageSecond, kVoyageFirst},
     marching(horns, zither),
     "D"},
    {"texture/mainui/main.mp3", 84, 0, {kHomeFirst, kHomeSecond, kHomeFirst}, gentle(flute, zither), "G"},
    {"texture/common/music/shop_gift.mp3",
     116,
     0,
     {kMarketFirst, kMarketSecond, kMarketFirst},
     playful(bell, flute),
     "F"},
    {"texture/common/music/sky_trade.mp3",
     96,
     0,
     {kPeakFirst, kPeakSecond, kPeakFirst},
     marching(zither, horns),
     "Am"},
    {"texture/finger_guess/music/playing.mp3",
     138,
     2,
     {kMarketSecond, kMarketFirst},
     playful(marimba, zither),
     "F"},
    {"texture/common/music/fight/0.mp3", 132, 0, {kFightFirst, kFightSecond}, fighting(horns, zither), "Em"},
    {"texture/common/music/fight/1.mp3", 140, -2, {kFightSecond, kFightFirst}, fighting(zither, horns), "Em"},
    {"texture/common/music/fight/2.mp3", 126, 3, {kPeakFirst, kFightFirst}, fighting(flute, horns), "Em"},
    {"texture/fight_panel/music/bg/1.mp3", 100, 0, {kVoyageSecond, kHomeSecond}, gentle(zither, flute), "D"},
    {"texture/fight_panel/music/bg/2.mp3", 92, 0, {kCaveFirst, kCaveSecond}, gentle(flute, bell), "Em"},
    {"texture/fight_panel/music/bg/3.mp3", 104, 2, {kPeakSecond, kPeakFirst}, marching(flute, zither), "Am"},
    {"texture/fight_panel/music/bg/4.mp3",
     108,
     -2,
     {kMarketSecond, kMarketFirst},
     playful(flute, marimba),
     "F"},
    {"texture/fight_panel/music/bg/5.mp3", 88, -3, {kCaveSecond, kCaveFirst}, marching(zither, flute), "Em"},
    {"texture/fight_panel/music/bg/6.mp3", 96, 3, {kHomeSecond, kVoyageFirst}, playful(bell, zither), "D"},
    {"texture/fight_panel/music/bg/7.mp3", 112, -1, {kPeakFirst, kCaveSecond}, marching(horns, flute), "Em"},
    {"texture/fight_panel/music/bg/8.mp3", 120, 1, {kCaveFirst, kFightSecond}, fighting(bell, zither), "Em"},
};

// The inner function keeps a reference to its tune, not a copy. That works because the table is a
// global and outlives the loop; with a local table the reference would dangle by the time the plan
// calls it. Paths must differ, as each names its own file.
const Recipe kRecipe{[](Plan& plan) {
    for (const Tune& tune : kTunes)
        plan.file(Plan::assetFile(tune.path), [&tune] { return playTune(tune); });
}};

} // namespace
} // namespace content
