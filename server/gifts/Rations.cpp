/*
 * Lists the rations of a page and hands them out. Nothing is stored but a daily counter for each
 * ration, named by its claim id; rationsOf reads it and takeRation uses it up.
 */
#include "server/gifts/Rations.h"

#include "server/Commands.h"
#include "server/Daily.h"
#include "server/Goods.h"

namespace server::gifts {

Value Ration::entry() const {
    // Being due outranks being taken, so a fetched meal reads "wait" again once its hours are
    // over.
    return Value::object({{"id", id.text()}, {"status", !isDue ? "wait" : isTaken ? "got" : "ready"}});
}

std::vector<Ration> rationsOf(World& world, Player& player, std::string_view page) {
    std::vector<Ration> rations;
    if (page != kMeals && page != kMonthCards)
        return rations;
    const std::int64_t hour = secondOfDay(world.now()) / kHour;
    for (const Value& rule : world.sharedRules("gifts")[page == kMeals ? "meals" : "monthCards"].items()) {
        // The index is the rule's place in its list, so reordering the rules changes what a claim
        // id means.
        const ClaimId id{std::string(page), static_cast<int>(rations.size())};
        // The end hour is excluded: from 11 to 13 lasts until 12:59:59.
        const bool isDue = page == kMeals ? hour >= rule["from"].toInt() && hour < rule["to"].toInt()
                                          : player.amount(rule["figure"].text()) > 0;
        rations.push_back({id, rule["goods"], isDue, Daily(world, player, id.text()).count() > 0});
    }
    return rations;
}

Value takeRation(World& world, Player& player, const ClaimId& id) {
    for (const Ration& ration : rationsOf(world, player, id.key)) {
        if (ration.id.index == id.index && ration.isDue) {
            Daily(world, player, id.text()).useOnce();
            return give(world, player, ration.goods);
        }
    }
    // Reached for an unknown page or index as well as for a ration that is not due.
    throw Refusal(Codes::ERR_TASK_NOT_FINISH);
}

} // namespace server::gifts
