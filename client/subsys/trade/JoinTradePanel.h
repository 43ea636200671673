#pragma once

#include "client/subsys/trade/panels/GuildList.h"

namespace client::trade {

class CreateTradeControl;

// For a player without a guild: join one, or found one. It gives way to the hall as soon as there is one.
class JoinTradePanel final : public GuildList {
public:
    JoinTradePanel();
    ~JoinTradePanel() override;

private:
    Ref<engine::DisplayObject> createItem(int index) override;
    void onDispose() override;
    void apply(const Value& entry);
    void offerFounding();
    void enterHall();

    Ref<CreateTradeControl> m_founding;
};

} // namespace client::trade
