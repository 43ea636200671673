/*
 * Runs the map of one copy: rolls, the role's walk and what its tiles do. A roll goes from
 * `DoRoll` through `ShowRollAnimation`, which takes the energy and shows the die, to `startMove`,
 * which sends the role off. The role's events then ask for a direction, start a fight or report a
 * stand, and `executeComplete` logs the stand and ends the step. `Init` comes first, as it brings
 * in the map data, the role and the controls. `m_isStepping` spans a step, from the roll or stand
 * to its end.
 */
#include "client/subsys/copy/BattleMap.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/configs/CopyConfigManager.h"
#include "client/managers/MessageService.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/animation/AnimationSprite.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/anim/CopyAnimHelper.h"
#include "client/subsys/copy/anim/DieView.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/subsys/copy/fightPanelClass/DialogControl.h"
#include "client/subsys/copy/fightPanelClass/MapMoveControl.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/cells/CellIcons.h"
#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"
#include "client/subsys/copy/tool/DirectionChoice.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/copy/utils/MapData.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client::copy {

namespace {

using namespace CellTypes;

constexpr double kDieSeconds = 1;
constexpr double kBubbleSeconds = 1;
constexpr double kIconRise = 20;
constexpr double kIconFadeSeconds = 0.5;
constexpr int kNormalEnergy = 1;
constexpr int kEliteEnergy = 2;
constexpr std::string_view kSilentCopies[] = {CopyConfigManager::SECOND_COPY_ID,
                                              CopyConfigManager::SECEND_JY_COPY_ID};

// Anything but a single step, such as (2, 0), becomes the zero point, which here means no
// direction.
GridPoint directionIn(const Value& point) {
    const GridPoint direction = GridPoint::read(point);
    return direction.isUnitStep() ? direction : GridPoint{};
}

} // namespace

void BattleMap::Init(std::string copyId, const Value& entry, Ref<MapData> map, Ref<Role> role) {
    // Looked up before any member changes, so that a bad entry throws with the map untouched. The
    // pointer outlives the move of `map` below, which hands over the reference and not the tiles.
    TileInfo* tile = map->findPlace(GridPoint::read(entry["rolepoint"]));
    if (!tile)
        throw BadMap("the run stands off the road");
    copyid = std::move(copyId);
    const Ref<BattleConfigInfo> copy = CopyConfigManager::instance().getBattleInfoByID(copyid);
    // A copy without a config costs as much as a normal one.
    m_reduceEnergy = !copy || copy->isNormal() ? kNormalEnergy : kEliteEnergy;
    giveEnergyBackAtTheEnd();
    m_buffControl.onCountChange = [](int count) { toolBar().setStateCount(count); };
    setMapData(std::move(map));
    addRoleSprite(std::move(role));
    p_role->moveControl().isJumpHeard = std::ranges::count(kSilentCopies, copyid) == 0;
    faceAsEntered(entry, *tile);
    p_rewardobj = entry["rewardobj"];
    for (const Value& point : entry["pickuped"].items()) {
        if (TileInfo* used = p_mapdata->GetTile(GridPoint::read(point)))
            used->pick();
    }
    // This stand is heard, since `addRoleSprite` has added the listeners. It has to follow the
    // loop above: a tile used earlier must already be marked, or its cell would run again.
    p_role->StandAtTile(*tile);
    p_role->prevdirection = directionIn(entry["lastdirection"]);
}

void BattleMap::faceAsEntered(const Value& entry, const TileInfo& tile) {
    const GridPoint direction = directionIn(entry["direction"]);
    // Only a role at the start without a direction is turned by the road, and only if a single
    // path leads away. At a fork it keeps its facing.
    if (!direction.isZero() || &tile != &p_mapdata->starttile())
        p_role->SetDirection(direction);
    else if (const std::vector<TileInfo*> paths = p_mapdata->GetPaths(tile); paths.size() == 1)
        p_role->SetDirectionByTile(*paths.front());
}

void BattleMap::initBuff(const Value& buffs, const Value& items) {
    m_buffControl.initBuff(buffs, items);
    for (const BuffData& buff : m_buffControl.GetBuffDatas(BuffKind::Roll))
        pushRollExecute(buff.key, buff.rollCount);
}

void BattleMap::addRoleSprite(Ref<Role> role) {
    p_role = std::move(role);
    m_floatLayer2->addChild(p_role, 0);
    p_role->StandAtTile(p_mapdata->starttile()); // No listeners yet, so that this stand plays nothing.
    p_role->on(RoleEventEnum::CHOOSE_DIRCTION, whileAlive([this] { needChooseDirction(); }));
    p_role->on(RoleEventEnum::STANDTILE, whileAlive([this] {
                   // Set here too, because a stand can come without a roll, as in `Init` or at the
                   // far end of a teleport.
                   m_isStepping = true;
                   onStandTile();
               }));
    p_role->on(RoleEventEnum::FIGHT_MONSTER,
               whileAlive([this](engine::Event& event) { onNeedFight(*event.data<FightEventData>()); }));
    p_mapMoveControl = make<MapMoveControl>(engine::Size{p_mapdata->width(), p_mapdata->height()},
                                            *p_mapSprite, *p_role, p_maprect);
    p_mapMoveControl->OnMapXYChange = [this] { onMapXYChange(); };
    p_dialogControl = std::make_unique<DialogControl>(*p_mapdata);
}

