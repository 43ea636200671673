#include "content/kit/Scenery.h"

#include <cmath>

#include "content/kit/Dice.h"

namespace content {
namespace {

using namespace palette;

struct Light {
    std::vector<Stop> sky;  // From the top down to the horizon.
    std::vector<Stop> sea;  // From the horizon down to the shore.
    Color cloud;
    Color cloudShade;
    Color land;  // Far away.
    Color glint;
    Color sand;
    Color sandShade;
    Point sun;  // Shares of the sky.
    Tone glow;
};

const Light& lightOf(Hour hour) {
    static const Light kLights[] = {
        {{{0, 0x4E8FC2}, {0.45, 0x9CC7DC}, {0.75, 0xFFE0B8}, {1, 0xFFC79A}}, {{0, 0xF7CFA6}, {0.2, 0x7CC3C8}, {1, 0x1E6E8C}},
         0xFFF4E4, 0xF0B9A4, 0x7FA6B8, 0xFFF6DC, 0xF3DCAE, 0xC99A6A, {0.3, 0.86}, {0xFFF0C4, 0.95}},
        {{{0, 0x2F86D0}, {0.5, 0x6DBBEA}, {1, 0xCDEFF6}}, {{0, 0x49B7D2}, {0.35, 0x2C9FC4}, {0.75, 0x4ED0C8}, {1, 0xA8EDDC}},
         0xFFFFFF, 0xB9D6EC, 0x5F9FA8, 0xFFFFFF, 0xFBE7B8, 0xD9B074, {0.24, 0.2}, {0xFFFBE0, 0.9}},
        {{{0, 0x1C2B5A}, {0.38, 0x4A4B8C}, {0.66, 0xB0678C}, {0.86, 0xF79A6C}, {1, 0xFFD08A}}, {{0, 0xF2A878}, {0.16, 0x9A6B92}, {0.5, 0x35527F}, {1, 0x152A4E}},
         0xF7A98C, 0x6C4E88, 0x3C3A68, 0xFFE3A6, 0xC99A7C, 0x6C4A5E, {0.66, 0.9}, {0xFFE7A4, 0.95}},
        {{{0, 0x081430}, {0.6, 0x143258}, {1, 0x2F6480}}, {{0, 0x2C5E7A}, {0.3, 0x174060}, {1, 0x0A1C38}},
         0x4E7694, 0x21405F, 0x12304A, 0xD4F2F2, 0x5F6F7C, 0x2B3B4E, {0.72, 0.24}, {0xEAF6FF, 0.8}},
    };
    return kLights[static_cast<int>(hour)];
}

Rectangle skyOf(Rectangle area, const Scene& scene) { return {area.x, area.y, area.width, area.height * scene.horizon}; }

void paintStars(Canvas& canvas, Rectangle sky, int seed) {
    Dice dice(seed + 5);
    for (int i = 0; i < 70; ++i) {
        const Point at{sky.x + dice.between(0, sky.width), sky.y + sky.height * 0.8 * std::pow(dice.between(0, 1), 1.6)};
        canvas.fill(Path::circle(at, dice.between(0.5, 1.5)), Tone{0xFFFFFF, dice.between(0.25, 0.9)});
    }
}

// One leaf of a palm: a rib that arches and hangs, with leaflets on both sides.
void paintFrond(Canvas& canvas, Point top, double turn, double reach, Color leaf) {
    const Point along{std::cos(turn * 6.2832), std::sin(turn * 6.2832)};
    const Point tip = top + Point{along.x * reach, along.y * reach * 0.55 + reach * 0.4};
    const Point bow = top + Point{along.x * reach * 0.62, along.y * reach * 0.9 - reach * 0.22};
    for (int side : {1, -1}) {
        const Color green = side > 0 ? shaded(leaf, 0.3) : lit(leaf, 0.14);
        for (double t = 0.06; t < 1; t += 0.045) {
            const Point at = top * ((1 - t) * (1 - t)) + bow * (2 * t * (1 - t)) + tip * (t * t);
            Point run = (bow - top) * (1 - t) + (tip - bow) * t;
            run = run * (1 / std::max(1e-6, std::hypot(run.x, run.y)));
            const Point out = Point{-run.y, run.x} * (run.x < 0 ? -side : side);
            const double length = reach * 0.3 * (0.35 + std::sin(t * 2.9) * 0.75);
            const Point end = at + (run * 0.75 + out * 0.55 + Point{0, 0.35}) * length;
            canvas.fill(Path::blade(at, at + (run * 0.45 + out * 0.4) * length, end, reach * 0.05, 0.35), mix(green, shaded(leaf, 0.5), t * 0.35));
        }
    }
    canvas.stroke(Path().move(top).bend(bow, tip), lit(leaf, 0.3), reach * 0.012);
}

}  // namespace

void paintSky(Canvas& canvas, Rectangle area, const Scene& scene) {
    const Light& light = lightOf(scene.hour);
    const Rectangle sky = skyOf(area, scene);
    canvas.fill(Path::box({sky.x, sky.y, sky.width, sky.height + 2}), Paint::down(sky.y, sky.bottom(), light.sky));
    if (scene.hour >= Hour::Dusk)
        paintStars(canvas, sky, scene.seed);

    const Point sun{sky.x + sky.width * light.sun.x, sky.y + sky.height * light.sun.y};
    const double size = area.width * 0.06 + 6;
    canvas.fill(Path::box(sky), Paint::round(sun, size * 9, {{0, {light.glow.color, 0.75}}, {0.25, {light.glow.color, 0.28}}, {1, {light.glow.color, 0}}}));
    canvas.fill(Path::circle(sun, size), Tone{light.glow.color, light.glow.alpha});

    Dice dice(scene.seed);
    for (int i = 0; i < 5; ++i) {
        const double depth = i / 4.0;
        const Point at{sky.x + dice.between(-0.05, 1) * sky.width, sky.y + sky.height * (0.92 - depth * 0.62 + dice.between(-0.05, 0.05))};
        paintCloud(canvas, at, area.width * (0.16 + depth * 0.3), light.cloud, light.cloudShade, scene.seed * 7 + i);
    }
}

void paintCloud(Canvas& canvas, Point at, double width, Color bright, Color shade, int seed) {
    Dice dice(seed);
    const double height = width * 0.28;
    // A heap of balls on a flat base: first all shadows, then the lit sides, so that no rim shows between them.
    std::vector<std::pair<Point, double>> balls;
    for (int i = 0; i < 13; ++i) {
        const double share = i / 12.0;
        const double rise = std::sin(share * 3.1416);
        const double radius = height * (0.14 + 0.34 * rise * dice.between(0.7, 1.15));
        balls.push_back({{at.x + (share - 0.5) * width, at.y - rise * height * dice.between(0.05, 0.4)}, radius});
    }
    canvas.layer({.alpha = 0.9, .blur = width * 0.008}, [&] {
        canvas.fill(Path::oval(at + Point{0, height * 0.12}, width * 0.56, height * 0.1), shade);
        for (const auto& [ball, radius] : balls)
            canvas.fill(Path::oval(ball, radius * 1.4, radius), shade);
        for (const auto& [ball, radius] : balls)
            canvas.fill(Path::oval(ball - Point{radius * 0.16, radius * 0.24}, radius * 1.2, radius * 0.82), mix(shade, bright, 0.6));
        for (const auto& [ball, radius] : balls)
            canvas.fill(Path::oval(ball - Point{radius * 0.3, radius * 0.42}, radius * 0.85, radius * 0.5), bright);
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
        const double x = isSunny ? sun + dice.between(-1, 1) * area.width * (0.04 + near * 0.18) : area.x + dice.between(0, 1) * area.width;
        const double thick = 0.6 + near * 3.2;
        const Path ripple = Path::blade({x - length / 2, y}, {x, y - thick * 1.4}, {x + length / 2, y}, thick, 0.5);
        canvas.fill(ripple, Tone{isSunny ? light.glint : light.sky.front().tone.color, isSunny ? 0.5 - near * 0.25 : 0.2});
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
            ridge.push_back({x + (share - 0.5) * width, water - height * std::sin(share * 3.1416) * dice.between(0.55, 1.2)});
        }
        ridge.push_back({x + width / 2, water});
        const Path land = Path::thread(ridge, 0.9).close();
        canvas.fill(land, Paint::down(water - height, water, lit(color, 0.25), color));
        canvas.fill(Path::oval({x, water}, width * 0.52, 2.2), Tone{light.glint, 0.5});
    }
}

void paintPalm(Canvas& canvas, Point root, double height, double lean, Color trunk, Color leaf) {
    const Point top = root + Point{lean * height, -height};
    const Point over = root + Point{-lean * height * 0.3, -height * 0.5};
    const double width = height * 0.034;
    canvas.fill(Path::oval(root + Point{width, width * 0.3}, width * 4, width * 0.8), Tone{kNight, 0.3});
    const Path stem = Path().move(root + Point{-width * 1.7, width * 0.4}).bend(over + Point{-width * 0.5, 0}, top - Point{width * 0.5, 0}).line(top + Point{width * 0.5, 0})
                          .bend(over + Point{width * 1.1, 0}, root + Point{width * 1.7, width * 0.4}).close();
    canvas.fill(stem, Paint::line(over - Point{width * 1.6, 0}, over + Point{width * 2.2, 0}, {{0, lit(trunk, 0.35)}, {1, shaded(trunk, 0.5)}}));
    canvas.inside(stem, [&] {
        for (double t = 0.02; t < 1; t += 0.035) {
            const Point at = root * ((1 - t) * (1 - t)) + over * (2 * t * (1 - t)) + top * (t * t);
            canvas.stroke(Path().move(at - Point{width * 2, -1}).bend(at + Point{0, width * 0.7}, at + Point{width * 2, -1}), Tone{shaded(trunk, 0.6), 0.45}, height * 0.004 + 0.4);
        }
    });
    const double reach = height * 0.36 + 14;
    for (double turn : {-0.02, 0.52, -0.12, 0.62, -0.3, -0.2, -0.39, -0.47, -0.05, 0.57})
        paintFrond(canvas, top, turn, reach, leaf);
    for (Point at : {Point{-0.014, 0.016}, {0.016, 0.02}, {0.001, 0.032}}) {
        const Point nut = top + at * height;
        canvas.fill(Path::circle(nut, height * 0.017), Paint::ball(nut, height * 0.02, nut - Point{0.006, 0.008} * height, {{0, mix(trunk, 0xD99A5C, 0.7)}, {1, shaded(trunk, 0.6)}}));
    }
}

void paintLantern(Canvas& canvas, Point at, double size, Color color) {
    canvas.fill(Path::circle(at, size * 3), Paint::round(at, size * 3, {{0, {0xFFD98A, 0.55}}, {0.4, {0xFFB765, 0.18}}, {1, {0xFFB765, 0}}}));
    canvas.stroke(Path::lines({at - Point{0, size * 1.5}, at}), kInk, size * 0.07);
    const Path body = Path::oval(at, size * 0.72, size * 0.62);
    canvas.fill(body, Paint::ball(at, size * 0.8, at + Point{0, size * 0.12}, {{0, 0xFFF3BE}, {0.35, mix(color, 0xFFD27A, 0.55)}, {0.8, color}, {1, shaded(color, 0.35)}}));
    canvas.inside(body, [&] {
        for (double x : {-0.45, -0.17, 0.17, 0.45})
            canvas.stroke(Path::oval(at, std::abs(x) * size * 1.15, size * 0.62), Tone{shaded(color, 0.5), 0.3}, size * 0.035);
    });
    for (double y : {-0.64, 0.54})
        canvas.fill(Path::box({at.x - size * 0.3, at.y + y * size, size * 0.6, size * 0.12}, size * 0.03), goldPaint(at.y + y * size, at.y + (y + 0.12) * size));
    canvas.stroke(Path::lines({at + Point{0, size * 0.66}, at + Point{0, size * 1.15}}), kCrimson, size * 0.1);
}

void paintHut(Canvas& canvas, Point at, double size, Hour hour) {
    const bool isDark = hour >= Hour::Dusk;
    const Color wall = isDark ? 0x6B4638 : 0xB98455;
    const Color roof = isDark ? 0x8E5F46 : 0xE0B06A;
    for (double x : {-0.3, 0.3})
        canvas.fill(Path::box({at.x + x * size - size * 0.02, at.y - size * 0.12, size * 0.04, size * 0.16}), shaded(wall, 0.4));
    const Rectangle body{at.x - size * 0.36, at.y - size * 0.46, size * 0.72, size * 0.38};
    canvas.fill(Path::box(body), Paint::line({body.x, 0}, {body.right(), 0}, {{0, lit(wall, 0.15)}, {1, shaded(wall, 0.35)}}));
    for (double x = body.x; x < body.right(); x += size * 0.055)
        canvas.stroke(Path::lines({{x, body.y}, {x, body.bottom()}}), Tone{shaded(wall, 0.6), 0.35}, size * 0.008);
    const Color window = isDark ? 0xFFD98A : 0x5A3B2A;
    for (double x : {-0.22, 0.1})
        canvas.fill(Path::box({at.x + x * size, at.y - size * 0.36, size * 0.13, size * 0.15}, size * 0.02), window);
    if (isDark)
        canvas.fill(Path::circle(at - Point{size * 0.1, size * 0.28}, size * 0.5), Paint::round(at - Point{size * 0.1, size * 0.28}, size * 0.5, {0xFFC46A, 0.4}, {0xFFC46A, 0}));
    const Path thatch = Path().move(at + Point{-0.54, -0.38} * size).curve(at + Point{-0.36, -0.5} * size, at + Point{-0.2, -0.8} * size, at + Point{0, -0.92} * size)
                            .curve(at + Point{0.2, -0.8} * size, at + Point{0.36, -0.5} * size, at + Point{0.54, -0.38} * size).bend(at + Point{0, -0.28} * size, at + Point{-0.54, -0.38} * size).close();
    canvas.shadow(thatch, {.blur = size * 0.04, .offset = {0, size * 0.04}});
    canvas.fill(thatch, Paint::line(at + Point{-0.5, -0.8} * size, at + Point{0.5, -0.4} * size, {{0, lit(roof, 0.3)}, {0.5, roof}, {1, shaded(roof, 0.45)}}));
    canvas.inside(thatch, [&] {
        for (int i = 0; i < 26; ++i) {
            const double x = (i - 12.5) / 12.5;
            canvas.stroke(Path().move(at + Point{x * 0.05, -0.92} * size).bend(at + Point{x * 0.28, -0.62} * size, at + Point{x * 0.58, -0.33} * size), Tone{shaded(roof, i % 2 ? 0.6 : 0.3), 0.35}, size * 0.01);
        }
    });
}

void paintSand(Canvas& canvas, Rectangle area, double top, Hour hour, int seed) {
    const Light& light = lightOf(hour);
    Dice dice(seed + 21);
    std::vector<Point> edge;
    for (int i = 0; i <= 8; ++i)
        edge.push_back({area.x - 10 + (area.width + 20) * i / 8.0, top + dice.between(-0.5, 0.5) * area.height * 0.03});
    const Path shore = Path::thread(edge).line({area.right() + 10, area.bottom()}).line({area.x - 10, area.bottom()}).close();
    // Wet sand, foam, dry sand.
    canvas.fill(shore.moved({0, -area.height * 0.022}), Tone{0xFFFFFF, hour == Hour::Night ? 0.18 : 0.5});
    canvas.fill(shore.moved({0, -area.height * 0.012}), Tone{light.sandShade, 0.85});
    canvas.fill(shore, Paint::down(top, area.bottom(), light.sand, light.sandShade));
    canvas.inside(shore, [&] {
        for (int i = 0; i < 150; ++i) {
            const Point at{area.x + dice.between(0, 1) * area.width, top + dice.between(0, 1) * (area.bottom() - top)};
            canvas.fill(Path::oval(at, dice.between(1, 5), dice.between(0.5, 1.4)), Tone{dice.chance(0.5) ? lit(light.sand, 0.4) : shaded(light.sandShade, 0.2), 0.35});
        }
    });
}

}  // namespace content
