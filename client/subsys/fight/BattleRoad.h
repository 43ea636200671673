#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "client/managers/BattlePlayer.h"
#include "client/subsys/fight/FightAssets.h"
#include "client/subsys/fight/PKResultInfo.h"

// The road of a battle, from the reply that says that it was fought back to the caller's screen:
//
//     playBattle({.recordId = reply["recordid"].toText(),
//                 .entrance = Entrance{.enemy = monsterId},
//                 .ending = {.result = PKResultInfo(reply["reward"]), .onDone = whileAlive(…)}});
//
// In a chain each battle has `onReplayed`, which asks the server for the next one and calls `playBattle`
// again (without an entrance, `.isNew = false`), or calls `endBattle`: at the end, or when the server
// refuses.
//
// On the way, pushed changes of the player's figures are held back, the home music rests, and a chain with a
// speed button has the speed that the player chose last. A record that can't be had or played is explained
// to the player, and the road goes on as if it had been shown: the battle was fought, and nothing is lost.
// A change of screen ends the road; `ending.result` is then credited unseen, and no callback runs.
namespace client::fight {

struct Entrance {
    std::string leader = {}; // Source ids of the captains. An empty one is taken from the record.
    std::string enemy = {};  // If given, it starts at once; an empty `leader` is then the player's captain.
    std::string_view animation = kStartDefault;
    // Replaces `PlayEnterEffect`; called when the record is there.
    std::function<void(const std::string& leader, const std::string& enemy)> play = {};
};

struct Ending {
    std::optional<PKResultInfo> result = {}; // If set, the result screen shows it and credits its goods.
    int stars = 0;
    std::function<void()> onDone = {}; // The caller's screen is back; held changes are applied after this.
};

struct Battle {
    std::string recordId = {};
    Value record = {}; // Set it if the record is there already.
    std::optional<Entrance> entrance = {};
    BattlePlayer::PlayOptions options = {.canSkip = true};
    int round = 0; // If both are above 0, a banner tells them before the enemy comes.
    int rounds = 0;

    std::function<void(const Value& record)> onRecord = {}; // The record is there, and not shown yet.
    // Replaces the call of the battle player's `Play`. It must call that itself, and may pass another record.
    std::function<void(const Value& record, const BattlePlayer::PlayOptions& options)> play = {};
    std::function<void()> onStart = {}; // The field is set up.
    // Replaces the ending: the scene then stays until the next `playBattle` or `endBattle`.
    std::function<void()> onReplayed = {};
    Ending ending = {};
};

// Call it in the handler of the reply, so that the changes pushed after it are held back.
void playBattle(Battle battle);
// For `onReplayed`: takes the scene away before the battle's end, and the chosen speed with it.
void closeScene();
// Ends the battle, at any point of the road. A battle without `onReplayed` also ends by itself, and a change
// of screen ends any.
void endBattle(Ending ending = {});

// True from `playBattle` until the caller's screen is back, and also during battles for cities.
bool isBattleUnderWay();

} // namespace client::fight
