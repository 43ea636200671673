/*
 * Holds the effects of the cells that act on the team or its next rolls. The trap and buff cells
 * hand over to CommonExecute, while the three terrains share enter, which plays an animation, lets
 * an icon fly to its place and grants the modifier on landing. Effects that take time hold the
 * roll and release it at their end, so that the next roll can't overtake them. The beetle cell
 * does the same while its prompt is open.
 */
#include "client/subsys/copy/fightPanelClass/cells/EffectCells.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Say.h"
#include "client/configs/CopyConfigManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Codes.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/anim/CopyAnimHelper.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/cells/CommonExecute.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/copy/ui/popup/BeetleTipPanel.h"
#include "client/subsys/copy/ui/popup/PopupHelper.h"
#include "client/subsys/superBeetle/SuperBeetlePanel.h"

namespace client::copy {

namespace {

constexpr int kMagicStands = 3;

// A kind of ground that changes the next roll.
struct Terrain {
    // The key names both the modifier and its entry among the buffs.
    std::string_view key;
    void (*play)(engine::Container&, CopyAnimHelper::Done);
    std::string_view icon;
    std::string_view words;
    bool soundsAtLanding = false;
};
// enter keeps references to these constants in its callbacks, so they need static storage; a
// temporary Terrain would be gone before the landing.
constexpr Terrain kDesert{RollModifiers::kDesert, CopyAnimHelper::playDesert, "40000098", "FIGHT_LESS_THREE"};
constexpr Terrain kMarsh{RollModifiers::kMarsh, CopyAnimHelper::playMarsh, "40000099", "FIGHT_MARSH_CELL",
                         true};
constexpr Terrain kWind{RollModifiers::kWind, CopyAnimHelper::playWind, "40000096", "FIGHT_WIND_CELL"};

void grantModifier(BattleMap& map, std::string_view key, int count, std::string_view words) {
    // `count` is how long the modifier lasts. The buff control gets a single entry whatever the
    // count, under the same key by which RollModifiers drops it when the modifier is used up.
    map.pushRollExecute(key, count);
    map.buffControl().pickBuff(key, BuffKind::Roll, 1);
    toolBar().shakeIcon(ToolBar::kState);
    CopyAnimHelper::notice(words);
}

void enter(const Terrain& terrain, BattleMap& map) {
    // Both holds begin here, as the captures are evaluated, and thus before the animation starts.
    // On landing the modifier is granted first and the roll released last; the other way round, a
    // roll could slip through unchanged.
    auto land = [&terrain, &map, uncover = holdCover(), releaseRoll = map.holdRoll()] {
        uncover();
        if (terrain.soundsAtLanding)
            playSound("other_cell");
        grantModifier(map, terrain.key, 1, terrain.words);
        releaseRoll();
    };
    if (!terrain.soundsAtLanding)
        playSound("other_cell");
    terrain.play(*LayerManager::instance().messageParent,
                 [&terrain, land] { CopyAnimHelper::playFlyHead(terrain.icon, land); });
}

void callOut(const std::string& copyId, GridPoint point, const std::string& text) {
    // Flushes the collected actions before the message is sent.
    ActionManager::instance().flush();
    // The text is copied into the callback, since the reply comes after this call has returned.
    // FAILED shows a tip, and another failure ends it without a word.
    BattleModule::instance().SendMsg(copyId, point.tile(), text, [text](const Value& reply) {
        if (!succeeded(reply, {{Codes::FAILED, Tell::Tip, "ERROR_CODE_FAILED"}}, Tell::Nothing))
            return;
        say::tip("FIGHT_SENDED");
        Game::instance()
            .getMenuAs<superBeetle::SuperBeetlePanel>(MenuBtnEnum::SUPER_BEETLE)
            ->showOwnMsg(UserInfoManager::s_user()->name, text);
    });
}

} // namespace

void BoomTileCell::act(const CellVisit& visit) {
    CommonExecute::ExecuteBoom(visit.map, visit.tile, CommonExecute::Cause::Cell);
}

void BuffTileCell::act(const CellVisit& visit) {
    CommonExecute::ExecuteBuff(visit.map, visit.tile, CommonExecute::Cause::Cell);
}

void RecoverTileCell::act(const CellVisit& visit) {
    playSound("recover_cell");
    CopyAnimHelper::playCure(visit.map.animLayer(), visit.tile);
    CopyAnimHelper::notice("FIGHT_FORMATE_RECOVER");
    // setTeamHp takes a signed share: 1 here, against -0.2 for the trap.
    fightPanel().uiLayer().teamBar->setTeamHp(1);
}

void MagicTileCell::act(const CellVisit& visit) {
    playSound("other_cell");
    // No animation has to land first, so the modifier is granted at once and the roll is not held.
    grantModifier(visit.map, RollModifiers::kMagic, kMagicStands, "FIGHT_MAGIC_CELL_2");
}

void DesertTileCell::act(const CellVisit& visit) {
    enter(kDesert, visit.map);
}

void MarshTileCell::act(const CellVisit& visit) {
    enter(kMarsh, visit.map);
}

void WindTileCell::act(const CellVisit& visit) {
    enter(kWind, visit.map);
}

void SendTileCell::act(const CellVisit& visit) {
    // The target is written in the parameters as a list with commas; the visited tile is passed
    // along as the place of departure.
    visit.role.SendRoleTo(visit.map, visit.tile, commaList(parmas["pos"].text()));
}

void BeetleTileCell::act(const CellVisit& visit) {
    playSound("other_cell");
    BattleMap& map = visit.map;
    BeetleTipPanel& prompt = FightPanel::popupHelper()->beetleTip();
    const Ref<BattleConfigInfo> copy = CopyConfigManager::instance().getBattleInfoByID(map.copyid);
    // An unknown copy leaves the name empty, and the prompt still opens. The roll stays held until
    // a button is reported, and either button releases it. The callback uses this cell, the map
    // and the prompt, so all three must last until then.
    prompt.updateData(copy ? copy->name : "", {"LABEL_SEND", "LABEL_NO"},
                      [this, &map, &prompt, release = map.holdRoll()](int button) {
                          // Button 0 is LABEL_SEND. The text is read now, so it is what the player
                          // has left in the prompt.
                          if (button == 0)
                              callOut(map.copyid, point, prompt.getContent());
                          release();
                      });
    prompt.addToStage();
    prompt.takeAutoClickAs(0);
}

} // namespace client::copy
