/*
 * Gives the journey tests a rich player and short ways to enter a journey, move the walker and
 * play a turn. All of them work on the run of the journey named in copy, which enter() sets, so
 * enter() has to come first.
 */
#include "tests/server/dungeon/RunTest.h"

#include "engine/base/Json.h"
#include "server/OwnedCard.h"

namespace server::dungeon {

void RunTest::becomeVeteran() {
    become(
        "{'level': 60, 'user': {'energy': 9000, 'gamepoint': 900000, 'goldpoint': 9000, 'point': 0},"
        " 'team': ['13000001', '13000002', '13000043', '13000004', '13000005']}");
    for (const char* member : {"13000001", "13000002", "13000043", "13000004", "13000005"})
        OwnedCard(player().cards()[member]).setStage(6);
    // Marks all rows of the table as cleared, so no test has to win its way to the journey it
    // needs.
    Value cleared = Value::object();
    for (const auto& [id, row] : world().tables["ba"]["B"].entries())
        cleared.set(id, true);
    player().data("campaign").set("cleared", cleared);
}

Value RunTest::enter(const std::string& id) {
    // Tests pass copy itself to come back to a run; assigning a string to itself is harmless. It
    // is set even if entry is refused.
    copy = id;
    const Value reply = ask("BA_ENTERB", Value::list({copy, true}));
    if (reply["r"] == "0")
        wanderer().standAtEntry(reply);
    return reply;
}

void RunTest::placeAt(Point tile, Point direction) {
    // Writes the stored walker directly, with no roll and no energy spent.
    run().set("walker", Walker{tile, direction}.toValue());
}

Value RunTest::askAt(std::string_view command, Point tile, Value more) {
    Value params = Value::list({copy, tile.toValue()});
    if (!more.isNull())
        params.append(more);
    return ask(command, params);
}

Value RunTest::takeTurn(engine::Random* whims) {
    Wanderer walker = wanderer(whims);
    const Value result = walker.takeTurn();
    // Each turn has a new Wanderer whose count starts at zero, so the sum is kept here.
    fightsLost += walker.fightsLost;
    return result;
}

Wanderer RunTest::wanderer(engine::Random* whims) {
    // EXPECT and not ASSERT, as ASSERT cannot be used in a function that returns a value.
    const auto askSurely = [this](client::Command command, const Value& params) {
        const Value reply = ask(command.row().name, params);
        EXPECT_EQ(reply["r"], "0") << command.row().name << " " << engine::writeJson(params);
        return reply;
    };
    // The run is passed as a function, so that the Wanderer can read its state after each command.
    return Wanderer(
        world().tables, copy, askSurely, [this] { return run(); }, whims);
}

} // namespace server::dungeon
