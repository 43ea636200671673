#pragma once

#include "client/subsys/friend/EnergyList.h"

namespace client::friend_ {

// The players who follow the user, with the energy that they have sent.
class FanPanel final : public EnergyList {
public:
    FanPanel();

    void onGiftCame(int waiting); // Loads anew, unless the list has that many gifts already.

protected:
    void onRowButton(const PlayerData& player) override;
    void onPageButton() override;
};

} // namespace client::friend_
