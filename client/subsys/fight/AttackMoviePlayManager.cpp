/*
 * Plays a decided battle over the current screen, from reading its record to closing the stage.
 * `Play` checks the record, puts the teams in place and loads the files; `startPlay2` then sets up
 * the controls and the `Replay`, whose end leads through `finishMovie` and the banner to
 * `hideMovie`. Callbacks made with `inBattle` hang on `m_replayLife` and delayed calls on `async`,
 * so `stopBattle` silences both. `m_sides` and `m_fight` outlast a battle, which lets the winner
 * stay for the next one in a chain.
 */
#include "client/subsys/fight/AttackMoviePlayManager.h"

#include <cmath>

#include "client/Game.h"
#include "client/components/Motion.h"
#include "client/components/Say.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageService.h"
#include "client/managers/TextureManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/fight/BattleControls.h"
#include "client/subsys/fight/BattleEntrance.h"
#include "client/subsys/fight/EffectTools.h"
#include "client/subsys/fight/FightTitle.h"
#include "client/subsys/fight/Replay.h"
#include "client/subsys/fight/Shade.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/base/Random.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client::fight {

namespace {

constexpr double kSetUpDelay = 1;
constexpr double kFinishCallDelay = 1;
constexpr double kCoverAlpha = 0.5;
constexpr int kLastTune = 2;

struct Banner {
    std::string_view folder;
    std::string_view name; // The name of the armature, and of the sound.
    engine::Point place;
};
constexpr Banner kVictory{"texture/animations/fightResultwin", "win", {332, 410}};
constexpr Banner kDefeat{"texture/animations/fightResultlose", "lose", {341, 410}};

// The member is emptied before the sound is stopped, so a repeated call finds nothing to do.
void stop(Ref<SoundHandle>& sound) {
    if (const Ref<SoundHandle> playing = std::exchange(sound, nullptr))
        playing->stop();
}

// The local reference keeps the object alive through its own `dispose`, while the member already
// reads as empty to whatever that sets off.
template <class T>
void drop(Ref<T>& thing) {
    if (const Ref<T> gone = std::exchange(thing, nullptr))
        gone->dispose();
}

} // namespace

// Has no content of its own: dropping it is what silences the callbacks of `inBattle`.
struct AttackMoviePlayManager::Life final : engine::Living {};

// The cast throws `std::bad_cast` if the registered player is of another class.
AttackMoviePlayManager& AttackMoviePlayManager::instance() {
    return dynamic_cast<AttackMoviePlayManager&>(BattlePlayer::instance());
}

AttackMoviePlayManager::AttackMoviePlayManager() : movieStage(LayerManager::instance().movieParent) {
    movieStage->setClip(kGround); // Effects start outside of it.
    // A change of screen disposes the animations that a battle waits for, so the battle ends there.
    Game::instance().on(GameEvent::PANEL_CHANGED_BEGIN, whileAlive([this] {
                            // Comes first, because `RemoveEnterEffect` would otherwise start the
                            // waiting battle in the middle of the change.
                            m_watingPlay.reset();
                            RemoveEnterEffect();
                            Hide();
                            Clean();
                        }));
}

AttackMoviePlayManager::~AttackMoviePlayManager() = default;

