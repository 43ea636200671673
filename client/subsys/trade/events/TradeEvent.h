#pragma once

#include <string_view>

#include "client/subsys/trade/Views.h"

namespace client::trade {

// What views tell the guild screen. They bubble, so only what is on display is heard.
namespace TradeEvent {
inline constexpr std::string_view CHANGE_PANEL = "changePanel"; // Data: PanelRequest.
// Handed on to every view; data: a Value.
inline constexpr std::string_view TRADE_DONATE_CHANGED = "tradeDonateChange";
inline constexpr std::string_view PLAYER_DONATE_CHANGE = "playerDonateChange";
inline constexpr std::string_view CHANGE_JOB = "changeJob";
inline constexpr std::string_view TRADE_MEMBERS_CHANGED = "tradeMembersChanged";
inline constexpr std::string_view TRADE_ATTACK = "tradeAttack";
} // namespace TradeEvent

struct PanelRequest {
    View type;
    Value data = {};    // For the view's `show`.
    bool clear = false; // The current view is disposed and forgotten.
};

// The raiser is hidden when this returns, and disposed with `clear`.
inline void changePanel(engine::DisplayObject& raiser, PanelRequest request) {
    raiser.raiseBubbling(TradeEvent::CHANGE_PANEL, std::move(request));
}

} // namespace client::trade
