#include <cmath>

#include "content/figures/Parts.h"

namespace content::figure {
namespace {

using namespace palette;

void strands(Canvas& canvas, const Path& hair, Color color, const std::vector<Path>& lines) {
    canvas.inside(hair, [&] {
        for (const Path& line : lines)
            canvas.stroke(line, Tone{shaded(color, 0.6), 0.45}, 1.8);
    });
}

// The band of light round the head that makes hair shine.
void shine(Canvas& canvas, const Path& hair, Color color) {
    canvas.inside(hair, [&] {
        const Path band = spiked({{-62, -28},
                                  {-52, -46},
                                  {-40, -44},
                                  {-30, -58},
                                  {-16, -54},
                                  {-4, -64},
                                  {10, -57},
                                  {22, -62},
                                  {30, -50},
                                  {44, -52},
                                  {58, -30},
                                  {46, -38},
                                  {34, -37},
                                  {22, -47},
                                  {8, -44},
                                  {-6, -49},
                                  {-20, -40},
                                  {-34, -42},
                                  {-44, -30}},
                                 0.05);
        canvas.layer({.alpha = 0.62, .blur = 0.8}, [&] { canvas.fill(band, mix(color, 0xFFFFFF, 0.6)); });
        canvas.fill(Path()
                        .move({70, -90})
                        .curve({40, -60}, {48, -10}, {44, 80})
                        .line({90, 80})
                        .line({90, -90})
                        .close(),
                    Tone{shaded(color, 0.7), 0.3});
    });
}

void tail(Canvas& canvas, const Look& look, double side, double drop) {
    const Path hair = Path()
                          .move({50 * side, -48})
                          .curve({70 * side, -76}, {104 * side, -56}, {110 * side, -8})
                          .curve({114 * side, 40}, {108 * side, 70 + drop}, {88 * side, 112 + drop})
                          .bend({92 * side, 96 + drop}, {88 * side, 84 + drop})
                          .bend({82 * side, 104 + drop}, {66 * side, 110 + drop})
                          .curve({76 * side, 70}, {78 * side, 20}, {70 * side, -10})
                          .curve({66 * side, -26}, {58 * side, -32}, {50 * side, -34})
                          .close();
    part(canvas, hair, look.hair);
    canvas.inside(hair, [&] {
        for (double x : {74.0, 86.0, 97.0})
            canvas.stroke(
                Path()
                    .move({58 * side, -40})
                    .curve({(x - 4) * side, -34}, {(x + 6) * side, 20}, {(x - 8) * side, 96 + drop}),
                Tone{shaded(look.hair, 0.6), 0.45}, 1.8);
        canvas.stroke(
            Path().move({70 * side, -44}).curve({94 * side, -36}, {100 * side, 0}, {100 * side, 30}),
            Tone{lit(look.hair, 0.6), 0.6}, 4);
    });
    part(canvas, Path::oval({52 * side, -40}, 8, 10), look.trim);
}

std::vector<Path> hangingLines(double length) {
    std::vector<Path> lines;
    for (double x : {-62.0, -44.0, 44.0, 62.0})
        lines.push_back(
            Path().move({x * 0.7, -40}).curve({x * 1.2, 0}, {x * 1.15, length * 0.6}, {x, length}));
    return lines;
}

} // namespace

void paintFrontHair(Canvas& canvas, const Look& look) {
    const Path hair = fringePath(look);
    part(canvas, hair, look.hair);
    shine(canvas, hair, look.hair);
    std::vector<Path> lines;
    for (double x : {-40.0, -22.0, -6.0, 12.0, 28.0, 42.0})
        lines.push_back(
            Path().move({4 + x * 0.12, -80}).curve({x * 0.7, -66}, {x * 1.05, -40}, {x * 1.1, -8}));
    strands(canvas, hair, look.hair, lines);
    if (look.mane == Mane::Braid) {
        // Over the shoulder, in front of the clothes.
        for (int i = 0; i < 6; ++i)
            part(canvas,
                 Path::oval({52 + std::sin(i * 0.9) * 3, 52.0 + i * 17}, 13 - i * 0.9, 12)
                     .turned(i % 2 ? 0.07 : -0.07, {52, 52.0 + i * 17}),
                 look.hair);
        part(canvas, Path::box({43, 146, 17, 8}, 3), look.trim);
        part(canvas, Path::blade({51, 152}, {58, 166}, {49, 182}, 16, 0.35), look.hair);
    }
}

void paintBackHair(Canvas& canvas, const Look& look) {
    const Color color = shaded(look.hair, 0.22);
    const auto fall = [&](const Path& path, double length) {
        part(canvas, path, color);
        strands(canvas, path, color, hangingLines(length));
    };
    switch (look.mane) {
        case Mane::Bob:
            return fall(Path()
                            .move({0, -74})
                            .curve({-70, -74}, {-76, 0}, {-74, 52})
                            .curve({-64, 70}, {-44, 70}, {-34, 62})
                            .line({34, 62})
                            .curve({44, 70}, {64, 70}, {74, 52})
                            .curve({76, 0}, {70, -74}, {0, -74})
                            .close(),
                        66);
        case Mane::Long:
        case Mane::Braid:
            return fall(Path()
                            .move({0, -74})
                            .curve({-60, -74}, {-74, -20}, {-78, 40})
                            .curve({-80, 90}, {-84, 130}, {-98, 172})
                            .bend({-84, 172}, {-74, 162})
                            .bend({-74, 182}, {-62, 196})
                            .bend({-52, 186}, {-46, 170})
                            .line({46, 170})
                            .bend({52, 186}, {62, 196})
                            .bend({74, 182}, {74, 162})
                            .bend({84, 172}, {98, 172})
                            .curve({84, 130}, {80, 90}, {78, 40})
                            .curve({74, -20}, {60, -74}, {0, -74})
                            .close(),
                        170);
        case Mane::Wavy:
            return fall(Path::blob({{0, -74},
                                    {-50, -58},
                                    {-72, -10},
                                    {-68, 26},
                                    {-92, 62},
                                    {-80, 98},
                                    {-100, 140},
                                    {-72, 168},
                                    {0, 150},
                                    {72, 168},
                                    {100, 140},
                                    {80, 98},
                                    {92, 62},
                                    {68, 26},
                                    {72, -10},
                                    {50, -58}}),
                        150);
        case Mane::Tail:
            return tail(canvas, look, 1, 30);
        case Mane::TwinTails:
            tail(canvas, look, -1, 10);
            return tail(canvas, look, 1, 10);
        case Mane::Spikes:
            return fall(spiked({{0, -70},
                                {-46, -56},
                                {-96, -40},
                                {-74, -16},
                                {-104, 18},
                                {-72, 24},
                                {-86, 66},
                                {-50, 56},
                                {0, 70},
                                {50, 56},
                                {86, 66},
                                {72, 24},
                                {104, 18},
                                {74, -16},
                                {96, -40},
                                {46, -56}},
                               0.08),
                        50);
        case Mane::Buns:
            for (double side : {-1.0, 1.0}) {
                part(canvas, Path::circle({50 * side, -70}, 23), look.hair);
                canvas.stroke(Path::arc({50 * side, -70}, 13, 0.1, 0.75), Tone{shaded(look.hair, 0.6), 0.5},
                              2);
            }
            return fall(
                Path::blob(
                    {{0, -72}, {-50, -52}, {-66, 0}, {-58, 44}, {0, 50}, {58, 44}, {66, 0}, {50, -52}}),
                40);
        default:
            return fall(
                Path::blob(
                    {{0, -72}, {-48, -54}, {-62, -4}, {-54, 36}, {0, 40}, {54, 36}, {62, -4}, {48, -54}}),
                36);
    }
}

} // namespace content::figure
