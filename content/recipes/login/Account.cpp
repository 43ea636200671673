/*
 * Draws the pictures of the account dialog and puts each into the atlas under a name and a size. A
 * drawer takes its measures from the canvas it is given, so the size in addAccount mostly decides
 * the shape, and one drawer can serve two names, as field does. Functions without a choice are
 * passed as they are, while label builds a drawer around its text.
 */
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/recipes/login/Parts.h"

namespace content::login {
namespace {

using namespace palette;

void field(Canvas& canvas) {
    hollow(canvas, {2, 2, canvas.width() - 4, canvas.height() - 4}, 10, {0x0A1A2A, 0.85});
}

// The closure keeps the pointer and not the letters, so the text must outlive the drawing, as a
// literal does.
Draw label(const char* text) {
    return [=](Canvas& canvas) {
        canvas.write(text, canvas.area(),
                     {.size = 24,
                      .paint = kFoam,
                      .outline = {kInk, 0.8},
                      .outlineWidth = 1.2,
                      .align = Lettering::Align::Right});
    };
}

void titlePlate(Canvas& canvas) {
    ribbon(canvas, {4, 3, canvas.width() - 8, canvas.height() - 8}, kCrimson);
}

// A soft light that lies over the dialog's upper edge.
void light(Canvas& canvas) {
    // One unit is the canvas height here. At 400 by 120 the oval is centred at 200, 0 with radii
    // of 192 and 120, and its upper half falls off the canvas. The paint is clear at radius 1, so
    // the lower rim shows no edge.
    canvas.placed({.at = {canvas.width() / 2, 0}, .scale = canvas.height()}, [&] {
        canvas.fill(
            Path::oval({}, 1.6, 1),
            Paint::round({}, 1, {{0, {kShallows, 0.4}}, {0.5, {kShallows, 0.12}}, {1, {kShallows, 0}}}));
    });
}

// The register form's board; its three fields ("textinput") stand at x 150, y 96, 170 and 244.
void registerBoard(Canvas& canvas) {
    panel(canvas, canvas.area());
    const char* const kCaptions[] = {"账  号", "密  码", "邀请码"};
    for (int i = 0; i < 3; ++i)
        canvas.write(kCaptions[i], {28, 96.0 + i * 74, 112, 56},
                     {.size = 26, .paint = kFoam, .outline = {kInk, 0.8}, .outlineWidth = 1.2});
}

} // namespace

void addAccount(AtlasPlan& atlas) {
    atlas.add("bg2", {207, 108}, [](Canvas& canvas) { panel(canvas, canvas.area(), 8); });
    atlas.add("light2", {400, 120}, light);
    atlas.add("titleBg", {320, 60}, titlePlate);
    atlas.add("loginTitle", {180, 40}, caption("账号登录"));
    atlas.add("regTitle", {180, 40}, caption("注册账号"));
    atlas.add("changeTitle", {180, 40}, caption("修改密码"));
    atlas.add("btn1", {130, 54}, button(ButtonStyle::Plain));
    atlas.add("confirmBtn", {90, 30}, caption("登录"));
    atlas.add("changeBtn", {110, 30}, caption("修改密码"));
    atlas.add("registerNewBtn", {110, 30}, caption("注册账号"));
    atlas.add("close", {50, 50}, knob(ButtonStyle::Main, Icon::Close));
    // The place in this list makes the name: the third text becomes "label3". Add new texts at the
    // end and raise the loop's bound with them.
    const char* const kLabels[] = {"账号", "密码", "旧密码", "新密码", "确认密码"};
    for (int i = 0; i < 5; ++i)
        atlas.add("label" + std::to_string(i + 1), {110, 32}, label(kLabels[i]));
    atlas.add("textBg", {260, 48}, field);
    atlas.add("textinput", {290, 56}, field);
    atlas.add("iconMan", {36, 36}, picture(Icon::Person));
    atlas.add("iconLock", {36, 36}, picture(Icon::Lock));
    atlas.add("register", {470, 420}, registerBoard);
}

} // namespace content::login
