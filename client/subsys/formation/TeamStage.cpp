/*
 * Holds a working copy of the battle team in m_slots and m_captain, and shows it on five tables.
 * Touches lift a card from a table, move a view of it with the finger and swap two slots on
 * release. Each change of the slots ends in updateDisplay, which hands the cards to the tables and
 * places the captain's mark. The stored team stays as it was until syncManager writes the copy
 * back, and differsFromStored tells whether that is needed.
 */
#include "client/subsys/formation/TeamStage.h"

#include <cmath>

#include "client/managers/CardViewManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/formation/Atlas.h"
#include "client/utils/data/Card.h"

namespace client::formation {

namespace {

using engine::Point;

struct Place {
    int slot;
    Point point;
    double scale;
};
// Slot 1 has no table, so a card there would not be shown. The order matters too: checkCollide and
// updateDisplay both take the first table that fits.
constexpr Place kPlaces[] = {
    {0, {160, 558}, 0.926}, {2, {480, 558}, 0.926}, {3, {140, 783}, 1},
    {4, {322, 670}, 0.963}, {5, {497, 783}, 1},
};
constexpr int kFirstSoldierSlot = 2;
constexpr Point kReach{95, 63}; // How far from a table's point a drop still lands on it.
constexpr Point kMarkOffset{-70, -170};
constexpr double kDraggedScale = 0.4;
constexpr Point kBelowFinger{0, 20}; // Device pixels.
constexpr double kLiftedAlpha = 0.5;

std::string idOf(const Ref<CardInfo>& card) {
    return card ? card->id : "";
}

} // namespace

TeamStage::TeamStage() {
    for (const Place& place : kPlaces) {
        const Ref<TeamStageTable> table = add<TeamStageTable>(place.point, place.slot);
        table->setScale(place.scale);
        // The handler gets a bare pointer, since a Ref would make the table hold itself through
        // its own handler. m_tables keeps the table.
        table->on(engine::event::kTouch, whileAlive([this, table = table.get()](const engine::Event& event) {
                      onTouch(*table, *event.data<engine::Touch>());
                  }));
        m_tables.push_back(table);
    }
    m_captainMark = add<engine::Image>({}, kFormation["captain_icon"]);
    m_captainMark->setPivot({m_captainMark->width() / 2, m_captainMark->height() / 2});
    m_captainMark->setTouchable(false);
    // Without a stored team the slots and the captain keep their default values.
    if (const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam()) {
        m_slots = team->mebers();
        m_captain = team->master();
    }
    updateDisplay();
}

// Three soldiers fill slots 2, 3 and 4, and the slots after them are emptied. Soldiers beyond the
// last slot are left out, and slot 1 is not touched.
void TeamStage::setMembers(Ref<CardInfo> captain, const std::vector<Ref<CardInfo>>& soldiers) {
    // The right-hand assignment runs first, so m_captain copies slot 0 and not the parameter that
    // was moved from.
    m_captain = m_slots[0] = std::move(captain);
    for (std::size_t index = 0; kFirstSoldierSlot + index < m_slots.size(); ++index)
        m_slots[kFirstSoldierSlot + index] = index < soldiers.size() ? soldiers[index] : nullptr;
    updateDisplay();
}

TeamStageTable* TeamStage::checkCollide(Point point) const {
    for (const Ref<TeamStageTable>& table : m_tables) {
        const Point way = point - table->position();
        // The reach shrinks with the table: at scale 0.926 it is about 88 sideways and 58 up or
        // down. Neighbours overlap a little. The point (233, 728) is within reach of both slot 3
        // and slot 4, and slot 3 wins because it comes first in kPlaces.
        if (std::abs(way.x) < kReach.x * table->scaleX() && std::abs(way.y) < kReach.y * table->scaleY())
            return table.get();
    }
    return nullptr;
}

int TeamStage::getTotalStr() const {
    int power = 0;
    for (const Ref<CardInfo>& card : m_slots)
        power += card ? Card(card).cur_power() : 0;
    return power;
}

int TeamStage::getTotalLeader() const {
    int leadership = 0;
    for (const Ref<CardInfo>& member : m_slots)
        leadership += card::leadershipOf(member);
    return leadership;
}

Value TeamStage::getMemberIds() const {
    Value ids = Value::list();
    // The unused slot gives an empty text whatever m_slots holds there, the same text as a slot
    // without a card.
    for (int slot = 0; slot < TeamInfo::kSlots; ++slot)
        ids.append(slot == TeamInfo::kUnusedSlot ? "" : idOf(m_slots[slot]));
    return ids;
}

std::string TeamStage::getCaptainId() const {
    return idOf(m_captain);
}

// Compares ids, slot by slot, so two soldiers who changed places count as a difference. So does
// having no stored team at all.
bool TeamStage::differsFromStored() const {
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    if (!team || idOf(team->master()) != getCaptainId())
        return true;
    const Value ids = getMemberIds();
    for (int slot = 0; slot < TeamInfo::kSlots; ++slot) {
        if (idOf(team->mebers()[slot]) != ids[slot].text())
            return true;
    }
    return false;
}

void TeamStage::syncManager() const {
    if (const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam()) {
        team->setMaster(m_captain);
        team->mebers() = m_slots;
        // Must follow the copy of all slots, which would otherwise bring back whatever m_slots
        // holds in the unused one.
        team->mebers()[TeamInfo::kUnusedSlot] = nullptr;
    }
}

void TeamStage::updateDisplay() {
    m_captainMark->setVisible(false);
    for (const Ref<TeamStageTable>& table : m_tables) {
        const Ref<CardInfo>& card = m_slots[table->index];
        table->updateData(card);
        // Matches the captain by sourceID, so another CardInfo with the same sourceID counts as
        // him. The test of visibility keeps the mark on the first match. With no match it stays
        // hidden, as set above.
        if (card && m_captain && card->sourceID == m_captain->sourceID && !m_captainMark->isVisible()) {
            m_captainMark->setVisible(true);
            m_captainMark->setPosition(table->position() + kMarkOffset);
        }
    }
}

void TeamStage::onTouch(TeamStageTable& table, const engine::Touch& touch) {
    // A touch that begins on an empty table lifts nothing, so with no card in the air its later
    // phases return early.
    if (touch.phase == engine::TouchPhase::Began && !table.isEmpty()) {
        table.setCardViewAlpha(kLiftedAlpha);
        m_dragged = CardViewManager::instance().CreateView(table.cardInfo());
        m_dragged->setScale(kDraggedScale);
        m_dragged->setTouchable(false);
        addChild(m_dragged);
    }
    if (!m_dragged)
        return;
    // The offset is in device pixels, so it is added before fromStage converts the point. The drop
    // is judged by the finger itself, without this offset.
    m_dragged->setPosition(fromStage(touch.position + kBelowFinger));
    if (touch.phase == engine::TouchPhase::Ended)
        drop(table, touch.isCancelled ? nullptr : checkCollide(touch.positionIn(*this)));
}

void TeamStage::drop(TeamStageTable& from, const TeamStageTable* onto) {
    // Clears m_dragged as it disposes of the view, so that later touch events find no card to
    // move.
    std::exchange(m_dragged, nullptr)->dispose();
    from.setCardViewAlpha(1);
    if (!onto)
        return;
    // Dropping on an empty table moves the card and leaves its old slot empty; dropping on its own
    // table changes nothing. m_captain stays the same, so the mark follows his card.
    std::swap(m_slots[from.index], m_slots[onto->index]);
    updateDisplay();
}

} // namespace client::formation
