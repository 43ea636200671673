/*
 * Connects the trial's commands and its login notice to Trial. Each handler builds a new Trial for
 * its request, so the object itself carries nothing from one command to the next.
 */
#include "server/Commands.h"
#include "server/Player.h"
#include "server/activities/Trial.h"

namespace server {

void addTrialMeeting(Commands& commands) {
    using namespace param;
    commands.add("ACT_RAVIKINFO", [](Player& player, Call& call) { return Trial(player, call).info(); });
    commands.add(
        "ACT_SELECTCARD",
        [](Player& player, Call& call) { return Trial(player, call).selectCard(call.params[0].toText()); },
        {text});
    commands.add("ACT_SHORTTIME",
                 [](Player& player, Call& call) {
                     return Trial(player, call).shortTime(call.params[0].toText(), call.params[1].toInt());
                 },
                 {text, count});
    commands.add("ACT_RAVIKREWARD", [](Player& player, Call& call) { return Trial(player, call).reward(); });
    // Runs at login without a request of its own, so announce has no parameters to read.
    commands.atLogin([](Player& player, Call& call) { Trial(player, call).announce(); });
}

} // namespace server