void AttackMoviePlayManager::Play(const Value& record, const PlayOptions& options) {
    // One record can wait; a later call replaces it. `playWaiting` starts it once the curtain is
    // shut or the entrance is removed.
    if (m_entrance && m_entrance->isClosing()) {
        m_watingPlay = {record, options};
        return;
    }
    // Read before `stopBattle`, which sets `m_isFinish`. A battle cut off midway has no settled
    // winner to carry on, so the next one takes fresh teams even when the options ask for a chain.
    const bool isNew = options.isNew || !m_isFinish;
    stopBattle();
    // `stopBattle` has dropped the old one, and `inBattle` below needs one to hang its callback
    // on.
    m_replayLife = make<Life>();
    try {
        // If this throws, `m_data` keeps the earlier record and `m_isFinish` stays true.
        m_data = BattleRecord(record, isNew ? Sides() : m_sides);
    } catch (const BadRecord& error) {
        // Not at once: callers set their callbacks after this call.
        after(0, [this, reason = options.explainsFailure ? error.what() : std::string()] { refuse(reason); });
        return;
    }
    m_options = options;
    m_isFinish = false;
    m_awake.set(true);
    if (!m_fight)
        m_fight = fightFieldClass();
    // Has to come before `m_sides` is filled, since it empties that as well.
    if (isNew)
        Clean();
    m_sides = m_data->sides;
    // For a team that stayed, `written` is this record's own reading of it, separate from the
    // object on the field. For a fresh team both are the same object.
    m_sides.lower->UpdateTeamArmy(*m_data->written.lower);
    m_sides.upper->UpdateTeamArmy(*m_data->written.upper);
    showScene();
    TextureManager::PrepareAssets(m_data->assets(), inBattle([this] { startPlay(); }));
}

void AttackMoviePlayManager::Hide() {
    // The game layer comes back only if the stage was up; the rest runs regardless, so a battle
    // that is still waiting to be refused is stopped too.
    if (isShown()) {
        movieStage->removeFromParent();
        LayerManager::instance().gameParent->setVisible(true);
    }
    stopBattle();
    EffectTools::instance().release();
    stop(m_playingSound);
    stop(m_endMusic);
    drop(m_controls);
    movieStage->setPosition({});
    engine::App::instance().gameClock().setSpeed(1);
    // The callbacks are gone after this, so `refuse` copies the one it needs beforehand.
    m_handles = {};
    m_awake.set(false);
}

bool AttackMoviePlayManager::isShown() const {
    return movieStage->parent() != nullptr;
}

void AttackMoviePlayManager::PlayEnterEffect(std::string leader, std::string enemy, std::string_view folder) {
    makeEntrance(std::move(leader), std::move(enemy)).play(folder.empty() ? kStartDefault : folder);
}

void AttackMoviePlayManager::PlayEnterEffect(std::string leader, std::string enemy,
                                             const Ref<AnimationSprite>& animation) {
    makeEntrance(std::move(leader), std::move(enemy)).play(animation);
}

void AttackMoviePlayManager::ResumeStartEffect() {
    if (m_entrance)
        m_entrance->resume();
}

// Disposing an entrance doesn't report it as closed, so a record that waits for it has to be
// started here.
void AttackMoviePlayManager::RemoveEnterEffect() {
    drop(m_entrance);
    playWaiting();
}

void AttackMoviePlayManager::Clean() {
    m_sides = {};
    if (m_fight)
        m_fight->Clear();
}

// `Clean` goes first because it still clears the field that is dropped next.
void AttackMoviePlayManager::SetFightFieldNull() {
    Clean();
    drop(m_fight);
    m_effectContainer = nullptr;
}

// Replacing an entrance leaves a waiting record in place; it then plays when the new curtain
// shuts.
BattleEntrance& AttackMoviePlayManager::makeEntrance(std::string leader, std::string enemy) {
    drop(m_entrance);
    m_entrance =
        make<BattleEntrance>(std::move(leader), std::move(enemy), whileAlive([this] { playWaiting(); }));
    return *m_entrance;
}

void AttackMoviePlayManager::playWaiting() {
    // Emptied before the call, so that `Play` is free to park a record again.
    if (const std::optional<Waiting> waiting = std::exchange(m_watingPlay, std::nullopt))
        Play(waiting->record, waiting->options);
}

void AttackMoviePlayManager::refuse(std::string_view reason) {
    // Copied now, because `Hide` clears `m_handles`.
    const std::function<bool()> onClose = m_handles.onClose;
    RemoveEnterEffect();
    Hide();
    Clean();
    if (onClose)
        engine::guarded("the end of a battle", onClose);
    if (reason.empty())
        return;
    // Last, so that it lies over whatever the caller shows now.
    MessageService::instance().Alert(LanguageHelper::T("TIPS"),
                                     LanguageHelper::T2("FIGHT_CANNOT_PLAY", LanguageHelper::T(reason)));
}

