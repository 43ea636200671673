/*
 * Handles a guild's skills, the donations that members make in diamonds, and the bank where they
 * spend the guild gold they get in return. Some skills act on these numbers themselves: raisedBy
 * and Offer apply the player's share of a skill to the donation limit, the gold, the prices and
 * the number of exchanges. Daily counters hold what a member has donated and bought today, and
 * they are charged before any payment is taken. Goods are given last.
 */
#include <cmath>
#include <set>

#include "server/Daily.h"
#include "server/Goods.h"
#include "server/guild/Guilds.h"

namespace server {

namespace {

using namespace guild;

// Limits and donations are counted in these points, not in diamonds: 10 diamonds use up 20 of the
// day's limit.
constexpr int kDonationsADiamond = 2;
constexpr std::string_view kDonatedToday = "guild.donated";
// This counter holds the limit itself, not a number of uses.
constexpr std::string_view kDonationLimit = "guild.donationLimit";

// The skills that don't work on cards.
constexpr std::string_view kMoreGold = "gold";
constexpr std::string_view kLowerPrices = "bargain";
constexpr std::string_view kMoreExchanges = "stock";
constexpr std::string_view kHigherLimit = "limit";

std::int64_t raisedBy(std::string_view skill, std::int64_t amount, const Player& player, const World& world) {
    // Rounds to the nearest whole number, with halves going up: a share of 0.25 turns 10 into 12.5
    // and so into 13.
    return std::llround(amount * (1 + skillShare(world, player, skill)));
}

Value guildGold(std::int64_t amount) {
    return goodsOf("unions", "unionsGold", amount);
}

Value showSkills(Player& player, Call& call) {
    Guild guild = Guilds(call).need(player);
    Value reply = guild.summary(player.id());
    // Set by hand, because this reply grows out of the summary and not out of done.
    reply.set("r", Codes::DONE);
    reply.set("lavekillpoint", guild.skillPoints());
    reply.set("personDonations", guild.allDonationsOf(player));
    reply.set("killsInfo", guild.skills().copy());
    return reply;
}

Value raiseSkill(Player& player, Call& call) {
    const Guilds guilds(call);
    Guild guild = guilds.need(player, kLeader);
    const std::string skill = call.params[0].toText();
    const int level = guild.skills()[skill].toInt();
    // A skill that was never raised counts as level 0, so its first raise takes it to 1.
    if (level >= guild.highestLevelOf(skill))
        throw Refusal(Codes::ERR_KILL_LEVEL_ISMAX);
    if (guild.skillPoints() == 0)
        throw Refusal(Codes::ERR_KILLPOINT_NOT_ENOUGH);
    guild.skills().set(skill, level + 1);
    // Settles the leader at once; the other members are settled before their next batch.
    settle(player, guilds);
    return done();
}

Value resetSkills(Player& player, Call& call) {
    const Guilds guilds(call);
    Guild guild = guilds.need(player, kLeader);
    // Refused before the payment, so no one pays for a reset that has nothing to clear.
    if (guild.skills().isEmpty())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    pay(player, "paygold", guild.levelRow()["resetkillprices"].toInt());
    guild.skills().clear();
    settle(player, guilds);
    return done();
}

Value showSlots(Player& player, Call& call) {
    Guilds(call).need(player);
    return done({{"kills", player.figure("kills")}});
}

Value fillSlots(Player& player, Call& call) {
    Guild guild = Guilds(call).need(player);
    const auto skills = call.params[0].items();
    // The number of slots depends on the member's own donor row, not on the guild's level.
    if (std::ssize(skills) > guild.donorRow(player)["kills"].toInt())
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    // Holds views into the texts of skills, which therefore has to outlive it.
    std::set<std::string_view> seen;
    Value slots = Value::list();
    for (const Value& skill : skills) {
        const int level = guild.skills()[skill.text()].toInt();
        // Refuses a skill that the guild has not learned and one that is listed twice, since
        // insert reports false for the second.
        if (level == 0 || !seen.insert(skill.text()).second)
            throw Refusal(Codes::EXIST_KILL);
        slots.append(Value::object({{"kill", skill}, {"lv", level}}));
    }
    // Replaces all slots, and only once every skill has passed: a refusal leaves the old ones, and
    // an empty list clears them. The levels are the guild's at this moment.
    player.set("kills", slots);
    return done();
}

// Stays for the day what it was at its first question: clients ask once, then count by themselves.
std::int64_t dailyLimit(const Guild& guild, Player& player, const World& world) {
    Daily limit(world, player, kDonationLimit);
    // A count of 0 means that no one has asked today. Once set, the limit holds until the next
    // day, even if the donor row or the skill rises in between; a limit that works out as 0 is
    // computed again each time.
    if (limit.count() == 0)
        limit.add(raisedBy(kHigherLimit, guild.donorRow(player)["dayDonationsUp"].toInt(), player, world));
    return limit.count();
}

Value showDonationsLeft(Player& player, Call& call) {
    const std::int64_t limit = dailyLimit(Guilds(call).need(player), player, call.world);
    return done({{"donation", Daily(call.world, player, kDonatedToday).left(limit)}});
}

Value donate(Player& player, Call& call) {
    Guild guild = Guilds(call).need(player);
    const std::int64_t diamonds = call.params[1].toInt();
    if (diamonds < 1)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    const std::int64_t donation = diamonds * kDonationsADiamond;
    // With a limit of 100 and 90 points used, 5 diamonds still fit, as they make 10 points, but 6
    // would make 12 and are refused before any payment.
    Daily(call.world, player, kDonatedToday)
        .use(dailyLimit(guild, player, call.world), Codes::ERR_PERSON_DONATION_FULLED, donation);
    pay(player, "paygold", diamonds);
    guild.donate(player.id(), donation);
    call.did(Deeds::kDonated);
    // Counted from the diamonds, not from the doubled points. The gold skill raises only this
    // reward; the donation credited to the guild stays the same.
    const std::int64_t gold = diamonds * call.world.sharedRules("guilds")["goldADiamond"].toInt();
    return done(
        {{"reward", give(call.world, player, guildGold(raisedBy(kMoreGold, gold, player, call.world)))}});
}

// An offer of the bank as it stands for one member today.
struct Offer {
    Offer(World& world, Player& player, const Value& row)
        : price(std::llround(row["price"].toInt() * (1 - skillShare(world, player, kLowerPrices)))),
          limit(raisedBy(kMoreExchanges, row["daily"].toInt(), player, world)),
          bought(world, player, "guild.bank." + row["id"].toText()) {}

