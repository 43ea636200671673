#pragma once

#include <string>

#include "client/subsys/trade/panels/IItem.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client {
class CardHeadPortrait;
class TextureTextField;
} // namespace client

namespace client::trade {

class RankBadge;

// A guild as lists know it.
struct GuildData {
    explicit GuildData(const Value& entry = {});

    std::string tradeId;
    int rank;
    std::string tradeHead;
    std::string tradeName;
    int tradeLv;
    std::string tradeBossName;
    int tradeMemberNum;
    int tradeMemberMaxNum;
    int applyBtnState; // Not 0 while the player's application is open.
};

// One guild of a list: rank, emblem, name, level, leader and members.
class GuildRow : public engine::Container, public IItem {
public:
    static constexpr engine::Point kButtonMiddle{512, 84}; // For a row with a button, 124 wide.

    explicit GuildRow(std::string membersPrefix = {});
    ~GuildRow() override;

    void updateData(const Value& entry) override;
    const GuildData& getData() const { return m_data; }

private:
    GuildData m_data;
    std::string m_membersPrefix;
    Ref<RankBadge> m_rank;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_leader;
    Ref<engine::TextField> m_members;
    Ref<TextureTextField> m_level;
};

} // namespace client::trade
