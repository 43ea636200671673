/*
 * Steers a player through dressing a card and upgrading it, by laying masks over the ordinary
 * equipment panel. m_isTeaching is read when the panel is shown and cleared by the first
 * successful upgrade; without it the overrides mostly just pass calls on. Choosing a card or
 * putting on a piece leads back to pointAtNextSlot, which looks at the panel afresh and picks the
 * next target, so no progress is stored here. m_slot and m_pieceId carry the touched slot over to
 * the pop-up that opens for it.
 */
#include "client/managers/guide/panels/equip/StrongGuideEquip.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/guide/GuideManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/GuideModules.h"
#include "client/managers/guide/panels/Holes.h"
#include "client/net/Codes.h"
#include "client/subsys/equip/EquipHead.h"

#include <algorithm>
#include <numbers>
#include <string_view>
#include <utility>

namespace client::guide {

namespace {

using namespace GuideType;

constexpr engine::Rectangle kCardStand{214, 305, 212, 276};
constexpr engine::Rectangle kWayToGet{86, 512, 463, 78}; // Where a table that names no battle leaves a gap.
constexpr engine::Point kAtWayToGet{380, -20};           // From its row: beside its name.
constexpr engine::Rectangle kWear{116, 737, 156, 78};
constexpr engine::Rectangle kUpgrade{235, 762, 152, 70};
constexpr engine::Rectangle kHome{0, 0, 115, 115};
constexpr double kSlotPadding = 5;
constexpr double kPause = 1;

// Where the piece of each slot is won. The first two come with the lesson's first battle.
constexpr std::string_view kBattleOfSlot[] = {{}, {}, "20002", "20002", "20003", "20003"};

} // namespace

engine::DisplayObject* StrongEquipInfoPanel::showWay(const std::string& pieceId, std::string_view battleId) {
    showNext(EquipFragInfoManager::getEquipFragIDByEquipID(pieceId));
    return findWay(battleId);
}

StrongGuideEquip::StrongGuideEquip() {
    // Both casts to StrongEquipInfoPanel below are unchecked and rely on this factory.
    p_equipInfoPanelClass = [] { return make<StrongEquipInfoPanel>(); };
}

void StrongGuideEquip::onShow() {
    // Set before the base call, so that an override which the base class runs meanwhile already
    // sees the right value.
    m_isTeaching = isRunning(Use_EQUIP);
    EquipPanel::onShow();
    if (m_isTeaching)
        m_script->lockFor(kPause, [this] { pointAtNextSlot(); });
}

void StrongGuideEquip::showSelectCardPanel() {
    if (m_isTeaching) {
        m_script->removeMask();
        m_script->maskAfter(kPause, holes::kFirstPickerRow);
    }
    EquipPanel::showSelectCardPanel();
}

void StrongGuideEquip::onItemSelectStateChange(selectCardPanel::CardItem& row) {
    // The mask stands for the lesson here. Taking a selection back leaves the hole where it is.
    if (m_script->hasMask() && row.isSelected())
        m_script->mask(holes::kPickerConfirm);
}

void StrongGuideEquip::onSelectCardPanelClose() {
    if (m_isTeaching && m_script->hasMask()) {
        m_script->removeMask();
        m_script->lockFor(kPause, [this] { pointAtNextSlot(); });
    }
}

void StrongGuideEquip::onTouchHandler(const std::string& sourceID, int index) {
    // Stored before the base class acts on the touch, because pointInPopUp reads both once the
    // pop-up is there.
    m_slot = index;
    m_pieceId = sourceID;
    if (m_isTeaching) {
        m_script->removeMask();
        m_script->lock();
    }
    EquipPanel::onTouchHandler(sourceID, index);
}

void StrongGuideEquip::onEquipInfoPanelShowCom() {
    if (!m_isTeaching)
        return;
    followWearing(static_cast<StrongEquipInfoPanel&>(*p_equipInfoPanel));
    m_script->lockFor(kPause, [this] { pointInPopUp(); });
}

void StrongGuideEquip::onStartUpgrade() {
    if (m_isTeaching)
        m_script->lock();
}

void StrongGuideEquip::onUpgradeRefused() {
    m_script->unlock();
}

void StrongGuideEquip::onUpgradeSuccess() {
    // Clearing the flag at once keeps a second upgrade in the same panel from reporting the step
    // again.
    if (!std::exchange(m_isTeaching, false))
        return;
    m_script->removeMask();
    m_script->lockFor(kPause, [this] {
        m_script->mask(kHome);
        GuideManager::instance().completeStep(Use_EQUIP);
        // The next line opens only when the server has confirmed the step; after a refusal it
        // stays closed.
        GuideBattleModule::instance().SaveStep(Use_EQUIP, kComplete, [](const Value& reply) {
            if (isDone(reply))
                steps().openLine(VIP);
        });
    });
}

void StrongGuideEquip::pointAtNextSlot() {
    // The order matters: first a card, then its empty slots from the left of the list, then the
    // upgrade. With slots 0 and 1 filled, the mask goes to slot 2.
    if (!p_roleTable->cardInfo())
        return m_script->mask(kCardStand);
    const auto empty = std::ranges::find_if(p_equips, [](const auto& slot) { return !slot->checkIsUse(); });
    if (empty != p_equips.end())
        m_script->maskAround(**empty, kSlotPadding);
    else
        m_script->talk("juqing15", [this] { m_script->maskAfter(kPause, kUpgrade); });
}

// When the player has no piece, and the lesson's battle doesn't bring it, he may use the pop-up freely.
void StrongGuideEquip::pointInPopUp() {
    const equip::EquipHead& slot = *p_equips[m_slot];
    if (slot.checkIsUse())
        return;
    if (slot.checkEquip())
        return m_script->mask(kWear);
    // Indexed by slot, so m_slot must lie within 0 to 5. Slot 3 gives "20002"; slot 1 gives an
    // empty name, and no mask is laid.
    const std::string_view battle = kBattleOfSlot[m_slot];
    if (battle.empty())
        return;
    auto& popUp = static_cast<StrongEquipInfoPanel&>(*p_equipInfoPanel);
    const engine::DisplayObject* way = popUp.showWay(m_pieceId, battle);
    m_script->catchTaps([battle] {
        Game::instance().ChangeMenu(MenuBtnEnum::DARK_WORLD_MAP, Value::object({{"scrollToId", battle}}));
    });
    // The row is measured in the message layer's coordinates. When it isn't listed, the gap at
    // (86, 512) serves instead, which puts the pointer at (466, 492), turned by half a circle.
    const engine::Rectangle row = way ? way->bounds(LayerManager::instance().messageParent.get()) : kWayToGet;
    m_script->mask(row, PointerPlace{engine::Point{row.x, row.y} + kAtWayToGet, std::numbers::pi});
}

void StrongGuideEquip::followWearing(StrongEquipInfoPanel& popUp) {
    popUp.onStartUse = m_script->whileAlive([this] { m_script->lock(); });
    popUp.onUseEquipComplete = m_script->whileAlive([this] {
        m_script->removeMask();
        m_script->lockFor(kPause, [this] { pointAtNextSlot(); });
    });
    popUp.onUseRefused = m_script->whileAlive([this] {
        m_script->unlock();
        m_script->removeMask(); // The stores may have been corrected: look again where to point.
        pointInPopUp();
    });
}

} // namespace client::guide