    std::int64_t price;
    std::int64_t limit;
    Daily bought;
};

Value listOffers(Player& player, Call& call) {
    Guilds(call).need(player);
    Value rows = Value::list();
    for (const Value& row : call.world.sharedRules("guilds")["bank"].items()) {
        // exchange builds its Offer in the same way, so the price and limit shown here are those
        // it applies.
        const Offer offer(call.world, player, row);
        rows.append(Value::object({{"itemID", row["id"]},
                                   {"itemName", row["name"]},
                                   {"itemIcon", row["icon"].toInt()},
                                   {"itemNum", row["count"]},
                                   {"itemConsume", offer.price},
                                   {"exchangeNum", offer.limit},
                                   {"buyNum", offer.bought.count()},
                                   {"itemOrder", rows.size()},
                                   {"itemType", 0}}));
    }
    Value reply = pagedReply(rows, call.params[0].toInt(), call.params[1].toInt());
    reply.set("unionsGold", player.store("unions")["unionsGold"].toInt());
    return reply;
}

Value exchange(Player& player, Call& call) {
    Guilds(call).need(player);
    for (const Value& row : call.world.sharedRules("guilds")["bank"].items()) {
        if (row["id"] != call.params[0])
            continue;
        Offer offer(call.world, player, row);
        // The limit is checked first, then the gold is taken, and the goods come last, so a
        // failure at either step gives nothing away.
        offer.bought.use(offer.limit, Codes::ERR_NO_LEFTTIMES);
        take(player, guildGold(offer.price));
        return done({{"reward", give(call.world, player, row["goods"])}});
    }
    // Reached when no row of the bank has the id that was sent.
    throw Refusal(Codes::ERR_ITEM_CAN_NOT_BUY);
}

} // namespace

void addGuildTechnology(Commands& commands) {
    using namespace param;
    commands.add("UNIONS_UNIONSKILLINIT", showSkills);
    commands.add("UNIONS_UNIONSKILL", raiseSkill, {text});
    commands.add("UNIONS_RESET_KILL", resetSkills);
    commands.add("UNIONS_PERSONKILL_INIT", showSlots);
    commands.add("UNIONS_ADD_PERSON_KILL", fillSlots, {listOf(text)});
    commands.add("UNIONS_DONATIONS_INIT", showDonationsLeft);
    // The first parameter can only be 1 and is not read; donate takes the diamonds from the
    // second.
    commands.add("UNIONS_DONATIONS", donate, {oneOf(1), count});
    commands.add("UNIONS_SHOP_GET_SHOP_INFO", listOffers, {number, count});
    commands.add("UNIONS_SHOP_EXCHANGE_ITEM", exchange, {text});
}

} // namespace server
