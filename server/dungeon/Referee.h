#pragma once

#include "server/dungeon/Run.h"

namespace server::dungeon {

// Plays a client's logged actions on the server's own board, and refuses the first that cannot have happened.
class Referee {
public:
    explicit Referee(Run& run);

    void welcome();                   // At every entry: the client begins with a stand where the run stood.
    Value play(const Value& actions); // Returns the reply's "d".

private:
    // What the log must bring next.
    enum class Due { Roll, Direction, Monster, Stand, EntryStand };

    void roll(int face);
    void playChosenDie(int face);
    void setOff(int steps);
    void walk();
    void choose(Point way);
    void endEncounter(Point tile, const Value& answers);
    void endEvent(const Value& event);
    void stand(Point tile, bool hadEffect);
    void runCell(const Cell& cell);
    void skirmish();
    void offerDuel();
    void workMagic();
    void sendTo(const Arrival& arrival);
    void finish();
    void keep();

    Run& m_run;
    Walker m_walker;
    Due m_due;
    bool m_isOver = false;
    Value m_result = Value::object();
    Value m_itemCounts;
};

} // namespace server::dungeon
