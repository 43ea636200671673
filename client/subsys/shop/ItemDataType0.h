#pragma once

#include <cmath>
#include <optional>
#include <string>

#include "client/Basics.h"

namespace client::shop {

// A ware of the store.
struct ItemDataType0 {
    static constexpr std::string_view kEnergyId = "11111";

    static ItemDataType0 of(const Value& entry) {
        return {.id = entry["id"].toText(),
                .cardId = entry["cardId"].toText(),
                .name = entry["name"].toText(),
                .des = entry["des"].toText(),
                .price = entry["price"].toInt(),
                .reprice = entry["reprice"].toInt(),
                .discount = entry["discount"].toReal(),
                .time = entry.has("time") ? std::optional(entry["time"].toReal()) : std::nullopt,
                .isHot = entry["isHot"].isTrue(),
                .isGiftBag = entry["isGiftBag"].isTrue(),
                .ispoint = entry["ispoint"].isTrue()};
    }

    bool isEnergy() const { return id == kEnergyId; }
    int unitPrice() const { return time && !std::isnan(*time) ? price : reprice; }

    std::string id;
    std::string cardId; // Its picture.
    std::string name;
    std::string des;
    int price = 0;
    int reprice = 0;
    double discount = 1;
    std::optional<double> time; // What was left of its sale when its page arrived, in seconds.
    bool isHot = false;
    bool isGiftBag = false;
    bool ispoint = false; // Vouchers are taken as well.
};

} // namespace client::shop
