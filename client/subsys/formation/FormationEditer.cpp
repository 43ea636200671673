/*
 * Shows the current team as tiles and turns touches into swaps. Show loads the pictures, then
 * StartEdit makes the tiles; onTouch moves the one being dragged, and drop settles whether it was
 * cancelled, tapped, put back or swapped. m_dragged ties these together: while it is kNone, moves
 * and releases are ignored. A team change from elsewhere also ends in Show.
 */
#include "client/subsys/formation/FormationEditer.h"

#include <cmath>
#include <utility>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/managers/CardViewManager.h"
#include "client/managers/FormationManager.h"
#include "client/managers/TextureManager.h"
#include "client/tools/ActiveEffectTool.h"

namespace client::formation {

namespace {

constexpr engine::Point kFirstPos{0, 30};
constexpr engine::Point kStep{212, 150};
constexpr int kColumns = 3;
constexpr double kFaceScale = 0.3;
constexpr engine::Point kCaptainMiddle{50, 75};
constexpr double kLongestTap = 15; // How far a finger may stray.

// Fills the rows from the left: slot 4 is column 1 of row 1 and lies at x 212, y 30 + 150 = 180.
engine::Point placeOf(int slot) {
    return {kFirstPos.x + slot % kColumns * kStep.x, kFirstPos.y + slot / kColumns * kStep.y};
}

} // namespace

FormationEditer::FormationEditer() {
    on(engine::event::kTouch,
       whileAlive([this](engine::Event& event) { onTouch(*event.data<engine::Touch>()); }));
    FormationManager::instance().on(FormationManager::TEAM_CHANGE, whileAlive([this] { Show(); }));
}

void FormationEditer::Show() {
    Assets pictures;
    for (const Ref<CardInfo>& card : FormationManager::instance().GetCurrentTeamInfo()->mebers()) {
        if (card)
            pictures.push_back({card->skin(), card->sourceID});
    }
    TextureManager::PrepareAssets(std::move(pictures), whileAlive([this] { StartEdit(); }));
}

void FormationEditer::StartEdit() {
    const Ref<TeamInfo> team = FormationManager::instance().GetCurrentTeamInfo();
    // The tiles are about to go, so a drag under way ends here, and the rest of that touch does
    // nothing.
    m_dragged = kNone;
    disposeChildren(); // Makes all tiles anew, as their cards may have grown.
    for (int slot = 0; slot < TeamInfo::kSlots; ++slot) {
        const Ref<CardInfo>& card = team->mebers()[slot];
        m_views[slot] = CardViewManager::instance().CreateMainCardView(card, kFaceScale);
        m_views[slot]->setPosition(placeOf(slot));
        // The unused slot gets a tile, too, so that indices in m_views stay equal to slots. Being
        // hidden, it is passed over by slotAt.
        m_views[slot]->setVisible(slot != TeamInfo::kUnusedSlot);
        addChild(m_views[slot]);
        if (card && team->checkIsCaptain(*card))
            addCentred(*m_views[slot], kCaptainMiddle, kCommon["card_head_portrait/label"]);
    }
}

void FormationEditer::onTouch(const engine::Touch& touch) {
    if (touch.phase == engine::TouchPhase::Began) {
        m_dragged = slotAt(touch.position);
        if (m_dragged == kNone)
            return;
        // An empty place cannot be picked up, though a card can be dropped on it.
        if (!FormationManager::instance().GetCurrentTeamInfo()->mebers()[m_dragged]) {
            m_dragged = kNone;
            return;
        }
        m_start = m_views[m_dragged]->position();
        m_isTap = true;
        addChild(m_views[m_dragged]); // Over the others.
    } else if (m_dragged != kNone) {
        engine::Container& view = *m_views[m_dragged];
        view.setPosition(view.position() + touch.stepIn(*this));
        m_isTap = m_isTap && isNearStart(); // A card that was dragged away and back was not tapped.
        if (touch.phase == engine::TouchPhase::Ended)
            drop(touch);
    }
}

void FormationEditer::drop(const engine::Touch& touch) {
    FormationManager& formation = FormationManager::instance();
    const bool isAtHome = isNearStart(); // If so, the card stays, even with the finger over the next tile.
    const int onto = slotAt(touch.position);
    // Cleared only after the two checks above: isNearStart reads the dragged tile, and slotAt
    // leaves it out so that it does not hide the tile beneath the finger.
    const int slot = std::exchange(m_dragged, kNone);
    // Goes back in every case; after a swap, Show draws the new order.
    m_views[slot]->setPosition(m_start);
    if (touch.isCancelled)
        return;
    // With clickAbled off a tap has no effect, as a tapped tile is also at home and so fails the
    // next condition.
    if (m_isTap && clickAbled) {
        Game::instance().ChangeMenu(MenuBtnEnum::FORMATION);
    } else if (!isAtHome && onto != kNone) {
        formation.ChangeCard(slot, onto);
        formation.Save();
        Show();
    }
}

// Needs a dragged tile. The distance is a straight line and the limit itself is too far: 9 across
// and 12 down make 15, which no longer counts as near.
bool FormationEditer::isNearStart() const {
    const engine::Point way = m_views[m_dragged]->position() - m_start;
    return std::hypot(way.x, way.y) < kLongestTap;
}

int FormationEditer::slotAt(engine::Point stagePosition) const {
    for (int slot = 0; slot < TeamInfo::kSlots; ++slot) {
        const engine::Container* view = m_views[slot].get();
        // The views are null until StartEdit has run for the first time.
        if (slot != m_dragged && view && view->isVisible() &&
            ActiveEffectTool::checkHit(stagePosition.x, stagePosition.y, view))
            return slot;
    }
    return kNone;
}

} // namespace client::formation
