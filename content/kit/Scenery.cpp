/*
 * Paints the wide parts of a landscape, from the sky down to the beach, in colours that one table
 * holds for each hour. Sky, sea and islands take the horizon from the same helper, so they meet
 * only when they get the same area and scene. Each painter seeds its own Dice with a number
 * derived from the caller's seed, so a roll added to one leaves the rolls of the others alone. The
 * layers overlap a little, which asks for an order from back to front: sky, sea, islands, sand.
 */
#include "content/kit/Scenery.h"

#include <cmath>

#include "content/kit/Dice.h"

namespace content {
namespace {

using namespace palette;

// The rows in `lightOf` fill these fields by position. Most neighbours share the type Color, so
// two swapped fields would still compile and only show as wrong colours.
struct Light {
    std::vector<Stop> sky; // From the top down to the horizon.
    std::vector<Stop> sea; // From the horizon down to the shore.
    Color cloud;
    Color cloudShade;
    Color farLand;
    Color land;
    // Serves both as the sun's track on the water and as foam on the beach.
    Color glint;
    Color shallows; // Water over sand.
    Color sand;
    Color sandShade;
    Point sun; // Shares of the sky.
    // The alpha counts for the disc alone; the halo around it brings its own alphas.
    Tone glow;
};

// The hour is the index, so the rows must stand in the order of the enum: Dawn, Noon, Dusk, Night.
// A new hour needs a row at the same position, or the index runs past the end.
const Light& lightOf(Hour hour) {
    static const Light kLights[] = {
        {{{0, 0x4E93C8}, {0.45, 0x9CCFE2}, {0.75, 0xFFE3BE}, {1, 0xFFCBA0}},
         {{0, 0xF9D6AE}, {0.16, 0x9AD0CC}, {0.5, 0x3E9DB4}, {1, 0x1E7896}},
         0xFFF6E8,
         0xF2BFAA,
         0xC9B4B4,
         0x6F9CAC,
         0xFFF6DC,
         0x8CE0CC,
         0xF8E2B6,
         0xD9AE7C,
         {0.3, 0.86},
         {0xFFF0C4, 0.95}},
        {{{0, 0x2580D2}, {0.5, 0x66B9EC}, {1, 0xD3F3F8}},
         {{0, 0x6CCBDC}, {0.14, 0x2FA3CC}, {0.55, 0x1F8FC0}, {1, 0x2FB4C4}},
         0xFFFFFF,
         0xB4D6F0,
         0xA2CEDC,
         0x4F9A92,
         0xFFFFFF,
         0x8FF0DC,
         0xFDEBC0,
         0xE3BC80,
         {0.24, 0.2},
         {0xFFFBE0, 0.9}},
        {{{0, 0x1C2B5E}, {0.36, 0x514A92}, {0.64, 0xBC6A90}, {0.85, 0xFA9C6E}, {1, 0xFFD592}},
         {{0, 0xFFBE84}, {0.12, 0xC07C94}, {0.42, 0x4A568C}, {1, 0x17305A}},
         0xFFB597,
         0x8A5A94,
         0xD98A86,
         0x5C4478,
         0xFFE7AE,
         0x5E8CA4,
         0xCFA086,
         0x74506A,
         {0.66, 0.9},
         {0xFFE7A4, 0.95}},
        {{{0, 0x081430}, {0.6, 0x143258}, {1, 0x2F6480}},
         {{0, 0x3A7088}, {0.25, 0x174060}, {1, 0x0A1C38}},
         0x4E7694,
         0x21405F,
         0x2A5670,
         0x12304A,
         0xD4F2F2,
         0x2C6E80,
         0x667888,
         0x2B3B4E,
         {0.72, 0.24},
         {0xEAF6FF, 0.8}},
    };
    return kLights[static_cast<int>(hour)];
}

// The one place that turns the share `horizon` into a height. With an area 500 high and a horizon
// of 0.42 the sky is 210 high, and its bottom is the water line.
Rectangle skyOf(Rectangle area, const Scene& scene) {
    return {area.x, area.y, area.width, area.height * scene.horizon};
}

void paintStars(Canvas& canvas, Rectangle sky, int seed) {
    Dice dice(seed + 5);
    for (int i = 0; i < 70; ++i) {
        // The exponent pulls the stars up, away from the bright horizon: a roll of 0.5 becomes
        // 0.33 and lands at 0.26 of the sky. The factor 0.8 keeps the lowest fifth empty.
        const Point at{sky.x + dice.between(0, sky.width),
                       sky.y + sky.height * 0.8 * std::pow(dice.between(0, 1), 1.6)};
        canvas.fill(Path::circle(at, dice.between(0.5, 1.5)), Tone{0xFFFFFF, dice.between(0.25, 0.9)});
    }
}

} // namespace

void paintSky(Canvas& canvas, Rectangle area, const Scene& scene) {
    const Light& light = lightOf(scene.hour);
    const Rectangle sky = skyOf(area, scene);
    // Reaches two units below the horizon, so that no gap opens where the sea begins.
    canvas.fill(Path::box({sky.x, sky.y, sky.width, sky.height + 2}),
                Paint::down(sky.y, sky.bottom(), light.sky));
    // Counts on Dusk and Night being the last hours of the enum.
    if (scene.hour >= Hour::Dusk)
        paintStars(canvas, sky, scene.seed);

    const Point place = scene.sun.value_or(light.sun);
    const Point sun{sky.x + sky.width * place.x, sky.y + sky.height * place.y};
    const double size = area.width * 0.06 + 6;
    // The halo is nine times as wide as the disc but is filled through the sky's box, so it ends
    // at the horizon. The disc below isn't cut: a low sun hangs over the line until the sea is
    // painted on top.
    canvas.fill(Path::box(sky), Paint::round(sun, size * 9,
                                             {{0, {light.glow.color, 0.75}},
                                              {0.25, {light.glow.color, 0.28}},
                                              {1, {light.glow.color, 0}}}));
    canvas.fill(Path::circle(sun, size), Tone{light.glow.color, light.glow.alpha});

    Dice dice(scene.seed);
    for (int i = 0; i < 5; ++i) {
        // Clouds go from far to near: the first sits around 0.92 of the sky, just over the
        // horizon, and is 0.16 of the area wide; the last sits around 0.3 and is 0.46 wide. So
        // near clouds cover far ones.
        const double depth = i / 4.0;
        const Point at{sky.x + dice.between(-0.05, 1) * sky.width,
                       sky.y + sky.height * (0.92 - depth * 0.62 + dice.between(-0.05, 0.05))};
        // Five clouds use five seeds in a row, and the factor 7 keeps scenes with neighbouring
        // seeds apart: seed 1 takes 7 to 11, seed 2 takes 14 to 18.
        paintCloud(canvas, at, area.width * (0.16 + depth * 0.3), light.cloud, light.cloudShade,
                   scene.seed * 7 + i);
    }
}

// `at` is the middle of the flat base, so the cloud rises above it.
void paintCloud(Canvas& canvas, Point at, double width, Color bright, Color shade, int seed) {
    Dice dice(seed);
    const double height = width * 0.28;
    // A heap of balls on a flat base: first all shadows, then the lit sides, so that no rim shows between
    // them.
    std::vector<std::pair<Point, double>> balls;
    for (int i = 0; i < 13; ++i) {
        const double share = i / 12.0;
        // Half a sine wave: 0 at both ends, 1 in the middle. For a width of 100 the height is 28,
        // and the balls grow from a radius of 3.9 at the ends to 15 at most in the middle.
        const double rise = std::sin(share * 3.1416);
        const double radius = height * (0.14 + 0.34 * rise * dice.between(0.7, 1.15));
        balls.push_back(
            {{at.x + (share - 0.5) * width, at.y - rise * height * dice.between(0.05, 0.4)}, radius});
    }
    canvas.layer({.alpha = 0.9, .blur = width * 0.008}, [&] {
        canvas.fill(Path::oval(at + Point{0, height * 0.12}, width * 0.56, height * 0.1), shade);
        for (const auto& [ball, radius] : balls)
            canvas.fill(Path::oval(ball, radius * 1.4, radius), shade);
        // Each pass is smaller and shifted further up and left, which leaves a rim of the darker
        // pass at the lower right. The light comes from there whatever the sun's place is.
        for (const auto& [ball, radius] : balls)
            canvas.fill(Path::oval(ball - Point{radius * 0.16, radius * 0.24}, radius * 1.2, radius * 0.82),
                        mix(shade, bright, 0.6));
        for (const auto& [ball, radius] : balls)
            canvas.fill(Path::oval(ball - Point{radius * 0.3, radius * 0.42}, radius * 0.85, radius * 0.5),
                        bright);
    });
}

void paintSea(Canvas& canvas, Rectangle area, const Scene& scene) {
    const Light& light = lightOf(scene.hour);
    const double top = skyOf(area, scene).bottom();
    const double depth = area.bottom() - top;
    const Path water = Path::box({area.x, top, area.width, depth});
    canvas.fill(water, Paint::down(top, area.bottom(), light.sea));
    // Takes the sun's x as `paintSky` does, so that the glitter lies under the disc, but puts it
    // on the horizon.
    const Point sun{area.x + area.width * scene.sun.value_or(light.sun).x, top};
    canvas.fill(water,
                Paint::round(sun, area.width * 0.6,
                             {{0, {light.glint, 0.55}}, {0.3, {light.glint, 0.2}}, {1, {light.glint, 0}}}));
    Dice dice(scene.seed + 11);
    // Ripples grow towards the viewer: each has a dark side. Under the sun they catch its light.
    const auto ripple = [&](double x, double near, double length, Tone tone) {
        // `near` runs from 0 at the horizon to 1 at the lower edge, and thickness grows with it
        // from 0.7 to 4.1 units.
        const double y = top + 2 + near * depth;
        const double thick = 0.7 + near * 3.4;
        canvas.fill(Path::blade({x - length / 2, y}, {x, y - thick * 1.4}, {x + length / 2, y}, thick, 0.5),
                    tone);
    };
    for (int i = 0; i < 170; ++i) {
        // The exponent crowds ripples towards the horizon, as distance would.
        const double near = std::pow(dice.between(0, 1), 1.6);
        const double x = area.x + dice.between(0, 1) * area.width;
        const double length = area.width * (0.02 + near * 0.15) * dice.between(0.5, 1.4);
        ripple(x, near, length, {light.sky.front().tone.color, 0.22});
        // The companion lies slightly higher and is shorter, so both tones stay visible as two
        // sides of one wave.
        ripple(x + length * 0.1, near - 0.006, length * 0.7, {light.sea.front().tone.color, 0.26});
    }
    for (int i = 0; i < 190; ++i) {
        const double near = std::pow(dice.between(0, 1), 1.9);
        // The sum of two rolls gathers around 0, so the track is dense in its middle and frays at
        // its sides. It widens towards the viewer, from at most 0.1 of the width either way at the
        // horizon to 0.34 at the lower edge.
        const double spread = (dice.between(-1, 1) + dice.between(-1, 1)) * (0.05 + near * 0.12);
        ripple(sun.x + spread * area.width, near, area.width * (0.014 + near * 0.1) * dice.between(0.5, 1.4),
               {light.glint, 0.85 - near * 0.45});
    }
}

void paintIslands(Canvas& canvas, Rectangle area, const Scene& scene) {
    const Light& light = lightOf(scene.hour);
    // One unit below the horizon, so the land overlaps the water's edge; a sea painted afterwards
    // would cut it off.
    const double water = skyOf(area, scene).bottom() + 1;
    // The sky's lowest colour, so the land fades into what stands behind it.
    const Color haze = light.sky.back().tone.color;
    Dice dice(scene.seed + 3);
    for (int row = 0; row < 2; ++row) {
        const Color color = row == 0 ? light.farLand : light.land;
        const double width = area.width * dice.between(0.42, 0.6);
        // The far island keeps to the left and the near one to the right of the middle, so they
        // seldom hide each other entirely.
        const double x = area.x + area.width * (row == 0 ? dice.between(0, 0.3) : dice.between(0.5, 0.7));
        const double height = area.width * dice.between(0.07, 0.12);
        std::vector<Point> ridge{{x - width / 2, water}};
        // Eight inner points under a sine arch; each roll lifts or lowers its point, which makes
        // the summits. With both ends the ridge has ten points.
        for (int i = 1; i < 9; ++i) {
            const double share = i / 9.0;
            ridge.push_back({x + (share - 0.5) * width,
                             water - height * std::sin(share * 3.1416) * dice.between(0.55, 1.2)});
        }
        ridge.push_back({x + width / 2, water});
        const Path land = Path::thread(ridge, 0.9).close();
        canvas.fill(land, color);
        canvas.inside(land, [&] {
            // The sides that turn away from the light, one behind each summit.
            for (std::size_t i = 2; i + 2 < ridge.size(); ++i) {
                // Heights grow downwards, so a summit has a smaller y than both neighbours. The
                // loop leaves out the ends and the first inner point.
                if (ridge[i].y < ridge[i - 1].y && ridge[i].y < ridge[i + 1].y)
                    canvas.fill(Path()
                                    .move(ridge[i] - Point{0, height * 0.2})
                                    .bend(ridge[i] + Point{-width * 0.02, height * 0.4},
                                          {ridge[i].x + width * 0.04, water})
                                    .line({ridge[i].x + width * 0.3, water})
                                    .bend(ridge[i] + Point{width * 0.12, height * 0.3},
                                          ridge[i] - Point{0, height * 0.2})
                                    .close(),
                                Tone{shaded(color, 0.35), 0.4});
            }
        });
        // Haze lies on the water, so that the land stands far away.
        canvas.fill(land,
                    Paint::down(water - height * 1.1, water, {haze, 0.05}, {haze, row == 0 ? 0.75 : 0.6}));
    }
}

// `top` is the middle height of the water's edge, which strays from it by up to 0.015 of the
// area's height.
void paintSand(Canvas& canvas, Rectangle area, double top, Hour hour, int seed) {
    const Light& light = lightOf(hour);
    const double unit = area.height * 0.01;
    Dice dice(seed + 21);
    std::vector<Point> edge;
    // The line starts and ends ten units outside the area, so its ends stay out of sight.
    for (int i = 0; i <= 8; ++i)
        edge.push_back(
            {area.x - 10 + (area.width + 20) * i / 8.0, top + dice.between(-0.5, 0.5) * area.height * 0.03});
    // Returns the whole beach with its edge raised by `up` units, each point off by up to `wander`
    // units. With a unit of 5, `beach(2.4, 0.5)` lies 9.5 to 14.5 above the dry edge. Every call
    // rolls for all points, even with a `wander` of 0, so changing the calls or their order
    // changes the later shapes.
    const auto beach = [&](double up, double wander) {
        std::vector<Point> line;
        for (const Point& point : edge)
            line.push_back(point + Point{0, (dice.between(-1, 1) * wander - up) * unit});
        return Path::thread(line)
            .line({area.right() + 10, area.bottom()})
            .line({area.x - 10, area.bottom()})
            .close();
    };
    const double foam = hour == Hour::Night ? 0.3 : hour == Hour::Dusk ? 0.6 : 0.9;
    // The sea floor shines through where the water gets shallow; waves run out on it.
    canvas.shadow(beach(1, 0), {.tone = {light.shallows, 0.85}, .blur = unit * 4, .offset = {0, -unit * 2}});
    canvas.shadow(beach(1, 0), {.tone = {light.shallows, 0.6}, .blur = unit * 1.2, .offset = {0, -unit}});
    canvas.stroke(beach(4.6, 0.7), Tone{light.glint, foam * 0.35}, unit * 0.22);
    // From here each beach covers the lower part of the one before, and only a strip of it stays
    // visible: foam, shallow water, wet sand, then dry sand. Foam reaches 1.9 to 2.9 units up and
    // the water after it 1 to 2.2, so the foam breaks off in places.
    canvas.fill(beach(2.4, 0.5), Tone{light.glint, foam});
    canvas.fill(beach(1.6, 0.6), mix(light.shallows, light.sandShade, 0.55));
    canvas.fill(beach(0.9, 0.2), mix(light.sand, light.sandShade, 0.75));
    const Path dry = beach(0, 0);
    canvas.fill(dry, Paint::down(top, area.bottom(), light.sand, light.sandShade));
    // Grains are rolled from `top` down, but the edge dips below it here and there; the clip keeps
    // them off the water.
    canvas.inside(dry, [&] {
        for (int i = 0; i < 150; ++i) {
            const Point at{area.x + dice.between(0, 1) * area.width,
                           top + dice.between(0, 1) * (area.bottom() - top)};
            canvas.fill(Path::oval(at, dice.between(1, 5), dice.between(0.5, 1.4)),
                        Tone{dice.chance(0.5) ? lit(light.sand, 0.4) : shaded(light.sandShade, 0.2), 0.35});
        }
    });
}

} // namespace content
