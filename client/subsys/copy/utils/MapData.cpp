/*
 * Builds a playable map from its two tables, or throws `BadMap` when it cannot be played. The
 * constructor checks the size, lays out the grid with its pictures, sorts the free pictures into
 * their layers, then marks the road and places the cells. The road needs the finished grid, and
 * the checks of the start and of the cells need the finished road. Later queries all go through
 * `GetTile`, which does the bounds check, so callers may ask for points outside.
 */
#include "client/subsys/copy/utils/MapData.h"

#include <algorithm>
#include <tuple>

#include "client/configs/CopyConfigManager.h"
#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"
#include "client/subsys/copy/fightPanelClass/cells/TileCellManager.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"

namespace client::copy {

namespace {

constexpr int kLongestSide = 512; // In tiles; far more than any board, and little enough to allocate.
// `GetPaths` answers in this order, which its callers are promised.
constexpr GridPoint kNeighbours[] = {{0, -1}, {0, 1}, {-1, 0}, {1, 0}};

// The values are those of the field "l" in the map's data.
enum FloatLayer { kBackground = -3, kBack = -2, kNormalBackground = -1, kBelowRole = 1, kAboveRole = 2 };

// Reads "atlas|tile|flip"; answers with the picture's key among the layers, which is empty without a picture.
std::string readPicture(std::string_view reference, TileInfo& tile) {
    // "a|b|1" gives atlas "a", tile name "b0000", a mirrored picture and the key "a|b". Without a
    // picture the tile is left untouched, so its atlas stays empty.
    const std::vector<std::string> fields = engine::split(reference, "|");
    if (fields.size() < 2 || fields[0].empty() || fields[0] == "null")
        return {};
    tile.atlas = fields[0];
    tile.tilename = fields[1] + "0000";
    tile.scalex = fields.size() > 2 && fields[2] == "1" ? -1 : 1;
    return fields[0] + '|' + fields[1];
}

} // namespace

Ref<MapData> MapData::ofCopy(std::string_view copyId) {
    const Ref<BattleConfigInfo> copy = CopyConfigManager::instance().getBattleInfoByID(copyId);
    if (!copy)
        throw BadMap("there is no copy \"" + std::string(copyId) + '"');
    return make<MapData>(MapConfigManager::instance().GetMapData(*copy));
}

MapData::MapData(const MapSource& source)
    : m_sourceobj(source.layer),
      m_configobj(source.map),
      m_columns(source.layer["col"].toInt()),
      m_rows(source.layer["row"].toInt()) {
    // This must come before `parseTile`, which allocates columns times rows tiles. A missing size
    // should fail here too, rather than yield an empty grid.
    if (std::min(m_columns, m_rows) < 1 || std::max(m_columns, m_rows) > kLongestSide)
        throw BadMap("the map is missing, or its size is absurd");
    parseTile();
    parseFloatLayer();
    parseRoad();
}

TileInfo* MapData::GetTile(GridPoint point) {
    const bool isInside = point.x >= 0 && point.x < m_columns && point.y >= 0 && point.y < m_rows;
    return isInside ? &martixTile[point.x][point.y] : nullptr;
}

TileInfo* MapData::findPlace(GridPoint point) {
    // The tile itself need not be road: one road neighbour is enough.
    TileInfo* tile = GetTile(point);
    return tile && (tile->isroad || !GetPaths(*tile).empty()) ? tile : nullptr;
}

TileInfo* MapData::NextTile(const TileInfo& tile, GridPoint direction) {
    TileInfo* next = GetTile(tile.point + direction);
    return next && next->isroad ? next : nullptr;
}

std::vector<TileInfo*> MapData::GetPaths(const TileInfo& tile) {
    std::vector<TileInfo*> paths;
    for (GridPoint step : kNeighbours) {
        if (TileInfo* next = NextTile(tile, step))
            paths.push_back(next);
    }
    return paths;
}

void MapData::parseTile() {
    const double across = m_configobj["cwidth"].toInt();
    const double down = m_configobj["cheight"].toInt();
    // The grid gets its full size before any address is taken; `m_orderTiles`, `m_starttile` and
    // `m_endtile` point into it, so resizing it later would leave them dangling.
    martixTile.assign(m_columns, std::vector<TileInfo>(m_rows));
    for (int index = 0; index < m_columns * m_rows; ++index) {
        // Runs down one column after the other: with 4 rows, index 6 is column 1, row 2.
        const GridPoint point{index / m_rows, index % m_rows};
        TileInfo& tile = martixTile[point.x][point.y];
        tile.point = point;
        tile.x = point.x * across;
        tile.y = point.y * down;
        const std::string picture = readPicture(m_sourceobj["map"][point.x][point.y].text(), tile);
        // A tile without a picture keeps its place in the grid, but is not listed for drawing.
        if (picture.empty())
            continue;
        tile.layer = m_configobj["tilelayer"][picture].toInt();
        m_orderTiles.push_back(&tile);
        if (std::ranges::find(m_usingAtlas, tile.atlas) == m_usingAtlas.end())
            m_usingAtlas.push_back(tile.atlas);
    }
    // Orders by height on the board first, then by layer, and from left to right last.
    std::ranges::sort(m_orderTiles, {},
                      [](const TileInfo* tile) { return std::tuple(tile->y, tile->layer, tile->x); });
}

void MapData::parseFloatLayer() {
    for (const Value& entry : m_sourceobj["float"].items()) {
        TileInfo tile;
        if (readPicture(entry["tile"].text(), tile).empty())
            continue;
        tile.x = entry["x"].toInt();
        tile.y = entry["y"].toInt();
        // The two backgrounds hold one picture each, so a later entry replaces an earlier one.
        // Entries with another layer number are dropped.
        switch (entry["l"].toInt()) {
            case kBackground:
                m_background = tile;
                break;
            case kBack:
                m_backFloats.push_back(tile);
                break;
            case kNormalBackground:
                m_normalBackground = tile;
                break;
            case kBelowRole:
                m_float1.push_back(tile);
                break;
            case kAboveRole:
                m_float2.push_back(tile);
                break;
        }
    }
}

void MapData::parseRoad() {
    const Value& road = m_sourceobj["road"];
    for (const Value& point : road["roads"][0].items()) {
        // A stray road point costs only itself; the checks below decide whether the map can still
        // be played.
        if (TileInfo* tile = GetTile(GridPoint::read(point)))
            tile->isroad = true;
        else
            engine::traceError("a road leaves its map at " + point.toText());
    }
    m_starttile = GetTile(GridPoint::read(road["startpoint"]));
    m_endtile = GetTile(GridPoint::read(road["endpoint"]));
    // The start may lie beside the road, as long as a road tile touches it; the end must be road
    // itself.
    if (!m_starttile || !m_endtile || !m_endtile->isroad || GetPaths(*m_starttile).empty())
        throw BadMap("the map's start leads nowhere, or its end does not lie on its road");
    for (const Value& point : road["otherpoints"].items())
        m_otherpoints.push_back(GridPoint::read(point));
    // Cells come last, because `placeCell` asks `findPlace` about the road.
    for (const Value& source : road["cellevents"].items())
        placeCell(source);
}

void MapData::placeCell(const Value& source) {
    const Ref<TileCellBase> cell = TileCellManager::Create(source);
    TileInfo* tile = GetTile(cell->point);
    // A cell of type `SEND` is also refused when its target "pos" is neither on the road nor
    // beside it.
    const bool leadsNowhere =
        cell->type == CellTypes::SEND && !findPlace(GridPoint::read(cell->parmas["pos"]));
    if (tile && !leadsNowhere)
        tile->AddTileCell(cell);
    else
        engine::traceError("a cell does not fit its map: " + engine::writeJson(source));
}

} // namespace client::copy
