/*
 * Turns the marks on a board's road into the events, dialogs and tips of the map table. cellsOf
 * walks the plan's tiles, looks up what a mark means on this board and adds at most one event for
 * the tile, with a tip beside it where a story is told. The dialogs are left to the telling
 * functions, which are handed the container.
 */
#include "content/boards/Cells.h"

#include <algorithm>
#include <cctype>
#include <stdexcept>

#include "content/boards/Stories.h"

namespace content::boards {
namespace {

constexpr int kMonster = 3;
constexpr int kEvent = 9;
constexpr int kSend = 19;
constexpr int kTip = 24;
constexpr Point kTipFromEvent{52, -84};

struct PlainCell {
    char mark;
    int type;
};
// Marks whose events need no parameters. The types 3, 9, 19 and 24 are not here, because they
// carry some and are put together in the code below.
constexpr PlainCell kPlainCells[] = {{'f', 4},  {'t', 5},  {'b', 6},  {'u', 7},  {'d', 8},  {'x', 10},
                                     {'c', 11}, {'l', 12}, {'m', 13}, {'s', 14}, {'p', 15}, {'o', 16},
                                     {'h', 17}, {'i', 18}, {'g', 20}, {'w', 21}, {'n', 22}, {'k', 0},
                                     {'e', 1},  {'a', 2},  {'y', 23}};

void add(Cells& cells, Spot spot, int type, Value parameters = Value::object()) {
    const Value point = Value::object({{"x", spot.column}, {"y", spot.row}});
    cells.events.append(Value::object({{"p", point}, {"t", type}, {"a", parameters}}));
}

// Whoever is sent to a tile faces the way on.
Value arrivalAt(const RoadTile& tile) {
    // A road's last tile has no way on, so whoever arrives there faces down, as with 'v'.
    const char* facing = tile.onward == '>' ? "r" : tile.onward == '<' ? "l" : tile.onward == '^' ? "u" : "d";
    return Value::object({{"x", tile.spot.column}, {"y", tile.spot.row}, {"d", facing}});
}

// A tip is a cell as well, so it needs a tile of its own, on which nobody stops.
void addTip(Cells& cells, const BoardPlan& plan, Spot event, const Value& story) {
    const Spot above{event.column, event.row - 1};
    const Spot spot = plan.find(above) ? Spot{event.column + 1, event.row} : above;
    // Keeps the tip at one place on the board, whichever tile holds it: the offset is 52, 12 from
    // the tile above and -60, -84 from the tile to the right.
    const Point offset = event.point() + kTipFromEvent - spot.point();
    add(cells, spot, kTip,
        Value::object({{"eventpoint", event.text()},
                       {"offsetxy", Value::list({static_cast<int>(offset.x), static_cast<int>(offset.y)})}}));
    // Numbers start at 1, so the size has to be read before the append.
    const std::string colour = std::to_string(cells.tipColours.size() + 1);
    cells.tipColours.append(Value::object({{"coordinate", event.text()}, {"colorid", colour}}));
    cells.descriptions.append(Value::object({{"title", story["title"]}, {"content", story["about"]}}));
}

} // namespace

Cells cellsOf(const BoardPlan& plan, const Value& named, const Value& stories, const Value& chapter) {
    Cells cells;
    for (const RoadTile& tile : plan.tiles) {
        const Value& meant = named[std::string(1, tile.mark)];
        // In the plan's cells, a single letter stands for another mark, longer text is the name of
        // a story, and an object may hold "story" and "send".
        const char mark = meant.text().size() == 1 ? meant.text().front() : tile.mark;
        const std::string storyName = (meant.text().size() > 1 ? meant : meant["story"]).toText();
        if (!storyName.empty() && !stories.has(storyName))
            throw std::runtime_error("Board " + plan.id + ": no story is called " + storyName);
        Telling telling{.id = plan.id + storyName, .story = stories[storyName]};
        if (meant.has("send"))
            telling.sendTo = arrivalAt(plan.marked(meant["send"].text().front()));

        // The first match wins: a plain mark, then a digit, then a story. A bare "send" comes
        // last, because monsters and stories take theirs along in the telling.
        if (auto plain = std::ranges::find(kPlainCells, mark, &PlainCell::mark);
            plain != std::end(kPlainCells)) {
            add(cells, tile.spot, plain->type);
        } else if (std::isdigit(mark)) {
            // Mark '1' means index 0, in this list and in "round" alike.
            telling.foe = chapter["roundmaster"][mark - '1'].toText();
            Value parameters = tellAtMonster(telling, cells.dialogs);
            parameters.set("roundid", chapter["round"][mark - '1']);
            add(cells, tile.spot, kMonster, parameters);
        } else if (!storyName.empty()) {
            add(cells, tile.spot, kEvent, tellAtEvent(telling, cells.dialogs));
            addTip(cells, plan, tile.spot, telling.story);
        } else if (const Value& to = telling.sendTo; !to.isNull()) {
            add(cells, tile.spot, kSend,
                Value::object({{"pos", to["x"].toText() + "," + to["y"].toText() + "," + to["d"].toText()}}));
        }
    }
    return cells;
}

} // namespace content::boards
