#pragma once

#include <string_view>

#include "engine/base/Geometry.h"
#include "engine/base/Result.h"
#include "engine/base/Xml.h"

namespace engine {

// A value that differs from particle to particle by up to `spread`, either way.
struct Spread {
    double value = 0;
    double spread = 0;
};

// What a ".pex" says. Lengths in pixels, times in seconds, angles in radians, y downwards.
struct ParticleSettings {
    enum class Shape { Box, Frame, Ring };

    double duration = -1; // Negative: endless.
    Point gravity;
    double perSecond = 0;
    int atStart = 0;
    Shape shape = Shape::Box;
    Size area;
    Spread life{1};
    Spread direction;
    bool isOutward = false; // The direction counts from the line that leads away from the centre.
    Spread speed;
    Spread startSize{1};
    double endSize = 1; // Share of the size at the start.
    Spread turn;
    double turnSpeed = 0;
    bool isAlongWay = false;
    Color startColor = kWhite;
    Color endColor = kWhite;
    double fadeIn = 0; // Shares of the life.
    double fadeOut = 0;

    static Result<ParticleSettings> read(const Xml& description, std::string_view source);
};

} // namespace engine
