#pragma once

#include "client/components/GameButton.h"
#include "client/subsys/trade/panels/GuildRow.h"

namespace client::trade {

using JoinTradeData = GuildData;

// A guild that one can apply to.
class JoinTradeItem final : public GuildRow {
public:
    JoinTradeItem();

    void updateData(const Value& entry) override;
    void setBtnState(bool isActive);

    std::function<void(const Value& entry)> onApply;

private:
    Value m_entry;
    Ref<GameButton> m_apply;
};

} // namespace client::trade
