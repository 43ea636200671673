/*
 * Paints samples of the figures and of the kit's pieces as named pictures, to be shown together on
 * sheets. Both functions put the canvas into the list first and then paint on the stored one.
 */
#include "content/bake/Baker.h"
#include "content/figures/Figure.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"

namespace content {

std::vector<Picture> paintFigures() {
    std::vector<Picture> pictures;
    // The remainders by 4 and by 7 repeat together only after 28 steps, so all 24 cards differ in
    // their pair of arguments: i = 5 gives 2 and 5.
    for (int i = 0; i < 24; ++i) {
        pictures.push_back({std::to_string(13000001 + i), Canvas({320, 420})});
        paintCard(pictures.back().canvas, lookOf(pictures.back().name, i % 4 + 1, i % 7));
    }
    // The same names and arguments as above, so each head belongs to the card 24 places before it.
    // Every name thus occurs twice in the list.
    for (int i = 0; i < 24; ++i) {
        pictures.push_back({std::to_string(13000001 + i), Canvas({104, 104})});
        paintHead(pictures.back().canvas, lookOf(pictures.back().name, i % 4 + 1, i % 7));
    }
    return pictures;
}

std::vector<Picture> paintGallery() {
    std::vector<Picture> pictures;
    const auto add = [&](std::string name, Size size, const Draw& draw) {
        pictures.push_back({std::move(name), Canvas(size)});
        draw(pictures.back().canvas);
    };
    const struct {
        const char* name;
        ButtonStyle style;
    } kStyles[] = {{"Main", ButtonStyle::Main},     {"Plain", ButtonStyle::Plain},
                   {"Accept", ButtonStyle::Accept}, {"Quiet", ButtonStyle::Quiet},
                   {"Gold", ButtonStyle::Gold},     {"Off", ButtonStyle::Off}};
    for (const auto& [name, style] : kStyles)
        add(name, {200, 64}, button(style, "确定出发", style == ButtonStyle::Gold ? Icon::Star : Icon::None));
    add("pressed", {200, 64}, pressedButton(ButtonStyle::Main, "确定出发"));
    add("small", {114, 44}, button(ButtonStyle::Plain, "确定"));
    add("knob", {50, 50}, knob(ButtonStyle::Main, Icon::Close));
    add("knob 2", {60, 60}, knob(ButtonStyle::Plain, Icon::Left));
    add("title", {260, 56}, title("冒险者公会"));
    // The frame functions want a rectangle besides the canvas, so they are wrapped to fill the
    // whole area.
    add("panel", {485, 350}, [](Canvas& canvas) { panel(canvas, canvas.area()); });
    add("hollow", {300, 120}, [](Canvas& canvas) { hollow(canvas, canvas.area()); });
    add("parchment", {300, 200}, [](Canvas& canvas) { parchment(canvas, canvas.area()); });
    add("ribbon", {300, 60}, [](Canvas& canvas) { ribbon(canvas, canvas.area()); });
    // Bounded by Icon::Count, so an icon added before that appears here by itself, with its number
    // as its name.
    for (int i = 1; i < static_cast<int>(Icon::Count); ++i)
        add(std::to_string(i), {96, 96}, picture(static_cast<Icon>(i)));
    return pictures;
}

} // namespace content
