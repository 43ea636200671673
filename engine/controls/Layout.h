#pragma once

#include <functional>
#include <span>

#include "engine/display/DisplayObject.h"

namespace engine {

struct Padding {
    double top = 0;
    double right = 0;
    double bottom = 0;
    double left = 0;
};

// Places the items of a scroll container. A plain function serves as well: see `FunctionLayout`.
class Layout : public RefCounted {
public:
    // Places the items in a view of this size and returns the size of the whole content.
    virtual Size arrange(std::span<const Ref<DisplayObject>> items, Size view) = 0;
    // Rows out of view are hidden, so that they cost nothing.
    bool hidesOutOfView = false;
};

// One below the other. Never writes x.
class VerticalLayout final : public Layout {
public:
    explicit VerticalLayout(double gap = 0, Padding padding = {}) : gap(gap), padding(padding) {}
    Size arrange(std::span<const Ref<DisplayObject>> items, Size view) override;
    double gap;
    Padding padding;
};

// One beside the other. Never writes y.
class HorizontalLayout final : public Layout {
public:
    explicit HorizontalLayout(double gap = 0, Padding padding = {}) : gap(gap), padding(padding) {}
    Size arrange(std::span<const Ref<DisplayObject>> items, Size view) override;
    double gap;
    Padding padding;
};

// Rows of tiles as large as the largest item, from the top left.
class TiledRowsLayout final : public Layout {
public:
    explicit TiledRowsLayout(double horizontalGap = 0, double verticalGap = 0, Padding padding = {})
        : horizontalGap(horizontalGap), verticalGap(verticalGap), padding(padding) {}
    Size arrange(std::span<const Ref<DisplayObject>> items, Size view) override;
    double horizontalGap;
    double verticalGap;
    Padding padding;
};

class FunctionLayout final : public Layout {
public:
    using Arrange = std::function<Size(std::span<const Ref<DisplayObject>>, Size)>;
    explicit FunctionLayout(Arrange arrange) : m_arrange(std::move(arrange)) {}
    Size arrange(std::span<const Ref<DisplayObject>> items, Size view) override {
        return m_arrange(items, view);
    }

private:
    Arrange m_arrange;
};

} // namespace engine
