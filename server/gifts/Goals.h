#pragma once

#include "server/Deeds.h"
#include "server/gifts/Season.h"

namespace server::gifts {

inline constexpr std::string_view kDailyTasks = "day";
inline constexpr std::string_view kGrowthTasks = "glow";
inline constexpr std::string_view kFund = "cityer";

inline bool isTaskList(std::string_view key) {
    return key == kDailyTasks || key == kGrowthTasks;
}

// The list or page that a claim's id belongs to, and its place there: "day:3".
struct ClaimId {
    static ClaimId of(const Value& id);
    std::string text() const { return key + ":" + std::to_string(index); }

    std::string key;
    int index = -1;
};

// Goods that events had earned the player when they ended, and that he has not fetched. Live: whoever hands
// them out clears it.
Value leftGifts(Player& player);

// One list of content/rules/goals.json as it stands for a player: tasks, an event's rewards, or the fund's. A
// step needs so many of its "deeds" within the season; it takes them and its "text" from the list when it has
// none. The deed "level" is the player's level. A list with a "price" gives nothing until it is bought. A
// step with a "level" is not shown below it, since what it asks for is not open yet, unless it is done.
class Goals {
public:
    Goals(World& world, Player& player, std::string_view key);

    const Season& season() const { return m_season; }
    const Value& rules() const { return m_rules; }
    bool isBought() const { return m_state["isBought"].isTrue(); }
    void markBought() { m_state.set("isBought", true); }

    void count(const Deed& deed);
    std::int64_t total() const { return progress({}); } // Of the list's own deeds.
    int waiting() const;
    Value entries() const; // Claimable ones first, claimed ones last.
    Value claim(int step); // Gives the goods and returns them, or refuses.

private:
    enum class Status { Ready, Waiting, Claimed };

    void keepLeftGifts();
    const Value& field(const Value& step, std::string_view name) const;
    std::int64_t progress(const Value& step) const;
    Status status(int step) const;
    Value entry(int index) const;

    World& m_world;
    Player& m_player;
    std::string m_key;
    Value m_rules;
    Season m_season;
    Value m_state;
    int m_level;
};

} // namespace server::gifts
