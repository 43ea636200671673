#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"

namespace client {

// Plays battle records over the current screen. `AttackMoviePlayManager` is the real one; tests put a
// recorder in its place: `run.create<BattlePlayer, Recorder>()`.
class BattlePlayer {
public:
    static BattlePlayer& instance();
    virtual ~BattlePlayer() = default;

    struct PlayOptions {
        bool isNew = true; // Clears the field of the last battle first.
        bool canSkip = false;
        std::string resultMode = {};
        bool isShowWinLoseAni = true;
        bool showSpeedUp = false;
        bool explainsFailure = true; // Tells the player why the record can't be shown.
    };
    virtual void Play(const Value& record, const PlayOptions& options) = 0;

    struct Handles {
        std::function<bool()> onClose = {}; // True keeps the scene on the screen.
        std::function<void()> onStart = {};
        // The upper team comes when `resume` is called.
        std::function<void(std::function<void()> resume)> onBeforUpTeamCome = {};
    };
    // Without handles, all three are cleared.
    virtual void SetMovieHandle(Handles handles) = 0;

    virtual void Clean() = 0;             // Clears the field of the last battle.
    virtual void ResumeStartEffect() = 0; // Goes on with the battle's opening if that waits.

    std::function<void()> onFinishMovie; // Called once, a second after a battle has ended.
};

} // namespace client
