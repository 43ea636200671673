/*
 * Holds the drawing pieces that the team screens share. Those with settings of their own mostly
 * return a Draw that keeps copies of them and runs later; rowPlate and captainMark draw at once
 * and are themselves passed as a Draw. These pieces take their sizes from the canvas, so one
 * serves several pictures, while beams gets its measures as arguments.
 */
#include "content/recipes/team/Parts.h"

namespace content::team {

using namespace palette;

Lettering smallWords(double size, Color color) {
    return {.size = size,
            .paint = color,
            .face = Lettering::Face::Sans,
            .outline = {kInk, 0.9},
            .outlineWidth = size * 0.07};
}

Draw named(Icon symbol, std::string name) {
    return [=](Canvas& canvas) {
        // The height sets the rest: at 100 by 34 the icon is 34 square, the letters have size
        // 23.12 and the words begin at 37 with 63 left. The canvas must be wider than its height
        // plus 3.
        const double side = canvas.height();
        icon(canvas, symbol, {0, 0, side, side});
        Lettering words = smallWords(side * 0.68);
        words.align = Lettering::Align::Left;
        canvas.write(name, {side + 3, 0, canvas.width() - side - 3, side}, words);
    };
}

Draw banner(std::string text, Color color) {
    return [=](Canvas& canvas) {
        const double height = canvas.height();
        ribbon(canvas, {3, 3, canvas.width() - 6, height - 6}, color);
        canvas.write(text, {height, 3, canvas.width() - 2 * height, height * 0.72},
                     {.size = height * 0.48, .paint = kGoldLight, .outlineWidth = 2, .spacing = 2});
    };
}

Draw socket(double corner) {
    return [=](Canvas& canvas) {
        const Rectangle area{2, 2, canvas.width() - 4, canvas.height() - 4};
        hollow(canvas, area, corner, {kNight, 0.8});
        canvas.stroke(Path::box(area, corner), Tone{kGold, 0.6}, 1.5);
    };
}

void rowPlate(Canvas& canvas) {
    const Path edge = Path::box({3, 2, canvas.width() - 6, canvas.height() - 5}, 14);
    canvas.shadow(edge, {.tone = {0x040A14, 0.6}, .blur = 2, .offset = {0, 1}});
    canvas.fill(edge, Paint::down(0, canvas.height(), 0x1D5671, 0x123650));
    // The dark line is wider than the gold one on the same path, so about 0.95 of it shows on
    // either side.
    canvas.stroke(edge, Tone{kInk, 0.9}, 3.5);
    canvas.stroke(edge, goldPaint(0, canvas.height()), 1.6);
}

void beams(Canvas& canvas, Point middle, double reach, int count, Tone tone) {
    const double halfWidth = reach * 1.4 / count;
    const Path beam =
        Path::polygon({middle, middle + Point{reach, -halfWidth}, middle + Point{reach, halfWidth}});
    // The half step keeps beams off the axes when count divides by 4, so a quarter of 24 holds 6
    // whole beams. Odd ones fade out at 0.8 of the reach; an even count keeps long and short
    // alternating all the way round.
    for (int index = 0; index < count; ++index) {
        canvas.fill(beam.turned((index + 0.5) / count, middle),
                    Paint::round(middle, reach * (index % 2 ? 0.8 : 1), tone, {tone.color, 0}));
    }
}

void captainMark(Canvas& canvas) {
    const double side = canvas.width();
    const Point middle{side / 2, side / 2};
    golden(canvas, Path::circle(middle, side / 2 - 4), {.outline = 1.5});
    solid(canvas, Path::circle(middle, side / 2 - 8), kCrimson, {.outline = 1, .shadow = 0});
    icon(canvas, Icon::Crown, {side * 0.17, side * 0.13, side * 0.66, side * 0.66});
}

} // namespace content::team
