/*
 * Draws a pedestal with a card on it, and lets a newly given card fall into place. updateData
 * ignores a card that is already there, so the stage can pass every table its card after each
 * change, and only the tables with a different card animate.
 */
#include "client/subsys/formation/TeamStageTable.h"

#include "client/components/Labels.h"
#include "client/subsys/formation/Atlas.h"
#include "engine/app/App.h"

namespace client::formation {

namespace {

constexpr engine::Point kPedestalMiddle{0, 30};
constexpr double kCardScale = 0.54;
constexpr double kDropHeight = 50;
constexpr double kDropSeconds = 0.5;

} // namespace

TeamStageTable::TeamStageTable(int slot) : index(slot) {
    setName("table" + std::to_string(slot));
    addCentred(*this, kPedestalMiddle, kFormation["table"]);
    m_view = add<CardView>({});
    m_view->setScale(kCardScale);
    m_view->setVisible(false);
}

void TeamStageTable::updateData(const Ref<CardInfo>& card) {
    if (std::exchange(m_card, card) == card)
        return;
    m_view->setVisible(card != nullptr);
    if (!card)
        return;
    m_view->setCardInfo(card);
    engine::FrameClock& clock = engine::App::instance().gameClock();
    // An earlier drop may still be running, and two tweens would then both write Y. The new one
    // goes from 50 above to 0.
    clock.stopTweens(*m_view);
    m_view->setY(-kDropHeight);
    clock.tween(*m_view, {.seconds = kDropSeconds, .ease = engine::ease::easeOutBounce},
                {{engine::Property::Y, 0}});
}

} // namespace client::formation
