#pragma once

#include "client/components/OptimizeScrollContainer.h"

namespace client::giftBag {

// Cells in a grid that scrolls, with arrows where it goes on. Add it at (0, 0).
class CellArea final : public engine::Container {
public:
    struct Grid {
        engine::Rectangle area;
        int columns;
        engine::Point step;
    };
    explicit CellArea(const Grid& grid);

    void addCell(Ref<engine::DisplayObject> cell);
    void clear() { m_scroll->disposeItems(); }

    std::function<void(engine::DisplayObject& cell)> onTap;

private:
    Grid m_grid;
    Ref<OptimizeScrollContainer> m_scroll;
};

} // namespace client::giftBag
