#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// Making, wearing and raising equipment. Replies to the first two name the goods gained in "add" and spent in
// "reduce".
class EquipModule {
public:
    static EquipModule& instance() { return engine::service<EquipModule>(); }

    // Kind 1 makes it from fragments, 0 from other equipment.
    void Compound(std::string_view equipId, int kind, OnReply done) {
        sendCommand("EQUIP_COMPOSE", {equipId, kind}, std::move(done));
    }
    void UserEquip(std::string_view cardId, int slot, std::string_view equipId, OnReply done) {
        sendCommand("EQUIP_MAKEUP", {cardId, slot, equipId}, std::move(done));
    }
    void Upgrade(std::string_view cardId, OnReply done) {
        sendCommand("EQUIP_UPDATE", {cardId}, std::move(done));
    }
};

} // namespace client
