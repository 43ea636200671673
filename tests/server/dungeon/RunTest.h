#pragma once

#include "engine/base/Random.h"
#include "server/dungeon/Story.h"
#include "server/dungeon/Walker.h"
#include "tests/support/ServerTest.h"

namespace server::dungeon {

// A player on a board, who logs what a client would.
class RunTest : public ServerTest {
protected:
    RunTest() { play(); }

    void becomeVeteran();               // Strong and rich, with every journey open.
    Value enter(const std::string& id); // The reply; the first stand is logged, too.
    Value run() { return player().data("campaign")["runs"][copy]; }
    void placeAt(Point tile, Point direction); // As if the run had come there.
    Value log(std::string_view actions) { return ask("BA_VAIL", Value::list({copy, json(actions)})); }
    Value askAt(std::string_view command, Point tile, Value more = {});

    // One roll and all that follows it. Keeps to the main road and the first answers, unless it has whims.
    // Answers the last reply's "d".
    Value takeTurn(engine::Random* whims = nullptr);

    std::string copy;
    int fightsLost = 0;

private:
    Point chooseWay(const Board& board, const Walker& walker, engine::Random* whims);
    void meetMonster(const Board& board, Walker& walker, engine::Random* whims);
    Value standStill(const Board& board, Walker& walker, engine::Random* whims);
    Value talk(const std::string& dialog, Walker& walker, engine::Random* whims, bool& matters);
    Value submit();

    Value m_batch = Value::list();
};

} // namespace server::dungeon
