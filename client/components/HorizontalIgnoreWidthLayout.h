#pragma once

#include "engine/controls/Layout.h"
#include "engine/text/TextStyle.h"

namespace client {

// One page beside the other: the step from item to item is the gap alone, however wide they are.
class HorizontalIgnoreWidthLayout final : public engine::Layout {
public:
    explicit HorizontalIgnoreWidthLayout(double gap, engine::HAlign horizontalAlign = engine::HAlign::Left)
        : gap(gap), horizontalAlign(horizontalAlign) {}

    engine::Size arrange(std::span<const engine::Ref<engine::DisplayObject>> items,
                         engine::Size view) override;

    double gap;
    engine::Padding padding = {};
    engine::HAlign horizontalAlign;
    engine::VAlign verticalAlign = engine::VAlign::Top;
    bool justifiesHeight = false; // In place of `verticalAlign`: items become as high as the view.
};

} // namespace client
