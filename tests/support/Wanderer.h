#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/module/Command.h"
#include "engine/base/Random.h"
#include "server/dungeon/Walker.h"

namespace server::dungeon {

// Walks a board without a screen, and logs what a client would. Keeps to the main road and to the first
// answers, unless it has whims.
class Wanderer {
public:
    using Ask = std::function<Value(client::Command command, const Value& params)>; // Gives the result.

    // `run` gives the open run in the form in which the server keeps it.
    Wanderer(const Tables& tables, std::string copy, Ask ask, std::function<Value()> run,
             engine::Random* whims = nullptr);

    void standAtEntry(const Value& reply); // That of "BA_ENTERB".
    Value takeTurn(int chosenDie = 0);     // One roll and all that follows it. Returns the last reply's "d".

    int fightsWon = 0;
    int fightsLost = 0;
    Walker lastStand;
    std::vector<std::string> giftsHeard; // Keys of the run's rewards.

private:
    Point chooseWay(const Walker& walker);
    void meetMonster(Walker& walker);
    Value standStill(Walker& walker);
    Value talk(const std::string& dialog, Walker& walker, bool& matters);
    Value askAt(client::Command command, Point tile, Value more = {});
    Value submit();

    const Tables& m_tables;
    std::string m_copy;
    Board m_board;
    Ask m_ask;
    std::function<Value()> m_run;
    engine::Random* m_whims;
    Value m_batch = Value::list();
};

} // namespace server::dungeon