void AttackMoviePlayManager::showScene() {
    LayerManager& layers = LayerManager::instance();
    movieStage->setVisible(true);
    movieStage->setPosition({});
    layers.messageParent->addChild(movieStage);
    // Adding a layer again moves it to the front, so these three end up over the rest of the view
    // in this order.
    for (const Ref<LayerSprite_SL>& layer : {layers.messageParent, layers.tipsParent, layers.frameParent})
        layers.gameView()->addChild(layer);
    // The entrance lies in `messageParent` too, and the stage has just been put over it.
    if (m_entrance)
        m_entrance->bringToFront();
    movieStage->addChild(m_fight, 0); // At the bottom: what a chain has put on the layer stays in sight.
    drop(m_titleSprite);
    m_titleSprite = movieStage->add<FightTitle>({}, m_data->data);
}

// Runs when the files are loaded; until then the game layer stays visible behind the stage.
void AttackMoviePlayManager::startPlay() {
    LayerManager::instance().gameParent->setVisible(false);
    after(kSetUpDelay, [this] { startPlay2(); });
}

void AttackMoviePlayManager::startPlay2() {
    if (!m_controls)
        m_controls = movieStage->add<BattleControls>({});
    // An empty function stands for a battle that can't be skipped, and `start` then makes no
    // button.
    m_controls->start(m_options.canSkip ? inBattle([this] { onSkipHandler(); }) : std::function<void()>(),
                      m_options.showSpeedUp);
    // Made before `SetTeam`, whose last argument starts it. The controls must exist by now as
    // well, since `onGroup` and `finishMovie` use them without a check.
    m_replay = make<Replay>(m_data->steps, m_effectContainer,
                            Replay::Listeners{.onGroup = [this](int round) { m_controls->showRound(round); },
                                              .onEnd = [this] { finishMovie(Loser::FliesOff); }});
    // The callback is tied to the replay, so it does nothing if the battle is stopped while the
    // teams are still arriving.
    m_fight->SetTeam(m_sides.lower, m_sides.upper, backgroundFile(m_data->background()).name,
                     m_sides.upper->isnpc, m_handles.onBeforUpTeamCome,
                     m_replay->whileAlive([replay = m_replay.get()] { replay->start(); }));
    // The field is set up, so the curtain may open. If it hasn't shut yet, it will pass its pause
    // label without stopping.
    ResumeStartEffect();
    startMusic();
    if (m_data->hasGaps())
        say::tip("FIGHT_RECORD_GAPS");
    // Called through a copy, because the callback may replace or clear `m_handles`.
    if (const std::function<void()> onStart = m_handles.onStart)
        onStart();
}

void AttackMoviePlayManager::startMusic() {
    // In a chain the tune of the battle before plays on.
    if (m_playingSound && m_playingSound->isPlaying())
        return;
    // Rounds to a whole number from 0 to 2 for a random value between 0 and 1: 0.2 gives 0, 0.6
    // gives 1.2 and so 1, 0.8 gives 1.6 and so 2. The middle tune covers twice the range of either
    // other one.
    const long tune = std::lround(engine::Random::instance().real() * kLastTune);
    m_playingSound = SoundManager::instance().streamMusic(battleSound(std::to_string(tune)));
}

// Stops all that still moves in the battle; its cards stay as they are.
void AttackMoviePlayManager::stopBattle() {
    m_isFinish = true;
    // From here until a new `Life` is made, `inBattle` must not be called.
    drop(m_replayLife);
    drop(m_replay);
    async.dispose();
    EffectTools::instance().async.dispose();
    if (m_effectContainer)
        m_effectContainer->disposeChildren();
    // Either side may be empty: before the first battle, after `Clean`, or where `finishMovie`
    // took the beaten team away.
    for (const Ref<Team>& team : {m_sides.lower, m_sides.upper}) {
        for (int slot = 0; team && slot < Team::kSlots; ++slot) {
            if (const FightCard* card = team->findCard(slot); card && card->view && !card->isAlive())
                card->view->setAlpha(0); // Its fade-out may have been cut short.
        }
    }
}

