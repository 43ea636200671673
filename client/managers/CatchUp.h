#pragma once

#include <functional>
#include <string_view>

#include "client/net/Connecter.h"
#include "engine/display/DisplayObject.h"

// A batch that has failed may have been carried out all the same. Then all that the client holds is compared
// with the server before anybody hears of the failure: figures, goods, cards and team. If the server doesn't
// answer, that is repeated every few seconds; not during a battle, whose end still credits its reward.
namespace client::catchUp {

// `tellCallers` is called after the comparison, even if that has failed. It may be null.
void doubt(const Connecter::Batch& failed, std::function<void()> tellCallers);
// Goods, cards and team are compared before the next screen: the server may hold others.
void doubtGoods();
// Calls back at once when nothing is in doubt, otherwise after one comparison, even if that has failed.
void then(std::function<void()> done);

engine::EventDispatcher& news();
inline constexpr std::string_view kOutdated = "outdated";
inline constexpr std::string_view kCorrected = "corrected";
inline constexpr std::string_view kUnanswered = "unanswered"; // Some batch has failed.

// For a view that shows what it has asked the server for. `ask` is called when that may have become untrue:
// after a command whose reply was lost, and when a day begins. That is at once while the view is on the
// stage, otherwise once when it next is: what nobody sees asks nothing, and tells of no refusal.
//
//     catchUp::whenOutdated(*this, [this] { reload(); });
//
// A pop-up that asks at every opening, or closes, hears `kOutdated` instead.
void whenOutdated(engine::DisplayObject& view, std::function<void()> ask);
void tellOutdated();
// The client has held other goods or cards than the server: the screen refreshes itself.
void onCorrected();

} // namespace client::catchUp
