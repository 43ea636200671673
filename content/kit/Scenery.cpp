#include "content/kit/Scenery.h"

#include <cmath>

#include "content/kit/Dice.h"

namespace content {
namespace {

using namespace palette;

struct Light {
    std::vector<Stop> sky; // From the top down to the horizon.
    std::vector<Stop> sea; // From the horizon down to the shore.
    Color cloud;
    Color cloudShade;
    Color land; // Far away.
    Color glint;
    Color sand;
    Color sandShade;
    Point sun; // Shares of the sky.
    Tone glow;
};

const Light& lightOf(Hour hour) {
    static const Light kLights[] = {
        {{{0, 0x4E8FC2}, {0.45, 0x9CC7DC}, {0.75, 0xFFE0B8}, {1, 0xFFC79A}},
         {{0, 0xF7CFA6}, {0.2, 0x7CC3C8}, {1, 0x1E6E8C}},
         0xFFF4E4,
         0xF0B9A4,
         0x7FA6B8,
         0xFFF6DC,
         0xF3DCAE,
         0xC99A6A,
         {0.3, 0.86},
         {0xFFF0C4, 0.95}},
        {{{0, 0x2F86D0}, {0.5, 0x6DBBEA}, {1, 0xCDEFF6}},
         {{0, 0x49B7D2}, {0.35, 0x2C9FC4}, {0.75, 0x4ED0C8}, {1, 0xA8EDDC}},
         0xFFFFFF,
         0xB9D6EC,
         0x5F9FA8,
         0xFFFFFF,
         0xFBE7B8,
         0xD9B074,
         {0.24, 0.2},
         {0xFFFBE0, 0.9}},
        {{{0, 0x1C2B5A}, {0.38, 0x4A4B8C}, {0.66, 0xB0678C}, {0.86, 0xF79A6C}, {1, 0xFFD08A}},
         {{0, 0xF2A878}, {0.16, 0x9A6B92}, {0.5, 0x35527F}, {1, 0x152A4E}},
         0xF7A98C,
         0x6C4E88,
         0x3C3A68,
         0xFFE3A6,
         0xC99A7C,
         0x6C4A5E,
         {0.66, 0.9},
         {0xFFE7A4, 0.95}},
        {{{0, 0x081430}, {0.6, 0x143258}, {1, 0x2F6480}},
         {{0, 0x2C5E7A}, {0.3, 0x174060}, {1, 0x0A1C38}},
         0x4E7694,
         0x21405F,
         0x12304A,
         0xD4F2F2,
         0x5F6F7C,
         0x2B3B4E,
         {0.72, 0.24},
         {0xEAF6FF, 0.8}},
    };
    return kLights[static_cast<int>(hour)];
}

Rectangle skyOf(Rectangle area, const Scene& scene) {
    return {area.x, area.y, area.width, area.height * scene.horizon};
}

void paintStars(Canvas& canvas, Rectangle sky, int seed) {
    Dice dice(seed + 5);
    for (int i = 0; i < 70; ++i) {
        const Point at{sky.x + dice.between(0, sky.width),
                       sky.y + sky.height * 0.8 * std::pow(dice.between(0, 1), 1.6)};
        canvas.fill(Path::circle(at, dice.between(0.5, 1.5)), Tone{0xFFFFFF, dice.between(0.25, 0.9)});
    }
}

} // namespace

void paintSky(Canvas& canvas, Rectangle area, const Scene& scene) {
    const Light& light = lightOf(scene.hour);
    const Rectangle sky = skyOf(area, scene);
    canvas.fill(Path::box({sky.x, sky.y, sky.width, sky.height + 2}),
                Paint::down(sky.y, sky.bottom(), light.sky));
    if (scene.hour >= Hour::Dusk)
        paintStars(canvas, sky, scene.seed);

    const Point sun{sky.x + sky.width * light.sun.x, sky.y + sky.height * light.sun.y};
    const double size = area.width * 0.06 + 6;
    canvas.fill(Path::box(sky), Paint::round(sun, size * 9,
                                             {{0, {light.glow.color, 0.75}},
                                              {0.25, {light.glow.color, 0.28}},
                                              {1, {light.glow.color, 0}}}));
    canvas.fill(Path::circle(sun, size), Tone{light.glow.color, light.glow.alpha});

    Dice dice(scene.seed);
    for (int i = 0; i < 5; ++i) {
        const double depth = i / 4.0;
        const Point at{sky.x + dice.between(-0.05, 1) * sky.width,
                       sky.y + sky.height * (0.92 - depth * 0.62 + dice.between(-0.05, 0.05))};
        paintCloud(canvas, at, area.width * (0.16 + depth * 0.3), light.cloud, light.cloudShade,
                   scene.seed * 7 + i);
    }
}

void paintCloud(Canvas& canvas, Point at, double width, Color bright, Color shade, int seed) {
    Dice dice(seed);
    const double height = width * 0.28;
    // A heap of balls on a flat base: first all shadows, then the lit sides, so that no rim shows between
    // them.
    std::vector<std::pair<Point, double>> balls;
    for (int i = 0; i < 13; ++i) {
        const double share = i / 12.0;
        const double rise = std::sin(share * 3.1416);
        const double radius = height * (0.14 + 0.34 * rise * dice.between(0.7, 1.15));
        balls.push_back(
            {{at.x + (share - 0.5) * width, at.y - rise * height * dice.between(0.05, 0.4)}, radius});
    }
    canvas.layer({.alpha = 0.9, .blur = width * 0.008}, [&] {
        canvas.fill(Path::oval(at + Point{0, height * 0.12}, width * 0.56, height * 0.1), shade);
        for (const auto& [ball, radius] : balls)
            canvas.fill(Path::oval(ball, radius * 1.4, radius), shade);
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
    canvas.fill(Path::box({area.x, top, area.width, depth}), Paint::down(top, area.bottom(), light.sea));
    const double sun = area.x + area.width * light.sun.x;
    Dice dice(scene.seed + 11);
    // Ripples grow towards the viewer; under the sun they catch its light.
    for (int i = 0; i < 260; ++i) {
        const double near = std::pow(dice.between(0, 1), 1.7);
        const double y = top + 2 + near * depth;
        const double length = area.width * (0.015 + near * 0.12) * dice.between(0.5, 1.4);
        const bool isSunny = dice.chance(0.45);
        const double x = isSunny ? sun + dice.between(-1, 1) * area.width * (0.04 + near * 0.18)
                                 : area.x + dice.between(0, 1) * area.width;
        const double thick = 0.6 + near * 3.2;
        const Path ripple =
            Path::blade({x - length / 2, y}, {x, y - thick * 1.4}, {x + length / 2, y}, thick, 0.5);
        canvas.fill(ripple, Tone{isSunny ? light.glint : light.sky.front().tone.color,
                                 isSunny ? 0.5 - near * 0.25 : 0.2});
    }
}

void paintIslands(Canvas& canvas, Rectangle area, const Scene& scene) {
    const Light& light = lightOf(scene.hour);
    const double water = skyOf(area, scene).bottom() + 1;
    Dice dice(scene.seed + 3);
    for (int row = 0; row < 2; ++row) {
        const Color color = mix(light.land, light.sky.back().tone.color, row == 0 ? 0.5 : 0.12);
        const double width = area.width * dice.between(0.42, 0.6);
        const double x = area.x + area.width * (row == 0 ? dice.between(0, 0.3) : dice.between(0.5, 0.7));
        const double height = area.width * dice.between(0.07, 0.12);
        std::vector<Point> ridge{{x - width / 2, water}};
        for (int i = 1; i < 9; ++i) {
            const double share = i / 9.0;
            ridge.push_back({x + (share - 0.5) * width,
                             water - height * std::sin(share * 3.1416) * dice.between(0.55, 1.2)});
        }
        ridge.push_back({x + width / 2, water});
        const Path land = Path::thread(ridge, 0.9).close();
        canvas.fill(land, Paint::down(water - height, water, lit(color, 0.25), color));
        canvas.fill(Path::oval({x, water}, width * 0.52, 2.2), Tone{light.glint, 0.5});
    }
}

void paintSand(Canvas& canvas, Rectangle area, double top, Hour hour, int seed) {
    const Light& light = lightOf(hour);
    Dice dice(seed + 21);
    std::vector<Point> edge;
    for (int i = 0; i <= 8; ++i)
        edge.push_back(
            {area.x - 10 + (area.width + 20) * i / 8.0, top + dice.between(-0.5, 0.5) * area.height * 0.03});
    const Path shore = Path::thread(edge)
                           .line({area.right() + 10, area.bottom()})
                           .line({area.x - 10, area.bottom()})
                           .close();
    // Wet sand, foam, dry sand.
    canvas.fill(shore.moved({0, -area.height * 0.022}), Tone{0xFFFFFF, hour == Hour::Night ? 0.18 : 0.5});
    canvas.fill(shore.moved({0, -area.height * 0.012}), Tone{light.sandShade, 0.85});
    canvas.fill(shore, Paint::down(top, area.bottom(), light.sand, light.sandShade));
    canvas.inside(shore, [&] {
        for (int i = 0; i < 150; ++i) {
            const Point at{area.x + dice.between(0, 1) * area.width,
                           top + dice.between(0, 1) * (area.bottom() - top)};
            canvas.fill(Path::oval(at, dice.between(1, 5), dice.between(0.5, 1.4)),
                        Tone{dice.chance(0.5) ? lit(light.sand, 0.4) : shaded(light.sandShade, 0.2), 0.35});
        }
    });
}

} // namespace content
