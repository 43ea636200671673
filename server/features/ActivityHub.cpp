/*
 * Answers one command with the state of each listed activity: whether it is in its hours, the
 * tries left, the level needed and the time to its next change.
 */
#include "server/Commands.h"
#include "server/Player.h"
#include "server/World.h"
#include "server/activities/Activity.h"

namespace server {

namespace {

// Clients know them by their place, from "1".
constexpr const char* kActivities[] = {"trial", "towers", "guess", "boss", "mysteryShop", "evolution"};

Value listActivities(Player& player, Call& call) {
    Value states = Value::object();
    for (const char* name : kActivities) {
        Activity activity(call.world, player, name);
        // The size is read before the entry is added, so the keys start at "1". "isReadyOpen" is 0
        // while the activity is in its hours, and "laveNum" is -1 where the rules set no tries.
        states.set(std::to_string(states.size() + 1),
                   Value::object({{"isReadyOpen", activity.isInHours() ? 0 : 1},
                                  {"laveNum", activity.rules().has("tries") ? activity.triesLeft() : -1},
                                  {"openLevel", activity.rules()["level"]},
                                  {"time", activity.secondsToChange()}}));
    }
    return done({{"ActInfo", states}});
}

} // namespace

void addActivityHub(Commands& commands) {
    commands.add("ACT_ACTINFO", listActivities);
}

} // namespace server
