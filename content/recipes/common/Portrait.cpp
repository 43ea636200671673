/*
 * Paints the frames, labels and icons that go with a head picture, and the coloured grounds that
 * tell a quality. The painters work in the pixels of their own picture: some are plain functions
 * for one size, while ring and equipmentGround return a painter that holds a colour and measures
 * its canvas. addPortrait hands them to the atlas with a name and a size, and qualityColor turns
 * the number at the end of such a name into its colour.
 */
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/recipes/common/Parts.h"

namespace content::common {
namespace {

using namespace palette;

constexpr Size kHead{113, 113};
constexpr int kCardColors = 10;
constexpr int kEquipmentColors = 7;

// Takes 0 to 10: up to 7 it reads kQuality, then 8, 9 and 10 take the three colours of kBeyond, so
// 10 gives kBeyond[2]. A higher kCardColors needs another colour here first, or the index runs
// past the table.
Color qualityColor(int stage) {
    constexpr Color kBeyond[] = {0xFF8A3C, 0x3CE0D0, 0xFF7AC8};
    return stage < 8 ? kQuality[stage] : kBeyond[stage - 8];
}

// A slot before anything lies in it.
void slot(Canvas& canvas) {
    hollow(canvas, {5, 5, 103, 103}, 14, {0x0F2A40, 0.9});
    // The ink is 4 wide and the gold over it 2, which leaves 1 of ink on both sides.
    canvas.stroke(Path::box({5, 5, 103, 103}, 14), Tone{kInk, 0.8}, 4);
    canvas.stroke(Path::box({5, 5, 103, 103}, 14), goldPaint(5, 108), 2);
}

Draw ring(Color color) {
    return [=](Canvas& canvas) {
        // The margin of 4 is the room for the glow around the box.
        const Rectangle area{4, 4, canvas.width() - 8, canvas.height() - 8};
        canvas.shadow(Path::box(area, 16), {.tone = {color, 0.9}, .blur = 4, .offset = {}});
        canvas.fill(Path::box(area, 16),
                    Paint::line({0, 0}, {canvas.width(), canvas.height()},
                                {{0, lit(color, 0.6)}, {0.45, color}, {1, shaded(color, 0.4)}}));
        canvas.stroke(Path::box(area, 16), Tone{kInk, 0.85}, 1.5);
    };
}

Draw equipmentGround(Color color) {
    return [=](Canvas& canvas) {
        const Path path = Path::box({3, 3, canvas.width() - 6, canvas.height() - 6}, 12);
        canvas.shadow(path, {.blur = 3, .offset = {0, 1}});
        canvas.fill(
            path,
            Paint::round({38, 32}, 70,
                         {{0, lit(color, 0.45)}, {0.55, mix(color, kDeep, 0.35)}, {1, shaded(color, 0.72)}}));
        canvas.innerShadow(path, {.tone = {0x050818, 0.55}, .blur = 8, .offset = {0, -3}});
        canvas.stroke(path, Tone{kInk, 0.9}, 4.5);
        // The light of the rim runs from 3 to 87, the upper and lower edge in a picture of 90.
        canvas.stroke(path, Paint::down(3, 87, lit(color, 0.55), color), 2.5);
    };
}

void cover(Canvas& canvas) {
    canvas.fill(Path::box({5, 5, 103, 103}, 14), Tone{0x060A16, 0.58});
}

// Of a whole card, at a quarter of its size: it is all blur.
void cardShadow(Canvas& canvas) {
    // (28 + 320) / 4 = 87 and (24 + 420) / 4 = 111, which stays inside the 96 by 120 of the
    // picture.
    canvas.placed({.scale = 0.25}, [&] {
        canvas.shadow(Path::box({28, 24, 320, 420}, 16),
                      {.tone = {0x0C0820, 0.7}, .blur = 12, .offset = {5, 11}});
    });
}

void leader(Canvas& canvas) {
    ribbon(canvas, {8, 1, 97, 32}, kCoral);
    canvas.write("队长", {24, 1, 65, 27}, {.size = 20, .outline = {0x50180C, 0.9}, .outlineWidth = 1.4});
}

} // namespace

void addPortrait(AtlasPlan& atlas) {
    atlas.add("card_head_portrait/bg", kHead, slot);
    atlas.add("card_head_portrait/cover", kHead, cover);
    atlas.add("card_head_portrait/label", kHead, leader);
    atlas.add("card_head_portrait/soul_icon", {32, 38}, picture(Icon::Soul));
    atlas.add("card_head_portrait/lock", {32, 38}, picture(Icon::Lock));
    atlas.add("frag", {34, 34}, picture(Icon::Shard));
    atlas.addGlyph("card_head_portrait/font/lv.", "Lv.", 20, numerals(16));
    atlas.addGlyphs("card_head_portrait/font/", "0123456789", 20, numerals(17));
    atlas.addGlyph("card_head_portrait/font1/l", "/", 20, numerals(17, 0xE6F2F6));
    atlas.addGlyphs("card_head_portrait/font1/", "0123456789", 20, numerals(17, 0xE6F2F6));
    for (int i = 1; i <= kCardColors; ++i)
        atlas.add("card_color/" + std::to_string(i), {116, 114}, ring(qualityColor(i)));
    // Counts from 0, unlike card_color, so there are eight pictures, 0 to 7.
    for (int i = 0; i <= kEquipmentColors; ++i)
        atlas.add("equip_color/" + std::to_string(i), {90, 90}, equipmentGround(qualityColor(i)));
    atlas.add("card_view/star", {40, 40}, picture(Icon::Star));
    atlas.add("card_view/shadow", {96, 120}, cardShadow);

    // The older item list, and the tiles of `FormationEditer`.
    atlas.add("iconBG1", {113, 113}, slot);
    atlas.add("hp", {28, 28}, picture(Icon::Heart));
    atlas.add("power", {28, 28}, picture(Icon::Sword));
    atlas.add("group", {28, 28}, picture(Icon::Flag));
    atlas.add("lockIcon", {28, 32}, picture(Icon::Lock));
    for (int i = 1; i < 8; ++i)
        atlas.add("colorbg" + std::to_string(i), {206, 150}, equipmentGround(qualityColor(i)));
}

} // namespace content::common