void AttackMoviePlayManager::onSkipHandler() {
    // Once the end has been reached, by itself or by an earlier skip, another click must not run
    // `finishMovie` again.
    if (m_isFinish)
        return;
    stopBattle();
    // `finishMovie` may show the banner, which needs `inBattle`, and `stopBattle` has just dropped
    // the old one.
    m_replayLife = make<Life>();
    finishMovie(Loser::Stays);
}

void AttackMoviePlayManager::finishMovie(Loser loser) {
    m_isFinish = true;
    m_controls->removeSkip();
    LayerManager::instance().EnableAll();
    // Any winner mark other than "u" counts as a win for the lower side, so the upper team is the
    // beaten one.
    const bool isUpperLoser = m_data->winner() == Side::Lower;
    // With this side empty, the next record of a chain fills it with its own team while the winner
    // stays. The local reference keeps the beaten cards available for flying off.
    const Ref<Team> beaten = std::exchange(isUpperLoser ? m_sides.upper : m_sides.lower, nullptr);
    (isUpperLoser ? m_fight->teamB : m_fight->teamA) = nullptr;
    if (beaten && loser == Loser::FliesOff)
        EffectTools::CleanCards(beaten->cards);
    // Taken out of the member, so it is called for this battle at most and not again for a later
    // one.
    std::function<void()> onFinish = std::exchange(onFinishMovie, nullptr);
    if (m_options.isShowWinLoseAni)
        showBanner(m_data->hasPlayerWon(m_options.resultMode));
    else
        hideMovie();
    // Scheduled after `hideMovie`, whose `Hide` disposes `async` and would drop the call if it
    // were already in there.
    if (onFinish)
        after(kFinishCallDelay, std::move(onFinish));
}

void AttackMoviePlayManager::showBanner(bool hasWon) {
    const Banner& banner = hasWon ? kVictory : kDefeat;
    stop(m_endMusic);
    m_endMusic = SoundManager::instance().stream(battleSound(banner.name));
    // May run long after this function has returned. The captured banner is still valid then,
    // because both are constants of this namespace.
    auto show = [this, &banner](const Ref<AnimationSprite>& sprite) {
        stop(m_playingSound);
        const Ref<engine::Container> curtain = movieStage->add<engine::Container>({});
        // Registered so that stopping the battle also takes away a banner that hasn't finished.
        async.addDisplayObject(curtain);
        addShade(*curtain, kCoverAlpha);
        curtain->addChild(sprite);
        sprite->setName(std::string(banner.name));
        sprite->setPosition(banner.place);
        sprite->onComplete = inBattle([this, curtain = curtain.get()] {
            curtain->dispose();
            hideMovie();
        });
        sprite->gotoAndPlay({.loops = 1});
    };
    // A missing animation must not leave the player on the stage, so the failure path closes the
    // battle without a banner.
    AnimationManager::instance().getAnimation(banner.folder, banner.name, inBattle(show),
                                              {.onFailed = inBattle([this] {
                                                   stop(m_playingSound);
                                                   hideMovie();
                                               })});
}

void AttackMoviePlayManager::hideMovie() {
    m_awake.set(false); // Before the callback, which may start the next battle.
    bool keepsScene = false;
    // A result of true keeps the stage up, as a chain needs between battles. Without a callback
    // the stage is hidden.
    if (const std::function<bool()> onClose = m_handles.onClose)
        engine::guarded("the end of a battle", [&] { keepsScene = onClose(); });
    if (!keepsScene)
        Hide();
}

// The delay belongs to `async`, so `stopBattle` cancels a call that isn't due yet.
void AttackMoviePlayManager::after(double seconds, std::function<void()> call) {
    async.addAnimatable(later(*this, seconds, std::move(call)));
}

} // namespace client::fight
