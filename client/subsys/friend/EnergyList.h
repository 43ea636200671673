#pragma once

#include "client/subsys/friend/PlayerList.h"

namespace client::friend_ {

// What follows and fans have in common: energy goes to or comes from each, so many times a day.
class EnergyList : public PlayerList {
protected:
    EnergyList(const Look& look, std::string_view remainingText);

    Entries readPage(const Value& reply, int page) override;
    void countOne(); // After an entry has been changed.
    static void offerShop(std::string_view question);

private:
    void showRemaining(int count);

    std::string_view m_remainingText;
    int m_remaining = 0;
};

} // namespace client::friend_
