/*
 * Sends the commands of a card's trial, from choosing the card to taking the award. The chosen
 * card is not remembered here.
 */
#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The trial that a card is sent to.
class RefineMeetingModule {
public:
    static RefineMeetingModule& instance() { return engine::service<RefineMeetingModule>(); }

    void GetInfo(OnReply done) { sendCommand("ACT_RAVIKINFO", std::move(done)); }
    void SelectCard(std::string_view cardSourceId, OnReply done) {
        sendCommand("ACT_SELECTCARD", {cardSourceId}, std::move(done));
    }
    // Needs the card's source id again, while GetAward sends no card at all.
    void ShortTime(std::string_view cardSourceId, int cuts, OnReply done) {
        sendCommand("ACT_SHORTTIME", {cardSourceId, cuts}, std::move(done));
    }
    void GetAward(OnReply done) { sendCommand("ACT_RAVIKREWARD", std::move(done)); }
};

} // namespace client
