/*
 * Fills one atlas with the plates, medals, badges, cards and glyphs of the guild screens, and
 * builds one short animation. Factories such as medal, tick and card return closures that hold
 * their own colours and paint later; plain functions such as infoBar serve pictures that need no
 * parameters. draw adds the title and the numerals and then passes the atlas through addHall,
 * addLists and addTechnology. skillUp stands apart from this and works on a figure: first
 * pictures, then bones, then key frames.
 */
#include "content/bake/ScreenParts.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"

namespace content::guild {
namespace {

using namespace palette;

Lettering words(double size, Color color = kGoldLight) {
    return {.size = size, .paint = color, .outlineWidth = 3};
}

void infoBar(Canvas& canvas) {
    // The three fields lie 8 apart; the third gets no caption here.
    panel(canvas, canvas.area(), 7);
    hollow(canvas, {130, 72, 140, 38});
    hollow(canvas, {278, 72, 174, 38});
    hollow(canvas, {460, 72, 144, 38});
    canvas.write("成员", {134, 74, 48, 34}, words(19, kFoam));
    canvas.write("贡献", {282, 74, 48, 34}, words(19, kFoam));
}

void noteBanner(Canvas& canvas) {
    plank(canvas, Path::box({2, 2, 616, 47}, 12));
    hollow(canvas, {160, 7, 400, 38});
    icon(canvas, Icon::Flag, {20, 6, 40, 40});
    canvas.write("公告", {62, 6, 84, 40}, words(26));
    icon(canvas, Icon::Feather, {570, 7, 38, 38});
}

// With a band the medal is a toothed star with two ribbon tails and a disc of 22 on top; without
// one it is a bare disc, drawn larger at 26.
Draw medal(Color metal, bool hasBand) {
    return [=](Canvas& canvas) {
        if (hasBand) {
            // One tail is built and then mirrored about x = 34, the middle of the 68 wide picture.
            // Both come before the star, which covers their upper ends.
            const Path tail = Path::polygon({{18, 50}, {34, 58}, {24, 84}, {18, 74}, {7, 76}});
            solid(canvas, tail, kCrimson, {.outline = 1.5});
            solid(canvas, tail.mirrored(34), kCrimson, {.outline = 1.5});
            solid(canvas, Path::star({34, 43}, 32, 14, 0.86), metal, {.outline = 1.5});
        }
        solid(canvas, Path::circle({34, 43}, hasBand ? 22 : 26), shaded(metal, 0.3),
              {.outline = 1.5, .shadow = 0.2});
    };
}

Draw officeBadge(std::string name, Color color) {
    return [=](Canvas& canvas) {
        solid(canvas, Path::box({2, 2, canvas.width() - 4, 27}, 13), color, {.outline = 1.5, .shadow = 0.2});
        canvas.write(name, {6, 1, canvas.width() - 12, 29}, words(19, 0xFFFFFF));
    };
}

// Both states use the same box, so nothing shifts when one picture replaces the other. The gold
// edge goes last, over the hollow or the green fill.
Draw tick(bool isSet) {
    return [=](Canvas& canvas) {
        const Rectangle box{8, 8, 48, 48};
        hollow(canvas, box, 12);
        if (isSet) {
            solid(canvas, Path::box(box, 12), kLeaf, {.outline = 1.5});
            icon(canvas, Icon::Check, {13, 13, 38, 38});
        }
        canvas.stroke(Path::box(box, 12), kGold, 2.5);
    };
}

void choiceBox(Canvas& canvas) {
    hollow(canvas, {2, 2, 296, 52});
    canvas.stroke(Path::box({2, 2, 296, 52}, 10), Tone{kGold, 0.8}, 2);
    icon(canvas, Icon::Down, {254, 11, 34, 34});
}

// In the look of every other empty list.
void emptyDesk(Canvas& canvas) {
    hollow(canvas, canvas.area(), 10, {kNight, 0.88});
    canvas.fill(Paint::round({210, 80}, 66, {kShallows, 0.4}, {kShallows, 0}));
    icon(canvas, Icon::Mail, {155, 25, 110, 110});
    canvas.write("暂时没有入会申请。", {20, 142, 380, 76},
                 {.size = 24, .face = Lettering::Face::Sans, .outlineWidth = 1.5});
}

Draw card(Color color, Color edge) {
    return [=](Canvas& canvas) {
        // Taken from the canvas, so the 186 by 160 tile and the 132 by 184 cards share this code.
        // It leaves 3 free at the top and the sides, and 5 at the bottom.
        const Path shape = Path::box({3, 3, canvas.width() - 6, canvas.height() - 8}, 14);
        solid(canvas, shape, color, {.outline = 1.5, .gloss = 0.2});
        canvas.stroke(shape, edge, 2);
    };
}

void slot(Canvas& canvas) {
    golden(canvas, Path::box({4, 4, 124, 124}, 22), {.outline = 2});
    hollow(canvas, {12, 12, 108, 108}, 16, {kNight, 0.95});
}

// The ring on which the slots stand.
void slotRing(Canvas& canvas) {
    const Point middle{250, 230};
    canvas.fill(Paint::round(middle, 220, {kShallows, 0.4}, {kLagoon, 0}));
    canvas.stroke(Path::oval(middle, 220, 200), Tone{kGold, 0.85}, 5);
    canvas.stroke(Path::oval(middle, 206, 186), Tone{kGold, 0.35}, 2);
    // With an inner radius of 0.382 of the outer one, the edges of a five-pointed star line up
    // across its middle. Stretching x by 1.1 gives it the proportion of the outer oval, 220 to
    // 200.
    canvas.stroke(Path::star(middle, 196, 5, 0.382, 0.25).scaled(1.1, 1, middle), Tone{kGoldLight, 0.25}, 2);
}

void addHall(AtlasPlan& atlas) {
    // One row of the table below: the last part of the picture's name, its icon and its caption.
    struct Door {
        const char* name;
        Icon icon;
        const char* caption;
    };
    constexpr Door kDoors[] = {{"label", Icon::Friends, "成员"},   {"label1", Icon::Trophy, "排行"},
                               {"label2", Icon::Mail, "申请"},     {"label3", Icon::Flag, "城池战"},
                               {"label4", Icon::Training, "科技"}, {"label5", Icon::Arena, "公会挑战"},
                               {"label6", Icon::Task, "悬赏"}};
    for (const Door& door : kDoors)
        atlas.add(std::string("my_trade/") + door.name, {136, 122}, plate(door.icon, door.caption));
    atlas.add("my_trade/note_bg", {620, 52}, noteBanner);
    atlas.add("topbg", {620, 128}, infoBar);
    atlas.add("tradegold", {34, 34}, picture(Icon::Guild));
    atlas.add("question", {50, 50}, knob(ButtonStyle::Plain, Icon::Question));
}

void addLists(AtlasPlan& atlas) {
    atlas.add("trade_rank/bg", {420, 60}, [](Canvas& canvas) { ribbon(canvas, {4, 2, 412, 56}); });
    int rank = 0;
    // rank counts from 1, so the pictures are trade_rank/1 to trade_rank/4; the first three get a
    // band, the fourth a bare disc.
    for (Color metal : {kGold, kSteel, kWoodLight, kLagoon}) {
        ++rank;
        atlas.add("trade_rank/" + std::to_string(rank), {68, 86}, medal(metal, rank <= 3));
    }
    atlas.add("offical/400000", {88, 32}, officeBadge("会长", kCrimson));
    atlas.add("offical/300000", {88, 32}, officeBadge("副会长", kViolet));
    atlas.add("offical/200000", {88, 32}, officeBadge("长老", kLeafDark));
    atlas.add("offical/100000", {88, 32}, officeBadge("会员", kLagoon));
    atlas.add("toggle_btn", {64, 64}, tick(false));
    atlas.add("toggle_btn1", {64, 64}, tick(true));
    atlas.add("bg", {420, 236}, emptyDesk);
    atlas.add("text_bg", {300, 56}, choiceBox);
}

void addTechnology(AtlasPlan& atlas) {
    atlas.add("technology/tile", {186, 160}, card(0x1D5671, kGoldDeep));
    atlas.add("technology/bankIcon", {186, 160}, [](Canvas& canvas) {
        // card gives back a closure, which is called here at once on this canvas. The chest then
        // goes on top, centred in x: 41 + 52 = 93 is half of 186.
        card(kWood, kGold)(canvas);
        icon(canvas, Icon::Chest, {41, 10, 104, 104});
    });
    atlas.add("technology/huimu", {88, 88}, [](Canvas& canvas) {
        canvas.fill(Path::box(canvas.area(), 12), Tone{0x2A3440, 0.65});
    });
    atlas.add("technology/lock_icon2", {34, 34}, picture(Icon::Lock));
    atlas.add("technology/lock_icon", {64, 64}, picture(Icon::Lock));
    atlas.add("technology/plus", {54, 54}, knob(ButtonStyle::Accept, Icon::Plus));
    atlas.add("technology/plus2", {56, 56}, picture(Icon::Plus));
    atlas.add("technology/plusBg", {132, 132}, slot);
    atlas.add("technology/ring", {500, 460}, slotRing);
    // s1, s2 and s3 differ in their colours alone, so one can replace another without moving what
    // lies on it.
    atlas.add("technology/s1", {132, 184}, card(0x1D5671, kLagoon));
    atlas.add("technology/s2", {132, 184}, card(0x9A6A2A, kGoldLight));
    atlas.add("technology/s3", {132, 184}, card(0x2A3A4A, 0x52647A));
}

void draw(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("公会"));
    addNumerals(atlas, "font/", 23);
    atlas.addGlyph("font/Lv", "Lv.", 23 * 1.15, numerals(23), 3);
    addNumerals(atlas, "font2/", 28);
    addHall(atlas);
    addLists(atlas);
    addTechnology(atlas);
}

// A flash, a ring, and sparks that rise.
void skillUp(FigurePlan& figure) {
    constexpr int kSparks = 6;
    figure.picture("rays", {220, 220}, rays(kGoldLight));
    figure.picture("ring", {160, 160}, ripple(kGold));
    figure.picture("spark", {36, 36}, spark(kGoldLight));
    ArmaturePlan& burst = figure.armature("skill up");
    burst.bone({.name = "rays", .picture = "rays"});
    burst.bone({.name = "ring", .picture = "ring"});
    // The sparks share one picture but need a bone each, since they move apart. Keys find their
    // bone by name, so this loop and the one below must build the names alike.
    for (int index = 0; index < kSparks; ++index)
        burst.bone({.name = "spark" + std::to_string(index), .picture = "spark"});
    burst.animation("up", 0.9);
    burst.keys("rays", {{.at = 0, .turn = 0, .scale = 0.3, .alpha = 1, .ease = "easeOut"},
                        {.at = 0.4, .scale = 1.1, .alpha = 1},
                        {.at = 0.9, .turn = 40, .scale = 1.2, .alpha = 0}});
    burst.keys("ring", {{.at = 0, .scale = 0.3, .alpha = 1, .ease = "easeOut"},
                        {.at = 0.6, .scale = 1.4, .alpha = 0}});
    for (int index = 0; index < kSparks; ++index) {
        // Spreads the sparks from -55 to 55 in steps of 22, evenly about the middle.
        const double x = 22.0 * index - 55;
        // 5 and 6 have no common factor, so index * 5 % 6 runs through 0, 5, 4, 3, 2, 1: no two
        // sparks start together, and they don't start in a row from left to right. The latest
        // start is 0.05 + 0.30 = 0.35, and that spark is gone at 0.85, before the animation ends
        // at 0.9. With another kSparks both points have to be worked out again.
        const double start = 0.05 + 0.06 * (index * 5 % kSparks);
        burst.keys("spark" + std::to_string(index), {{.at = 0, .x = x, .alpha = 0},
                                                     {.at = start, .y = 40, .alpha = 1},
                                                     {.at = start + 0.5, .x = x, .y = -70, .alpha = 0}});
    }
}

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/trade/trade", draw);
    planFigure(plan, "texture/animations/tradeSkillUp", skillUp);
}};

} // namespace
} // namespace content::guild
