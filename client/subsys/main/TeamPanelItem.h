#pragma once

#include "client/components/CardView.h"

namespace client::main {

// A page of the team carousel: one card.
class TeamPanelItem final : public engine::Container {
public:
    TeamPanelItem();

    void setCardInfo(const Ref<CardInfo>& card);
    const Ref<CardInfo>& cardInfo() const { return m_view->cardInfo(); }

private:
    Ref<CardView> m_view;
};

} // namespace client::main
