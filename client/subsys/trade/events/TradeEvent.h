#pragma once

#include <string_view>

#include "client/subsys/trade/Views.h"

namespace client::trade {

// Events by which a view tells the guild screen something. They bubble, so only a view on display is heard.
namespace TradeEvent {
inline constexpr std::string_view CHANGE_PANEL = "changePanel"; // Data: PanelRequest.
// The screen hands these on to the view on display; data: a Value.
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

// `raiser` is hidden when this returns, or with `clear` disposed.
inline void changePanel(engine::DisplayObject& raiser, PanelRequest request) {
    raiser.raiseBubbling(TradeEvent::CHANGE_PANEL, std::move(request));
}

} // namespace client::trade
