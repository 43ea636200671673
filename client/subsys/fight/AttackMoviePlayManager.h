#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "client/managers/AwakeHold.h"
#include "client/managers/BattlePlayer.h"
#include "client/subsys/fight/BattleRecord.h"
#include "client/subsys/fight/FightField.h"

namespace client {
class AnimationSprite;
class SoundHandle;
} // namespace client

namespace client::fight {

class BattleControls;
class BattleEntrance;
class Replay;

// Shows a battle record over the current screen. Features go through `playBattle` (BattleRoad.h).
class AttackMoviePlayManager final : public engine::Living, public BattlePlayer {
public:
    static constexpr std::string_view TRADE = BattleRecord::TRADE;
    static constexpr std::string_view PVP = BattleRecord::PVP;

    static AttackMoviePlayManager& instance();
    AttackMoviePlayManager();
    ~AttackMoviePlayManager() override;

    // Waits for a start animation that is closing, and ends a battle that still runs. If the record can't be
    // played, the player is told why, and the close callback is called all the same.
    void Play(const Value& record, const PlayOptions& options) override;
    // They are read when they are due, so they may be set just after `Play`.
    void SetMovieHandle(Handles handles) override { m_handles = std::move(handles); }
    void Hide();
    bool isShown() const;

    // The start animation, with the source ids of both captains; an empty first one is the player's own.
    void PlayEnterEffect(std::string leader, std::string enemy, std::string_view folder = kStartDefault);
    void PlayEnterEffect(std::string leader, std::string enemy, const Ref<AnimationSprite>& animation);
    void ResumeStartEffect() override;
    void RemoveEnterEffect();

    void SetEffectContainer(Ref<engine::Container> container) { m_effectContainer = std::move(container); }
    void Clean() override;
    void SetFightFieldNull(); // The next battle makes a new one.
    FightField* field() const { return m_fight.get(); }

    using FieldClass = std::function<Ref<FightField>()>;
    static Ref<FightField> makePlainField() { return make<FightField>(); }
    FieldClass fightFieldClass = makePlainField;

    int fightSpeedTimes = 1; // What the player chose in the last chain of battles.
    Ref<engine::Container> movieStage;
    AsyncUtil async; // What the battle on the screen has started; disposed when it is skipped or hidden.

private:
    BattleEntrance& makeEntrance(std::string leader, std::string enemy);
    void playWaiting();
    void refuse(std::string_view reason); // Without a reason, the player isn't told.
    void showScene();
    void startPlay();
    void startPlay2();
    void startMusic();
    void stopBattle();
    void onSkipHandler();
    enum class Loser { FliesOff, Stays };
    void finishMovie(Loser loser);
    void showBanner(bool hasWon);
    void hideMovie();
    void after(double seconds, std::function<void()> call);
    // Falls silent once this battle is over.
    template <class F>
    auto inBattle(F callback) {
        return m_replayLife->whileAlive(std::move(callback));
    }

    struct Waiting {
        Value record;
        PlayOptions options;
    };
    struct Life;

    std::optional<Waiting> m_watingPlay;
    std::optional<BattleRecord> m_data;
    PlayOptions m_options;
    Handles m_handles;
    Sides m_sides; // The teams on the field; a chain of battles keeps them.
    Ref<engine::Living> m_replayLife;
    Ref<Replay> m_replay;
    Ref<BattleEntrance> m_entrance;
    Ref<FightField> m_fight;
    Ref<engine::Container> m_effectContainer;
    Ref<engine::Container> m_titleSprite;
    Ref<BattleControls> m_controls;
    Ref<SoundHandle> m_playingSound;
    Ref<SoundHandle> m_endMusic;
    AwakeHold m_awake;
    bool m_isFinish = true;
};

} // namespace client::fight
