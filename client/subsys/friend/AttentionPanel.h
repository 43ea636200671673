#pragma once

#include "client/subsys/friend/EnergyList.h"

namespace client::friend_ {

// The players whom the user follows, and may send energy to.
class AttentionPanel final : public EnergyList {
public:
    AttentionPanel();

protected:
    void onRowButton(const PlayerData& player) override;
    void onPageButton() override;
};

} // namespace client::friend_
