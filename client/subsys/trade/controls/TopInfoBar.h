#pragma once

#include "client/components/CardHeadPortrait.h"

namespace client::trade {

// The guild at a glance: emblem, name, level, members, donations, and the player's guild gold; 620 by 128.
class TopInfoBar final : public engine::Container {
public:
    TopInfoBar();

    // From any reply with "unionsLv", "donations", "members", "maxMembers" and "unionsImage".
    void updateData(const Value& summary);

    void SetTradeLv(int level);
    void SetTradeName(std::string name) { m_name->setText(std::move(name)); }
    void SetTradeMembers(std::string_view text) { m_members->setText(text); }
    void SetTradeDonation(int donations) { m_donations->setText(std::to_string(donations)); }
    void setHead(std::string_view id) { m_head->setHead(id); }
    void updateUnionsGold();

private:
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<TextureTextField> m_level;
    Ref<TextureTextField> m_members;
    Ref<TextureTextField> m_donations;
    Ref<TextureTextField> m_gold;
};

} // namespace client::trade