const Value& BattleMap::rewardOf(const TileInfo& tile) const {
    // The key is the tile's point with its numbers joined, such as "3_5".
    return p_rewardobj[tile.point.joined('_')];
}

bool BattleMap::canRoll() const {
    if (!isReady() || lockRoll() || p_mapMoveControl->cancelUserScreen)
        return false;
    return !p_role->moveControl().isMoving() && !p_role->moveControl().isNeedChoose();
}

bool BattleMap::isIdle() const {
    // At a fork the role can't roll but isn't busy either: it waits for the player. `AutoPlay`
    // compares the two answers to tell a fork from a walk.
    return canRoll() || (isReady() && p_role->moveControl().isNeedChoose());
}

void BattleMap::DoRoll() {
    // Asked before `canRoll`, which is false at a fork as well and would end this without a word.
    if (isReady() && p_role->moveControl().isNeedChoose())
        return CopyAnimHelper::notice("FIGHT_CHOOSE_DIRECTION");
    if (!canRoll())
        return;
    if (fightPanel().uiLayer().teamBar->checkIsHaveWarn().isAllDown())
        return CopyAnimHelper::notice("FIGHT_ALLDEAD_USEHEAL");
    // Check the energy before `Roll` logs a face: the log must not hold a roll that isn't played.
    if (hasEnergyToRoll())
        ShowRollAnimation(ActionManager::instance().Roll());
}

void BattleMap::ShowRollAnimation(int face, Face kind) {
    // A chosen face doesn't come through `DoRoll`, so the checks are made here too, before
    // `CustomRoll` logs it.
    if (!canRoll() || !hasEnergyToRoll())
        return;
    UserInfoManager::s_user()->takeEnergyAhead(m_reduceEnergy);
    m_isStepping = true;
    if (kind == Face::Chosen)
        ActionManager::instance().CustomRoll(face);
    // The die may show another face than the one rolled, as `m_modifiers` decides; `startMove`
    // gets the rolled one. The role sets off a second after the die has finished.
    m_die->show(kind == Face::Chosen ? face : m_modifiers.shownFace(face), [this, face, kind] {
        delayInRun(kDieSeconds, [this, face, kind] { startMove(face, kind); });
    });
    playSound("roll");
}

// The client takes a roll's energy at once, the server when it hears of the roll. It never hears of it if the
// player leaves before the stand; the energy is then given back here.
void BattleMap::giveEnergyBackAtTheEnd() {
    // To the record that it was taken from: a new login brings a new record.
    FightPanel::async().addFunction(whileAlive([this, user = UserInfoManager::s_user()] {
        // Three unsent rolls in a copy that costs 2 give 6 back.
        user->giveEnergyBack(ActionManager::instance().unsentRolls() * m_reduceEnergy);
    }));
}

// If not, the player has been told to wait for the server, or is offered the shop.
bool BattleMap::hasEnergyToRoll() {
    // Counts whole rolls: an energy of 5 at a cost of 2 makes 2. With one batch unanswered the
    // roll may go ahead; with two the player has to wait.
    if (const int rolls = static_cast<int>(UserInfoManager::s_user()->energy / m_reduceEnergy); rolls > 0) {
        // Each answer brings the server's figure, which doesn't count the rolls that are still on their way.
        if (rolls > ActionManager::instance().unansweredBatches())
            return true;
        CopyAnimHelper::notice("FIGHT_TOO_FAST");
        return false;
    }
    MessageService::instance().Confirm(LanguageHelper::T("TIPS"), LanguageHelper::T("FIGHT_NOT_ENERGY"),
                                       whileRunning([](int button) {
                                           // Any button but 0 turns automatic play off, because
                                           // its next `DoRoll` would bring the same question back.
                                           if (button == 0)
                                               Game::instance().ChangeMenu(MenuBtnEnum::SHOP);
                                           else
                                               fightPanel().setSelftMotionDice(false);
                                       }));
    return false;
}

void BattleMap::startMove(int face, Face kind) {
    m_die->setVisible(false);
    rollCount = face;
    // `countRoll` is handed the map while `rollCount` is already set, and `Move` reads `rollCount`
    // afterwards instead of `face`. Keep this order, so that a change made in between reaches the
    // walk.
    m_modifiers.countRoll(*this, kind == Face::Chosen);
    p_dialogControl->removeDialog();
    p_role->Move(rollCount, *p_mapdata);
}

