/*
 * Turns the server's reply into a record that can be played without further checks of ids or empty
 * groups. Both sides' members are read first, as each duel is then checked against them.
 */
#include "client/subsys/trade/cityPanel/cityFight/CityFightRecord.h"

#include <algorithm>

namespace client::trade::cityPanel {

namespace {

CityFightRecord::Side readSide(const Value& source) {
    CityFightRecord::Side side;
    side.guild = source["union"]["unionsName"].toText();
    side.size = static_cast<int>(source["list"].items().size());
    for (const Value& member : source["list"].items())
        side.members[member["id"].toText()] = {member["name"].toText(), member["master"]["1"].toText()};
    return side;
}

// Keeps health between 0 and 1: 1.2 becomes 1, and -0.1 becomes 0.
double share(const Value& health) {
    return health.toReal() > 0 ? std::min(health.toReal(), 1.0) : 0;
}

CityFightRecord::Duellist readDuellist(const Value& source) {
    return {source["id"].toText(), share(source["b"]), share(source["a"]), source["d"].toInt()};
}

} // namespace

std::optional<CityFightRecord> CityFightRecord::read(const Value& source) {
    const Value& info = source["info"];
    CityFightRecord record;
    record.sides = {readSide(info["bottom"]), readSide(info["top"])};
    // A null `w` counts as a win for the bottom side.
    record.winner = !source["w"].isNull() && info["top"]["union"]["unionsId"] == source["w"] ? kTop : kBottom;
    Value round;
    for (const Value& entry : source["f"].items()) {
        // `d` is the bottom duellist and `u` the top one, in the order of the side indices.
        const Duel duel{{readDuellist(entry["d"]), readDuellist(entry["u"])},
                        entry["w"] == "top" ? kTop : kBottom};
        for (int side : {kBottom, kTop}) {
            // One unknown id rejects the whole record, since the field looks members up by it.
            if (!record.sides[side].members.contains(duel.duellists[side].id))
                return std::nullopt;
        }
        // A group ends when the round changes or the lanes are full. With three lanes, five duels
        // of one round make groups of three and two.
        if (record.groups.empty() || entry["r"] != round || record.groups.back().size() == kLanes)
            record.groups.emplace_back();
        record.groups.back().push_back(duel);
        round = entry["r"];
    }
    return record.groups.empty() ? std::nullopt : std::optional(std::move(record));
}

} // namespace client::trade::cityPanel
