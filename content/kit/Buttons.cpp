/*
 * Builds the painters for buttons, knobs, icon tiles and captions. Each factory returns a Draw
 * that copies its arguments and measures the canvas when it runs, so one Draw fits canvases of
 * different sizes. Normal and pressed buttons share the same two steps, a lacquered face and then
 * a label, and differ in shade and in how far things are pushed down. Larger pieces are made by
 * running smaller Draws on the same canvas.
 */
#include "content/kit/Buttons.h"

#include <algorithm>

#include "content/kit/Lettering.h"

namespace content {
namespace {

using namespace palette;

// The two ends of the vertical gradient on a button's body.
struct Face {
    Color top;
    Color bottom;
};

Face faceOf(ButtonStyle style) {
    switch (style) {
        case ButtonStyle::Main:
            return {0xFF9A62, 0xCF3F30};
        case ButtonStyle::Plain:
            return {0x4CBBC6, 0x17617C};
        case ButtonStyle::Accept:
            return {0xA5DB62, 0x3C8A3A};
        case ButtonStyle::Quiet:
            return {0xC18A58, 0x6E4128};
        case ButtonStyle::Gold:
            return {0xFFE38A, 0xD88A26};
        // A style without a case of its own gets grey instead of failing.
        default:
            return {0xA7B0B8, 0x5E6973};
    }
}

// Everything scales with the letter size, but the outline never drops below 1.2, so small captions
// stay readable: size 18 would give 1.08 and gets 1.2, size 40 gives 2.4.
Lettering captionStyle(double size) {
    return {.size = size,
            .paint = Paint::down(-size * 0.45, size * 0.45, 0xFFFFFF, 0xFFF0C8),
            .outline = {0x40200F, 0.85},
            .outlineWidth = std::max(1.2, size * 0.06),
            .shadowAlpha = 0.5,
            .spacing = size * 0.06};
}

// The drop lowers the top edge and takes the same amount off the height, so the bottom stays put.
// On a canvas 60 high the face runs from 3 to 55, and with a drop of 2 from 5 to 55.
void face(Canvas& canvas, Face colors, double drop) {
    const double margin = 3;
    const double height = canvas.height() - margin * 2 - 2;
    // Taken from the height before the drop, so corners and rim do not change when a button is
    // pressed.
    const double corner = std::min(height * 0.32, 18.0);
    const Rectangle outer{margin, margin + drop, canvas.width() - margin * 2, height - drop};
    const double rim = std::clamp(height * 0.07, 2.0, 4.0);
    const Rectangle inner{outer.x + rim, outer.y + rim, outer.width - rim * 2, outer.height - rim * 2};

    const Path edge = Path::box(outer, corner);
    canvas.shadow(edge, {.tone = {0x0A0612, 0.6}, .blur = 3, .offset = {0, 1.5}});
    // The gold fill covers the inner half of this stroke, which leaves a dark line of 1 outside
    // the rim.
    canvas.stroke(edge, kInk, 2);
    canvas.fill(edge, goldPaint(outer.y, outer.bottom()));
    // Taking the rim off the radius keeps the gold band equally wide round the corners.
    const Path body = Path::box(inner, corner - rim);
    canvas.stroke(body, Tone{kInk, 0.75}, 1.6);
    canvas.fill(body, Paint::down(inner.y, inner.bottom(), colors.top, colors.bottom));
    canvas.innerShadow(body,
                       {.tone = {0x1A0818, 0.45}, .blur = height * 0.12, .offset = {0, -height * 0.06}});
    // The sheen of lacquer on the upper half.
    const Rectangle sheen{inner.x + 2, inner.y + 1.5, inner.width - 4, inner.height * 0.42};
    canvas.fill(Path::box(sheen, corner - rim - 1),
                Paint::down(sheen.y, sheen.bottom(), {0xFFFFFF, 0.5}, {0xFFFFFF, 0.08}));
}

void label(Canvas& canvas, const std::string& text, Icon symbol, double drop) {
    const double size = std::min(canvas.height() * 0.46, 40.0);
    // Side margins of 0.22 of the height: a canvas of 200 by 60 leaves text from 13.2 over a width
    // of 173.6.
    Rectangle area{canvas.height() * 0.22, drop, canvas.width() - canvas.height() * 0.44,
                   canvas.height() - 2 + drop * 0.5};
    if (symbol != Icon::None) {
        const double side = canvas.height() * 0.62;
        // An icon on its own is centred; next to text it takes the left end, and the text area
        // shrinks by its side. On 200 by 60 the icon is 37.2, so text starts at 50.4 with 136.4
        // left.
        const double left = text.empty() ? (canvas.width() - side) / 2 : area.x;
        icon(canvas, symbol, {left, (canvas.height() - side) / 2 + drop * 0.5, side, side});
        area = {area.x + side, area.y, area.width - side, area.height};
    }
    if (!text.empty())
        canvas.write(text, area, captionStyle(size));
}

} // namespace

Draw button(ButtonStyle style, std::string text, Icon symbol) {
    // Captures by value because the Draw may run after the caller's string is gone.
    return [=](Canvas& canvas) {
        face(canvas, faceOf(style), 0);
        label(canvas, text, symbol, 0);
    };
}

Draw pressedButton(ButtonStyle style, std::string text, Icon symbol) {
    return [=](Canvas& canvas) {
        const Face up = faceOf(style);
        // The shading is stronger at the top than at the bottom, which flattens the gradient. The
        // label moves by its own drop of 3.
        face(canvas, {shaded(up.top, 0.25), shaded(up.bottom, 0.15)}, 2);
        label(canvas, text, symbol, 3);
    };
}

Draw knob(ButtonStyle style, Icon symbol) {
    return [=](Canvas& canvas) {
        // The smaller dimension decides, less 3 for the outline and shadow. A canvas of 66 by 66
        // gives a radius of 30, a body of 24.6 and an icon of 34.5.
        const double radius = std::min(canvas.width(), canvas.height()) / 2 - 3;
        const Point centre{canvas.width() / 2, canvas.height() / 2};
        const Face colors = faceOf(style);
        golden(canvas, Path::circle(centre, radius), {.outline = 1, .shadow = 0.6});
        const Path body = Path::circle(centre, radius * 0.82);
        canvas.stroke(body, Tone{kInk, 0.8}, 2);
        // The light sits up and to the left of the centre by 0.3 of the radius, which makes the
        // disc look domed.
        canvas.fill(body, Paint::ball(centre, radius * 0.85, centre - Point{radius, radius} * 0.3,
                                      {{0, lit(colors.top, 0.3)},
                                       {0.6, mix(colors.top, colors.bottom, 0.5)},
                                       {1, colors.bottom}}));
        const double side = radius * 1.15;
        icon(canvas, symbol, {centre.x - side / 2, centre.y - side / 2, side, side});
    };
}

Draw tile(Icon symbol, std::string text) {
    return [=](Canvas& canvas) {
        const double band = std::clamp(canvas.height() * 0.27, 16.0, 26.0);
        // The icon may run a little under the text, which is written afterwards. A height of 80
        // gives a band of 21.6 from y 58.4, while the icon reaches down to 70.28 if the width
        // allows.
        const double side = std::min(canvas.width(), canvas.height() - band * 0.45);
        icon(canvas, symbol, {(canvas.width() - side) / 2, 0, side, side});
        canvas.write(text, {0, canvas.height() - band, canvas.width(), band},
                     {.size = band * 0.84,
                      .paint = Paint::down(-band * 0.4, band * 0.4, 0xFFFFFF, 0xFFE9A8),
                      .outline = {0x2E160C, 1},
                      .outlineWidth = band * 0.11,
                      .shadowAlpha = 0.6});
    };
}

Draw plate(Icon symbol, std::string text) {
    return [=](Canvas& canvas) {
        const Rectangle outer{4, 8, canvas.width() - 8, canvas.height() - 14};
        const Path edge = Path::box(outer, 14);
        canvas.shadow(edge, {.tone = {0x0A0612, 0.65}, .blur = 4, .offset = {0, 2}});
        // Asks for no shadow here, as the plate has just cast its own.
        golden(canvas, edge, {.outline = 1.5, .shadow = 0});
        const Rectangle inner{outer.x + 3.5, outer.y + 3.5, outer.width - 7, outer.height - 7};
        const Path body = Path::box(inner, 11);
        canvas.fill(body,
                    Paint::down(inner.y, inner.bottom(), {{0, 0x2F7A90}, {0.7, 0x174A64}, {1, 0x10344C}}));
        canvas.innerShadow(body, {.tone = {0x020812, 0.6}, .blur = 7, .offset = {0, 3}});
        canvas.fill(Path::circle({canvas.width() / 2, canvas.height() * 0.42}, canvas.width() * 0.48),
                    Paint::round({canvas.width() / 2, canvas.height() * 0.42}, canvas.width() * 0.48,
                                 {0xAEF2EA, 0.45}, {0xAEF2EA, 0}));
        // Scaling by 0.88 frees 0.12 of the width; shifting by half of that centres the tile.
        canvas.placed({.at = {canvas.width() * 0.06, 0}, .scale = 0.88}, [&] { tile(symbol, text)(canvas); });
    };
}

Draw homeButton() {
    return [](Canvas& canvas) {
        // Run without text or symbol to get a bare face, because the icon here takes 0.92 of the
        // height instead of the 0.62 a label would give it.
        button(ButtonStyle::Quiet)(canvas);
        const double side = canvas.height() * 0.92;
        icon(canvas, Icon::Home, {(canvas.width() - side) / 2, canvas.height() * 0.02, side, side});
    };
}

Draw caption(std::string text) {
    // Letters take 0.8 of the canvas height, with no cap as on buttons, so the canvas alone sets
    // their size.
    return [=](Canvas& canvas) { canvas.write(text, canvas.area(), captionStyle(canvas.height() * 0.8)); };
}

} // namespace content