void BattleMap::needFightHandler(const FightEventData& fight) {
    const Ref<AnimationSprite> ours = makeLoop(CELL_DIALOG);
    const Ref<AnimationSprite> theirs = makeLoop(CELL_DIALOG);
    // The bubbles are mere decoration: if either can't be made, none is shown and the fight still
    // starts after the same wait.
    if (ours && theirs) {
        p_role->ShowEffect(ours);
        fight.tile->ShowEffect(theirs, *p_role);
        delayInRun(kBubbleSeconds, [ours, theirs] {
            ours->dispose();
            theirs->dispose();
        });
    }
    delayInRun(kBubbleSeconds, [this, fight] {
        // Asked after the wait, since the run may have ended during it.
        if (!ActionManager::instance().isFollowed())
            return;
        // The cell gets the encounter and no callback, unlike in `standTileHandler`, so this call
        // doesn't end a step.
        fight.tile->tilecell->Execute(
            {.role = *p_role, .map = *this, .tile = *fight.tile, .encounter = fight});
    });
}

std::function<void()> BattleMap::holdRoll() {
    // A count and not a flag, so that holds may overlap: after two holds and one release, one
    // remains. Each call of the returned function takes one off, so it must be called just once.
    ++m_rollHolds;
    return whileAlive([this] { --m_rollHolds; });
}

void BattleMap::needChooseDirction() {
    // The walk was cut short by the fork, and goes on with `KeepMoving` once a way is chosen.
    StartChooseDirction([this] { p_role->moveControl().KeepMoving(*p_mapdata); });
}

void BattleMap::StartChooseDirction(std::function<void()> complete) {
    auto onChosen = [this, complete = std::move(complete)](GridPoint direction) {
        // Logged before `complete`, which may walk on and log the next stand; the log then keeps
        // the order of play.
        ActionManager::instance().ChooseDirction(direction);
        p_role->SetDirection(direction);
        complete();
    };
    m_choice = m_floatLayer2->add<DirectionChoice>(
        p_role->position(), p_role->moveControl().GetCanChooseDirction(*p_mapdata), onChosen);
}

void BattleMap::scaleArrow(std::string_view name) {
    // There is no choice to point at until the role has met a fork.
    if (m_choice)
        m_choice->scaleArrow(name);
}

void BattleMap::resumeArrow(std::string_view name) {
    if (m_choice)
        m_choice->resumeArrow(name);
}

void BattleMap::standTileHandler() {
    if (!ActionManager::instance().isFollowed()) // A walk may outlast the run, and earns nothing then.
        return;
    TileInfo& tile = p_role->standTile();
    // A used or empty tile has nothing to run, but still goes through `executeComplete`, so that
    // the stand is logged and the step ends.
    if (tile.isPicked() || !tile.tilecell) {
        executeComplete({.isActive = false});
    } else {
        // The cell may answer later, after the run is over; such an answer is dropped.
        auto complete = whileRunning([this](CellOutcome outcome) { executeComplete(outcome); });
        tile.tilecell->Execute({.role = *p_role, .map = *this, .tile = tile, .callback = complete});
    }
    onMapXYChange();
}

void BattleMap::executeComplete(CellOutcome outcome) {
    // Read from the role and not handed over by the cell, so the role must still stand on the tile
    // whose cell answers.
    TileInfo& tile = p_role->standTile();
    // Done before the teleport's early return, so that a used teleport is spent as well.
    if (outcome.isActive)
        useUp(tile);
    if (outcome.isSendToOtherPoint)
        return; // The stand at the teleport's other end is logged, and ends the step.
    // Stands on these two kinds of tile don't count for the modifiers.
    if (!tile.hasCell(MAGIC) && !tile.hasCell(SEND))
        m_modifiers.countStand(*this);
    m_awaitsFight = outcome.isActive && (tile.hasCell(FIGHT) || tile.hasCell(PVP));
    // Logged whether or not the cell did anything; the flag tells the two apart. The end tile is
    // logged like the others before the screen stops taking touches.
    ActionManager::instance().StandTile(tile.point, outcome.isActive);
    if (&tile == &p_mapdata->endtile()) {
        p_isend = true;
        fightPanel().setTouchable(false);
    }
    m_isStepping = false;
    // Comes last, so that the listener finds the step already ended.
    if (!outcome.isActive && onStandTileNoEffect)
        onStandTileNoEffect(tile.point);
}

void BattleMap::useUp(TileInfo& tile) {
    // The tile lets go of its icon at once, so a second call finds none to fade. The tile is
    // marked as used right away, without waiting for the fade.
    if (const Ref<engine::DisplayObject> icon = std::exchange(tile.cellicon, nullptr)) {
        // The icon stays on the map for another half second, and mustn't take taps meanwhile.
        icon->setTouchable(false);
        engine::App::instance().gameClock().tween(
            *icon, {.seconds = kIconFadeSeconds, .onComplete = [icon = icon.get()] { icon->dispose(); }},
            {{engine::Property::Y, icon->y() - kIconRise}, {engine::Property::Alpha, 0}});
    }
    tile.pick();
    p_visibleControl.RemoveTileInfo(tile);
}

void BattleMap::onDispose() {
    onStandTileNoEffect = nullptr;
    // A map closed before `Init` got through has no move or dialog control to clear up.
    if (!isReady())
        return;
    p_mapMoveControl->dispose();
    p_dialogControl->removeDialog();
}

} // namespace client::copy
