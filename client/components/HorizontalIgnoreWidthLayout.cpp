/*
 * Lays items out as pages of equal step, placing each within its page and returning the size of
 * the whole content.
 */
#include "client/components/HorizontalIgnoreWidthLayout.h"

#include <algorithm>

namespace client {

engine::Size HorizontalIgnoreWidthLayout::arrange(std::span<const engine::Ref<engine::DisplayObject>> items,
                                                  engine::Size view) {
    // The gap counts once for each item, the last included: three items at 640 make 1920 plus
    // padding.
    double contentWidth = padding.left + static_cast<double>(items.size()) * gap + padding.right;
    double share = engine::alignmentShare(horizontalAlign);
    // Content wider than the view has no room to share out and starts at the padding.
    double x = padding.left + std::max(0.0, view.width - contentWidth) * share;
    double room = view.height - padding.top - padding.bottom;
    double tallest = 0;
    for (const engine::Ref<engine::DisplayObject>& item : items) {
        bool isCentered = horizontalAlign == engine::HAlign::Center && item->width() < view.width;
        // An item 600 wide in a view of 640 moves in by 20; a wider one stays at the page's start.
        double inPage = isCentered ? (view.width - item->width()) / 2 : 0;
        if (justifiesHeight)
            item->setHeight(room);
        double free = justifiesHeight ? 0 : (room - item->height()) * engine::alignmentShare(verticalAlign);
        item->setPosition({x + inPage, padding.top + free});
        // Read only after the height may have been changed above.
        tallest = std::max(tallest, item->height());
        x += gap;
    }
    return {contentWidth, justifiesHeight ? view.height : tallest + padding.top + padding.bottom};
}

} // namespace client
