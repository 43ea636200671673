/*
 * Builds dungeon maps from small JSON descriptions and checks what the reader makes of them:
 * drawing order, atlases, ways between tiles, events on cells, and which descriptions are refused.
 * The fixture holds a sound map that each test may change before it calls read(), and counts the
 * errors traced meanwhile. Small faults cost a cell and are counted, while a map without a
 * playable road throws BadMap. A last test, without the fixture, checks which piece of music
 * belongs to which dungeon.
 */
#include <gtest/gtest.h>

#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"
#include "client/subsys/copy/utils/DungeonMusic.h"
#include "client/subsys/copy/utils/MapData.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "tests/support/ScriptedGame.h"

namespace client::copy {

namespace {

// A cross of roads on three by three tiles.
class DungeonMap : public testing::Test {
protected:
    DungeonMap() {
        // Adds 1 for an error and 0 for other messages. The sink holds a pointer to this fixture,
        // so the destructor has to take it away again.
        engine::setTraceSink([this](std::string_view, bool isError) { faults += isError; });
    }
    ~DungeonMap() override { engine::setTraceSink({}); }

    // Reads the description as it stands at the moment of the call, so changes to body or road
    // must come first.
    Ref<MapData> read() const {
        const Value top = json("{'cwidth': 100, 'cheight': 50, 'tilelayer': {'land|palm': 2}}");
        return make<MapData>(MapSource{.layer = body, .map = top, .type = "normal"});
    }

    engine::Run run;
    int faults = 0;
    // The lists give fewer cells than three by three, and two of those are 'null' and empty. Three
    // tiles are left to draw.
    Value body = json(R"({'col': 3, 'row': 3, 'cwidth': 100, 'cheight': 50,
        'map': [['land|palm|1', 'null', ''], ['sea|wave|0', 'land|stone']],
        'float': [{'tile': 'sky|a', 'l': -3}, {'tile': 'sky|b', 'l': -3}, {'tile': 'sky|c', 'l': 3}],
        'road': {'roads': [['0,1', '1,1', '2,1', '1,0', '1,2']],
                 'startpoint': {'x': 0, 'y': 1}, 'endpoint': {'x': 2, 'y': 1}}})");
    // Refers to the same object as the one inside body, so what a test sets here is seen by
    // read(). It must be declared after body.
    Value road = body["road"];
};

TEST_F(DungeonMap, DrawsRowByRowAndKnowsItsWays) {
    const Ref<MapData> map = read();
    std::vector<std::string> drawn;
    for (const TileInfo* tile : map->orderTiles())
        drawn.push_back(tile->tilename);
    EXPECT_EQ(drawn, (std::vector<std::string>{"wave0000", "palm0000", "stone0000"}));
    EXPECT_EQ(map->GetUsingAtlas(), (std::vector<std::string>{"land", "sea"}));
    // The third part of 'land|palm|1' mirrors the tile.
    EXPECT_EQ(map->GetTile({0, 0})->scalex, -1);
    EXPECT_EQ(map->backgroundTile()->tilename, "b0000");

    std::string ways;
    for (const TileInfo* next : map->GetPaths(*map->GetTile({1, 1})))
        ways += next->point.joined(',') + ' ';
    EXPECT_EQ(ways, "1,0 1,2 0,1 2,1 ");
    // The end at 2,1 touches the road at 1,1 alone.
    EXPECT_EQ(map->GetPaths(map->endtile()).size(), 1u);
    EXPECT_EQ(faults, 0);
}

// Three entries lie outside the columns and rows 0 to 2: the road tile 7,-1, the event at 3,1 and
// the target 2,3 of the first sender. Each costs one fault. An event without 'a' and one of the
// unknown type 77 are kept without a fault.
TEST_F(DungeonMap, LosesOnlyTheCellsThatDoNotFit) {
    // The temporary Value shares the list with body, so the tile is appended to the map that is
    // read next.
    Value(road["roads"][0]).append("7,-1");
    road.set("cellevents", json(R"([{'p': {'x': 3, 'y': 1}, 't': 6, 'a': {}},
        {'p': {'x': 1, 'y': 0}, 't': 19, 'a': {'pos': '2,3,r'}},
        {'p': {'x': 1, 'y': 2}, 't': 19, 'a': {'pos': '2,2,r'}},
        {'p': {'x': 1, 'y': 1}, 't': 3},
        {'p': {'x': 2, 'y': 1}, 't': 77, 'a': {}}])"));
    const Ref<MapData> map = read();
    EXPECT_EQ(faults, 3);
    EXPECT_FALSE(map->GetTile({1, 0})->tilecell);
    EXPECT_TRUE(map->GetTile({1, 2})->hasCell(CellTypes::SEND));
    EXPECT_TRUE(map->GetTile({1, 1})->hasCell(CellTypes::MONSTER));
    EXPECT_TRUE(map->endtile().hasCell(77));
}

// The road leaves out the start at 0,1. The start still leads to 1,1, but 1,1 leads on to 2,1 and
// not back.
TEST_F(DungeonMap, PutsTheCaptainBesideItsRoadToo) {
    road.set("roads", json("[['1,1', '2,1']]"));
    const Ref<MapData> map = read();
    EXPECT_EQ(map->findPlace({0, 1}), &map->starttile());
    EXPECT_TRUE(map->findPlace({1, 0}));
    EXPECT_FALSE(map->findPlace({0, 0})) << "no road leads on from there";
    EXPECT_EQ(map->GetPaths(map->starttile()).size(), 1u);
    EXPECT_EQ(map->GetPaths(*map->GetTile({1, 1})).size(), 1u) << "nobody walks back there";
}

// Each case spoils one entry: no columns, far too many rows, no road, a start outside the map, an
// end off the road, and a road with a gap at 1,1 between start and end.
TEST_F(DungeonMap, IsRefusedWhenNobodyCouldPlayIt) {
    const struct {
        Value& part;
        const char* key;
        const char* value;
    } cases[] = {{body, "col", "0"},
                 {body, "row", "2000000000"},
                 {body, "road", "null"},
                 {road, "startpoint", "{'x': -1, 'y': 1}"},
                 {road, "endpoint", "{'x': 2, 'y': 2}"},
                 {road, "roads", "[['0,1', '2,1']]"}};
    for (const auto& c : cases) {
        // The sound value is put back after each case, so that the next one fails through its own
        // fault and not through an earlier one.
        const Value sound = c.part[c.key];
        c.part.set(c.key, json(c.value));
        EXPECT_THROW(read(), BadMap) << c.key;
        c.part.set(c.key, sound);
    }
}

// The pieces repeat every eight dungeons from 60001 on: 60008 gets the eighth, 60009 the first
// again. A number below that range and a name that is no number get the first.
TEST(DungeonMusic, GoesRoundEightPieces) {
    for (const auto& [copy, piece] : {std::pair{"60002", "2"},
                                      {"10000", "1"},
                                      {"60008", "8"},
                                      {"60009", "1"},
                                      {"60016", "8"},
                                      {"60017", "1"},
                                      {"x", "1"}})
        EXPECT_EQ(dungeonMusicOf(copy), std::string("texture/fight_panel/music/bg/") + piece + ".mp3")
            << copy;
}

} // namespace

} // namespace client::copy
