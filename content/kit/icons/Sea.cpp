/*
 * Paints six sea icons in a square of about 0 to 100, from back to front. Where an object lies at
 * an angle, its painter describes the parts upright and sends them through one local turning
 * function, so that they keep fitting together. The cartoon face is a helper with its own anchor
 * and scale. seaPainter picks the painter for an Icon and gives nullptr when it has none.
 */
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"

namespace content {
namespace {

using namespace palette;

// Small friends of the sea have faces.
void face(Canvas& c, Point at, double size) {
    for (double side : {-1.0, 1.0}) {
        c.fill(Path::oval(at + Point{side * size, 0}, size * 0.3, size * 0.42), kInk);
        // The shift of 0.09 is not multiplied by side, so both highlights sit to the upper left as
        // if lit by one lamp. Mirroring it would make the eyes squint.
        c.fill(Path::circle(at + Point{side * size - size * 0.09, -size * 0.14}, size * 0.12),
               Color{0xFFFFFF});
        c.fill(Path::circle(at + Point{side * size * 1.5, size * 0.5}, size * 0.3), Tone{0xFF7A7A, 0.6});
    }
    c.stroke(Path()
                 .move(at + Point{-size * 0.35, size * 0.4})
                 .bend(at + Point{0, size * 0.85}, at + Point{size * 0.35, size * 0.4}),
             kInk, size * 0.17);
}

void map(Canvas& c) {
    const Path sheet = Path()
                           .move({8, 22})
                           .line({34, 10})
                           .line({66, 22})
                           .line({92, 10})
                           .line({92, 78})
                           .line({66, 90})
                           .line({34, 78})
                           .line({8, 90})
                           .close();
    solid(c, sheet, 0xF6E2B4, {.outline = 3.5});
    c.inside(sheet, [&] {
        // The shaded middle fold runs from y 0 to 100, beyond the sheet, and depends on inside()
        // to trim it to the zigzag edge.
        c.fill(Path::polygon({{34, 0}, {66, 12}, {66, 100}, {34, 88}}), Tone{0xB08A4A, 0.25});
        c.fill(Path::blob({{18, 56}, {26, 38}, {44, 34}, {50, 50}, {40, 68}, {24, 70}}), Tone{kLeaf, 0.75});
        for (Point at : {Point{54, 58}, {62, 52}, {69, 44}})
            c.fill(Path::circle(at, 3), kCrimson);
    });
    // One line turned an eighth of a circle each way gives the cross. The pivot (77, 32) is the
    // line's own middle, which keeps the arms equal.
    for (double turn : {0.125, -0.125})
        c.stroke(Path::lines({{68, 32}, {86, 32}}).turned(turn, {77, 32}), kCrimson, 6);
}

void bottle(Canvas& c) {
    // Every part of the bottle has to pass through this, with the same angle and pivot, or it
    // would no longer line up with the glass.
    const auto put = [](const Path& path) { return path.turned(0.08, {50, 50}); };
    const Path glass = put(Path()
                               .move({42, 14})
                               .line({42, 30})
                               .curve({24, 40}, {24, 50}, {24, 60})
                               .line({24, 84})
                               .curve({24, 94}, {76, 94}, {76, 84})
                               .line({76, 60})
                               .curve({76, 50}, {76, 40}, {58, 30})
                               .line({58, 14})
                               .close());
    solid(c, glass, 0x9ADCC8, {.outline = 3.5, .gloss = 0.9});
    solid(c, put(Path::box({36, 44, 28, 38}, 5)), 0xF6E2B4, {.outline = 2, .shadow = 0});
    c.stroke(put(Path::lines({{37, 62}, {63, 62}})), kCrimson, 6);
    // The cork covers y 4 to 20 before turning and is painted after the glass, so it hides the
    // neck's rim at y 14.
    solid(c, put(Path::box({42, 4, 16, 16}, 3)), 0xB98455, {.outline = 3});
    c.stroke(put(Path().move({31, 80}).line({31, 58})), Tone{0xFFFFFF, 0.8}, 4);
}

void fish(Canvas& c) {
    // The rod is at its final slant already and skips the turning used for the fish. It comes
    // first so that it passes behind.
    c.stroke(Path::lines({{2, 78}, {98, 24}}), kInk, 9);
    c.stroke(Path::lines({{2, 78}, {98, 24}}), kWoodLight, 4.5);
    const auto put = [](const Path& path) { return path.turned(-0.08, {50, 50}); };
    // The tail starts at x 66 and the body ends at x 76. Painting the body second hides the 10
    // units of overlap.
    solid(c, put(Path::polygon({{66, 50}, {94, 30}, {86, 50}, {94, 70}})), 0xC87A3A, {.outline = 3});
    const Path body = put(
        Path().move({8, 52}).curve({20, 24}, {56, 22}, {76, 50}).curve({56, 78}, {20, 78}, {8, 52}).close());
    solid(c, body, 0xE09A4A, {.outline = 3.5, .gloss = 0.6});
    c.inside(body, [&] {
        for (double x : {38.0, 50.0, 62.0})
            c.stroke(put(Path::lines({{x, 34}, {x - 6, 66}})), Tone{0x7A3A14, 0.7}, 4);
    });
    c.fill(put(Path::circle({22, 46}, 4)), kInk);
}

void wind(Canvas& c) {
    // The first entry names the pair type so that the list can be deduced. Later curls lie over
    // earlier ones, and each gradient spans its own curl, from at.y to at.y + size.
    for (const auto& [at, size] : {std::pair{Point{2, 2}, 58.0}, {{38, 14}, 60.0}, {{14, 42}, 56.0}}) {
        const Path curl = waveCurl(at, size);
        c.stroke(curl, kInk, 6);
        c.fill(curl, Paint::down(at.y, at.y + size, 0xFFFFFF, kShallows));
    }
}

void starfish(Canvas& c) {
    std::vector<Point> arms;
    const Path star = Path::star({50, 54}, 48, 5, 0.5);
    // The star serves only as a source of corners, which blob() then joins into soft arms. The
    // closing step is skipped because it adds no corner of its own.
    for (const Path::Step& step : star.steps()) {
        if (step.kind != Path::Kind::Close)
            arms.push_back(step.points[0]);
    }
    solid(c, Path::blob(arms, 0.8), 0xFF9A5A, {.outline = 3.5, .gloss = 0.7});
    for (Point at : {Point{50, 22}, {24, 46}, {76, 46}, {34, 80}, {66, 80}})
        c.fill(Path::circle(at, 3.4), Tone{0xFFE2B0, 0.9});
    face(c, {50, 52}, 12);
}

void seahorse(Canvas& c) {
    // The fin comes first so that the body hides its root.
    solid(
        c,
        Path().move({66, 40}).curve({88, 36}, {94, 54}, {84, 68}).curve({78, 62}, {70, 62}, {62, 64}).close(),
        0xFFE27A, {.outline = 2.5});
    // The tail rolls up below the belly.
    const Path tail =
        Path().move({58, 64}).curve({62, 84}, {44, 98}, {32, 88}).curve({24, 80}, {34, 70}, {41, 78});
    // The tail is an open line, so it gets its rim from two strokes: (19 - 12) / 2 = 3.5 on each
    // side, the number used for the body's outline. It begins at (58, 64), inside the body painted
    // next.
    c.stroke(tail, kInk, 19);
    c.stroke(tail, Color{0xF0A040}, 12);
    const Path body =
        Path().move({42, 40}).curve({34, 56}, {40, 74}, {54, 76}).curve({72, 76}, {76, 52}, {66, 34}).close();
    solid(c, body, 0xFFB84E, {.outline = 3.5, .shadow = 0});
    for (double y : {50.0, 60.0, 69.0})
        c.stroke(Path().move({42, y}).bend({50, y + 6}, {58, y}), Tone{0xB0601C, 0.6}, 3);
    solid(c,
          Path()
              .move({40, 4})
              .line({50, 14})
              .line({60, 2})
              .line({66, 14})
              .line({78, 8})
              .line({76, 24})
              .line({40, 22})
              .close(),
          0xFF7A5A, {.outline = 2.5, .shadow = 0});
    // The snout ends at x 42 and the head's circle begins at x 32, so the head must follow to
    // cover the joint. These parts have no shadow, which would otherwise darken the body where
    // they overlap.
    solid(c, Path::box({6, 32, 36, 14}, 7), 0xFFB84E, {.outline = 3.5, .shadow = 0});
    solid(c, Path::circle({54, 32}, 22), 0xFFC25E, {.outline = 3.5, .shadow = 0, .gloss = 0.7});
    c.fill(Path::oval({48, 30}, 5, 7), kInk);
    c.fill(Path::circle({46.5, 27.5}, 2.2), Color{0xFFFFFF});
    c.fill(Path::circle({56, 42}, 5), Tone{0xFF6A6A, 0.55});
}

} // namespace

// Yields nullptr for icons outside this group, so the result needs a check before the call.
IconPainter seaPainter(Icon icon) {
    switch (icon) {
        case Icon::Map:
            return map;
        case Icon::Bottle:
            return bottle;
        case Icon::Fish:
            return fish;
        case Icon::Wind:
            return wind;
        case Icon::Starfish:
            return starfish;
        case Icon::Seahorse:
            return seahorse;
        default:
            return nullptr;
    }
}

} // namespace content
