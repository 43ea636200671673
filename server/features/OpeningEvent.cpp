/*
 * Tells the client how long the opening event still runs, and mails a gift for the first recharge
 * made during it. Both parts share the mark `isThanked` in the event's state: once it is set, the
 * gift is neither sent again nor displayed.
 */
#include "server/Commands.h"
#include "server/Mailbox.h"
#include "server/gifts/Badges.h"
#include "server/gifts/Season.h"

namespace server {

namespace {

constexpr std::string_view kOpening = "open";

// The shop sends this command as well, even when the event is over.
Value enter(Player& player, Call& call) {
    const gifts::Season opening(call.world, player, kOpening);
    return done({{"ret", Value::object({{"time", opening.secondsLeft()},
                                        {"isDisplay", !opening.state().has("isThanked")},
                                        {"new", gifts::countBadges(call.world, player)}})}});
}

// Called for other deeds as well, hence the check of the name. A recharge outside the event sets
// no mark, so a later one during it still earns the gift.
void thankForFirstRecharge(Player& player, Call& call, const Deed& deed) {
    if (deed.name != Deeds::kRecharged)
        return;
    const gifts::Season opening(call.world, player, kOpening);
    if (!opening.isRunning() || opening.state().has("isThanked"))
        return;
    opening.state().set("isThanked", true);
    const Value gift = call.world.rules("gifts")["firstRecharge"];
    sendMail(call.world, player, {.text = gift["text"].toText(), .goods = gift["goods"]});
}

} // namespace

void addOpeningEvent(Commands& commands) {
    using namespace param;
    commands.add("GS_ENTER", {0, kOpening}, enter, {text, number, number});
    commands.onDeed(thankForFirstRecharge);
}

} // namespace server
