/*
 * Builds the JSON files that describe the boards to the game, and either writes them or tells
 * which ones on disk differ. tableFiles does the work for both: it reads the plans, stories and
 * chapters, makes one map file for each board, and gathers dialogs and tips into the shared table.
 * Since writing and checking use the same texts, a file just written counts as stale only when a
 * source or this code has changed.
 */
#include "content/boards/MapTable.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "content/bake/Sources.h"
#include "content/boards/Atlases.h"
#include "content/boards/Cells.h"
#include "content/boards/Terrain.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"

namespace content::boards {
namespace {

constexpr const char* kTableFile = "tables/mc.json";
constexpr const char* kMapFolder = "tables/mc/map";
constexpr int kBackground = -3;
constexpr int kBehindCaptain = 1;

Value readJson(const std::string& path) {
    auto value = engine::parseJson(readSource(path), path);
    if (!value)
        throw std::runtime_error(value.reason());
    return *value;
}

Value pointOf(const RoadTile& tile) {
    return Value::object({{"x", tile.spot.column}, {"y", tile.spot.row}});
}

// The tiles, column by column. A column ends with its last road tile.
Value gridOf(const BoardPlan& plan) {
    Value grid = Value::list();
    for (int column = 0; column < plan.columns; ++column)
        grid.append(Value::list());
    for (const RoadTile& tile : plan.tiles) {
        Value column = grid[tile.spot.column];
        // Tiles do not come sorted by row, so the column is filled up with empty texts until this
        // row exists. Row 3 in an empty column appends four; a later tile in row 1 only replaces
        // one of them.
        while (static_cast<int>(column.size()) <= tile.spot.row)
            column.append("");
        const bool isStart = tile.mark == BoardPlan::kStart;
        const char* stone = tile.mark == BoardPlan::kEnd ? "|end|0" : "|stone|0";
        // The start's stone is taken from the ground atlas, all others from the scenery atlas.
        column.set(tile.spot.row, isStart ? groundAtlas(plan) + "|start|0" : sceneryAtlas(plan) + stone);
    }
    return grid;
}

Value floatsOf(const BoardPlan& plan) {
    const auto picture = [](const std::string& reference, Point at, int layer) {
        return Value::object({{"tile", reference},
                              {"x", static_cast<int>(at.x)},
                              {"y", static_cast<int>(at.y)},
                              {"l", layer}});
    };
    // The ground is the first picture, at 0, 0, and has the lowest layer, so that all scenery
    // stands on it.
    Value floats = Value::list({picture(groundAtlas(plan) + "|ground|0", {}, kBackground)});
    for (const Standing& standing : Terrain(plan).scenery()) {
        const std::string name = sceneryAtlas(plan) + "|" + std::string(standing.prop->name);
        // The last part of the reference tells whether the picture is mirrored.
        floats.append(picture(name + (standing.isMirrored ? "|1" : "|0"), standing.foot, kBehindCaptain));
    }
    return floats;
}

// At a junction only the way on is shown as the main road, wherever one comes from.
Value sideRoadsOf(const BoardPlan& plan) {
    Value points = Value::list();
    for (const RoadTile& junction : plan.tiles) {
        const auto isNeighbour = [&](const RoadTile& tile) { return tile.spot.touches(junction.spot); };
        // Two neighbours are just a road that passes through; from three on, it forks. What counts
        // is which tiles touch, not which stretches join them.
        if (std::ranges::count_if(plan.tiles, isNeighbour) < 3)
            continue;
        for (const RoadTile& tile : plan.tiles) {
            // If the way on from 3,2 is 4,2, then its other neighbours, say 2,2 and 3,1, are
            // listed, also the one that a player comes from. A tile beside two junctions is listed
            // twice.
            if (isNeighbour(tile) && tile.spot != junction.next())
                points.append(tile.spot.text());
        }
    }
    return points;
}

Value mapOf(const BoardPlan& plan, const Cells& cells) {
    Value tiles = Value::list();
    for (const RoadTile& tile : plan.tiles)
        tiles.append(tile.spot.text());
    // "roads" is a list of roads, and here one list holds all the tiles of the board, side roads
    // too.
    const Value road = Value::object({{"roads", Value::list({tiles})},
                                      {"startpoint", pointOf(plan.marked(BoardPlan::kStart))},
                                      {"endpoint", pointOf(plan.marked(BoardPlan::kEnd))},
                                      {"otherpoints", sideRoadsOf(plan)},
                                      {"cellevents", cells.events}});
    const bool isSailed = plan.land->way == Way::Water;
    const Value body = Value::object({{"col", plan.columns},
                                      {"row", plan.rows},
                                      {"cwidth", kPitch.width},
                                      {"cheight", kPitch.height},
                                      {"movetype", isSailed ? "1" : "0"},
                                      {"follow", isSailed ? "skiff" : ""},
                                      {"road", road},
                                      {"map", gridOf(plan)},
                                      {"float", floatsOf(plan)}});
    return Value::object({{"cwidth", kPitch.width},
                          {"cheight", kPitch.height},
                          {"tilelayer", Value::object()},
                          {"children", Value::list({Value::object({{"children", Value::list({body})}})})}});
}

// One cell or picture on each line, so that a change is easy to read.
std::string mapText(const Value& map) {
    std::string text = engine::writeJson(map);
    // A line break between two tokens does not change what the JSON means. Quotes within texts are
    // escaped, so no text can match. The last two only match while "p" and "tile" are written
    // first in their objects, so keep them first where these are made.
    for (const std::string start : {R"("road":)", R"("map":)", R"({"p":)", R"({"tile":)"})
        text = engine::replaceAll(text, start, "\n" + start);
    return text + "\n";
}

// Puts each row of a section on its own line. Every section has to be an object, and the names and
// keys are set between quotes as they are, so they must not need escaping.
std::string tableText(const Value& table) {
    std::vector<std::string> sections;
    for (const auto& [name, section] : table.entries()) {
        std::vector<std::string> rows;
        for (const auto& [key, row] : section.entries())
            rows.push_back("    \"" + key + "\": " + engine::writeJson(row));
        sections.push_back("  \"" + name + "\": {\n" + engine::join(rows, ",\n") + "\n  }");
    }
    return "{\n" + engine::join(sections, ",\n") + "\n}\n";
}

// By their paths below content/.
std::map<std::string, std::string> tableFiles() {
    // readPlans reads the same file, but a BoardPlan does not keep its "cells", so they are
    // fetched from here by the board's id.
    const Value rows = readJson(kPlansFile);
    const Value stories = readJson("boards/stories.json");
    const Value chapters = readJson("tables/ba.json")["M"];
    std::map<std::string, std::string> files;
    Value dialogs, tipColours, descriptions;
    for (const BoardPlan& plan : readPlans()) {
        const Cells cells = cellsOf(plan, rows[plan.id]["cells"], stories, chapters[plan.id]);
        files[std::string(kMapFolder) + "/" + plan.id + ".json"] = mapText(mapOf(plan, cells));
        // The dialogs of all boards share one section, so an id used on two boards would keep only
        // the later dialog. Tips are stored by board instead.
        for (const auto& [id, dialog] : cells.dialogs.entries())
            dialogs.set(id, dialog);
        tipColours.set(plan.id, cells.tipColours);
        descriptions.set(plan.id, cells.descriptions);
    }
    // Starts from the table as it is on disk and replaces three sections. All others are carried
    // over, so edits made there by hand survive.
    Value table = readJson(kTableFile);
    table.set("dialog", dialogs);
    table.set("event_coordinate", tipColours);
    table.set("event_desc", descriptions);
    files[kTableFile] = tableText(table);
    return files;
}

} // namespace

// Plans come in the order of the file's entries. One plan whose roads do not fit stops the whole
// reading, since its constructor throws.
std::vector<BoardPlan> readPlans() {
    const Value rows = readJson(kPlansFile);
    std::vector<BoardPlan> plans;
    for (const auto& [id, row] : rows.entries())
        plans.emplace_back(id, row);
    return plans;
}

void writeMapTable(const std::string& content) {
    // All texts are finished before the first file is written, so a mistake in a plan or a story
    // leaves the old files untouched. Map files of boards that are gone are not removed here;
    // staleTableFiles reports them.
    for (const auto& [path, text] : tableFiles())
        writeFile(content + "/" + path, text);
}

std::vector<std::string> staleTableFiles() {
    const std::map<std::string, std::string> files = tableFiles();
    std::vector<std::string> stale;
    for (const auto& [path, text] : files) {
        // Compares the exact text, so a different layout counts as stale even when the values are
        // the same.
        if (readSource(path) != text)
            stale.push_back(path);
    }
    // Map files that no plan accounts for any more. They cannot have been listed above, so no path
    // appears twice.
    for (const std::string& path : sourceFiles(kMapFolder)) {
        if (!files.contains(path))
            stale.push_back(path);
    }
    return stale;
}

} // namespace content::boards
