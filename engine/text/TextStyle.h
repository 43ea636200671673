#pragma once

#include <string>

#include "engine/base/Geometry.h"

namespace engine {

enum class HAlign { Left, Center, Right };
enum class VAlign { Top, Middle, Bottom };

// The part of the free room that lies before a text.
constexpr double alignmentShare(HAlign align) {
    return static_cast<double>(align) / 2;
}
constexpr double alignmentShare(VAlign align) {
    return static_cast<double>(align) / 2;
}

// How a text looks. Every face name maps to the one Chinese-capable sans of `Fonts`, unless a bitmap font of
// that name is registered.
struct TextStyle {
    double size = 20;
    Color color = kBlack;
    bool bold = false;
    bool italic = false;
    bool underline = false;
    HAlign align = HAlign::Left;
    VAlign vertical = VAlign::Top;
    double lineSpacing = 0;
    double indent = 0; // Of the first line.
    std::string font = {};

    struct Outline {
        Color color = kBlack;
        double alpha = 1;
        double width = 0; // About 2 for a solid rim; 0 is none.
    };
    Outline outline = {};
};

} // namespace engine
