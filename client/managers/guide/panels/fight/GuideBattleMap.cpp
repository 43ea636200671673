/*
 * Shows each hint according to a key in the step records, which is looked up before anything
 * appears. The check functions are called from outside, while explanations of tiles start in
 * onNeedFight and onStandTile. Those two hold back the board's normal handling until the
 * explanation is closed, and then call the handler themselves. Pointers, delays and callbacks go
 * through the one m_script.
 */
#include "client/managers/guide/panels/fight/GuideBattleMap.h"

#include "client/managers/AutoClickManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/guide/control/DescPanel.h"
#include "client/managers/guide/control/GuideControlHelper.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/fight/BoardHints.h"
#include "client/net/Codes.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"
#include "client/subsys/copy/ui/TeamBar.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/copy/ui/popup/ChooseDiceTipPanel.h"
#include "client/subsys/copy/ui/popup/PopupHelper.h"
#include "client/subsys/copy/ui/popup/PopupManager.h"
#include "client/subsys/copy/utils/MapData.h"
#include "client/utils/LanguageHelper.h"

#include <string>

namespace client::guide {

namespace {

using namespace copy::CellTypes;

constexpr std::string_view kExplainer = "13000005";
constexpr std::string_view kDirectionKey = "FIGHT.direction";
constexpr std::string_view kRollKey = "FIGHT.roll";
constexpr std::string_view kMessageBarKey = "FIGHT.leftTopBtn1";
constexpr std::string_view kChosenDieKey = "FIGHT.yaokongsaizi";
constexpr std::string_view kMedicineKey = "FIGHT.checkHealRed";

constexpr engine::Rectangle kExplanation{140, 0, 420, 1300};
constexpr engine::Rectangle kRoll{490, 775, 80, 80};
constexpr engine::Rectangle kAutoRoll{9, 330, 80, 80};
constexpr engine::Rectangle kMessageBar{9, 245, 80, 80};
constexpr engine::Rectangle kStateTool{7, 824, 96, 104};
constexpr engine::Rectangle kDiceTool{120, 826, 100, 100};
constexpr engine::Rectangle kMedicineTool{226, 824, 96, 104};
constexpr engine::Rectangle kThirdDie{261, 481, 63, 63};
constexpr copy::GridPoint kFirstMonsterOfSecond{16, 30};
constexpr copy::GridPoint kLastMonsterOfSecond{17, 18};
constexpr double kSecondsToStateHint = 2.5;
constexpr double kSecondsToMedicineHint = 0.1;
constexpr double kSecondsToRollHint = 1;

// From MONSTER to BEETLE: the ends of the language keys.
constexpr std::string_view kCellWords[] = {
    "MONSTER", "FIGHT", "BOOM",  "BOX", "BUFF",    "DESERT", "EVENT", "EXP",  "GAMEPOINT", "LUCKY",
    "MAGIC",   "MARSH", "POINT", "PVP", "RECOVER", "RITEM",  "SEND",  "SOUL", "WIND",      "BEETLE"};
// The words are looked up by type - MONSTER, so the cell types must stay contiguous and in this
// order. The assertion catches a wrong count, but not a wrong order.
static_assert(std::size(kCellWords) == BEETLE - MONSTER + 1);

struct CellInfo {
    std::string name;
    std::string desc;
};

// The type must lie between MONSTER and BEETLE, which explains() has checked. MONSTER has index 0
// and yields "CELL_MONSTER" and "GUIDE_BATTLE_MAP_MONSTER".
CellInfo cellInfoOf(int type) {
    auto textOf = [type](std::string prefix) {
        return LanguageHelper::T(prefix.append(kCellWords[type - MONSTER]));
    };
    return {textOf("CELL_"), textOf("GUIDE_BATTLE_MAP_")};
}

bool isKnown(std::string_view key) {
    return steps().getIsLineStepComplete(key);
}

bool isCleared(std::string_view copy) {
    return CopyProgressManager::instance().isDone(copy);
}

// The key is marked only after the server has agreed, so after a failed save check2Boss1Die can
// try again.
void reportChosenDie() {
    GuideBattleModule::instance().SaveStep(kChosenDieKey, kComplete, [](const Value& reply) {
        if (isDone(reply))
            markSeen(kChosenDieKey);
    });
}

} // namespace

GuideBattleMap::GuideBattleMap() {
    // An automatic click waits for nobody: it takes the pointer away and closes an open
    // explanation, so that the step held back behind it can go on.
    AutoClickManager::instance().on(AutoClickEvent::AUTO_CLICK, m_script->whileAlive([this] {
        m_script->removeMask();
        if (m_isExplaining)
            controls().descPanel().closeHandler();
    }));
}

void GuideBattleMap::checkRollBefore3Done(double delay) {
    if (isKnown(kRollKey) || CopyProgressManager::instance().copyPprogress().isNull() || !isReady())
        return;
    // Whoever has cleared the third journey needs no hint. The key is marked whatever the server
    // answers.
    if (isCleared(journeys::kThird))
        return GuideBattleModule::instance().SaveStep(kRollKey, kComplete,
                                                      [](const Value&) { markSeen(kRollKey); });
    const copy::TileInfo* tile = &role().standTile();
    // A player who knows automatic rolling isn't pointed at the single roll. The check may also
    // show the hint for automatic rolling, and the roll hint then finds a mask in place and gives
    // way.
    if (tile == &mapdata().endtile() || check3AutoRoll())
        return;
    // In the third journey the hint comes on the starting tile too; elsewhere the role must have
    // left it.
    if (copyid == journeys::kThird || tile != &mapdata().starttile())
        pointAtRoll(delay);
}

bool GuideBattleMap::check3AutoRoll() {
    if (isKnown(kAutoRollKey))
        return true;
    if (copyid == journeys::kThird) {
        weakGuidePointer(kAutoRoll);
        report(kAutoRollKey);
    }
    return false;
}

bool GuideBattleMap::check2Boss2Die() {
    if (isKnown(kMessageBarKey))
        return true;
    if (standsAt(journeys::kSecond, kLastMonsterOfSecond)) {
        report(kMessageBarKey);
        weakGuidePointer(kMessageBar);
    } else if (isCleared(journeys::kSecond)) {
        // The monster was beaten without the hint, so the key is settled silently.
        markSeen(kMessageBarKey);
    }
    return isKnown(kMessageBarKey);
}

bool GuideBattleMap::check2Boss1Die() {
    if (isKnown(kChosenDieKey))
        return true;
    if (standsAt(journeys::kSecond, kFirstMonsterOfSecond))
        teachChosenDie();
    else if (!isCleared(journeys::kSecond))
        return false;
    // Reached after teaching, and also when the second journey is already cleared; then the key is
    // saved without a hint. The result is true before the server has answered.
    reportChosenDie();
    return true;
}

bool GuideBattleMap::checkHealRed() {
    if (isKnown(kMedicineKey) || copyid != journeys::kThird)
        return true;
    // Until the team bar shows a warning, the medicine has no use and the hint stays due.
    if (!copy::fightPanel().uiLayer().teamBar->checkIsHaveWarn().isAny())
        return false;
    report(kMedicineKey);
    m_script->after(kSecondsToMedicineHint, [this] { storngGuidePointer(kMedicineTool); });
    return true;
}

bool GuideBattleMap::check3Boss1NotDie() const {
    return copyid == journeys::kThird && !steps().getIsStepComplete(GuideType::FRAG_OPERATION_1);
}

void GuideBattleMap::onNeedFight(const copy::FightEventData& fight) {
    // The event is captured by copy, because the reference may be gone by the time the player
    // closes the explanation.
    if (!explains(MONSTER, [this, fight] { needFightHandler(fight); }))
        BattleMap::onNeedFight(fight);
}

void GuideBattleMap::onStandTile() {
    const Ref<copy::TileCellBase> cell = role().standTile().tilecell;
    const int type = cell ? cell->type : NORMAL;
    // Takes the place of BattleMap::onStandTile after an explanation: it calls the handler itself
    // and then adds a pointer that suits the tile.
    auto goOn = [this, type] {
        standTileHandler();
        if (type == BUFF)
            m_script->after(kSecondsToStateHint, [this] { weakGuidePointer(kStateTool); });
        else if (type != BEETLE && type != RITEM) // These end in pop-ups of their own.
            m_script->after(kSecondsToRollHint, [this] {
                // Asked again when the second is over, since the player may have rolled or learned
                // the button meanwhile.
                if (!isKnown(kRollKey) && !isKnown(kAutoRollKey) && canRoll())
                    pointAtRoll(0);
            });
    };
    // Monsters are left to onNeedFight. Explaining them here would use up the key that it asks
    // for.
    if (type == MONSTER || !explains(type, goOn))
        BattleMap::onStandTile();
}

void GuideBattleMap::needChooseDirction() {
    BattleMap::needChooseDirction();
    if (isKnown(kDirectionKey))
        return;
    markSeen(kDirectionKey);
    m_script->talk("maoxianluo");
}

// Explains this kind of tile, then calls `then`. Returns false, and does neither, when there is nothing new.
bool GuideBattleMap::explains(int cellType, std::function<void()> then) {
    const std::string key = "FIGHT." + std::to_string(cellType);
    if (cellType < MONSTER || cellType > BEETLE || isKnown(key))
        return false;
    // Marked before the panel opens, so that a second call for the same kind returns false and
    // doesn't open it again.
    markSeen(key);
    const CellInfo info = cellInfoOf(cellType);
    DescPanel& panel = controls().descPanel();
    panel.setCard(kExplainer);
    panel.setName(info.name);
    panel.setContent(info.desc);
    // The flag and the mask are cleared before `then` runs, because what follows may lay a mask of
    // its own.
    panel.onClose = m_script->whileAlive([this, &panel, then = std::move(then)] {
        m_isExplaining = false;
        m_script->removeMask();
        copy::PopupManager::instance().removeBox(panel);
        then();
    });
    panel.addToStage();
    copy::PopupManager::instance().addBox(&panel);
    m_isExplaining = true;
    weakGuidePointer(kExplanation);
    return true;
}

bool GuideBattleMap::standsAt(std::string_view copy, copy::GridPoint point) const {
    return copyid == copy && role().standTile().point == point;
}

// Teaches in two pointers: first the tool, then, once its pop-up is on the stage, the third die.
void GuideBattleMap::teachChosenDie() {
    copy::ChooseDiceTipPanel& dice = copy::FightPanel::popupHelper()->chooseDiceTip();
    dice.onAddToStage = m_script->whileAlive([this] { storngGuidePointer(kThirdDie); });
    dice.onChooseAnyOne = [&dice] { dice.onAddToStage = dice.onChooseAnyOne = nullptr; };
    storngGuidePointer(kDiceTool);
}

// This hint comes after nearly every step, so it gives way to hints that come only once.
void GuideBattleMap::pointAtRoll(double delay) {
    // The delayed call comes back with 0, so whether another hint is in place is judged when the
    // time is up, not when it was asked for.
    if (delay > 0)
        return m_script->after(delay, [this] { pointAtRoll(0); });
    if (!controls().masker().parent())
        weakGuidePointer(kRoll);
}

// Same hole and pointer as the strong one, but with the mask hidden. It has to be hidden after it
// is laid.
void GuideBattleMap::weakGuidePointer(const engine::Rectangle& place) {
    storngGuidePointer(place);
    controls().masker().setMaskVisible(false);
}

void GuideBattleMap::storngGuidePointer(const engine::Rectangle& place) {
    m_script->mask(place);
    m_script->removeMaskAtNextTouch();
}

} // namespace client::guide
