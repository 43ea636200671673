/*
 * Places items in a column, a row or a grid of equal tiles and returns the size of the content.
 * Column and row ignore the view and walk on from item to item; the grid first measures all items
 * and then takes its number of columns from the width of the view.
 */
#include "engine/controls/Layout.h"

namespace engine {

Size VerticalLayout::arrange(std::span<const Ref<DisplayObject>> items, Size) {
    double y = padding.top;
    double right = 0;
    for (const Ref<DisplayObject>& item : items) {
        item->setY(y);
        y += item->height() + gap;
        right = std::max(right, item->x() + item->width());
    }
    // Takes off the gap after the last item: two items of 40 with a gap of 10 make 90, not 100.
    return {right + padding.right, y - (items.empty() ? 0 : gap) + padding.bottom};
}

Size HorizontalLayout::arrange(std::span<const Ref<DisplayObject>> items, Size) {
    double x = padding.left;
    double bottom = 0;
    for (const Ref<DisplayObject>& item : items) {
        item->setX(x);
        x += item->width() + gap;
        bottom = std::max(bottom, item->y() + item->height());
    }
    return {x - (items.empty() ? 0 : gap) + padding.right, bottom + padding.bottom};
}

Size TiledRowsLayout::arrange(std::span<const Ref<DisplayObject>> items, Size view) {
    Size step{horizontalGap, verticalGap};
    for (const Ref<DisplayObject>& item : items) {
        step.width = std::max(step.width, item->width() + horizontalGap);
        step.height = std::max(step.height, item->height() + verticalGap);
    }
    int count = static_cast<int>(items.size());
    // The last tile of a row needs no gap, so one is added to the room: a view of 320 with tiles
    // of 100 and gaps of 10 holds 330 / 110 = 3 columns.
    double room = view.width - padding.left - padding.right + horizontalGap;
    int columns = step.width > 0 ? std::max(1, static_cast<int>(room / step.width)) : std::max(1, count);
    for (int i = 0; i < count; ++i) {
        items[i]->setPosition(
            {padding.left + i % columns * step.width, padding.top + i / columns * step.height});
    }
    // Rounds up: 7 tiles in 3 columns take 3 rows.
    int rows = (count + columns - 1) / columns;
    return {
        padding.left + std::min(count, columns) * step.width - (count ? horizontalGap : 0) + padding.right,
        padding.top + rows * step.height - (count ? verticalGap : 0) + padding.bottom};
}

} // namespace engine
