/*
 * Paints the letter badge of a grade, still for the lower grades and as ten frames for the moving
 * ones. addQualities walks the grade table and registers painters that hold a copy of their grade
 * and, where it moves, the frame number. badge draws in a square of 100, which kPlace sets into
 * the larger picture. A frame follows from grade and turn alone, so the frames do not depend on
 * one another.
 */
#include <cmath>
#include <numbers>

#include "content/kit/Frames.h"
#include "content/recipes/common/Parts.h"

namespace content::common {
namespace {

using namespace palette;

// The client puts the badge's corner left of a card and of a head; the letter belongs into their lower left
// corner.
constexpr Size kWhole{146, 160};
constexpr Rectangle kPlace{34, 40, 100, 100}; // Clear of five stars.
constexpr int kFrames = 10;

struct Grade {
    const char* name;
    const char* letters;
    Color color;
    bool isMoving;
};
constexpr Grade kGrades[] = {
    {"n", "N", 0xA9B2BC, false}, {"c", "C", 0xE4EEF4, false}, {"b", "B", 0x7ED321, false},
    {"a", "A", 0x6FD0FF, false}, {"s", "S", 0xC050FF, true},  {"ss", "SS", 0xFF4658, true},
    {"x", "X", 0xFFC21A, true},
};

// `turn` runs from 0 to 1 over the frames of a moving badge.
void badge(Canvas& canvas, const Grade& grade, double turn) {
    // A second letter, as in SS, brings the smaller size; with one letter, letters[1] is the
    // closing zero.
    const Lettering style{.size = grade.letters[1] ? 62.0 : 76.0, .spacing = -6};
    Path path = letters(grade.letters, style);
    const Rectangle ink = path.bounds();
    path = path.moved({50 - ink.x - ink.width / 2, 50 - ink.y - ink.height / 2});
    if (grade.isMoving) {
        // A full cosine, so the last frame leads back into the first: 1 at turn 0 and 0 at turn
        // 0.5, which takes the alpha in the middle from 0.85 down to 0.55.
        const double pulse = 0.5 + 0.5 * std::cos(turn * 2 * std::numbers::pi);
        canvas.fill(Path::circle({50, 50}, 49), Paint::round({50, 50}, 49,
                                                             {{0, {grade.color, 0.55 + 0.3 * pulse}},
                                                              {0.55, {grade.color, 0.25}},
                                                              {1, {grade.color, 0}}}));
    }
    canvas.shadow(path, {.tone = {0x100818, 0.8}, .blur = 4, .offset = {1, 3}});
    // From wide to narrow, as the strokes share one path: ink reaches 7.5 beyond the letter, gold
    // 3.5 and enamel 2.
    canvas.stroke(path, kInk, 15);
    canvas.stroke(path, goldPaint(20, 80), 7);
    const Paint enamel = Paint::down(22, 78,
                                     {{0, lit(grade.color, 0.85)},
                                      {0.48, grade.color},
                                      {0.52, shaded(grade.color, 0.15)},
                                      {1, lit(grade.color, 0.25)}});
    canvas.stroke(path, enamel, 4); // Else the hairlines of the letter are lost on a small head.
    canvas.fill(path, enamel);
    if (!grade.isMoving)
        return;
    canvas.inside(path, [&] {
        // The sheen starts left of the letter, with x at -30, and stands at 114 in the last frame.
        const double x = -30 + turn * 160;
        canvas.fill(Path::polygon({{x, 0}, {x + 18, 0}, {x - 12, 100}, {x - 30, 100}}), Tone{0xFFFFFF, 0.7});
    });
    for (int i = 0; i < 3; ++i) {
        // The three sparkles are a third of a cycle apart, so they do not swell together.
        const double phase = std::fmod(turn + i / 3.0, 1.0);
        const Point at[] = {{20, 28}, {80, 34}, {66, 80}};
        sparkle(canvas, at[i], 13 * std::sin(phase * std::numbers::pi) + 0.5);
    }
}

} // namespace

void addQualities(AtlasPlan& atlas) {
    for (const Grade& grade : kGrades) {
        const std::string name = std::string("quality/") + grade.name;
        if (!grade.isMoving) {
            atlas.add(name, kWhole, kPlace, [grade](Canvas& canvas) { badge(canvas, grade, 0); });
            continue;
        }
        for (int i = 0; i < kFrames; ++i)
            atlas.add(name + "/" + grade.name + std::to_string(i + 1), kWhole, kPlace,
                      [grade, i](Canvas& canvas) { badge(canvas, grade, i / static_cast<double>(kFrames)); });
    }
}

} // namespace content::common
