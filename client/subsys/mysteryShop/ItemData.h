/*
 * Holds one offer in plain fields, filled by of() from an entry of the server's reply, with
 * buyType deciding which of the price fields count.
 */
#pragma once

#include <string>

#include "client/Basics.h"

namespace client::mysteryShop {

// One offer of the merchant.
struct ItemData {
    static constexpr std::string_view kForSouls = "1";
    static constexpr std::string_view kForDiamonds = "2";
    static constexpr std::string_view kForVouchers = "3";

    static ItemData of(const Value& offer) {
        return {.id = offer["NO"].toText(),
                .imageId = offer["img"].toText(),
                .name = offer["name"].toText(),
                .dec = offer["desc"].toText(),
                .goldSoul = offer["goldNums"].toInt(),
                .silverSoul = offer["silverNums"].toInt(),
                .other = offer["other"].toInt(),
                .canBuyCount = offer["laveNums"].toInt(),
                .type = offer["introduce"],
                .buyType = offer["buyType"].toText()};
    }

    std::string id;
    std::string imageId;
    std::string name;
    std::string dec;
    // Both soul prices apply together when buyType is kForSouls; for the other two kinds the shop
    // shows other instead.
    int goldSoul = 0;
    int silverSoul = 0;
    int other = 0; // Its price in diamonds or vouchers.
    // How many can still be bought; at zero or below the item is shown as sold out.
    int canBuyCount = 0;
    Value type; // {"item": {source id: …}} when it gives cards.
    std::string buyType;
};

} // namespace client::mysteryShop
