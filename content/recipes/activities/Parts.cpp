/*
 * Builds the lettering, painters and atlas parts that the recipes of the activities share.
 * Functions that return a Draw paint nothing themselves: they copy their arguments into a closure
 * that runs later on a canvas of the entry's size. backdrop is the common ground: posterScene and
 * addLevelParts paint on it and hand it what belongs inside the rim. addLevelParts turns one
 * Levels value into a whole set of entries.
 */
#include "content/recipes/activities/Parts.h"

#include <algorithm>

#include "content/figures/Figure.h"
#include "content/kit/Buttons.h"
#include "content/kit/Palette.h"
#include "content/kit/Solid.h"

namespace content::activities {

using namespace palette;

// The gradient, outline and spacing all grow with the size. At 42 the colours run from -21 to 21
// and the outline is 3 wide.
Lettering heading(double size, Lettering::Align align) {
    return {.size = size,
            .paint = Paint::down(-size / 2, size / 2, {{0, 0xFFFFFF}, {0.5, 0xFFE27A}, {1, 0xFF9A3A}}),
            .outline = {0x2A100C, 1},
            .outlineWidth = size / 14,
            .shadowAlpha = 0.7,
            .spacing = size / 14,
            .align = align};
}

Lettering plain(double size, Color color, Lettering::Align align) {
    return {.size = size,
            .paint = color,
            .face = Lettering::Face::Sans,
            .outline = {0x2A100C, 0.85},
            .outlineWidth = 1.5,
            .align = align};
}

// The closure holds copies, so temporary strings may be passed.
Draw words(std::string text, Lettering lettering) {
    return [=](Canvas& canvas) { canvas.write(text, canvas.area(), lettering); };
}

Draw words(std::vector<std::string> lines, Lettering lettering) {
    return [=](Canvas& canvas) {
        hollow(canvas, canvas.area(), 12, {kNight, 0.6});
        // The lines share what is left after 8 above and below: three lines in a height of 106 get
        // (106 - 16) / 3 = 30 each.
        Rectangle line{14, 8, canvas.width() - 28, (canvas.height() - 16) / lines.size()};
        for (const std::string& text : lines) {
            canvas.write(text, line, lettering);
            line.y += line.height;
        }
    };
}

void addMedals(AtlasPlan& atlas, const std::string& prefix, double size) {
    int rank = 0;
    // The order of the metals is the order of the ranks. The rank is raised before it is used, so
    // gold becomes 1, and the closure copies the number, as the loop has moved on when it paints.
    for (const Color metal : {kGold, kSteel, kWoodLight}) {
        const std::string number = std::to_string(++rank);
        atlas.add(prefix + "x" + number, {size, size}, [=](Canvas& canvas) {
            solid(canvas, Path::star({size / 2, size / 2}, size * 0.46, 12, 0.84), metal,
                  {.outline = 1.5, .shadow = 0});
            canvas.write(number, canvas.area(), plain(size * 0.56));
        });
    }
}

void portrait(Canvas& canvas, const std::string& card, Point face, double scale) {
    canvas.placed({.at = face, .scale = scale}, [&] { paintPortrait(canvas, card); });
}

void backdrop(Canvas& canvas, const Theme& theme, const std::function<void()>& front) {
    const double width = canvas.width();
    const Path rim = Path::box({3, 3, width - 6, canvas.height() - 6}, 16);
    canvas.inside(rim, [&] {
        // A low picture shows a strip from the middle of a higher scene instead of squeezing it.
        // At 622 by 160 the scene is 342.1 high and begins at -91, and the clip cuts off the rest.
        const double height = std::max(canvas.height(), width * 0.55);
        paintPlace(canvas, {0, (canvas.height() - height) / 2, width, height}, theme.place,
                   {.hour = theme.hour, .horizon = 0.55, .seed = 3});
        // The tint starts at 15% of the width and reaches 0.6 at 49% (0.15 + 0.4 * 0.85), which
        // leaves the figure on the left clear.
        canvas.fill(Paint::line(
            {width * 0.15, 0}, {width, 0},
            {{0, {theme.color, 0}}, {0.4, {theme.color, 0.6}}, {1, {shaded(theme.color, 0.4), 0.85}}}));
        // Runs inside the clip and before the rim, so whatever it paints is cut at the rim and
        // covered by it. An empty function is allowed.
        if (front)
            front();
    });
    // The box lies 3 inside the picture, so half of this stroke just fits. The narrower gold on
    // top leaves 1.25 of ink on both sides.
    canvas.stroke(rim, kInk, 6);
    canvas.stroke(rim, goldPaint(0, canvas.height()), 3.5);
}

Draw posterScene(const Poster& poster) {
    return [=](Canvas& canvas) {
        // Height alone sets the scale: at 108 the unit is 0.675, which puts the face at y 51.3
        // with a scale of 0.459. The distance from the left stays 100.
        const double unit = canvas.height() / 160;
        const Point face{100, 76 * unit};
        backdrop(canvas, poster.theme, [&] {
            canvas.fill(Path::circle(face, 110), Paint::round(face, 110, {0xFFF6D0, 0.7}, {0xFFF6D0, 0}));
            portrait(canvas, poster.card, face, 0.68 * unit);
        });
        // Painted after the backdrop, so the icon and the sparkle lie over the rim and are not
        // clipped.
        icon(canvas, poster.icon, {canvas.width() - 102, 14, 84, 84});
        sparkle(canvas, {canvas.width() - 24, 22}, 10);
    };
}

Draw posterWords(const Poster& poster) {
    return [=](Canvas& canvas) {
        // The title shrinks with the height, while the text keeps its size and hangs from the
        // bottom. At a height of 82 the title's box ends near 51 and the text begins at 52.
        const double unit = canvas.height() / kPosterWords.height;
        canvas.write(poster.title, {6, 2, 300, 56 * unit}, heading(46 * unit, Lettering::Align::Left));
        canvas.write(poster.text, {8, canvas.height() - 30, 310, 28},
                     plain(20, 0xFFF8E0, Lettering::Align::Left));
    };
}

// The closures copy what they use, so the Levels value may be a temporary. Its emblem must be set,
// since calling an empty std::function throws.
void addLevelParts(AtlasPlan& atlas, const Levels& levels) {
    constexpr auto kLeft = Lettering::Align::Left;
    atlas.add("title", {220, 50}, title(levels.title));
    atlas.add("title_image", {600, 274}, [levels](Canvas& canvas) {
        backdrop(canvas, levels.theme);
        canvas.write(levels.motto, {226, 14, 356, 50}, heading(36));
    });
    atlas.add(levels.hostPicture, {224, 259},
              [card = levels.hostCard](Canvas& canvas) { portrait(canvas, card, {112, 112}, 0.8); });
    atlas.add("explain", {356, 106}, words(levels.explanation, plain(20, 0xFFF8E0, kLeft)));
    atlas.add("label1", {96, 36}, words("可获得", heading(26)));
    atlas.add("btn", {140, 60}, button(ButtonStyle::Main, levels.play));
    atlas.add("font1/l", {84, 34}, [](Canvas& canvas) {
        icon(canvas, Icon::Energy, {0, 1, 32, 32});
        canvas.write("体力", {34, 0, 50, 34}, plain(21));
    });
    atlas.add("font/l", {92, 34}, words("剩余次数", plain(21)));
    atlas.addGlyphs("font1/", "0123456789", 34, numerals(28));
    atlas.addGlyphs("font/", "0123456789", 34, numerals(28, 0x9BE564));
    for (int i = 0; i < 3; ++i) {
        const std::string level = std::to_string(i + 1);
        // Names and the emblem count levels from 1, the arrays from 0: item_bg1 takes themes[0]
        // and calls the emblem with 1.
        atlas.add("item_bg" + level, {600, 148}, [levels, i](Canvas& canvas) {
            backdrop(canvas, levels.themes[i], [&] {
                levels.emblem(canvas, i + 1);
                canvas.fill(Path::box({156, 89, 322, 40}, 12), Tone{kNight, 0.55}); // Behind the figures.
            });
        });
        atlas.add("item_names/" + level, {260, 60}, [name = levels.names[i]](Canvas& canvas) {
            canvas.write(name, {5, 0, 255, 60}, heading(42, kLeft)); // The outline needs room.
        });
    }
}

} // namespace content::activities
