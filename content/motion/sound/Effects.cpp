/*
 * Composes the short sounds of the game in code and plans one MP3 for each row of kEffects. Each
 * function writes into a Score: play(), beat() and accompany() take notes or patterns as text,
 * while lay() puts single noises and strokes at a given beat. The recipe gives each sound a new
 * Score and mixes it down to the row's peak. Positions are in beats, but the lengths of wind and
 * glide are in seconds, so a wind of 0.5 lasts one whole beat.
 */
#include "content/bake/Recipe.h"
#include "content/motion/sound/Score.h"

namespace content {
namespace {

struct Effect {
    const char* path; // Below "texture/", without extension.
    // Has only the Score to write to and keeps nothing between sounds, so the rows can be made in
    // any order.
    void (*play)(Score&);
    // The level of the finished file. The gains inside a function only weigh its layers against
    // one another.
    double peak = 0.8;
};

// Two standard places: close and nearly dry, or further back with much more room.
constexpr Place kNear{.gain = 0.8, .room = 0.08};
constexpr Place kRoom{.gain = 0.6, .room = 0.4};

// Sounds are written for 120 beats a minute: one beat is half a second.
void lay(Score& score, const Samples& sound, double beat, const Place& place = kNear) {
    score.mix().add(sound, beat / 2, place);
}

// Small things of every day.
void click(Score& s) {
    lay(s, woodBlock({.force = 0.7}), 0, {.gain = 0.5});
    lay(s, glide(900, 1400, 0.05), 0, {.gain = 0.4});
}
void coins(Score& s) {
    s.play({bell, kNear, 12}, "B5:.14 E6:.14 - G6:.16 C7:.5");
}
void sell(Score& s) {
    s.play({bell, kNear, 12}, "E6:.14 B5:.14 E6:.16 A6:.5");
}
void dice(Score& s) {
    // The gaps are uneven, as with real bouncing. Force falls from 1 to 0.44 while the sound moves
    // from left to right, -0.4 to 0.4.
    for (double beat : {0.0, 0.22, 0.4, 0.55, 0.72, 0.95, 1.1, 1.32, 1.6})
        lay(s, woodBlock({.force = 1 - 0.35 * beat}), beat,
            {.gain = 0.7, .pan = 0.5 * beat - 0.4, .room = 0.1});
}
void jump(Score& s) {
    lay(s, glide(260, 620, 0.16), 0);
}
void warn(Score& s) {
    s.play({horns, kRoom}, "A4:.4 - A4:.4 - A4:.8");
}

// Joy, in several sizes.
void reward(Score& s) {
    s.play({bell, kRoom}, "G5:.25 B5:.25 D6:.25 G6:1");
    s.play({zither, kRoom}, "G4+D5:.5 - B4+G5:1");
}
void levelUp(Score& s) {
    s.play({zither, kRoom}, "D5:.25 F#5:.25 A5:.25 D6:.25 F#6:1");
    s.play({horns, kRoom}, "D4+F#4+A4:1 D4+A4+D5:1.5");
}
void train(Score& s) {
    lay(s, wind(400, 2600, 0.6), 0, kRoom);
    s.play({marimba, kNear}, "D5:.2 E5:.2 G5:.2 A5:.2 D6:.6");
}
void breakPoint(Score& s) {
    lay(s, wind(3000, 500, 0.5), 0, kRoom);
    // The drum waits until the wind, one beat long, has almost ended, and the bell starts on the
    // same beat.
    lay(s, drum({.force = 0.9}), 0.9, kRoom);
    s.play({bell, kRoom}, "A5+E6:1.5", 0.9);
}
void starUp(Score& s) {
    s.play({bell, kRoom}, "E5:.2 A5:.2 C#6:.2 E6:.2 A6:.2 C#7:1.2");
}
void starDown(Score& s) {
    s.play({marimba, kRoom}, "A4:.3 F4:.3 D4:.9");
    lay(s, wind(1400, 200, 0.5), 0, kRoom);
}
void technology(Score& s) {
    s.play({marimba, kNear}, "C5:.2 G5:.2 E5:.2 C6:.2");
    // Enters at 0.8, right after the four marimba notes of 0.2 each.
    s.play({bell, kRoom}, "G6:1.2", 0.8);
}
// Long enough for the light to gather, burst and show who came out of it.
void evolve(Score& s) {
    // 2.2 s are 4.4 beats, so the wind ends exactly where drum, cymbal and horns come in. A change
    // to its length has to move those three as well.
    lay(s, wind(200, 3800, 2.2, 0.4), 0, kRoom);
    s.accompany({harp, kRoom, 12}, "D", "0 1 2 3 4 5 6 7 0 1 2 3 4 5 6 7");
    s.accompany({strings, kRoom}, "D A", "024 _ _ _");
    lay(s, drum({}), 4.4, kRoom);
    lay(s, cymbal({}), 4.4, kRoom);
    s.play({horns, kRoom}, "D4+A4+D5:1 A4+E5:1 F#4+A4+D5:3", 4.4);
    // One beat after the horns, as they change to their second chord.
    s.play({bell, kRoom}, "D6:.25 F#6:.25 A6:.25 D7:2", 5.4);
}
void summon(Score& s) {
    // Sixteen strokes over four beats, a quarter apart, with the force growing from 0.25 to about
    // 0.93. The wind below lasts the same two seconds.
    for (int i = 0; i < 16; ++i)
        lay(s, drum({.force = 0.25 + 0.045 * i}), 0.25 * i, {.gain = 0.4, .room = 0.2});
    s.accompany({zither, kRoom}, "Em D", "0 1 2 3 4 3 2 1");
    lay(s, wind(300, 3000, 2), 0, kRoom);
}

// On the way through a dungeon.
void heal(Score& s) {
    s.play({harp, kRoom, 12}, "G4:.2 B4:.2 D5:.2 G5:.2 B5:.2 D6:1");
}
// leave and arrive mirror each other: both sweeps go up here and down there, through nearly the
// same ranges.
void leave(Score& s) {
    lay(s, wind(300, 4000, 0.7), 0, kRoom);
    lay(s, glide(300, 1500, 0.6), 0, {.gain = 0.3, .room = 0.4});
}
void arrive(Score& s) {
    lay(s, wind(4000, 300, 0.7), 0, kRoom);
    lay(s, glide(1500, 300, 0.6), 0, {.gain = 0.3, .room = 0.4});
}
void discover(Score& s) {
    s.play({marimba, kRoom}, "E5:.2 G5:.2 B5:.5");
}
void boom(Score& s) {
    lay(s, drum({}), 0, kRoom);
    lay(s, wind(900, 90, 0.9, 0.9), 0, {.gain = 1.2, .room = 0.3});
}
void passed(Score& s) {
    s.play({horns, kRoom}, "G4+B4:.5 G4+B4:.25 G4+B4:.25 B4+D5:.5 D5+G5:2");
    // The horns' first four chords take 1.5 beats, so bell and cymbal meet their long last one.
    s.play({bell, kRoom}, "G5:.25 B5:.25 D6:.25 G6:1", 1.5);
    lay(s, cymbal({.force = 0.7}), 1.5, kRoom);
}

// Battles.
void cardLands(Score& s) {
    lay(s, drum({.force = 0.8}), 0.05, kNear);
    lay(s, wind(1800, 300, 0.2), 0, {.gain = 0.5});
}
void fightStart(Score& s) {
    s.beat({drum, kRoom}, "xoxoxxxx", 1);
    s.play({horns, kRoom}, "E4+B4:.5 E4+B4:.5 G4+D5:1 B4+E5:2", 1);
    lay(s, cymbal({}), 4, kRoom);
}
void clash(Score& s) {
    // The sweep of 0.16 s is 0.32 beats long, so drum and bell at 0.25 strike shortly before it
    // ends.
    lay(s, wind(900, 5200, 0.16, 0.5), 0, kNear);
    lay(s, drum({.force = 0.8}), 0.25, kRoom);
    s.play({bell, {.gain = 0.3, .room = 0.3}, 12}, "C#6+F#6:.3", 0.25);
}
void win(Score& s) {
    s.play({horns, kRoom}, "D4+F#4:.5 D4+F#4:.25 D4+F#4:.25 F#4+A4:.5 A4+D5:.5 B4+D5:1 A4+D5+F#5:3");
    // The first six chords of the horns add up to 3 beats: zither and cymbal enter with the final
    // one.
    s.play({zither, kRoom}, "D5:.25 F#5:.25 A5:.25 D6:.25 A5:.25 D6:.25 F#6:1.5", 3);
    s.beat({drum, kRoom}, "x.ooxo..", 1);
    lay(s, cymbal({}), 3, kRoom);
}
void lose(Score& s) {
    s.play({flute, kRoom}, "E5 D5:.5 B4:.5 A4 G4:.5 A4:.5 E4:3");
    s.accompany({harp, kRoom}, "Em Am", "0 2 3 2");
}
void gameEnd(Score& s) {
    s.play({marimba, kRoom}, "F5:.25 A5:.25 C6:.25 A5:.25 F6:1");
}

// Skills, by the name that the skill table gives them.
void skillBlade(Score& s) {
    // Three cuts, each a little further to the right. The bell rings 0.16 beats into its cut,
    // halfway through the wind.
    for (double beat : {0.0, 0.22, 0.44}) {
        lay(s, wind(900, 5200, 0.16, 0.5), beat, {.gain = 0.9, .pan = beat - 0.2});
        s.play({bell, {.gain = 0.16, .room = 0.2}, 12}, "F#6:.2", beat + 0.16);
    }
}
void skillWind(Score& s) {
    // One gust rises on the left and another falls on the right. The first lasts a whole beat and
    // the second starts at 0.4, so the wind seems to pass across.
    lay(s, wind(300, 1800, 0.5, 0.35), 0, {.gain = 1, .pan = -0.4, .room = 0.3});
    lay(s, wind(1900, 500, 0.5, 0.35), 0.4, {.gain = 1, .pan = 0.4, .room = 0.3});
}
void skillFire(Score& s) {
    lay(s, wind(150, 900, 0.7, 1.2), 0, {.gain = 1.2, .room = 0.2});
    lay(s, drum({.force = 0.7}), 0.15, kNear);
    // The crackle is made irregular without chance: the remainder of 3 shifts the strokes, which
    // fall at 0.2, 0.36, 0.52, 0.53 and so on, and the remainder of 5 moves them between left and
    // right.
    for (int i = 0; i < 9; ++i)
        lay(s, woodBlock({.force = 0.25}), 0.2 + 0.11 * i + 0.05 * (i % 3),
            {.gain = 0.25, .pan = 0.2 * (i % 5) - 0.4});
}
void skillFireField(Score& s) {
    // Four bursts spread from left to right, -0.4 to 0.4. Each wind begins 0.15 beats before its
    // drum, so the flame is heard to swell into the blow.
    for (double beat : {0.0, 0.25, 0.55, 0.8}) {
        lay(s, drum({.force = 0.8}), beat + 0.15, kRoom);
        lay(s, wind(1200, 130, 0.7, 1.1), beat, {.gain = 0.9, .pan = beat - 0.4, .room = 0.3});
    }
}
void skillWater(Score& s) {
    lay(s, wind(2600, 500, 0.6, 0.8), 0, kRoom);
    // Six drops that all rise in pitch: the highest start is 890 and the lowest end 1000.
    // Remainders of 4 and 3 keep neighbouring drops from sounding alike.
    for (int i = 0; i < 6; ++i)
        lay(s, glide(500 + 130 * (i % 4), 1000 + 170 * (i % 3), 0.07), 0.12 + 0.13 * i,
            {.gain = 0.4, .pan = 0.25 * (i % 4) - 0.4, .room = 0.3});
}
void skillThunder(Score& s) {
    lay(s, wind(6000, 2500, 0.12, 1.3), 0, {.gain = 1.4});
    // Drum and rumble start together at 0.1, just after the sharp crack has opened the sound.
    lay(s, drum({}), 0.1, kRoom);
    lay(s, wind(500, 70, 1.2, 1.2), 0.1, {.gain = 1.3, .room = 0.4});
}
void skillLife(Score& s) {
    s.play({harp, kRoom, 12}, "C5:.15 E5:.15 G5:.15 C6:.15 E6:.8");
    s.play({flute, {.gain = 0.3, .room = 0.5}}, "G5:1.2", 0.2);
}
void skillArrow(Score& s) {
    lay(s, wind(5200, 1800, 0.1, 0.3), 0, kNear);
    lay(s, woodBlock({.force = 0.9}), 0.14, kRoom);
}
void skillArrows(Score& s) {
    for (int i = 0; i < 11; ++i) {
        // The pan jumps between -0.6 and 0.6 instead of wandering. Flight and impact share one
        // place, so each arrow is heard to land where it flew.
        const Place place{.gain = 0.6, .pan = 0.2 * (i * 3 % 7) - 0.6, .room = 0.2};
        lay(s, wind(5200, 1500, 0.18, 0.3), 0.14 * i, place);
        // The impact comes 0.4 beats after its shot, when later arrows are already in the air. The
        // last one falls at beat 1.8, or 0.9 s.
        lay(s, woodBlock({.force = 0.4}), 0.14 * i + 0.4, place);
    }
}
void skillSmash(Score& s) {
    lay(s, drum({}), 0.12, kRoom);
    lay(s, cymbal({.force = 0.35}), 0.12, kNear);
    lay(s, wind(1100, 120, 0.35, 1), 0.12, kNear);
}
void skillQuake(Score& s) {
    s.beat({drum, kRoom}, "xoxoxo..", 1);
    lay(s, wind(260, 60, 1, 1.2), 0, {.gain = 1.4, .room = 0.3});
}
void skillWave(Score& s) {
    lay(s, wind(200, 2200, 0.55, 1.1), 0, {.gain = 1, .pan = -0.5, .room = 0.3});
    // Starts at 0.7, before the first wind ends at beat 1.1, so the wave rolls from left to right
    // without a gap.
    lay(s, wind(3000, 400, 0.8, 1.2), 0.7, {.gain = 1.1, .pan = 0.5, .room = 0.4});
}
void skillIce(Score& s) {
    lay(s, wind(7000, 3500, 0.14, 0.8), 0, kNear);
    s.play({bell, kRoom, 12}, "B6:.08 F#6:.08 A6:.08 E6:.5");
}
void skillGather(Score& s) {
    lay(s, glide(330, 990, 0.35), 0, {.gain = 0.3, .room = 0.4});
    lay(s, wind(400, 3000, 0.4), 0, kRoom);
}
void skillCharge(Score& s) {
    lay(s, wind(250, 5000, 0.5, 0.6), 0, kRoom);
    // Beat 1.1 is 0.55 s, the moment at which charge() in Skills.cpp lands the name and starts its
    // shake.
    lay(s, drum({}), 1.1, kRoom);
    lay(s, cymbal({.force = 0.8}), 1.1, kRoom);
    s.play({horns, kRoom}, "E4+B4+E5:1.5", 1.1);
}

// The path decides the file's name and the function its content. A row without a third value gets
// the default peak of 0.8.
constexpr Effect kEffects[] = {
    {"common/music/click", click, 0.4},
    {"common/music/evolve", evolve},
    {"common/music/getReward", reward, 0.7},
    {"common/music/technologyUp", technology, 0.7},
    {"common/music/fight/drop_out", cardLands, 0.6},
    {"common/music/fight/fight_start", fightStart},
    {"common/music/noramlFight", clash, 0.7}, // The client asks for it by this name.
    {"common/music/fight/win", win},
    {"common/music/fight/lose", lose, 0.7},
    {"common/music/skill/blade", skillBlade, 0.6},
    {"common/music/skill/wind", skillWind, 0.6},
    {"common/music/skill/fire", skillFire, 0.7},
    {"common/music/skill/fire_field", skillFireField, 0.8},
    {"common/music/skill/water", skillWater, 0.6},
    {"common/music/skill/thunder", skillThunder, 0.8},
    {"common/music/skill/life", skillLife, 0.6},
    {"common/music/skill/arrow", skillArrow, 0.6},
    {"common/music/skill/arrows", skillArrows, 0.7},
    {"common/music/skill/smash", skillSmash, 0.8},
    {"common/music/skill/quake", skillQuake, 0.8},
    {"common/music/skill/wave", skillWave, 0.7},
    {"common/music/skill/ice", skillIce, 0.6},
    {"common/music/skill/gather", skillGather, 0.4},
    {"common/music/skill/charge", skillCharge},
    {"bag/music/sell", sell, 0.5},
    {"summon/startsummon", summon},
    {"finger_guess/music/end", gameEnd, 0.7},
    {"fight_panel/music/jump", jump, 0.4},
    {"fight_panel/music/roll", dice, 0.6},
    {"fight_panel/music/warn", warn, 0.6},
    {"fight_panel/music/pass", passed},
    {"fight_panel/music/recover_cell", heal, 0.6},
    {"fight_panel/music/send_from_cell", leave, 0.6},
    {"fight_panel/music/send_to_cell", arrive, 0.6},
    {"fight_panel/music/other_cell", discover, 0.6},
    {"fight_panel/music/boom_cell", boom, 0.8},
    {"fight_panel/music/money_cell", coins, 0.5},
    {"upgrade/music/levelUp", levelUp, 0.7},
    {"upgrade/music/train", train, 0.6},
    {"upgrade/music/break", breakPoint, 0.7},
    {"upgrade/music/starupSuccess", starUp, 0.7},
    {"upgrade/music/starupDef", starDown, 0.6},
};

const Recipe kRecipe{[](Plan& plan) {
    for (const Effect& effect : kEffects) {
        // Keeps a reference to the row, which is valid later on because the table is static. The
        // Score is created inside the job, so no sound carries over into the next.
        plan.file(Plan::assetFile(std::string("texture/") + effect.path + ".mp3"), [&effect] {
            Score score(120);
            effect.play(score);
            return score.mix().mp3({.peak = effect.peak, .roomSeconds = 1});
        });
    }
}};

} // namespace
} // namespace content
