#pragma once

#include <string_view>

#include "client/Basics.h"

namespace client {

class CardInfo;

// The card level table "ce": the experience at which each level begins, by colour.
class CardExpConfig final {
public:
    static CardExpConfig& instance();

    static int GetLvByExpTable(int exp, const Value& table);
    int GetLv(int exp, int colour) const; // May be above the highest level that the card can reach.

    // Where a level begins; 0 beyond the table. Mind the order of the arguments.
    int GetCardMaxExp(int colour, int level) const;
    int GetExpByLv(int level, int colour) const;
    int lastLevel(int colour) const;

    int GetCardExp(std::string_view id) const;
    // The experience that a card gives as upgrade material: any card of a kind, or one that the player has.
    int getCardHelpExp(std::string_view id) const { return GetCardExp(id); }
    int getCardHelpExp(const CardInfo& card) const;
};

} // namespace client
