#pragma once

#include <string>

#include "server/Commands.h"
#include "server/Player.h"
#include "server/activities/Activity.h"

namespace server {

// A player's trial meeting. Each function answers the command of its name.
class Trial {
public:
    Trial(Player& player, Call& call);

    Value info();
    Value selectCard(const std::string& card);
    Value shortTime(const std::string& card,
                    int units); // A player's first tenfold speed-up is free: the tutorial teaches it.
    Value reward();
    void announce(); // Tells the client of a trial that runs.

private:
    Value running(); // Refuses when there is none.
    std::int64_t secondsLeft(const Value& run) const;
    const Value& termsOf(const std::string& card) const;

    Player& m_player;
    Call& m_call;
    Activity m_activity;
};

} // namespace server
