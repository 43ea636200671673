#pragma once

#include "client/components/CardView.h"

namespace client::equip {

// The stand in the middle ("roleTable"): the chosen card, or a pulsing call to choose one.
class RoleTable final : public engine::Container {
public:
    RoleTable();
    ~RoleTable() override;

    void updateData(Ref<CardInfo> cardInfo);
    const Ref<CardInfo>& cardInfo() const { return m_card; }

private:
    Ref<CardInfo> m_card;
    Ref<CardView> m_view;
    Ref<engine::Image> m_call;
};

} // namespace client::equip
