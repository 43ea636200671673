/*
 * Stacks the parts of a figure into an adventurer and sets him into a card, a head picture or a
 * portrait. paintFigure fixes the order from cloak to hands; paintCard and paintHead choose place
 * and scale and pass it on as the sitter. The two functions for surroundings lay background and
 * sitter inside a rounded window, and paintCardFrame then covers the window's cut edge. quality is
 * a direct index into kQuality, so it must lie within that table; from 3, 4 and 6 on it also adds
 * ornament.
 */
#include "content/figures/Figure.h"

#include <algorithm>

#include "content/figures/Beast.h"
#include "content/figures/Parts.h"
#include "content/kit/Dice.h"

namespace content {
namespace {

using namespace palette;

constexpr double kCorner = 16;
constexpr double kDistance = 1.8; // How blurred the ground behind a sitter is.
constexpr double kHeadOnCard = 1.1;
constexpr double kBeastInPortrait = 0.82; // They are broader than people.

// The rarer the card, the more light stands behind its figure.
void cardLight(Canvas& canvas, int quality) {
    const Color color = kQuality[quality];
    const Point centre{160, 170};
    if (quality >= 4) {
        // Each ray sits 1/14 turn, about 25.7 degrees, after the last and is about 9 degrees wide,
        // so dark gaps remain between them.
        for (int i = 0; i < 14; ++i) {
            const Path ray = Path::polygon({centre, centre + Point{330, -26}, centre + Point{330, 26}})
                                 .turned(i / 14.0 + 0.02, centre);
            canvas.fill(ray,
                        Paint::round(centre, 330,
                                     {{0, {lit(color, 0.7), 0.7}}, {0.6, {color, 0.25}}, {1, {color, 0}}}));
        }
    }
    canvas.fill(Paint::round(
        centre, 230, {{0, {lit(color, 0.8), 0.55}}, {0.6, {color, 0.2}}, {1, {shaded(color, 0.8), 0.35}}}));
}

// Golden curls in the corners, and a jewel on top: for the rarest cards.
void filigree(Canvas& canvas) {
    const Rectangle area = canvas.area();
    for (bool isRight : {false, true}) {
        for (bool isBottom : {false, true}) {
            // The curls are written for the top left corner only; flips about the middle of the
            // area carry them to the other three.
            const auto placed = [&](const Path& path) {
                const Path across = isRight ? path.mirrored(area.width / 2) : path;
                return isBottom ? across.scaled(1, -1, {0, area.height / 2}) : across;
            };
            const Path curls[] = {
                Path().move({14, 66}).curve({16, 40}, {40, 16}, {66, 14}),
                Path().move({14, 66}).curve({30, 62}, {34, 44}, {22, 42}).curve({16, 44}, {20, 52}, {24, 50}),
                Path()
                    .move({66, 14})
                    .curve({62, 30}, {44, 34}, {42, 22})
                    .curve({44, 16}, {52, 20}, {50, 24})};
            // All ink goes down before any gold, or the dark edge of one curl would cut across the
            // gold of another.
            for (const Path& curl : curls)
                canvas.stroke(placed(curl), kInk, 6);
            // The gold is not flipped with the path: at height 420 it runs from 350 to 410 below
            // and from 10 to 70 above, downward in both.
            for (const Path& curl : curls)
                canvas.stroke(placed(curl),
                              goldPaint(isBottom ? area.height - 70 : 10, isBottom ? area.height - 10 : 70),
                              3);
        }
    }
    const Point top{area.width / 2, 12};
    golden(
        canvas,
        Path::polygon({top + Point{-34, -4}, top + Point{0, -12}, top + Point{34, -4}, top + Point{0, 16}}),
        {.outline = 1.4});
    solid(canvas,
          Path::polygon({top + Point{-9, 0}, top + Point{0, -9}, top + Point{9, 0}, top + Point{0, 11}}),
          kCrimson, {.outline = 1.2, .shadow = 0, .gloss = 0.9});
}

// Motes of light that drift before the figures of rare cards.
void motes(Canvas& canvas, int quality) {
    // The seed depends on quality alone, so cards of one quality share a pattern; an added or
    // reordered draw shifts all that follow.
    Dice dice(quality * 31);
    const Color color = lit(kQuality[quality], 0.6);
    const Rectangle area = canvas.area();
    // Nine motes for each step above 3: quality 4 gets 9, quality 6 gets 27. Odd ones go left,
    // even ones right.
    for (int i = 0; i < (quality - 3) * 9; ++i) {
        // At the sides: none of them hides a face.
        const double across = dice.between(0.04, 0.3);
        const Point at{(i % 2 ? across : 1 - across) * area.width, dice.between(0.08, 0.94) * area.height};
        const double radius = dice.between(2.5, 9);
        // Motes wider than 6 keep a faint rim; smaller ones fade out completely.
        canvas.fill(Path::circle(at, radius),
                    Paint::round(at, radius, {color, 0.75}, {color, radius > 6 ? 0.12 : 0}));
        if (i % 5 == 0)
            sparkle(canvas, at, dice.between(7, 12), 0.9);
    }
}

} // namespace

void paintFigure(Canvas& canvas, const Look& look, double headScale) {
    const bool isOld = look.build == Build::Elder;
    const Point stoop = isOld ? Point{look.faces * 7, 9} : Point{};
    // Scales and tilts the head about (0, 56), near the chin, so that it stays on the neck. The
    // inner step back by 56 returns the face to 0: at scale 1.1 the chin point holds still while
    // the middle of the face rises by 5.6.
    const auto head = [&](const Canvas::Painting& painting) {
        canvas.placed({.at = Point{0, 56} + stoop,
                       .scale = figure::headScale(look) * headScale,
                       .turns = look.tilt + (isOld ? look.faces * 0.012 : 0)},
                      [&] {
                          canvas.placed({.at = {0, -56}}, painting);
                      });
    };
    figure::paintCloak(canvas, look);
    // Shares the head's placing but is painted apart from it, so that the body can cover it.
    head([&] { figure::paintBackHair(canvas, look); });
    figure::paintBack(canvas, look);
    figure::paintBody(canvas, look);
    head([&] {
        canvas.turned({.halfWidth = 64, .by = {look.faces * 7, 0}}, [&] {
            figure::paintHatBehind(canvas, look);
            figure::paintHead(canvas, look);
            figure::paintFrontHair(canvas, look);
            figure::paintHat(canvas, look);
        });
    });
    figure::paintHands(canvas, look);
}

// Rough frames for plain cards, gold and jewels for rare ones.
void paintCardFrame(Canvas& canvas, int quality) {
    const Rectangle area = canvas.area();
    // Width alone decides: a head picture must be narrower than 200 to get the simple frame.
    const bool isHead = area.width < 200;
    const Color color = kQuality[quality];
    if (isHead) {
        const Path window = Path::box({3, 3, area.width - 6, area.height - 6}, 13);
        canvas.stroke(window, kInk, 5);
        return canvas.stroke(window,
                             Paint::line({0, 0}, {area.width, area.height},
                                         {{0, lit(color, 0.7)}, {0.5, color}, {1, shaded(color, 0.3)}}),
                             3);
    }
    const Path outer = Path::box({2, 2, area.width - 4, area.height - 4}, kCorner);
    const Path inner = Path::box({12, 12, area.width - 24, area.height - 24}, kCorner - 6);
    // Ten wide and centred 7 from the edge, the band reaches from 2 to 12 and fills the space
    // between outer and inner.
    canvas.stroke(Path::box({7, 7, area.width - 14, area.height - 14}, kCorner - 3),
                  Paint::line({0, 0}, {area.width, area.height},
                              {{0, lit(color, 0.75)},
                               {0.3, color},
                               {0.5, lit(color, 0.5)},
                               {0.75, shaded(color, 0.25)},
                               {1, lit(color, 0.2)}}),
                  10);
    canvas.stroke(outer, kInk, 2.4);
    // Ink of 4 under gold of 2 leaves a dark edge of 1 on both sides.
    canvas.stroke(inner, Tone{kInk, 0.95}, 4);
    canvas.stroke(inner, goldPaint(0, area.height), 2);
    if (quality < 3)
        return;
    // Before the corner stars, which lie on top of the curls.
    if (quality >= 6)
        filigree(canvas);
    for (bool isRight : {false, true}) {
        for (bool isBottom : {false, true}) {
            const Point at{isRight ? area.width - 11 : 11, isBottom ? area.height - 11 : 11};
            golden(canvas, Path::star(at, 13, 4, 0.55, 0), {.outline = 1.4});
            solid(canvas, Path::circle(at, 4.6), color, {.outline = 1, .shadow = 0, .gloss = 0.9});
        }
    }
}

// The sitter is painted twice, first as his own shadow and then as himself, so the painting must
// give the same result both times.
void paintCardAround(Canvas& canvas, int quality, const Draw& scenery, const Canvas::Painting& sitter) {
    const Rectangle area = canvas.area();
    canvas.inside(Path::box({3, 3, area.width - 6, area.height - 6}, kCorner), [&] {
        // Scenery and tint share one layer, so only they are blurred; light and sitter stay sharp.
        canvas.layer({.blur = kDistance}, [&] {
            scenery(canvas);
            if (quality >= 4)
                canvas.tint(kQuality[quality], 0.3); // Else red light on a green wood is mud.
        });
        cardLight(canvas, quality);
        // The shadow that he throws on the air behind him.
        canvas.layer({.alpha = 0.4, .blend = Blend::Multiply, .blur = 7}, [&] {
            canvas.placed({.at = {4, 6}}, sitter);
        });
        canvas.layer({}, sitter);
        if (quality >= 4)
            motes(canvas, quality);
        // A quiet ground for the stars.
        canvas.layer({.blend = Blend::Multiply}, [&] {
            // Comes after the sitter and darkens him too: on a height of 420 it starts at 350 and
            // reaches 0.6 at 378.
            canvas.fill(Paint::down(area.height - 70, area.height,
                                    {{0, {kInk, 0}}, {0.4, {kInk, 0.6}}, {1, {kInk, 0.9}}}));
        });
    });
    paintCardFrame(canvas, quality);
}

void paintHeadAround(Canvas& canvas, int quality, const Canvas::Painting& sitter) {
    const double side = canvas.width();
    // The same inset and corner as the small window in paintCardFrame; change both together, or
    // the frame no longer covers the cut edge.
    const Path window = Path::box({3, 3, side - 6, side - 6}, 13);
    const Color color = kQuality[quality];
    canvas.inside(window, [&] {
        canvas.fill(
            Paint::round({side * 0.4, side * 0.3}, side,
                         {{0, lit(color, 0.75)}, {0.5, mix(color, kLagoon, 0.3)}, {1, shaded(color, 0.7)}}));
        sitter();
    });
    canvas.innerShadow(window, {.tone = {0x0A0818, 0.5}, .blur = 6, .offset = {0, -3}});
    paintCardFrame(canvas, quality);
}

void paintCard(Canvas& canvas, const Look& look) {
    const bool isSmall = look.build == Build::Girl || look.build == Build::Boy;
    const double scale = look.build == Build::Giant ? 1.04 : isSmall ? 1.06 : 1.1;
    const Draw place = [&](Canvas& ground) { paintPlace(ground, ground.area(), look.place, look.scene); };
    paintCardAround(canvas, look.quality, place, [&] {
        // Whoever wears a tall hat stands lower.
        const double drop = std::clamp((figure::topOf(look) - 108) * 1.1, 0.0, 30.0);
        // A taller figure also shrinks a little. With topOf 128 the drop is 22 and a scale of 1.1
        // becomes 1.034; from about 135.3 on the drop stays at 30.
        canvas.placed({.at = {160, (isSmall ? 166 : 154) + drop}, .scale = scale - drop * 0.003},
                      [&] { paintFigure(canvas, look, kHeadOnCard); });
    });
}

void paintHead(Canvas& canvas, const Look& look) {
    const double side = canvas.width();
    // The face fills the picture; hair and hats may reach beyond it.
    const double top = std::min(figure::topOf(look), 98.0);
    const double bottom = look.mark == Mark::Beard ? 84 : 70;
    // top is capped at 98, so a taller hat is cut off, and the floor of 164 keeps small heads from
    // being blown up. For side 84, top 98 and bottom 70 the scale is 84 / 168 = 0.5 and the face
    // lies at y 49: the head then spans 0 to 84.
    const double scale = side / std::max(top + bottom, 164.0);
    paintHeadAround(canvas, look.quality, [&] {
        // Dividing by headScale cancels the factor in paintFigure, so a Giant's head fills the
        // picture like the others.
        canvas.placed(
            {.at = {side / 2, (side + (top - bottom) * scale) / 2}, .scale = scale / figure::headScale(look)},
            [&] { paintFigure(canvas, atEase(look)); });
    });
}

void paintPortrait(Canvas& canvas, const std::string& card) {
    // Beasts are looked up first; lookOf is asked only when no beast has this name.
    if (const Beast* beast = findBeast(card))
        return canvas.placed({.scale = kBeastInPortrait}, [&] { beast->paintBody(canvas); });
    paintFigure(canvas, atEase(lookOf(card, 1, 1)));
}

} // namespace content
