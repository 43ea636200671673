#include "client/subsys/main/TeamPanelItem.h"

namespace client::main {

namespace {

constexpr engine::Point kCardPos{174, 430}; // Below the gifts, and with this scale above the team's figures.
constexpr double kCardScale = 0.83;

} // namespace

TeamPanelItem::TeamPanelItem() : m_view(add<CardView>({})) {
    // Done with the pivot, as the layout of the carousel sets the position.
    setPivot({-kCardPos.x, -kCardPos.y});
    m_view->setScale(kCardScale);
}

void TeamPanelItem::setCardInfo(const Ref<CardInfo>& card) {
    m_view->setCardInfo(card);
}

} // namespace client::main
