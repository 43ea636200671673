/*
 * Plays a dungeon as a client would: it moves a walker over the board by itself, logs each step in
 * `m_batch`, and has the server check the log. A turn rolls, walks, chooses ways at junctions,
 * perhaps meets a monster, and ends in standStill(), which submits the batch. The state of the run
 * is fetched anew through `m_run` whenever it is needed, since each request may change it. Without
 * `m_whims` the choices are fixed; with it they vary.
 */
#include "tests/support/Wanderer.h"

#include <algorithm>
#include <stdexcept>

#include "server/dungeon/Story.h"

namespace server::dungeon {

Wanderer::Wanderer(const Tables& tables, std::string copy, Ask ask, std::function<Value()> run,
                   engine::Random* whims)
    : m_tables(tables),
      m_copy(std::move(copy)),
      m_board(tables, m_copy),
      m_ask(std::move(ask)),
      m_run(std::move(run)),
      m_whims(whims) {}

void Wanderer::standAtEntry(const Value& reply) {
    Walker walker{Point::of(reply["d"]["rolepoint"])};
    standStill(walker);
}

Value Wanderer::takeTurn(int chosenDie) {
    const std::string faces = m_run()["faces"].toText();
    // A roll is read from the run's row of digits, starting over at its end: with faces "361" and
    // 4 rolls, index 4 % 3 = 1 gives a 6.
    const int face = chosenDie > 0 ? chosenDie : faces[m_run()["rolls"].toInt() % faces.size()] - '0';
    const Value buffs = m_run()["buffs"];
    // Desert halves and Marsh takes a third, both rounded up: a 5 makes 3 steps in the desert and
    // a 4 makes 2 in the marsh. A chosen die ignores the buffs. The log below gets the face, not
    // the steps.
    const int steps = chosenDie > 0         ? face
                      : buffs.has("Desert") ? (face + 1) / 2
                      : buffs.has("Marsh")  ? (face + 2) / 3
                      : buffs.has("Wind")   ? face * 2
                                            : face;
    m_batch.append(Value::object({{"t", chosenDie > 0 ? 6 : 1}, {"a", face}}));

    Walker walker = Walker::read(m_run()["walker"]);
    walker.setOff(m_board, steps);
    const auto hasMonster = [&](Point tile) {
        // A tile that the run lists as used no longer stops the walker.
        return m_board.findCell(tile, CellType::Monster) && !m_run()["used"].has(tile.key());
    };
    Walker::Halt halt;
    // Each junction interrupts the walk with steps left over. The way must be chosen and logged
    // before walking on, so the log keeps the order of the walk.
    while ((halt = walker.walk(m_board, hasMonster)) == Walker::Halt::AtJunction) {
        const Point way = chooseWay(walker);
        walker.choose(m_board, way);
        m_batch.append(Value::object({{"t", 2}, {"a", way.toValue()}}));
    }
    if (halt == Walker::Halt::BeforeMonster)
        meetMonster(walker);
    return standStill(walker);
}

Point Wanderer::chooseWay(const Walker& walker) {
    const Value sideRoads =
        m_tables["mc"]["map"][m_copy + ".json"]["children"][0]["children"][0]["road"]["otherpoints"];
    const bool strays = m_whims && m_whims->real() < 0.6;
    std::vector<Point> ways;
    for (Point next : m_board.neighbours(walker.tile)) {
        const bool isSide = std::ranges::count(sideRoads.items(),
                                               Value(std::to_string(next.x) + "," + std::to_string(next.y)));
        // `previous` is the last move as an offset, so a sum of zero means turning back: after (1,
        // 0) the way (-1, 0) is left out. Main roads go to the front and side roads to the end,
        // which makes ways[0] a main road wherever there is one.
        if (!(next - walker.tile + walker.previous).isZero())
            ways.insert(isSide ? ways.end() : ways.begin(), next - walker.tile);
    }
    return ways[strays ? m_whims->integer(0, static_cast<int>(ways.size())) : 0];
}

void Wanderer::meetMonster(Walker& walker) {
    const Point tile = *walker.ahead(m_board);
    const Point before = walker.tile;
    const std::string variant = askAt("BA_CHECKACTIVE", tile)["a"][1].toText();
    Value answers = Value::object();
    // Holds one of the monster's talks and files the answers under the dialog's name, so that the
    // entry at the end carries those from before and after the fight.
    const auto hear = [&](std::string_view moment) {
        const std::string dialog = monsterDialog(*m_board.findCell(tile), moment, variant);
        bool matters = false;
        if (!dialog.empty())
            answers.set(dialog, talk(dialog, walker, matters));
        return answers[dialog];
    };
    const Value said = hear(kBeforeFight);
    // A talk can carry the walker elsewhere, and then there is no fight.
    if (walker.tile == before) {
        const Value reply = askAt("BA_FIGHTNPC", tile, said);
        const bool isWon = reply["win"] == 1;
        ++(isWon ? fightsWon : fightsLost);
        hear(isWon ? kAfterWin : kAfterLoss);
        // The rest of the roll is lost. A win leaves one step, onto the monster's tile, and the
        // predicate that finds no monsters keeps the beaten one from stopping it. A defeat leaves
        // none.
        walker.steps = isWon;
        walker.walk(m_board, [](Point) { return false; });
    }
    m_batch.append(Value::object({{"t", 4}, {"a", Value::object({{"p", tile.toValue()}, {"d", answers}})}}));
}

Value Wanderer::standStill(Walker& walker) {
    const Point tile = walker.tile;
    // On a used tile the cell counts as absent, so it has no talk, no effect and no transport.
    const Cell* cell = m_run()["used"].has(tile.key()) ? nullptr : m_board.findCell(tile);
    bool hasEffect = cell && cell->type != CellType::Monster;
    if (cell && cell->type == CellType::Event) {
        const std::string variant = askAt("BA_CHECKACTIVE", tile)["a"][1].toText();
        const std::string dialog = eventDialog(*cell, variant);
        hasEffect = !variant.empty();
        bool matters = false;
        const Value answers = Value::object({{dialog, talk(dialog, walker, matters)}});
        // A talk with a gift or a move is submitted at once, together with what the turn has
        // logged so far. The entry for standing still then goes in a later batch.
        if (matters) {
            m_batch.append(Value::object(
                {{"t", 5}, {"a", Value::object({{"p", tile.toValue()}, {"d", answers}, {"i", variant}})}}));
            submit();
        }
        // The talk has moved the walker, so the turn ends on the new tile and the old one gets no
        // entry for standing still.
        if (walker.tile != tile)
            return standStill(walker);
    }
    m_batch.append(Value::object({{"t", 3}, {"p", tile.toValue()}, {"a", hasEffect}}));
    lastStand = walker;
    const Value result = submit();
    if (!cell || cell->type != CellType::Send)
        return result;
    // The stop on the sending tile is submitted first, and the arrival is a second stop with its
    // own batch. The caller gets the result of the last one.
    walker.arrive(cell->arrival());
    return standStill(walker);
}

// Follows a dialog from entry to entry until there is no further child or an entry moves the
// walker. `matters` is only ever set to true here, so the caller must start it as false.
Value Wanderer::talk(const std::string& dialog, Walker& walker, bool& matters) {
    Value answers = Value::list();
    for (Value entry = m_tables["mc"]["dialog"][dialog]; entry.isObject();) {
        const int answer = m_whims ? m_whims->integer(0, static_cast<int>(entry["child"].size())) : 0;
        if (entry["msg"].isTrue() || !entry["child"].isEmpty()) // Else the client logs no answer.
            answers.append(std::to_string(answer));
        if (const std::string gift = entry["rewardid"].toText(); !gift.empty()) {
            // The gift must already stand in the run under the dialog's name and its own, joined
            // by "_"; otherwise the tables and the server disagree, and the test ends with an
            // exception.
            if (!m_run()["rewards"].has(dialog + "_" + gift))
                throw std::runtime_error("the run holds no gift for " + dialog);
            giftsHeard.push_back(dialog + "_" + gift);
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

Value Wanderer::askAt(client::Command command, Point tile, Value more) {
    Value params = Value::list({m_copy, tile.toValue()});
    // A null `more` is left out altogether, so the command gets two parameters and not a third
    // that is null.
    if (!more.isNull())
        params.append(std::move(more));
    return m_ask(command, params);
}

Value Wanderer::submit() {
    // The batch is emptied as it is handed over, so no entry is sent twice and the next one starts
    // afresh.
    return m_ask("BA_VAIL", Value::list({m_copy, std::exchange(m_batch, Value::list())}))["d"];
}

} // namespace server::dungeon
