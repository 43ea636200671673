#include "tests/server/dungeon/RunTest.h"

#include <algorithm>

#include "engine/base/Json.h"

namespace server::dungeon {

void RunTest::becomeVeteran() {
    become(
        "{'level': 60, 'user': {'energy': 9000, 'gamepoint': 900000, 'goldpoint': 9000, 'point': 0},"
        " 'team': ['13000001', '13000002', '13000043', '13000004', '13000005']}");
    Value cleared = Value::object();
    for (const auto& [id, row] : world().tables["ba"]["B"].entries())
        cleared.set(id, true);
    player().data("campaign").set("cleared", cleared);
}

Value RunTest::enter(const std::string& id) {
    copy = id;
    const Value reply = ask("BA_ENTERB", Value::list({copy, true}));
    if (reply["r"] == "0") {
        Walker walker{Point::of(reply["d"]["rolepoint"])};
        standStill(Board(world().tables, copy), walker, nullptr);
    }
    return reply;
}

void RunTest::placeAt(Point tile, Point direction) {
    run().set("walker", Walker{tile, direction}.toValue());
}

Value RunTest::askAt(std::string_view command, Point tile, Value more) {
    return ask(command, Value::list({copy, tile.toValue(), more}));
}

Value RunTest::takeTurn(engine::Random* whims) {
    const Board board(world().tables, copy);
    const std::string faces = run()["faces"].toText();
    const int face = faces[run()["rolls"].toInt() % faces.size()] - '0';
    const Value buffs = run()["buffs"];
    const int steps = buffs.has("Desert")  ? (face + 1) / 2
                      : buffs.has("Marsh") ? (face + 2) / 3
                      : buffs.has("Wind")  ? face * 2
                                           : face;
    m_batch.append(Value::object({{"t", 1}, {"a", face}}));

    Walker walker = Walker::read(run()["walker"]);
    walker.setOff(board, steps);
    const auto hasMonster = [&](Point tile) {
        return board.findCell(tile, CellType::Monster) && !run()["used"].has(tile.key());
    };
    Walker::Halt halt;
    while ((halt = walker.walk(board, hasMonster)) == Walker::Halt::AtJunction) {
        const Point way = chooseWay(board, walker, whims);
        walker.choose(board, way);
        m_batch.append(Value::object({{"t", 2}, {"a", way.toValue()}}));
    }
    if (halt == Walker::Halt::BeforeMonster)
        meetMonster(board, walker, whims);
    return standStill(board, walker, whims);
}

Point RunTest::chooseWay(const Board& board, const Walker& walker, engine::Random* whims) {
    const Value sideRoads =
        world().tables["mc"]["map"][copy + ".json"]["children"][0]["children"][0]["road"]["otherpoints"];
    const bool strays = whims && whims->real() < 0.6;
    std::vector<Point> ways;
    for (Point next : board.neighbours(walker.tile)) {
        const bool isSide = std::ranges::count(sideRoads.items(),
                                               Value(std::to_string(next.x) + "," + std::to_string(next.y)));
        if (!(next - walker.tile + walker.previous).isZero())
            ways.insert(isSide ? ways.end() : ways.begin(), next - walker.tile);
    }
    return ways[strays ? whims->integer(0, static_cast<int>(ways.size())) : 0];
}

void RunTest::meetMonster(const Board& board, Walker& walker, engine::Random* whims) {
    const Point tile = *walker.ahead(board);
    const Point before = walker.tile;
    const std::string variant = askAt("BA_CHECKACTIVE", tile)["a"][1].toText();
    Value answers = Value::object();
    const auto hear = [&](std::string_view moment) {
        const std::string dialog = monsterDialog(*board.findCell(tile), moment, variant);
        bool matters = false;
        if (!dialog.empty())
            answers.set(dialog, talk(dialog, walker, whims, matters));
        return answers[dialog];
    };
    const Value said = hear(kBeforeFight);
    if (walker.tile == before) {
        const Value reply = askAt("BA_FIGHTNPC", tile, said);
        EXPECT_EQ(reply["r"], "0");
        const bool isWon = reply["win"] == 1;
        fightsLost += !isWon;
        hear(isWon ? kAfterWin : kAfterLoss);
        walker.steps = isWon;
        walker.walk(board, [](Point) { return false; });
    }
    m_batch.append(Value::object({{"t", 4}, {"a", Value::object({{"p", tile.toValue()}, {"d", answers}})}}));
}

Value RunTest::standStill(const Board& board, Walker& walker, engine::Random* whims) {
    const Point tile = walker.tile;
    const Cell* cell = run()["used"].has(tile.key()) ? nullptr : board.findCell(tile);
    bool hasEffect = cell && cell->type != CellType::Monster;
    if (cell && cell->type == CellType::Event) {
        const std::string variant = askAt("BA_CHECKACTIVE", tile)["a"][1].toText();
        const std::string dialog = eventDialog(*cell, variant);
        hasEffect = !variant.empty();
        bool matters = false;
        const Value answers = Value::object({{dialog, talk(dialog, walker, whims, matters)}});
        if (matters) {
            m_batch.append(Value::object(
                {{"t", 5}, {"a", Value::object({{"p", tile.toValue()}, {"d", answers}, {"i", variant}})}}));
            submit();
        }
        if (walker.tile != tile)
            return standStill(board, walker, whims);
    }
    m_batch.append(Value::object({{"t", 3}, {"p", tile.toValue()}, {"a", hasEffect}}));
    const Value result = submit();
    if (!cell || cell->type != CellType::Send)
        return result;
    walker.arrive(cell->arrival());
    return standStill(board, walker, whims);
}

Value RunTest::talk(const std::string& dialog, Walker& walker, engine::Random* whims, bool& matters) {
    Value answers = Value::list();
    for (Value entry = world().tables["mc"]["dialog"][dialog]; entry.isObject();) {
        const int answer = whims ? whims->integer(0, static_cast<int>(entry["child"].size())) : 0;
        answers.append(std::to_string(answer));
        if (const std::string gift = entry["rewardid"].toText(); !gift.empty()) {
            EXPECT_TRUE(run()["rewards"].has(dialog + "_" + gift)) << dialog;
            matters = true;
        }
        if (const std::optional<Arrival> arrival = Arrival::ofDialog(entry)) {
            walker.arrive(*arrival);
            matters = true;
            break;
        }
        entry = Value(entry["child"][answer]);
    }
    return answers;
}

Value RunTest::submit() {
    const Value batch = std::exchange(m_batch, Value::list());
    const Value reply = ask("BA_VAIL", Value::list({copy, batch}));
    EXPECT_EQ(reply["r"], "0") << copy << " " << engine::writeJson(batch);
    return reply["d"];
}

} // namespace server::dungeon
