#pragma once

#include <string_view>

// What waits for the player, as the home screen's notice bubble tells it. The notice centre raises a reminder
// when the server says so; the screen that deals with the matter clears it.
namespace client::reminders {

// The rows of "texture/mainui/role_notice.json".
enum Id {
    kTrialDone = 1,
    kBossIsUp,
    kMailHasGoods,
    kBeatenInArena,
    kSweepDone,
    kArenaReward,
    kTitleReward,
};

void raise(Id id); // One that is pending keeps its place.
void clear(Id id);

// Keys of the count-downs that the notice centre starts before their screens exist.
inline constexpr std::string_view kTrialClock = "com.subsys.refineMeeting.Clock";
inline constexpr std::string_view kSweepClock = "com.subsys.worldMap.worldMapWipe.TimeClock"; // "_", copy id.
inline constexpr std::string_view kGuildFightClock = "com.subsys.trade.tradeFight.TopOpenBar";
inline constexpr std::string_view kOnlineClock = "com.subsys.main.MainPanel.online";

} // namespace client::reminders
