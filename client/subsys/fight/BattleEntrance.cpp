/*
 * Shows the start animation with both captains and holds it at its pause label until the battle is
 * ready. `play` locks the game layer and gets the sprite, `show` hides the open pop-ups and runs
 * it, and `resume` lets it go on. The owner hears of the shut curtain once, through `tellClosed`,
 * whether the label is reached, the animation ends without it or loading fails. Disposing undoes
 * the lock and the hiding.
 */
#include "client/subsys/fight/BattleEntrance.h"

#include "client/managers/CardViewManager.h"
#include "client/managers/FormationManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/fight/FightAssets.h"
#include "client/subsys/fight/Shade.h"

namespace client::fight {

namespace {

constexpr std::string_view kArmature = "battle start";
constexpr std::string_view kPauseLabel = "start";
constexpr std::string_view kLeaderBone = "图层 6";
constexpr std::string_view kEnemyBone = "图层 7";

// With an empty id the bone keeps the display it already has.
void showCard(AnimationSprite& sprite, std::string_view bone, std::string_view sourceId) {
    if (!sourceId.empty()) {
        sprite.armature().setBoneDisplay(
            bone, AnimationManager::getBoneSprite(CardViewManager::instance().CreateView(sourceId)));
    }
}

} // namespace

BattleEntrance::BattleEntrance(std::string leader, std::string enemy, std::function<void()> onClosed)
    : m_leader(std::move(leader)), m_enemy(std::move(enemy)), m_onClosed(std::move(onClosed)) {}

// Touches are locked before loading begins, so the game can't be used meanwhile. A failed load
// goes to `end`, which unlocks it and lets a waiting record start.
void BattleEntrance::play(std::string_view folder) {
    lock();
    AnimationManager::instance().getAnimation(
        folder, kArmature, whileAlive([this](const Ref<AnimationSprite>& sprite) { show(sprite); }),
        {.onFailed = whileAlive([this] { end(); })});
}

void BattleEntrance::play(const Ref<AnimationSprite>& sprite) {
    lock();
    show(sprite);
}

// Undone in `onDispose`, so an entrance that has been played must be disposed at some point.
void BattleEntrance::lock() {
    LayerManager::instance().gameParent->setTouchable(false);
    SoundManager::instance().stream(battleSound("fight_start"));
}

void BattleEntrance::show(const Ref<AnimationSprite>& sprite) {
    const LayerManager& layers = LayerManager::instance();
    for (const Ref<engine::DisplayObject>& child : layers.messageParent->children()) {
        // Leave boxes visible: the record may wait for the one that asks whether to try the network again.
        if (child->isVisible() && child != layers.movieParent.get() && !engine::refCast<MessageBox>(child)) {
            child->setVisible(false);
            // Just the ones that were visible are noted, so `onDispose` won't reveal a child that
            // was hidden before.
            m_hidden.push_back(child);
        }
    }
    m_sprite = sprite;
    // A player without a team leaves this id empty as well, and then no card is put in.
    showCard(*sprite, kLeaderBone, m_leader.empty() ? ownCaptain() : m_leader);
    showCard(*sprite, kEnemyBone, m_enemy);
    sprite->setName("battleEntrance");
    // The clip is measured in the sprite's own units, so the scale is divided out: at a scale of 2
    // it is half as wide as the surface and still covers it exactly.
    sprite->setClip(
        engine::Rectangle{0, 0, kSurface.width / sprite->scaleX(), kSurface.height / sprite->scaleY()});
    sprite->setTouchable(true);
    sprite->armature().on(engine::Skeleton::kLabel, whileAlive([this](engine::Event& event) {
                              if (*event.data<std::string>() != kPauseLabel)
                                  return;
                              // Pausing comes before the report, because a `resume` set off by the
                              // callback would otherwise be undone by the pause. If the battle was
                              // ready first, `m_waits` is false and the animation runs through.
                              if (m_waits)
                                  m_sprite->armature().pause();
                              tellClosed();
                          }));
    sprite->onComplete = whileAlive([this] { end(); });
    sprite->gotoAndPlay({.loops = 1});
    bringToFront();
}

void BattleEntrance::bringToFront() {
    if (m_sprite)
        LayerManager::instance().messageParent->addChild(m_sprite);
}

// May come before the sprite has loaded; the cleared flag then keeps the animation from pausing
// later.
void BattleEntrance::resume() {
    m_waits = false;
    if (m_sprite)
        m_sprite->armature().resume();
}

void BattleEntrance::tellClosed() {
    // Emptied before the call, so `isClosing` is already false when the callback runs `Play`;
    // otherwise the record would be parked again.
    if (const std::function<void()> closed = std::exchange(m_onClosed, nullptr))
        closed();
}

void BattleEntrance::end() {
    // Disposed first, so touches and pop-ups are back before the callback starts anything new.
    dispose();
    tellClosed();
}

// Doesn't call `m_onClosed`: whoever disposes an entrance early has to see to a waiting record.
void BattleEntrance::onDispose() {
    LayerManager::instance().gameParent->setTouchable(true);
    for (const Ref<engine::DisplayObject>& child : std::exchange(m_hidden, {}))
        child->setVisible(true);
    if (const Ref<AnimationSprite> sprite = std::exchange(m_sprite, nullptr))
        sprite->dispose();
}

std::string ownCaptain() {
    const Ref<TeamInfo> team = FormationManager::instance().GetCurrentTeamInfo();
    return team && team->master() ? team->master()->sourceID : "";
}

} // namespace client::fight
