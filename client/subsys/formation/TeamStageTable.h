#pragma once

#include "client/components/CardView.h"

namespace client::formation {

// The place of one team slot on the stage, and the card that stands on it.
class TeamStageTable final : public engine::Container {
public:
    explicit TeamStageTable(int slot);

    void updateData(const Ref<CardInfo>& card); // Lets a new card drop in.
    const Ref<CardInfo>& cardInfo() const { return m_card; }
    bool isEmpty() const { return m_card == nullptr; }
    void setCardViewAlpha(double alpha) { m_view->setAlpha(alpha); }

    const int index;

private:
    Ref<CardInfo> m_card;
    Ref<CardView> m_view;
};

} // namespace client::formation
