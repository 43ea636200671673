/*
 * Takes a battle from its record back to the screen that called for it. `play` shows a given
 * record or asks for one, `show` hands it on to be played, and the player's close leads to
 * `onReplayed`, which either lets the battle's own callback go on with the chain or calls `end`.
 * `m_isUnderWay` spans the chain, while `m_battle` is empty between two battles of it. `end` is
 * where clock speed and music are given back, so each way out of a chain has to lead there.
 */
#include "client/subsys/fight/BattleRoad.h"

#include "client/Game.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageService.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/BattleModule.h"
#include "client/net/Codes.h"
#include "client/net/ProtocolHelper.h"
#include "client/subsys/fight/AttackMoviePlayManager.h"
#include "client/subsys/fight/PKResultPanel.h"
#include "client/subsys/fight/RoundBanner.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client::fight {

namespace {

AttackMoviePlayManager& player() {
    return AttackMoviePlayManager::instance();
}

// What lasts from the first battle of a chain to its end.
class BattleRoad final : public engine::Living {
public:
    BattleRoad() {
        Game::instance().on(GameEvent::PANEL_CHANGED_BEGIN, whileAlive([this] { abandon(); }));
    }

    void play(Battle battle);
    void end(Ending ending);
    bool isUnderWay() const { return m_isUnderWay; }

private:
    void onRecord(const Value& reply);
    void show(const Value& record);
    void onReplayed();
    void abandon();

