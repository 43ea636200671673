// The parts of the dungeon's pop-ups.

#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/kit/Palette.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/dungeon/Parts.h"

namespace content::dungeon {
namespace {

using namespace palette;

// The gold runs from -16 to 16, half the letter size each way, so a new size needs a new range.
Lettering heading() {
    return {.size = 32, .paint = goldPaint(-16, 16), .outlineWidth = 2.5, .shadowAlpha = 0.6, .spacing = 2};
}

// A thing and, right of it, the pop-up's name.
Draw titleWith(Draw painter, std::string name) {
    return [=](Canvas& c) {
        // Icon and name are both placed from the lower edge, so they stay level with each other in
        // pictures of different heights: the icon starts at y = 20 in a picture 76 high and at 16
        // in one 72 high.
        paintIn(c, {4, c.height() - 56, 52, 52}, painter);
        c.write(name, {58, c.height() - 52, c.width() - 60, 46}, heading());
    };
}

Draw band(Color color) {
    // The fade ends at y = 70 whatever the height, so the rest of a picture 117 high is clear. The
    // last stop keeps the colour and drops only its strength, so the tint does not shift on the
    // way.
    return [=](Canvas& c) {
        c.fill(Path::box({4, 2, c.width() - 8, c.height() - 2}),
               Paint::down(0, 70, {color, 0.55}, {color, 0}));
    };
}

Draw sunken(double corner) {
    return [=](Canvas& c) {
        const Path ground = Path::box({1, 1, c.width() - 2, c.height() - 2}, corner);
        c.fill(ground, Tone{kNight, 0.72});
        c.stroke(ground, Tone{kGold, 0.45}, 1.5);
    };
}

Draw checkBox(bool isTicked) {
    return [=](Canvas& c) {
        hollow(c, {4, 4, 44, 44}, 10, isTicked ? Tone{kLeafDark} : Tone{kNight, 0.85});
        c.stroke(Path::box({4, 4, 44, 44}, 10), kGold, 2);
        if (isTicked)
            icon(c, Icon::Check, {8, 8, 36, 36});
    };
}

void cardBack(Canvas& c) {
    const Path card = Path::box({5, 5, 106, 106}, 14);
    solid(c, card, kCrimson, {.gloss = 0.5});
    // The clip lets the curls and the border run past the card's edge without showing there.
    c.inside(card, [&] {
        for (int row = 0; row < 6; ++row) {
            // Odd rows start half a step of 28 to the left, which sets the curls like bricks.
            // Starting at -14 rather than 14 keeps the left edge from having gaps.
            for (double x = row % 2 ? -14 : 0; x < 116; x += 28)
                c.fill(waveCurl({x, row * 18.0}, 26), Tone{kGold, 0.18});
        }
        // Comes after the curls, to cover them along the edge. Of its width of 9 the clip leaves
        // about 4.5.
        c.stroke(card, goldPaint(5, 111), 9);
    });
    golden(c, Path::star({58, 52}, 30, 4, 0.42), {.outline = 2});
}

Draw cardHint(std::string words) {
    // Paints just a bar from y = 70 to 98 with its words; the remainder of the picture stays
    // clear.
    return [=](Canvas& c) {
        c.fill(Path::box({4, 70, 96, 28}, 12), Tone{kNight, 0.85});
        c.write(words, {6, 70, 92, 28}, {.size = 20, .paint = kGoldLight, .face = Lettering::Face::Sans});
    };
}

} // namespace

void addPopUps(AtlasPlan& atlas) {
    // Puts the pop-ups' common prefix before each name, so the calls below give the short one:
    // "frame" becomes "pop_panel/frame".
    const auto add = [&](const std::string& name, Size size, Draw draw) {
        atlas.add("pop_panel/" + name, size, std::move(draw));
    };
    add("frame", {64, 44}, sunken(9));
    add("frame1", {111, 116}, sunken(14));
    add("frame2", {100, 100}, sunken(14));
    add("t0", {23, 117}, band(kShallows));
    add("t2", {23, 117}, band(kViolet));
    add("t3", {23, 117}, band(kCoral));
    add("icon0", {200, 76}, titleWith(painterOf(Icon::Star), "当前状态"));
    add("icon2", {200, 76}, titleWith(paintHorn, "全岛喊话"));
    add("icon3", {200, 76}, titleWith(painterOf(Icon::Door), "离开冒险"));
    add("icon4", {200, 72}, titleWith(painterOf(Icon::Dice), "遥控骰子"));
    add("icon5", {130, 118}, [](Canvas& c) {
        // The call glow(kGold) makes a painter, which is run at once on this canvas. It has to
        // come before the chest, or the light would lie over it.
        glow(kGold)(c);
        icon(c, Icon::Chest, {17, 12, 96, 96});
    });
    // The second value is where the words' box starts; the box then takes the rest of the width.
    // With 100 in a picture 260 wide, the first 100 stay empty and 160 are left for the words.
    const auto label = [](std::string name, double left) {
        return [=](Canvas& c) { c.write(name, {left, 8, c.width() - left, c.height() - 8}, heading()); };
    };
    add("label", {200, 56}, label("自动前进", 0));
    add("label1", {200, 56}, label("狭路相逢", 0));
    add("label4", {260, 60}, label("奇遇一览", 100));
    add("logo", {76, 92}, [](Canvas& c) { icon(c, Icon::Map, {0, 30, 58, 58}); });
    add("luck_label", {180, 48}, [](Canvas& c) { c.write("幸运翻牌", c.area(), heading()); });
    add("luck", {84, 78}, [](Canvas& c) { icon(c, Icon::Gift, {24, 14, 60, 60}); });
    add("label2", {104, 104}, cardHint("点击翻牌"));
    add("label3", {104, 104}, cardHint("再翻一张"));
    add("head", {116, 116}, cardBack);
    add("diamond_icon", {46, 46}, [](Canvas& c) { icon(c, Icon::Diamond, {14, 15, 29, 29}); });
    // The names are the bare numbers, "pop_panel/1" to "pop_panel/6", which is also the range that
    // dieFace can draw.
    for (int pips = 1; pips <= 6; ++pips)
        add(std::to_string(pips), {56, 56}, dieFace(pips));
    add("select", {52, 52}, checkBox(true));
    add("unselect", {52, 52}, checkBox(false));
    add("arrow", {34, 18}, [](Canvas& c) {
        golden(c, Path::polygon({{17, 2}, {31, 15}, {3, 15}}), {.outline = 1});
    });
    add("close_btn", {56, 56}, knob(ButtonStyle::Main, Icon::Close));
    add("captain_icon", {48, 48}, fitted(painterOf(Icon::Crown)));
}

} // namespace content::dungeon
