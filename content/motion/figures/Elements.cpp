#include "content/kit/Palette.h"
#include "content/motion/figures/Element.h"

namespace content {
namespace {

using namespace palette;

// Shapes of light: bright in the middle, coloured at the rim, on a soft shine of their own.
void shine(Canvas& canvas, const Path& path, Color color) {
    canvas.shadow(path, {.tone = {color, 0.9}, .blur = 10, .offset = {0, 0}});
    const Rectangle area = path.bounds();
    canvas.fill(path, Paint::down(area.y, area.bottom(),
                                  {{0, lit(color, 0.55)}, {0.55, color}, {1, lit(color, 0.3)}}));
    canvas.innerShadow(path, {.tone = {0xFFFFFF, 0.9}, .blur = 7, .offset = {0, 0}});
}

void blade(Canvas& canvas) {
    shine(canvas, Path::blade({30, 122}, {92, 62}, {28, 8}, 22, 0.5), 0x9FD4FF);
}

void flame(Canvas& canvas) {
    shine(canvas,
          Path::blob({{45, 8}, {54, 42}, {72, 66}, {70, 98}, {45, 120}, {20, 98}, {20, 70}, {34, 50}}),
          0xFF7A2A);
    canvas.fill(Path::blob({{46, 54}, {56, 84}, {46, 110}, {34, 92}}),
                Paint::down(54, 110, {0xFFF8C8, 0.2}, 0xFFF4A8));
}

void drop(Canvas& canvas) {
    Path path;
    path.move({45, 10})
        .curve({52, 48}, {76, 66}, {74, 90})
        .curve({72, 112}, {18, 112}, {16, 90})
        .curve({14, 66}, {38, 48}, {45, 10})
        .close();
    shine(canvas, path, 0x38B6EC);
    canvas.fill(Path::oval({34, 84}, 7, 13).turned(0.06, {34, 84}), Tone{0xFFFFFF, 0.75});
}

void bolt(Canvas& canvas) {
    shine(canvas, Path::polygon({{52, 6}, {22, 66}, {42, 66}, {28, 124}, {70, 52}, {48, 52}, {66, 6}}),
          0xB48CFF);
}

void gust(Canvas& canvas) {
    for (double shift : {0.0, 30.0, 58.0})
        shine(canvas,
              Path::blade({10 + shift * 0.2, 40 + shift}, {50, 6 + shift}, {84 - shift * 0.2, 36 + shift}, 13,
                          0.6),
              0x8FE0A0);
}

void leaf(Canvas& canvas) {
    Path path;
    path.move({45, 12}).curve({84, 44}, {78, 92}, {45, 118}).curve({12, 92}, {6, 44}, {45, 12}).close();
    shine(canvas, path, 0x74D64A);
    canvas.stroke(Path::thread({{45, 26}, {47, 70}, {45, 112}}), Tone{0xF6FFE0, 0.9}, 3);
    for (double height : {50.0, 72.0}) {
        canvas.stroke(Path::lines({{46, height + 14}, {62, height}}), Tone{0xF6FFE0, 0.7}, 2);
        canvas.stroke(Path::lines({{46, height + 14}, {30, height}}), Tone{0xF6FFE0, 0.7}, 2);
    }
}

} // namespace

const std::vector<Element>& elements() {
    static const std::vector<Element> kElements{
        {"skill_blade", 0x6FB8FF, Strike::Cut, blade},  {"skill_fire", 0xFF8A30, Strike::Rise, flame},
        {"skill_water", 0x38B6EC, Strike::Burst, drop}, {"skill_thunder", 0xA070FF, Strike::Fall, bolt},
        {"skill_wind", 0x7FDC98, Strike::Cut, gust},    {"skill_life", 0x8BE052, Strike::Rise, leaf},
    };
    return kElements;
}

} // namespace content
