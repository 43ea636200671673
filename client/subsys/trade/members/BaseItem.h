#pragma once

#include "client/subsys/trade/members/PersonRow.h"

namespace client::trade {

// A member of the guild, with office, VIP level and donations.
class BaseItem : public PersonRow {
public:
    explicit BaseItem(double left = 14);

    void updateData(const Value& entry) override;
    void setOffical(std::string_view office);

private:
    Ref<TextureTextField> m_office;
    Ref<engine::Image> m_vip;
    Ref<engine::TextField> m_donations;
};

using MemberItem = BaseItem;

} // namespace client::trade
