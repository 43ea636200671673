#include "engine/base/Text.h"
#include "server/Commands.h"
#include "server/gifts/Season.h"

// What runs along the foot of the home screen. A client repeats the latest line until there is a newer one,
// so a line must hold for the whole day.
namespace server {

namespace {

void tellEvents(Player& player, Call& call) {
    if (player.told()["bulletin"] == call.world.today())
        return;
    player.told().set("bulletin", call.world.today());
    const Value& rules = call.world.sharedRules("news")["bulletin"];
    std::vector<std::string> running;
    for (const auto& [event, name] : rules["events"].entries()) {
        if (gifts::Season(call.world, player, event).isRunning())
            running.push_back(name.toText());
    }
    const std::string text =
        running.empty() ? rules["none"].toText()
                        : engine::replaceAll(rules["text"].toText(), "{0}", engine::join(running, "、"));
    call.push("NO_TE", Value::object({{"msg", text}, {"platform", Value::object({{"all", true}})}}));
}

} // namespace

void addBulletin(Commands& commands) {
    commands.beforeBatch(tellEvents);
}

} // namespace server
