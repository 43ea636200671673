// Buffs and event items, by the picture names of the map table.

#include <set>

#include "content/kit/Palette.h"
#include "content/kit/Solid.h"
#include "content/recipes/dungeon/Parts.h"
#include "engine/base/Json.h"

namespace content::dungeon {
namespace {

using namespace palette;
using engine::Value;

// More than a colour: medallion compares a thing's ground with it and adds a red arrow pointing
// down. A thing that does no harm must not use this value.
constexpr Color kHarm = 0x6A5A78;

// The painter works on a ground of 100 by 100. The ground colour matters to medallion alone; event
// tiles use just the painter.
struct Thing {
    std::set<std::string> names;
    Draw painter;
    Color ground;
};

// A name without a row shows a chest.
Thing thingNamed(const std::string& name) {
    // A row may have several names for one picture: "key" and "40000003" both give the key. The
    // first row that holds the name wins, so a name belongs in one row.
    const Thing things[] = {
        {{"courage"}, painterOf(Icon::Sword), kCoral},
        {{"wisdom"}, painterOf(Icon::Staff), kViolet},
        {{"tough"}, painterOf(Icon::Shield), kLeaf},
        {{"spark"}, painterOf(Icon::Star), kLagoon},
        {{"magic"}, painterOf(Icon::Summon), kViolet},
        {{"tired"}, painterOf(Icon::Sword), kHarm},
        {{"dizzy"}, painterOf(Icon::Staff), kHarm},
        {{"damp"}, painterOf(Icon::Shield), kHarm},
        {{"wind", "40000096"}, painterOf(Icon::Wind), kLagoon},
        {{"desert", "40000098"}, paintDune, kGoldDeep},
        {{"marsh", "40000099"}, paintMarsh, kShallows},
        {{"map", "40000001"}, painterOf(Icon::Map), kLagoon},
        {{"bottle", "40000002"}, painterOf(Icon::Bottle), kLagoon},
        {{"key", "40000003"}, painterOf(Icon::Key), kLagoon},
        {{"fish", "40000004"}, painterOf(Icon::Fish), kLagoon},
    };
    for (const Thing& thing : things) {
        if (thing.names.contains(name))
            return thing;
    }
    return {{}, painterOf(Icon::Chest), kLagoon};
}

Draw medallion(const Thing& thing) {
    // Captures a copy of the thing, not the reference, because callers pass a temporary that is
    // gone before the painter runs.
    return fitted([=](Canvas& c) {
        golden(c, Path::circle({50, 50}, 47), {.outline = 2, .gloss = 0.6});
        c.stroke(Path::circle({50, 50}, 41), kInk, 2.5);
        c.fill(Path::circle({50, 50}, 41),
               Paint::ball({50, 50}, 43, {38, 34},
                           {{0, lit(thing.ground, 0.5)}, {1, shaded(thing.ground, 0.55)}}));
        // The scales multiply: in a picture of 54 the medallion is drawn at 0.48 and the symbol
        // within it at 0.48 * 0.62, about 0.3.
        paintIn(c, {19, 18, 62, 62}, thing.painter);
        if (thing.ground == kHarm)
            solid(c, Path::polygon({{70, 56}, {84, 56}, {84, 72}, {94, 72}, {77, 94}, {60, 72}, {70, 72}}),
                  kCrimson, {.outline = 2});
    });
}

// Collects one field over the rows of the given sections. Being a set, it holds an icon shared by
// several rows once, and yields the names in sorted order, so the pictures are planned in the same
// order each time.
std::set<std::string> namesIn(const std::string& mapTable, std::initializer_list<const char*> sections,
                              const char* field) {
    std::set<std::string> names;
    const engine::Result<Value> table = engine::parseJson(mapTable, "tables/mc.json");
    // A table that cannot be parsed stops the work here; an empty set would instead leave the
    // icons out without a word.
    if (!table)
        throw std::runtime_error(table.reason());
    for (const char* section : sections) {
        for (const auto& [id, row] : (*table)[section].entries())
            names.insert(row[field].toText());
    }
    return names;
}

} // namespace

void addThings(AtlasPlan& atlas, const std::string& mapTable) {
    // Both sections go into one call, so that an icon used by a buff and an item alike is added
    // once under "buff/".
    for (const std::string& name : namesIn(mapTable, {"buff", "item"}, "smallicon"))
        atlas.add("buff/" + name, {54, 54}, medallion(thingNamed(name)));
    for (const std::string& name : namesIn(mapTable, {"item"}, "icon"))
        atlas.add("event_tile/" + name, {104, 104}, fitted(thingNamed(name).painter));
}

void planBuffPictures(Plan& plan, const std::string& mapTable) {
    for (const std::string& name : namesIn(mapTable, {"buff"}, "icon")) {
        plan.picture("texture/fight_panel/buff/" + name + ".png", {256, 256},
                     [draw = medallion(thingNamed(name))](Canvas& canvas) {
                         // Centres the smaller medallion: 256 * 0.75 = 192, and 32 on either side
                         // makes 256 again.
                         canvas.placed({.at = {32, 32}, .scale = 0.75}, [&] { draw(canvas); });
                     });
    }
}

} // namespace content::dungeon