    std::optional<Battle> m_battle;
    int m_number = 0; // Numbers the battles, to recognise a late reply to an earlier one.
    bool m_isUnderWay = false;
    bool m_hasSpeed = false;
    std::vector<Ref<SoundHandle>> m_pausedMusic;
};

// Nothing has to be taken from the record here, so the entrance can run while the record is on its
// way.
bool startsAtOnce(const Entrance& entrance) {
    return !entrance.enemy.empty() && !entrance.play;
}

void BattleRoad::play(Battle battle) {
    UserInfoManager::instance().CacheUserChange();
    // A second pause in the same chain would overwrite `m_pausedMusic`, and the music of the first
    // could not be resumed.
    if (!std::exchange(m_isUnderWay, true)) // Else the tune of this chain plays.
        m_pausedMusic = SoundManager::instance().pausePlaying(SoundManager::MUSIC_MIXER_CATEGORY);
    m_battle = std::move(battle);
    const int number = ++m_number;
    player().onFinishMovie = nullptr;
    if (const std::optional<Entrance>& entrance = m_battle->entrance; entrance && startsAtOnce(*entrance))
        player().PlayEnterEffect(entrance->leader, entrance->enemy, entrance->animation);
    // `show` gets a Value of its own, as a reference into `m_battle` would dangle once a callback
    // ends the road.
    if (!m_battle->record.isNull())
        return show(Value(m_battle->record));
    // Both tests are needed: `m_battle` is empty after an end, but set again by the next battle.
    // If battle 2 has begun when the reply for battle 1 comes, 1 differs from `m_number` and the
    // reply is dropped.
    BattleModule::instance().GetRecord(m_battle->recordId, whileAlive([this, number](const Value& reply) {
                                           if (m_battle && number == m_number)
                                               onRecord(reply);
                                       }));
}

void BattleRoad::onRecord(const Value& reply) {
    if (isDone(reply)) {
        const std::string text = reply["d"].toText();
        // Some servers keep no record of a fight. The result that follows says enough; a replay, which has a
        // result mode, is followed by none.
        if (text.empty() && m_battle->options.resultMode.empty())
            m_battle->options.explainsFailure = false;
        // Without a record the road still passes through `show`, with a null Value, so that the
        // battle's callbacks are set up as usual.
        return show(text.empty() ? Value() : ProtocolHelper::Decode(text));
    }
    player().RemoveEnterEffect();
    player().Hide();
    player().Clean();
    engine::guarded("the end of a battle", [this] { onReplayed(); });
    MessageService::instance().Alert(LanguageHelper::T("TIPS"),
                                     LanguageHelper::T("PRISON_GET_FIGHTINFO_FAIL") + reply["r"].toText());
}

void BattleRoad::show(const Value& record) {
    const Battle battle = *m_battle; // A copy, as its callbacks may end the road, which clears `m_battle`.
    if (battle.onRecord)
        engine::guarded("a battle's record", [&] { battle.onRecord(record); });
    if (!m_battle)
        return;
    // If the player is still shown from the battle before, the clock may have a newer speed than
    // `fightSpeedTimes`, which `end` writes, so it is left alone.
    if (battle.options.showSpeedUp && !player().isShown())
        engine::App::instance().gameClock().setSpeed(player().fightSpeedTimes);
    m_hasSpeed = battle.options.showSpeedUp;
    if (const std::optional<Entrance>& entrance = battle.entrance; entrance && !startsAtOnce(*entrance)) {
        const std::string leader = entrance->leader.empty() ? captainOf(record["d"]) : entrance->leader;
        const std::string enemy = entrance->enemy.empty() ? captainOf(record["u"]) : entrance->enemy;
        if (entrance->play)
            entrance->play(leader, enemy);
        else
            player().PlayEnterEffect(leader, enemy, entrance->animation);
    }
    if (battle.play)
        battle.play(record, battle.options);
    else
        player().Play(record, battle.options);

    BattlePlayer::Handles handles{.onStart = battle.onStart};
    handles.onClose = [replayed = whileAlive([this] { onReplayed(); })] {
        replayed();
        return true;
    };
    if (battle.round > 0 && battle.rounds > 0)
        handles.onBeforUpTeamCome = std::bind_front(showRoundBanner, battle.round, battle.rounds);
    player().SetMovieHandle(std::move(handles));
}

void BattleRoad::onReplayed() {
    // Emptied before the callback, so that a `playBattle` in it can set the next battle, and a
    // second close without a new battle finds nothing to do.
    std::optional<Battle> battle = std::exchange(m_battle, std::nullopt);
    if (battle && battle->onReplayed)
        battle->onReplayed();
    else if (battle)
        end(std::move(battle->ending));
}

void BattleRoad::end(Ending ending) {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    // Has to read the clock before it goes back to 1. At speed 2 the next chain with a button
    // starts at 2. After `closeScene` the player is hidden, so the 1 set there stays.
    if (std::exchange(m_hasSpeed, false) && player().isShown())
        player().fightSpeedTimes = static_cast<int>(clock.speed());
    clock.setSpeed(1);
    m_battle.reset();
    m_isUnderWay = false;
    player().RemoveEnterEffect();
    // Runs at once or when the result panel closes. The music resumes, and its list is emptied,
    // before `onDone`, as a battle started there pauses it anew and fills the list again.
    auto done = whileAlive([this, onDone = std::move(ending.onDone)] {
        for (const Ref<SoundHandle>& music : std::exchange(m_pausedMusic, {}))
            music->resume();
        if (onDone)
            engine::guarded("after a battle", onDone);
    });
    if (!ending.result) {
        player().Hide();
        done();
        if (!m_isUnderWay) // `onDone` may have started the next battle.
            UserInfoManager::instance().FlushCache();
        return;
    }
    const Ref<PKResultPanel> panel = make<PKResultPanel>();
    panel->onCloseCallBack = done;
    LayerManager::instance().messageParent->addChild(panel);
    panel->ShowData(*ending.result, ending.stars);
    panel->Show();
}

void BattleRoad::abandon() {
    if (!m_isUnderWay)
        return;
    // The result is credited here because `end({})` opens no panel and has no `onDone`; it still
    // resumes the music and flushes the held changes.
    if (m_battle && m_battle->ending.result)
        PKResultPanel::credit(*m_battle->ending.result);
    end({});
}

} // namespace

void playBattle(Battle battle) {
    engine::service<BattleRoad>().play(std::move(battle));
}

void closeScene() {
    player().Hide();
    player().fightSpeedTimes = 1;
}

void endBattle(Ending ending) {
    engine::service<BattleRoad>().end(std::move(ending));
}

bool isBattleUnderWay() {
    return engine::service<BattleRoad>().isUnderWay() || player().isShown();
}

} // namespace client::fight
