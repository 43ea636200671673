// The tutorial's commands: each does what a usual command does, and records a step with it.
#include "server/CardGrowth.h"
#include "server/Goods.h"
#include "server/Tutorial.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int kBestBreak = 5; // Levels.

struct Twin {
    std::string_view command;
    std::string_view usual;
    int step; // The place of the step's name; its state follows.
};
constexpr Twin kTwins[] = {
    {"NEW_LEVEL", "CS_LEVEL", 2},
    {"NEW_SUMMON", "S_SUMMON", 2},
    {"NEW_SAVE", "T_SAVE", 3},
    {"NEW_RAVIKREWARD", "ACT_RAVIKREWARD", 0},
};

Value record(Player& player, Call& call, int place) {
    return tutorial::record(call.world, player, call.params[place].text(), call.params[place + 1]);
}

Value doAndRecord(const Commands& commands, const Twin& twin, Player& player, Call& call) {
    const Value reply = (*commands.find(twin.usual, call.params))(player, call);
    const Value provided = record(player, call, twin.step);
    // The next lesson's materials come with the reward, so that the client counts them, too.
    if (Value reward = reply["reward"]; reward.isObject())
        addGoods(reward, provided);
    return reply;
}

// Luck is kind only once, for the lesson.
void needStep(Player& player, Call& call, std::string_view step) {
    if (!tutorial::isAt(call.world, player, step))
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
}

// [card, step, state, 1 or 2]: the first break is poor enough to be undone, the second the best there is.
Value breakInLesson(Player& player, Call& call) {
    needStep(player, call, "breakOperate");
    const int levels = call.params[1] == "breakOperate" ? kBestBreak : 1;
    const Value reply = breakCard(player, call, cardOf(player, call.params[0].toText()), levels);
    record(player, call, 1);
    return reply;
}

// [card, safety cards, step, state]
Value starInLesson(Player& player, Call& call) {
    needStep(player, call, "startupOperate");
    const Value reply = starCard(player, call, cardOf(player, call.params[0].toText()), Luck::Sure);
    tutorial::record(call.world, player, "startupOperate", call.params[3]);
    return reply;
}

} // namespace

void addLessons(Commands& commands) {
    commands.add("NEW_BATTLE", [](Player& player, Call& call) {
        record(player, call, 0);
        return done();
    });
    commands.add("NEW_BREAK", breakInLesson);
    commands.add("NEW_STAR", starInLesson);
    for (const Twin& twin : kTwins) {
        commands.add(twin.command, [&commands, &twin](Player& player, Call& call) {
            return doAndRecord(commands, twin, player, call);
        });
    }
}

} // namespace server
