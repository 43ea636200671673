#pragma once

#include "client/subsys/playerPanel/Badges.h"
#include "client/subsys/trade/members/PersonRow.h"

namespace client::trade {

// Somebody who asks to join, with their title.
class PlayerItem final : public PersonRow {
public:
    PlayerItem() : PersonRow(kHeadLeft), m_title(add<playerPanel::TitleBadge>(kTitlePos)) {}

    void updateData(const Value& entry) override {
        PersonRow::updateData(entry);
        m_title->setTitle(getData().titleLv);
    }

private:
    static constexpr double kHeadLeft = 14;
    static constexpr engine::Point kTitlePos{324, 33};

    Ref<playerPanel::TitleBadge> m_title;
};

} // namespace client::trade
