#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// Cards that turn into another card.
class EvolveModule {
public:
    static EvolveModule& instance() { return engine::service<EvolveModule>(); }

    // "expendGoods" is what it costs.
    void getEvolveInfo(std::string_view cardId, OnReply done) {
        sendCommand("ELV_INIT", {cardId}, std::move(done));
    }
    void Evolve(std::string_view cardId, OnReply done) {
        sendCommand("ELV_EVOLVET", {cardId}, std::move(done));
    }
};

} // namespace client
