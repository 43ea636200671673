#pragma once

#include "client/subsys/friend/EnergyList.h"

namespace client::friend_ {

// The players who follow the user, with the energy that they have sent.
class FanPanel final : public EnergyList {
public:
    FanPanel();

    bool lacksGifts(int waiting) const; // Whether fewer are listed.

protected:
    void onRowButton(const PlayerData& player) override;
    void onPageButton() override;
};

} // namespace client::friend_
