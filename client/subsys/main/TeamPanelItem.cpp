#include "client/subsys/main/TeamPanelItem.h"

namespace client::main {

namespace {

constexpr engine::Point kCardPos{174, 430}; // A card stands on its place…
constexpr double kCardScale = 0.83;         // …below the gifts and above the team's figures.

} // namespace

TeamPanelItem::TeamPanelItem() : m_view(add<CardView>({})) {
    // The layout of the carousel writes the position.
    setPivot({-kCardPos.x, -kCardPos.y});
    m_view->setScale(kCardScale);
}

TeamPanelItem::~TeamPanelItem() = default;

void TeamPanelItem::setCardInfo(const Ref<CardInfo>& card) {
    m_view->setCardInfo(card);
}

} // namespace client::main
