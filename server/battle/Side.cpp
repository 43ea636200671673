/*
 * Sums up a team of fighters, changes their health and writes the team out for clients. Health is
 * mostly handled as a share of the greatest health: shareOf() reads it and setShare() turns it
 * back into points with the figures and vigour of that moment. So whatever changes `figures.com`
 * or `vigour` has to come before a share is set, or the share is taken of the old greatest health.
 * healthShares() and setHealthShares() carry the shares between fights by slot.
 */
#include "server/battle/Side.h"

#include <algorithm>
#include <cmath>

namespace server::battle {

namespace {

// Places behind those of an owned card.
constexpr int kHealthPlace = 9;
constexpr int kGreatestPlace = 10;

// Halves go away from zero: 2.5 becomes 3.
int rounded(double number) {
    return Value(std::round(number)).toInt();
}

// greatestHealth() is at least 1, so this can't divide by zero.
double shareOf(const Fighter& fighter) {
    return double(fighter.health) / fighter.greatestHealth();
}

// Rounding never makes a fighter fall.
void setShare(Fighter& fighter, double share) {
    // Of 300 points, a share of 0.001 is 0.3, which rounds to 0 and is lifted to 1; a share of 1.2
    // is cut to 300. Only a share that isn't above 0 gives 0.
    fighter.health = share > 0 ? std::max(rounded(std::min(share, 1.0) * fighter.greatestHealth()), 1) : 0;
}

template <class Count>
std::int64_t sum(const std::vector<Fighter>& fighters, Count count) {
    // 64 bits, so that the total of several large int figures doesn't overflow.
    std::int64_t all = 0;
    for (const Fighter& fighter : fighters)
        all += count(fighter);
    return all;
}

} // namespace

int Fighter::greatestHealth() const {
    // A `com` of 200 with a vigour of 1.25 gives 250.
    return std::max(rounded(figures.com * vigour), 1);
}

int Side::power() const {
    return Value(sum(fighters, [](const Fighter& fighter) { return fighter.figures.power(); })).toInt();
}

std::int64_t Side::health() const {
    return sum(fighters, [](const Fighter& fighter) { return fighter.health; });
}

std::int64_t Side::greatestHealth() const {
    return sum(fighters, [](const Fighter& fighter) { return fighter.greatestHealth(); });
}

int Side::standing() const {
    // The comparison gives true or false, which add up as 1 and 0.
    return static_cast<int>(sum(fighters, [](const Fighter& fighter) { return fighter.health > 0; }));
}

void Side::boost(const Bonus& bonus) {
    // A share of 0.1 takes 105 to 115.5, so to 116. A bonus of -1 or less still leaves 1.
    auto raise = [](int& figure, double share) { figure = std::max(rounded(figure * (1 + share)), 1); };
    for (Fighter& fighter : fighters) {
        // Taken before `com` changes, since the greatest health follows it. With a vigour of 1, 50
        // of 100 becomes 60 of 120 at a `com` bonus of 0.2.
        const double share = shareOf(fighter);
        raise(fighter.figures.str, bonus.str);
        raise(fighter.figures.intelligence, bonus.intelligence);
        raise(fighter.figures.com, bonus.com);
        // Skill grows by points and not in proportion: a bonus of 0.05 adds 5, within 0 to 100.
        fighter.figures.skill = std::clamp(fighter.figures.skill + bonus.skill * 100, 0.0, 100.0);
        setShare(fighter, share);
    }
}

void Side::heal(double share) {
    for (Fighter& fighter : fighters)
        setShare(fighter, shareOf(fighter) + share);
}

Value Side::healthShares() const {
    // Slots without a fighter stay null, which setHealthShares() passes over. A fallen fighter has
    // the number 0 instead, and so stays fallen.
    Value shares = Value::list(std::vector<Value>(kSlots));
    for (const Fighter& fighter : fighters)
        shares.set(fighter.slot, shareOf(fighter));
    return shares;
}

void Side::setHealthShares(const Value& shares) {
    for (Fighter& fighter : fighters) {
        if (shares[fighter.slot].isNumber())
            setShare(fighter, shares[fighter.slot].toReal());
    }
}

Value Side::toValue() const {
    Value members = Value::list(std::vector<Value>(kSlots));
    std::string master;
    for (const Fighter& fighter : fighters) {
        // The health is written into a deep copy, so that the owned card keeps its own array as it
        // was.
        Value card = fighter.card.array().deepCopy();
        card.set(kHealthPlace, fighter.health);
        card.set(kGreatestPlace, fighter.greatestHealth());
        members.set(fighter.slot, card);
        // The first fighter stands in until one with the captain's source turns up, so a team
        // whose captain is absent still has a master. The client gets the card's id, not its
        // source.
        if (master.empty() || fighter.card.source() == captain)
            master = fighter.card.id();
    }
    return Value::object({{"master", master},
                          {"members", members},
                          {"npc", uid.empty() ? 1 : 0},
                          {"drop", Value::list()},
                          {"uid", uid},
                          {"unionsId", guild},
                          {"playerlv", level}});
}

} // namespace server::battle
