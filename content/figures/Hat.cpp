#include "content/figures/Parts.h"

namespace content::figure {
namespace {

using namespace palette;

void feather(Canvas& canvas, Point from, Point over, Point to, Color color, double width = 20) {
    part(canvas, Path::blade(from, over, to, width, 0.55), color);
    canvas.stroke(Path().move(from).bend(over, to), Tone{0xFFFFFF, 0.7}, 1.6);
}

void flower(Canvas& canvas, Point at, double size, Color color) {
    for (int i = 0; i < 5; ++i)
        part(canvas, Path::oval(at + Point{0, -size * 0.6}, size * 0.42, size * 0.55).turned(i / 5.0, at),
             color, 0.18);
    part(canvas, Path::circle(at, size * 0.28), kGold);
}

void bandana(Canvas& canvas, const Look& look) {
    part(canvas, spiked({{56, -36}, {92, -30}, {84, -12}, {98, 8}, {62, -14}}, 0.1), look.trim);
    const Path cloth = Path()
                           .move({-64, -20})
                           .curve({-74, -96}, {74, -96}, {64, -20})
                           .curve({40, -48}, {-40, -48}, {-64, -20})
                           .close();
    part(canvas, cloth, look.trim);
    canvas.inside(cloth, [&] {
        for (Point at : {Point{-40, -52}, {-14, -66}, {16, -68}, {42, -50}})
            canvas.fill(Path::circle(at, 5), Color{0xFFFFFF});
    });
}

void straw(Canvas& canvas, const Look& look) {
    const Path brim = Path::blob(
        {{-104, -28}, {-50, -50}, {0, -56}, {50, -50}, {104, -28}, {56, -26}, {0, -34}, {-56, -26}});
    const Path crown = Path()
                           .move({-56, -44})
                           .curve({-60, -108}, {60, -108}, {56, -44})
                           .curve({20, -54}, {-20, -54}, {-56, -44})
                           .close();
    part(canvas, crown, 0xEFC56E);
    canvas.inside(crown, [&] {
        for (double y = -104; y < -40; y += 7)
            canvas.stroke(Path().move({-70, y + 14}).bend({0, y - 4}, {70, y + 14}), Tone{0xA06A28, 0.5},
                          1.4);
        canvas.stroke(Path().move({-60, -50}).bend({0, -62}, {60, -50}), mix(look.cloth, look.trim, 0.25),
                      13);
    });
    part(canvas, brim, 0xEFC56E);
    canvas.inside(brim, [&] {
        for (double y : {-48.0, -41.0, -34.0})
            canvas.stroke(Path().move({-110, y + 20}).bend({0, y - 16}, {110, y + 20}), Tone{0xA06A28, 0.5},
                          1.4);
    });
    part(canvas, Path::star({-44, -58}, 12, 5, 0.6), 0xFFF3E0, 0.1);
}

void tricorn(Canvas& canvas, const Look& look) {
    const Color felt = mix(look.cloth, 0x241A20, 0.65);
    feather(canvas, {40, -66}, {86, -124}, {112, -76}, 0xFFF6E6, 26);
    part(canvas, Path().move({-52, -50}).curve({-48, -112}, {48, -112}, {52, -50}).close(), felt);
    const Path brim = Path()
                          .move({-98, -34})
                          .curve({-76, -80}, {-30, -84}, {0, -96})
                          .curve({30, -84}, {76, -80}, {98, -34})
                          .curve({60, -44}, {-60, -44}, {-98, -34})
                          .close();
    part(canvas, brim, lit(felt, 0.08));
    canvas.inside(brim, [&] { canvas.stroke(brim, look.trim, 7); });
    canvas.fill(Path::circle({0, -66}, 10), Color{0xFFF6E6});
    canvas.fill(Path::box({-6, -60, 12, 9}, 2), Color{0xFFF6E6});
    for (double x : {-4.0, 4.0})
        canvas.fill(Path::circle({x, -66}, 2.8), felt);
}

void witch(Canvas& canvas, const Look& look) {
    const Color felt = shaded(look.cloth, 0.25);
    const Path cone = Path()
                          .move({-54, -44})
                          .curve({-40, -84}, {-16, -112}, {22, -126})
                          .curve({44, -132}, {62, -118}, {70, -104})
                          .curve({50, -112}, {40, -104}, {54, -44})
                          .close();
    part(canvas, cone, felt, 0.4);
    canvas.inside(cone, [&] {
        canvas.stroke(Path().move({-64, -50}).bend({0, -66}, {64, -50}), look.trim, 13);
    });
    const Path brim = Path::blob(
        {{-112, -26}, {-50, -50}, {0, -56}, {50, -50}, {112, -26}, {56, -28}, {0, -36}, {-56, -28}});
    part(canvas, brim, felt, 0.3);
    golden(canvas, Path::star({-6, -64}, 11), {.outline = 2});
}

void circlet(Canvas& canvas, const Look& look) {
    const Path band =
        Path().move({-58, -22}).bend({0, -60}, {58, -22}).line({56, -30}).bend({0, -70}, {-56, -30}).close();
    part(canvas, band, look.trim);
    part(canvas, Path::polygon({{0, -62}, {9, -48}, {0, -30}, {-9, -48}}), look.iris);
    canvas.fill(Path::polygon({{0, -60}, {0, -46}, {-7, -48}}), Tone{0xFFFFFF, 0.7});
}

void crown(Canvas& canvas, const Look&) {
    golden(canvas,
           Path::polygon(
               {{-46, -54}, {-54, -100}, {-26, -80}, {0, -114}, {26, -80}, {54, -100}, {46, -54}, {0, -64}}),
           {.outline = 2.4});
    for (Point at : {Point{-54, -102}, {0, -116}, {54, -102}})
        part(canvas, Path::circle(at, 5.5), kCoral);
    part(canvas, Path::polygon({{0, -90}, {7, -79}, {0, -68}, {-7, -79}}), 0x3E9CF0);
}

void blossom(Canvas& canvas, const Look& look) {
    for (double turn : {0.05, 0.2})
        part(canvas, Path::blade({46, -46}, {66, -58}, {84, -44}, 15).turned(turn, {46, -46}), kLeaf);
    flower(canvas, {46, -46}, 21, mix(look.trim, 0xFF7A9A, 0.6));
    flower(canvas, {24, -62}, 13, 0xFFFFFF);
}

void feathers(Canvas& canvas, const Look& look) {
    const Color colors[] = {look.cloth, 0xFFF6E6, look.trim, 0xFFF6E6, look.cloth};
    for (int i = 0; i < 5; ++i) {
        const double x = (i - 2) * 24;
        feather(canvas, {x * 0.7, -60}, {x * 1.1, -100}, {x * 1.5, -124 + std::abs(i - 2) * 12.0}, colors[i],
                22);
    }
    const Path band =
        Path().move({-60, -24}).bend({0, -66}, {60, -24}).line({57, -40}).bend({0, -84}, {-57, -40}).close();
    part(canvas, band, kWood);
    canvas.inside(band, [&] {
        for (int i = -4; i <= 4; ++i)
            canvas.fill(Path::polygon({{i * 13.0 - 5, -40 - (16 - i * i) * 0.8},
                                       {i * 13.0, -52 - (16 - i * i) * 0.8},
                                       {i * 13.0 + 5, -40 - (16 - i * i) * 0.8}}),
                        look.trim);
    });
}

void goggles(Canvas& canvas, const Look& look) {
    canvas.stroke(Path().move({-62, -26}).bend({0, -74}, {62, -26}), kInk, 14);
    canvas.stroke(Path().move({-62, -26}).bend({0, -74}, {62, -26}), kWood, 9);
    for (double x : {-21.0, 21.0}) {
        part(canvas, Path::circle({x, -52}, 19), look.trim);
        part(canvas, Path::circle({x, -52}, 13), 0x58C8E0);
        canvas.fill(Path::oval({x - 4, -57}, 5, 3.4).turned(-0.1, {x - 4, -57}), Tone{0xFFFFFF, 0.85});
    }
}

void catEars(Canvas& canvas, const Look& look) {
    for (double side : {-1.0, 1.0}) {
        part(canvas,
             Path()
                 .move({18 * side, -74})
                 .bend({32 * side, -106}, {58 * side, -118})
                 .bend({68 * side, -84}, {58 * side, -42})
                 .close(),
             look.hair);
        canvas.fill(Path()
                        .move({32 * side, -76})
                        .bend({40 * side, -96}, {54 * side, -104})
                        .bend({58 * side, -82}, {52 * side, -60})
                        .close(),
                    Color{0xFFB0A8});
    }
}

void horns(Canvas& canvas, const Look&) {
    for (double side : {-1.0, 1.0}) {
        const Path horn = Path()
                              .move({30 * side, -62})
                              .curve({60 * side, -70}, {86 * side, -90}, {78 * side, -124})
                              .curve({104 * side, -90}, {90 * side, -46}, {52 * side, -38})
                              .close();
        part(canvas, horn, 0xF0E2C4, 0.45);
        canvas.inside(horn, [&] {
            for (double t : {0.25, 0.45, 0.65})
                canvas.stroke(
                    Path::lines({{(40 + t * 40) * side, -90 - t * 20}, {(60 + t * 50) * side, -40 - t * 40}}),
                    Tone{0x8A6A3C, 0.6}, 2);
        });
    }
}

using Painter = void (*)(Canvas&, const Look&);

Painter frontOf(Hat hat) {
    static const Painter kFronts[] = {nullptr, bandana, straw,    tricorn, witch,   circlet,
                                      crown,   blossom, feathers, goggles, nullptr, nullptr};
    return kFronts[static_cast<int>(hat)];
}

} // namespace

void paintHatBehind(Canvas& canvas, const Look& look) {
    if (look.hat == Hat::Horns)
        horns(canvas, look);
    if (look.hat == Hat::CatEars)
        catEars(canvas, look);
}

void paintHat(Canvas& canvas, const Look& look) {
    if (Painter paint = frontOf(look.hat))
        paint(canvas, look);
}

} // namespace content::figure
