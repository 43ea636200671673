/*
 * Answers the commands that list tasks, claim them and preview their goods, and keeps progress and
 * badges current between those requests. Every request builds its Goals afresh from the rules and
 * the player's stored state, so nothing is held here. A deed handler feeds the lists, and the
 * badge count is repeated wherever a step may have become ready or been claimed.
 */
#include "server/Commands.h"
#include "server/Daily.h"
#include "server/Mailbox.h"
#include "server/Pages.h"
#include "server/gifts/Badges.h"
#include "server/gifts/Contents.h"
#include "server/gifts/Goals.h"

namespace server {

using namespace gifts;

namespace {

constexpr std::string_view kTask = "2"; // As the claim's kind.

void mailLeftGifts(Player& player, Call& call) {
    Value left = leftGifts(player);
    if (left.isEmpty())
        return;
    sendMail(call.world, player,
             {.text = call.world.sharedRules("gifts")["leftBehind"].toText(), .goods = left});
    // The value is live, so this empties the player's own store; otherwise the next batch would
    // mail the same gifts again.
    left.clear();
}

// Runs before every batch, so that it also greets those who play on through midnight.
void greetDay(Player& player, Call& call) {
    if (Daily greeted(call.world, player, "tasks.greeted"); greeted.count() == 0) {
        greeted.add();
        call.did(Deeds::kDayPlayed);
    }
    // Has to precede the mailing: building the Goals for this count moves the unfetched gifts of
    // ended events into the store that the next call sends.
    countBadges(call.world, player);
    mailLeftGifts(player, call);
}

void countDeed(Player& player, Call& call, const Deed& deed) {
    // Each list is offered the deed; Goals::count drops it unless the season is running and some
    // step needs it.
    for (const std::string& key : call.world.sharedRules("goals").entries().keys())
        Goals(call.world, player, key).count(deed);
    countBadges(call.world, player);
}

// GS_GET accepts free text as its id, so the key is tested here and not only by the parameter rule
// of TASK_ENTER. Event lists share the same rules and are refused.
Goals tasksOf(Player& player, Call& call, std::string_view key) {
    if (!isTaskList(key))
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    return Goals(call.world, player, key);
}

Value listTasks(Player& player, Call& call) {
    const Value all = tasksOf(player, call, call.params[0].text()).entries();
    // The client gets one page, but "itemcount" is the size of the whole list.
    return done({{"list", pageOf(all, call.params[1].toInt(), call.params[2].toInt())},
                 {"itemcount", all.size()},
                 {"new", countBadges(call.world, player)}});
}

Value claimTask(Player& player, Call& call) {
    const ClaimId id = ClaimId::of(call.params[0]);
    // Claimed before the badges are counted, so that "new" no longer includes this step.
    const Value goods = tasksOf(player, call, id.key).claim(id.index);
    return done({{"getobj", goods}, {"new", countBadges(call.world, player)}});
}

Value listContents(Player&, Call& call) {
    const ClaimId id = ClaimId::of(call.params[0]);
    const Value& goods = call.world.sharedRules("goals")[id.key]["steps"][id.index]["goods"];
    if (goods.isNull())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    return done({{"getobj", contentsOf(call.world, goods)}});
}

} // namespace

void addTasks(Commands& commands) {
    using namespace param;
    commands.beforeBatch(greetDay);
    commands.onDeed(countDeed);
    commands.add("TASK_ENTER", listTasks, {oneOf("day", "glow"), number, count});
    commands.add("GS_GET", {1, kTask}, claimTask, {text, count});
    commands.add("GS_GETINFO", listContents, {text});
}

} // namespace server
