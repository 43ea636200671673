#pragma once

#include <optional>
#include <stdexcept>
#include <vector>

#include "client/configs/MapConfigManager.h"
#include "client/subsys/copy/utils/TileInfo.h"

namespace client::copy {

// Thrown for a map, or a run on it, that nobody could play.
struct BadMap final : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// One map of the map table: its tiles, pictures, road and cells. Tiles keep their address while it lives.
class MapData : public engine::RefCounted {
public:
    static Ref<MapData> ofCopy(std::string_view copyId); // Throws `BadMap`.

    // Throws `BadMap`. A road point or a cell that does not fit is traced and left out.
    explicit MapData(const MapSource& source);

    std::vector<std::vector<TileInfo>> martixTile; // By column and row. Its size never changes.

    double width() const { return m_sourceobj["cwidth"].toInt() * static_cast<double>(m_columns); }
    double height() const { return m_sourceobj["cheight"].toInt() * static_cast<double>(m_rows); }
    std::string moveType() const { return m_sourceobj["movetype"].toText(); }
    std::string followDis() const { return m_sourceobj["follow"].toText(); }
    const Value& configobj() const { return m_configobj; }
    const std::vector<std::string>& GetUsingAtlas() const { return m_usingAtlas; }

    const std::vector<const TileInfo*>& orderTiles() const { return m_orderTiles; }
    const std::vector<TileInfo>& float1() const { return m_float1; }
    const std::vector<TileInfo>& float2() const { return m_float2; }
    const std::vector<TileInfo>& backfloatLayer2() const { return m_backFloats; }
    const std::optional<TileInfo>& backgroundTile() const { return m_background; }
    const std::optional<TileInfo>& normalBackGroundTile() const { return m_normalBackground; }

    TileInfo& starttile() const { return *m_starttile; }
    TileInfo& endtile() const { return *m_endtile; }
    const std::vector<GridPoint>& otherpoints() const { return m_otherpoints; } // Where side roads begin.

    TileInfo* GetTile(GridPoint point); // Null outside the grid.
    // Where the captain may stand: on the road or right beside it. Null elsewhere.
    TileInfo* findPlace(GridPoint point);
    TileInfo* NextTile(const TileInfo& tile, GridPoint direction); // Null off the road.
    // The road's tiles next to one: above, below, left, right.
    std::vector<TileInfo*> GetPaths(const TileInfo& tile);

private:
    void parseTile();
    void parseFloatLayer();
    void parseRoad();
    void placeCell(const Value& source);

    Value m_sourceobj;
    Value m_configobj;
    int m_columns;
    int m_rows;
    std::vector<const TileInfo*> m_orderTiles;
    std::vector<TileInfo> m_float1;
    std::vector<TileInfo> m_float2;
    std::vector<TileInfo> m_backFloats;
    std::optional<TileInfo> m_background;
    std::optional<TileInfo> m_normalBackground;
    std::vector<std::string> m_usingAtlas;
    std::vector<GridPoint> m_otherpoints;
    TileInfo* m_starttile = nullptr;
    TileInfo* m_endtile = nullptr;
};

} // namespace client::copy
