// The tutorial's commands: each does what a usual command does, and records a step with it.
#include <algorithm>
#include <iterator>

#include "server/CardGrowth.h"
#include "server/Goods.h"
#include "server/Tutorial.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int kBestBreak = 5; // Levels.

// A tutorial command: its parameters are those of the usual command, then the step's name and its state.
struct Twin {
    std::string_view command;
    std::string_view usual;
    Params params;
};
const Twin kTwins[] = {
    {"NEW_LEVEL", "CS_LEVEL", {param::any, param::any, param::text, param::text}},
    {"NEW_SUMMON", "S_SUMMON", {param::any, param::any, param::text, param::text}},
    {"NEW_SAVE", "T_SAVE", {param::any, param::any, param::any, param::text, param::text}},
    {"NEW_RAVIKREWARD", "ACT_RAVIKREWARD", {param::text, param::text}},
};

Value record(Player& player, Call& call, int place) {
    return tutorial::record(call.world, player, call.params[place].text(), call.params[place + 1]);
}

Value doAndRecord(const Commands& commands, const Twin& twin, Player& player, Call& call) {
    const std::size_t step = twin.params.size() - 2;
    const std::span<const Value> given = call.params.items();
    const Value params = Value::list({given.begin(), given.begin() + step});
    Call usual{call.world, call.server, params, call.account};
    const Value reply = (*commands.find(twin.usual, params))(player, usual);
    std::ranges::move(usual.pushes, std::back_inserter(call.pushes));
    std::ranges::move(usual.deeds, std::back_inserter(call.deeds));
    const Value provided = record(player, call, static_cast<int>(step));
    // The next lesson's materials come with the reward, so that the client counts them, too.
    if (Value reward = reply["reward"]; reward.isObject())
        addGoods(reward, provided);
    return reply;
}

// The good luck of a lesson is given only while its step is the next one to do.
void needStep(Player& player, Call& call, std::string_view step) {
    if (!tutorial::isAt(call.world, player, step))
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
}

// [card, step, state, 1 or 2]: the first break is poor enough to be undone, the second the best there is.
Value breakInLesson(Player& player, Call& call) {
    needStep(player, call, "breakOperate");
    const bool isSecond = call.params[1] == "breakOperate";
    if (call.params[3] != (isSecond ? 2 : 1))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    const int levels = isSecond ? kBestBreak : 1;
    const Value reply = breakCard(player, call, cardOf(player, call.params[0].toText()), levels);
    record(player, call, 1);
    return reply;
}

// [card, safety cards, step, state]
Value starInLesson(Player& player, Call& call) {
    needStep(player, call, "startupOperate");
    const Value reply = starCard(player, call, cardOf(player, call.params[0].toText()), Luck::Sure);
    record(player, call, 2);
    return reply;
}

} // namespace

void addLessons(Commands& commands) {
    using namespace param;
    commands.add("NEW_BATTLE",
                 [](Player& player, Call& call) {
                     record(player, call, 0);
                     return done();
                 },
                 {text, text});
    commands.add("NEW_BREAK", breakInLesson, {text, text, text, count});
    commands.add("NEW_STAR", starInLesson, {text, oneOf(0), oneOf("startupOperate"), text});
    for (const Twin& twin : kTwins) {
        commands.add(
            twin.command,
            [&commands, &twin](Player& player, Call& call) {
                return doAndRecord(commands, twin, player, call);
            },
            twin.params);
    }
}

} // namespace server
