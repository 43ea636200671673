/*
 * Hands out the sign-in gifts in their order, at most one a day. The state is just the number of
 * gifts claimed and the day of the last claim; a Run reads both and works out whether the next
 * gift is ready. The hint before a batch, the login notice, the list and the claim each build a
 * Run of their own, so they follow the same rule.
 */
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::string_view kSignInDay = "3"; // As the claim's kind.

// One gift a day, thirty in all; a day that was missed is not lost, only later.
struct Run {
    // Ready means that gifts are left and the last claim was not today. Someone who claimed the
    // fourth gift on Monday and returns on Thursday finds the fifth one ready, not the seventh.
    Run(World& world, Player& player)
        : days(world.rules("signin")),
          claimed(player.data("signin")["claimed"].toInt()),
          isReady(claimed < std::ssize(days.items()) &&
                  player.data("signin")["day"].toInt() != world.today()) {}

    std::int64_t left() const { return std::ssize(days.items()) - claimed; }

    // The constructor fills these in the order of declaration, and isReady is worked out from the
    // two before it, so it must stay last.
    Value days;
    int claimed;
    bool isReady;
};

void countWaiting(Player& player, Call& call) {
    player.set("logintips", Run(call.world, player).isReady ? 1 : 0);
}

void announce(Player& player, Call& call) {
    const Run run(call.world, player);
    call.push("NO_LOGIN_30", Value::object({{"info", Value::object({{"isDisplay", run.left() > 0 ? 1 : 0},
                                                                    {"laveDay", run.left()}})}}));
}

Value listDays(Player& player, Call& call) {
    const Run run(call.world, player);
    Value list = Value::list();
    for (const Value& day : run.days.items()) {
        const int number = static_cast<int>(list.size()) + 1;
        const bool isNext = number == run.claimed + 1 && run.isReady;
        list.append(Value::object({{"id", std::to_string(number)},
                                   {"sort", number},
                                   {"status", number <= run.claimed ? "got"
                                              : isNext              ? "ready"
                                                                    : "wait"},
                                   {"title", day["title"]},
                                   {"desc", day["title"].toText() + "*" + day["count"].toText()},
                                   {"items", Value::object({{"icon", day["icon"]}})},
                                   {"isClick", 0},
                                   {"isRecommend", 0},
                                   {"progress", ""}}));
    }
    return done(
        {{"ret", Value::object({{"list", list}, {"itemcount", list.size()}, {"new", run.isReady ? 1 : 0}})}});
}

Value claimDay(Player& player, Call& call) {
    const Run run(call.world, player);
    const int day = call.params[0].toInt();
    // Zero and negative days end here too, as `claimed` starts at 0. Past both checks, the day is
    // exactly the next one and has a row.
    if (day <= run.claimed)
        throw Refusal(Codes::ERR_IS_ALREADY_GET);
    if (day != run.claimed + 1 || !run.isReady)
        throw Refusal(Codes::ERR_TASK_NOT_FINISH);
    Value state = player.data("signin");
    state.set("claimed", day);
    state.set("day", call.world.today());
    // Must follow the two changes above: it builds a fresh Run from them, which turns the hint
    // off.
    countWaiting(player, call);
    // `run` still holds the count from before the claim, which is the index of this gift: claiming
    // day 3 finds 2 claimed, and days[2] is the third row.
    return done({{"getobj", give(call.world, player, run.days[run.claimed]["goods"])}, {"new", 0}});
}

} // namespace

void addSignIn(Commands& commands) {
    using namespace param;
    commands.beforeBatch(countWaiting);
    commands.atLogin(announce);
    commands.add("GS_ENTER", {0, "login30"}, listDays, {text, number, number});
    commands.add("GS_GET", {1, kSignInDay}, claimDay, {text, count});
}

} // namespace server
