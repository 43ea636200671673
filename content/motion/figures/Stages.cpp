/*
 * Draws and animates the effects that sweep over a whole side, each as one skeleton called "stage"
 * that runs for one second. An effect first registers its pictures, then calls begin() for the
 * skeleton, and then sends copies of the pictures through it with fly() and burst(), which create
 * a bone and its keys for each copy. Some effects also mark the span of a shake with labels. The y
 * axis points down: what falls goes from negative to positive y. Bones added later lie over
 * earlier ones, so the order of the calls matters.
 */
#include "content/motion/figures/Stages.h"

#include <cmath>

#include "content/kit/Dice.h"
#include "content/kit/Scenery.h"
#include "content/motion/figures/Element.h"
#include "content/motion/figures/Lights.h"

namespace content::stage {
namespace {

using namespace palette;

// The length shared by all stages. Starts and durations below are numbers chosen to end within it,
// so a shorter second would need them changed too.
constexpr double kSeconds = 1;

// Has to come before any keys, as it opens the animation that they belong to.
ArmaturePlan& begin(FigurePlan& figure) {
    ArmaturePlan& plan = figure.armature("stage");
    plan.animation("stage", kSeconds);
    return plan;
}

// Uses the same two label names as the announcements of the skills, so both kinds of animation
// mark a shake in the same way.
void shake(ArmaturePlan& plan, double from, double to) {
    plan.label("shake_start", from);
    plan.label("shake_end", to);
}

// A picture that flies in a straight line, and is seen only on its way.
struct Flight {
    const char* picture;
    Point from;
    Point to;
    double start;
    double seconds;
    double scale = 1;
    // A factor on scale, not a final size: a scale of 1.05 with a growth of 1.35 ends at about
    // 1.42.
    double growth = 1;
    // In degrees, positive is clockwise on the screen. It stays the same for the whole flight, so
    // a picture that should point along its path needs the angle of that path.
    double turn = 0;
    const char* ease = nullptr;
};

// Gives the picture a bone and lets it fade in over the first 12% of the flight and out over the
// last 25%. A flight of 0.8 s that starts at 0.1 is fully visible from 0.196 to 0.7 and gone at
// 0.9.
void fly(ArmaturePlan& plan, int number, const Flight& flight) {
    // Picture and number together name the bone, so a number may be used again for another picture
    // but not for the same one in the same stage.
    const std::string name = flight.picture + std::to_string(number);
    const double end = flight.start + flight.seconds;
    plan.bone({.name = name, .picture = flight.picture, .turn = flight.turn});
    // The first two keys share a time on purpose: the ease goes with place and scale, while alpha
    // has its own key without one.
    plan.keys(
        name,
        {{.at = flight.start,
          .x = flight.from.x,
          .y = flight.from.y,
          .scale = flight.scale,
          .ease = flight.ease},
         {.at = flight.start, .alpha = 0},
         {.at = flight.start + flight.seconds * 0.12, .alpha = 1},
         {.at = end - flight.seconds * 0.25, .alpha = 1},
         {.at = end, .x = flight.to.x, .y = flight.to.y, .scale = flight.scale * flight.growth, .alpha = 0}});
}

// A flight that stays in place and grows threefold up to size: for 2.8 it starts at about 0.93. It
// lasts 0.4 s, or less if the stage ends sooner: a start of 0.68 leaves 0.32.
void burst(ArmaturePlan& plan, int number, const char* picture, Point at, double start, double size) {
    fly(plan, number, {picture, at, at, start, std::min(0.4, kSeconds - start), size / 3, 3, 0, "easeOut"});
}

Draw breaker(Color color) {
    return [=](Canvas& canvas) {
        // The back rises from the lower left to the crest at (280, 24), the lip drops to (352,
        // 150), and the hollow beneath it leads down to the lower right.
        const Path body = Path()
                              .move({0, 300})
                              .curve({110, 270}, {130, 30}, {280, 24})
                              .curve({370, 20}, {410, 110}, {352, 150})
                              .curve({350, 100}, {280, 96}, {276, 170})
                              .curve({272, 250}, {340, 290}, {420, 300})
                              .close();
        canvas.fill(body,
                    Paint::down(20, 300, {{0, lit(color, 0.5)}, {0.4, color}, {1, shaded(color, 0.45)}}));
        // Clipped to the body, so the streaks may start at y = 310, below the picture, and still
        // end cleanly at its outline.
        canvas.inside(body, [&] {
            for (double shift : {26.0, 56.0, 90.0})
                canvas.stroke(
                    Path()
                        .move({shift, 310})
                        .curve({110 + shift, 270}, {120 + shift, 30 + shift * 0.6}, {310, 30 + shift * 0.6}),
                    Tone{kFoam, 0.45}, 5);
        });
        Dice dice(2);
        for (int i = 0; i < 46; ++i) {
            // Runs from -2.7 to 0.8 radians, from behind the crest over its top to the tip of the
            // lip. Dividing by 45 puts the last of the 46 circles exactly on the end of the arc.
            const double angle = -2.7 + 3.5 * i / 45;
            const Point at = Point{284, 112} + Point{92 * std::cos(angle), 80 * std::sin(angle)};
            canvas.fill(
                Path::circle(at + Point{dice.between(-9, 9), dice.between(-9, 9)}, dice.between(6, 17)),
                Tone{kFoam, 0.92});
        }
        // Dissolves the lowest 70 units, foam and streaks included, so the wave has no straight
        // bottom edge.
        canvas.fade(Paint::down(230, 300, {0, 1}, {0, 0}));
    };
}

// Upright, and brightest along its middle.
Draw column(Color color) {
    return [=](Canvas& canvas) {
        canvas.fill(Paint::line({0, 0}, {canvas.width(), 0},
                                {{0, {color, 0}},
                                 {0.3, {color, 0.7}},
                                 {0.5, {lit(color, 0.85), 0.9}},
                                 {0.7, {color, 0.7}},
                                 {1, {color, 0}}}));
        // The fill shapes the light across the column, and this fades it lengthwise: at a height
        // of 400, the full strength lies between 100 and 320.
        canvas.fade(
            Paint::down(0, canvas.height(), {{0, {0, 0}}, {0.25, {0, 1}}, {0.8, {0, 1}}, {1, {0, 0}}}));
    };
}

Draw lightning(Color color) {
    return [=](Canvas& canvas) {
        Dice dice(7);
        std::vector<Point> way;
        // Ten points go down the picture, alternately left and right of the middle. They stay
        // within 30 of it and 14 away from top and bottom, which leaves room for the wide blurred
        // stroke.
        for (int i = 0; i <= 9; ++i)
            way.push_back({canvas.width() / 2 + (i % 2 ? 1 : -1) * dice.between(6, 30),
                           14 + (canvas.height() - 28) * i / 9});
        // The same way is drawn three times, each narrower and lighter than the last: a soft halo,
        // the coloured bolt and a white core.
        canvas.layer({.blur = 8}, [&] { canvas.stroke(Path::lines(way), color, 22); });
        canvas.stroke(Path::lines(way), lit(color, 0.5), 10);
        canvas.stroke(Path::lines(way), 0xFFFFFF, 4);
    };
}

} // namespace

void wave(FigurePlan& figure, Color color) {
    figure.picture("wave", {420, 300}, breaker(color));
    ArmaturePlan& plan = begin(figure);
    // Three rows, 85 apart, cross from left to right. The last starts at 0.2 and takes 0.8, which
    // uses up the whole second.
    for (int i = 0; i < 3; ++i)
        fly(plan, i, {"wave", {-480, -70.0 + 85 * i}, {480, -90.0 + 85 * i}, 0.1 * i, 0.8, 1.05, 1.35});
    shake(plan, 0.25, 0.8);
}

void wall(FigurePlan& figure, Color color) {
    figure.picture("column", {120, 400}, column(color));
    figure.picture("drop", {90, 130}, markOf("skill_water"));
    ArmaturePlan& plan = begin(figure);
    for (int i = 0; i < 7; ++i) {
        const double x = 90.0 * (i - 3);
        // Grows with the distance from the middle, so the wall rises there first and reaches the
        // outer columns 0.18 s later.
        const double start = 0.06 * std::abs(i - 3);
        fly(plan, i, {"column", {x, 190}, {x, -10}, start, 0.8, 0.5, 2.6, 0, "easeOutExpo"});
        // The factor 1.15 spreads the drops outwards as they rise: one from x = 270 ends at 310.5.
        fly(plan, i, {"drop", {x, 60}, {x * 1.15, -230}, start + 0.1, 0.6, 0.7, 0.6, 0, "easeOut"});
    }
}

void quake(FigurePlan& figure, Color color) {
    figure.picture("cracks", {600, 300}, [=](Canvas& canvas) {
        Dice dice(3);
        for (int i = 0; i < 11; ++i) {
            std::vector<Point> way{{300, 150}};
            for (int k = 0; k < 5; ++k) {
                // Eleven cracks at steps of 0.57 come to 6.27, almost a full turn. Five steps of
                // at most 58 across and 28 down reach 290 and 140 from the middle, so the cracks
                // stay within the picture; the smaller step down makes them lie flat on the
                // ground.
                const double angle = 0.57 * i + dice.between(-0.6, 0.6);
                way.push_back(way.back() + Point{58 * std::cos(angle), 28 * std::sin(angle)});
            }
            // Each piece is stroked on its own because the crack gets thinner outwards: the dark
            // line goes from 10.6 to 1 in five pieces. A sixth would make its width negative.
            for (std::size_t k = 1; k < way.size(); ++k) {
                const Path piece = Path::lines({way[k - 1], way[k]});
                canvas.stroke(piece, Tone{color, 0.4}, 24 - 4.0 * k);
                canvas.stroke(piece, kInk, 13 - 2.4 * k);
            }
        }
    });
    figure.picture("ring", {240, 240}, ripple(color));
    figure.picture("stone", {90, 130}, markOf("skill_earth"));
    ArmaturePlan& plan = begin(figure);
    fly(plan, 0, {"cracks", {0, 30}, {0, 30}, 0, kSeconds, 0.3, 4, 0, "easeOutExpo"});
    for (int i = 0; i < 3; ++i)
        burst(plan, i, "ring", {0, 30}, 0.2 * i, 2.8);
    // The stones start close together, from -105 to 105, and fly apart to -294 and 294. The
    // remainders of i vary height and start, so that they do not rise as one row.
    for (int i = 0; i < 8; ++i)
        fly(plan, i,
            {"stone",
             {30.0 * i - 105, 50},
             {84.0 * i - 294, -60.0 - 50 * (i % 3)},
             0.1 + 0.04 * (i % 4),
             0.6,
             0.6,
             1,
             47.0 * i,
             "easeOut"});
    shake(plan, 0, 0.7);
}

void storm(FigurePlan& figure, Color color) {
    figure.picture("bolt", {120, 360}, lightning(color));
    figure.picture("cloud", {340, 200}, [](Canvas& canvas) {
        paintCloud(canvas, {170, 120}, 270, 0x7A72A8, 0x282448, 3);
    });
    figure.picture("light", {200, 200}, glow(color));
    ArmaturePlan& plan = begin(figure);
    for (int i = 0; i < 7; ++i) {
        // Multiplying by 3 modulo 7 visits each of the seven places once, but not side by side:
        // -240, 0, 240, -80, 160, -160, 80.
        const double x = 80.0 * (i * 3 % 7 - 3);
        // Every other bolt is turned by 172 degrees instead of 6, so that the single picture does
        // not look the same each time.
        fly(plan, i, {"bolt", {x, 10}, {x, 20}, 0.18 + 0.08 * i, 0.26, 1, 1, i % 2 ? 172.0 : 6.0});
        burst(plan, i, "light", {x, 170}, 0.2 + 0.08 * i, 1.2);
    }
    // Added last, so the clouds cover the upper ends of the bolts.
    for (int i = 0; i < 3; ++i)
        fly(plan, i, {"cloud", {260.0 * (i - 1), -150}, {190.0 * (i - 1), -140}, 0, kSeconds, 1.15});
    shake(plan, 0.25, 0.8);
}

void thunderbolt(FigurePlan& figure, Color color) {
    figure.picture("bolt", {120, 360}, lightning(color));
    figure.picture("ring", {240, 240}, ripple(color));
    figure.picture("light", {200, 200}, glow(color));
    ArmaturePlan& plan = begin(figure);
    // Three strokes hit the same spot, 0.2 s apart, each followed by its light after 0.04 and its
    // ring after 0.08. The second bolt stands on its head, so it differs from the other two.
    for (int i = 0; i < 3; ++i) {
        fly(plan, i, {"bolt", {0, -330}, {0, -320}, 0.2 * i, 0.3, 2.4, 1, 180.0 * i});
        burst(plan, i, "light", {0, 70}, 0.2 * i + 0.04, 4);
        burst(plan, i, "ring", {0, 70}, 0.2 * i + 0.08, 2.8);
    }
    shake(plan, 0.05, 0.7);
}

void sunrise(FigurePlan& figure, Color color) {
    figure.picture("beams", {360, 360}, rays(color, 20));
    figure.picture("sun", {200, 200}, [=](Canvas& canvas) {
        canvas.fill(Path::circle({100, 100}, 98),
                    Paint::round({100, 100}, 98,
                                 {{0, 0xFFFFFF}, {0.6, kGoldLight}, {0.78, color}, {1, {kCoral, 0}}}));
    });
    figure.picture("cut", {520, 80}, streak(color));
    ArmaturePlan& plan = begin(figure);
    fly(plan, 0, {"beams", {0, 130}, {0, -20}, 0, kSeconds, 0.6, 3.5, 0, "easeOut"});
    fly(plan, 0, {"sun", {0, 130}, {0, -20}, 0, kSeconds, 0.6, 2.2, 0, "easeOut"});
    // The two cuts cross. Each turn is the angle of its path: 920 across and 210 down is about 13
    // degrees, and its mirror image is 167.
    fly(plan, 0, {"cut", {-560, -110}, {360, 100}, 0.45, 0.3, 1.5, 1, 13});
    fly(plan, 1, {"cut", {560, -110}, {-360, 100}, 0.65, 0.3, 1.5, 1, 167});
    shake(plan, 0.55, 0.9);
}

void arrows(FigurePlan& figure, Color) {
    figure.picture("arrow", {90, 130}, markOf("skill_arrow"));
    ArmaturePlan& plan = begin(figure);
    Dice dice(11);
    // The starts are 0.017 apart, so the last arrow leaves at 0.663 and lands at 0.983. More than
    // 41 arrows at this pace would run past the end of the stage.
    for (int i = 0; i < 40; ++i) {
        const Point to{dice.between(-290, 290), dice.between(-110, 220)};
        // Adding one offset to every target keeps the paths parallel. 150 across for 420 down is a
        // slant of about 20 degrees, hence the turn.
        fly(plan, i, {"arrow", to + Point{-150, -420}, to, 0.017 * i, 0.32, 1.1, 1, -20});
    }
}

void meteors(FigurePlan& figure, Color color) {
    figure.picture("meteor", {360, 130}, [=](Canvas& canvas) {
        streak(color)(canvas);
        solid(canvas, Path::blob({{262, 40}, {300, 26}, {336, 50}, {332, 90}, {292, 104}, {258, 80}}),
              0x8A3424);
        canvas.stroke(Path::arc({296, 65}, 44, -0.22, 0.22), kGoldLight, 7);
    });
    figure.picture("ring", {240, 240}, ripple(color));
    figure.picture("light", {200, 200}, glow(color));
    ArmaturePlan& plan = begin(figure);
    int number = 0;
    for (const Point to : {Point{-170, 40}, {180, -20}, {-40, -60}, {40, 120}}) {
        const double start = 0.13 * number;
        // The path leads down to the left at about 122 degrees, the angle of the turn. It ends
        // short of the target because the rock sits about 116 units ahead of the picture's middle,
        // so the rock itself arrives near the target.
        fly(plan, number,
            {"meteor", to + Point{380, -620}, to + Point{50, -80}, start, 0.34, 1 + 0.15 * number, 1, 122});
        // Light and ring start 0.06 s before the flight ends, while the meteor is already fading,
        // and so hide its disappearance.
        burst(plan, number, "light", to, start + 0.28, 2.6);
        // The number is raised only here, after the last bone that uses it.
        burst(plan, number++, "ring", to, start + 0.28, 1.7);
    }
    shake(plan, 0.3, 0.9);
}

void tornado(FigurePlan& figure, Color color) {
    constexpr int kRings = 9;
    figure.picture("whirl", {300, 100}, [=](Canvas& canvas) {
        canvas.fill(Path::oval({150, 50}, 136, 36), Tone{shaded(color, 0.3), 0.5});
        canvas.fill(Path::blade({10, 44}, {150, 130}, {290, 40}, 24, 0.7), lit(color, 0.7));
        canvas.fill(Path::blade({270, 42}, {150, -14}, {26, 40}, 13, 0.7), Tone{color, 0.9});
    });
    ArmaturePlan& plan = begin(figure);
    // A bone without a picture that carries the rings: it alone crosses the side and fades, while
    // the rings only sway around it.
    plan.bone({.name = "funnel"});
    plan.keys("funnel", {{.at = 0, .x = -260, .alpha = 0},
                         {.at = 0.12, .alpha = 1},
                         {.at = 0.85, .alpha = 1},
                         {.at = kSeconds, .x = 260, .alpha = 0}});
    for (int i = 0; i < kRings; ++i) {
        // From the lowest ring to the highest, y goes from 190 to -146 and the scale from 0.25 to
        // 1.21, which gives the funnel its shape.
        const std::string name = "whirl" + std::to_string(i);
        plan.bone({.name = name,
                   .picture = "whirl",
                   .parent = "funnel",
                   .at = {0, 190.0 - 42 * i},
                   .scale = 0.25 + 0.12 * i});
        std::vector<Key> sway;
        // Seventeen keys, so that both 0 and the last moment have one. The phase depends on the
        // ring as well, so neighbours sway slightly out of step and the funnel bends instead of
        // moving as a stiff whole.
        for (int k = 0; k <= 16; ++k)
            sway.push_back({.at = kSeconds * k / 16,
                            .x = 24 * std::sin(1.3 * k + 0.8 * i),
                            .turn = 7 * std::cos(1.9 * k + i)});
        plan.keys(name, sway);
    }
}

void song(FigurePlan& figure, Color color) {
    figure.picture("note", {80, 100}, [=](Canvas& canvas) {
        const Path note = Path::oval({28, 76}, 17, 13)
                              .add(Path::box({39, 14, 6, 62}))
                              .add(Path::blade({42, 12}, {66, 26}, {66, 54}, 12));
        // With no offset, the shadow becomes an even halo. Head, stem and flag are one path, so it
        // runs around the whole note.
        canvas.shadow(note, {.tone = {color, 1}, .blur = 9, .offset = {0, 0}});
        canvas.fill(note, lit(color, 0.75));
    });
    figure.picture("ring", {240, 240}, ripple(color, 0.05));
    ArmaturePlan& plan = begin(figure);
    for (int i = 0; i < 3; ++i)
        fly(plan, i, {"ring", {0, 20}, {0, 20}, 0.18 * i, 0.6, 0.3, 9, 0, "easeOut"});
    Dice dice(12);
    // The last note starts at 0.39 and rises for 0.6 s, just inside the stage.
    for (int i = 0; i < 14; ++i) {
        const Point from{dice.between(-280, 280), dice.between(0, 220)};
        fly(plan, i,
            {"note", from, from + Point{dice.between(-40, 40), -190}, 0.03 * i, 0.6, 0.7, 1.6,
             dice.between(-20, 20)});
    }
}

void moon(FigurePlan& figure, Color color) {
    figure.picture("moon", {200, 200}, [=](Canvas& canvas) {
        canvas.fill(Path::circle({100, 100}, 92),
                    Paint::ball({100, 100}, 92, {70, 66}, {{0, 0xFFFFFF}, {1, lit(color, 0.4)}}));
        for (const auto& [at, radius] :
             {std::pair{Point{130, 80}, 18.0}, {{84, 132}, 24.0}, {{62, 78}, 10.0}})
            canvas.fill(Path::circle(at, radius), Tone{color, 0.4});
    });
    figure.picture("column", {120, 400}, column(color));
    figure.picture("light", {200, 200}, glow(color));
    ArmaturePlan& plan = begin(figure);
    fly(plan, 0, {"light", {0, -20}, {0, -80}, 0, kSeconds, 2, 1.8, 0, "easeOut"});
    // The five columns fan out from 90 to 115 units apart. The turns run from 36 to -36 degrees,
    // so the upper ends lean in towards the moon.
    for (int i = 0; i < 5; ++i)
        fly(plan, i,
            {"column",
             {90.0 * (i - 2), 80},
             {115.0 * (i - 2), 110},
             0.2 + 0.04 * i,
             0.6,
             0.9,
             1.2,
             -18.0 * (i - 2)});
    // Follows the same path as the light but is added after the columns, so that it lies over
    // both.
    fly(plan, 0, {"moon", {0, -20}, {0, -80}, 0, kSeconds, 0.8, 1.3, 0, "easeOut"});
}

} // namespace content::stage
