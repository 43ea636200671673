#pragma once

#include "engine/display/Image.h"

namespace client {

// A picture whose lower edge can be cut off at a slant.
class GameImage final : public engine::CornerImage {
public:
    using engine::CornerImage::CornerImage;

    // Where the cut begins on the left and ends on the right, as shares of the height.
    void setPoint2(double value) { raise(engine::Corner::BottomLeft, 0, value); }
    void setPoint3(double value) { raise(engine::Corner::BottomRight, 1, value); }

private:
    void raise(engine::Corner corner, double x, double value);
};

} // namespace client
