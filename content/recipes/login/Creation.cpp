/*
 * Draws the pictures for choosing and naming a character. The drawers build on each other: veil is
 * a picture of its own and also the ground of question, and diceButton lays an icon over a
 * finished button. addCreation binds them to their names and sizes.
 */
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/recipes/login/Parts.h"

namespace content::login {
namespace {

using namespace palette;

void title(Canvas& canvas) {
    ribbon(canvas, {6, 4, canvas.width() - 12, canvas.height() - 10}, kLagoon);
    // The gold runs from -19 to 19, a span equal to the letter size of 38. Change the two
    // together.
    canvas.write("选择你的伙伴", {60, 2, canvas.width() - 120, canvas.height() - 20},
                 {.size = 38,
                  .paint = goldPaint(-19, 19),
                  .outline = {0x0C2A3A, 1},
                  .outlineWidth = 2.4,
                  .shadowAlpha = 0.6,
                  .spacing = 5});
}

// Words stand on it, so that the huts and the sparks behind them don't disturb.
void veil(Canvas& canvas) {
    // Both tones share one colour and differ in opacity alone, so the fade brings in no other hue.
    // At a width of 400 the veil is at full strength from x 88 to 312.
    const Tone dark{0x0C2A44, 0.75};
    const Tone clear{0x0C2A44, 0};
    canvas.fill(Path::box(canvas.area(), 0),
                Paint::line({}, {canvas.width(), 0}, {{0, clear}, {0.22, dark}, {0.78, dark}, {1, clear}}));
}

void question(Canvas& canvas) {
    veil(canvas);
    caption("为你的冒险者取个名字")(canvas);
}

void nameField(Canvas& canvas) {
    const Rectangle area{3, 3, canvas.width() - 6, canvas.height() - 8};
    plank(canvas, Path::box(area, 14), 0x8E5836);
    hollow(canvas, {area.x + 5, area.y + 5, area.width - 10, area.height - 10}, 10, {0x10263A, 0.92});
}

void diceButton(Canvas& canvas) {
    button(ButtonStyle::Accept)(canvas);
    // The icon's middle is at 30, 28, two above the middle of the 60 by 60 button.
    icon(canvas, Icon::Dice, {11, 9, 38, 38});
}

} // namespace

void addCreation(AtlasPlan& atlas) {
    atlas.add("title", {440, 76}, title);
    atlas.add("label", {400, 38}, question);
    atlas.add("role_ground", {400, 87}, veil);
    atlas.add("name_input", {230, 60}, nameField);
    atlas.add("dice_btn", {60, 60}, diceButton);
    atlas.add("ok", {120, 42}, caption("出发"));
    atlas.add("nextBtn", {64, 80}, [](Canvas& canvas) { knob(ButtonStyle::Gold, Icon::Left)(canvas); });
}

} // namespace content::login
