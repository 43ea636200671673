#pragma once

#include <vector>

#include "client/subsys/copy/Forward.h"
#include "engine/base/Geometry.h"

namespace client::copy {

// Hides the larger cell icons while they are out of view.
class VisibleChildControl final {
public:
    const std::vector<TileInfo*>& tileInfos() const { return m_tileInfos; }
    void AddTileInfo(TileInfo& tile) { m_tileInfos.push_back(&tile); }
    void RemoveTileInfo(TileInfo& tile) { std::erase(m_tileInfos, &tile); }

    void UdateVisible(const engine::Rectangle& view); // In the board's pixels.

private:
    std::vector<TileInfo*> m_tileInfos;
};

} // namespace client::copy
