#pragma once

#include "engine/base/Random.h"
#include "server/dungeon/Story.h"
#include "server/dungeon/Walker.h"
#include "tests/support/ServerTest.h"
#include "tests/support/Wanderer.h"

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

    Value takeTurn(engine::Random* whims = nullptr); // See Wanderer.

    std::string copy;
    int fightsLost = 0;

private:
    Wanderer wanderer(engine::Random* whims = nullptr);
};

} // namespace server::dungeon
