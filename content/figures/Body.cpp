#include <algorithm>

#include "content/figures/Tailor.h"

namespace content::figure {

using namespace palette;

bool isHeld(const Look& look) {
    return look.weapon == Icon::Staff || look.weapon == Icon::Spear || look.weapon == Icon::Fan ||
           look.weapon == Icon::Potion;
}

void paintHand(Canvas& canvas, const Look& look) {
    const Frame& f = frameOf(look.build);
    const Point elbow{f.shoulders + f.arm * 0.3, 196};
    const Point hand{std::min(f.shoulders + f.arm * 0.3 + 26, 108.0), 134};
    const bool isLong = look.weapon == Icon::Staff || look.weapon == Icon::Spear;
    if (isLong) {
        // The icon leans by an eighth of a turn; in the hand it stands upright.
        canvas.placed({.at = hand, .turns = -0.12}, [&] {
            icon(canvas, look.weapon, {-95, -195, 290, 290});
        });
    } else {
        canvas.placed({.at = hand, .turns = 0.03}, [&] { icon(canvas, look.weapon, {-40, -84, 84, 84}); });
    }
    const double width = f.arm * 0.42;
    const bool isBare = look.outfit == Outfit::Ranger || look.outfit == Outfit::Sailor ||
                        look.outfit == Outfit::Dancer || look.outfit == Outfit::Islander ||
                        look.outfit == Outfit::Fighter;
    const Path forearm =
        Path()
            .move(elbow + Point{-width * 1.5, 10})
            .curve(elbow + Point{-width * 1.5, -16}, hand + Point{-width, 24}, hand + Point{-width * 0.8, 6})
            .line(hand + Point{width * 0.9, 6})
            .curve(hand + Point{width * 1.3, 30}, elbow + Point{width * 1.6, -14},
                   elbow + Point{width * 1.3, 14})
            .bend(elbow + Point{0, 28}, elbow + Point{-width * 1.5, 10})
            .close();
    part(canvas, forearm, isBare ? look.skin : look.cloth, 0.3);
    part(canvas, Path::box({hand.x - width * 1.05, hand.y + 8, width * 2.2, 11}, 4), look.trim);
    part(canvas,
         Path::blob({hand + Point{-width, 4}, hand + Point{-width * 1.1, -9}, hand + Point{0, -14},
                     hand + Point{width * 1.1, -9}, hand + Point{width, 5}, hand + Point{0, 9}}),
         look.skin);
    for (double y : {-6.0, 0.0})
        canvas.stroke(Path()
                          .move(hand + Point{-width * 0.2, y})
                          .bend(hand + Point{width * 0.5, y - 2}, hand + Point{width * 1.05, y}),
                      Tone{0x8A4632, 0.8}, 1.6);
}

void paintBody(Canvas& canvas, const Look& look) {
    for (auto dressOf : {uniformOf, fighterOf, travellerOf}) {
        if (Dress dress = dressOf(look.outfit))
            dress(canvas, look, frameOf(look.build));
    }
}

} // namespace content::figure
