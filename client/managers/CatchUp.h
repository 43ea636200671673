#pragma once

#include <functional>
#include <string_view>

#include "client/net/Connecter.h"
#include "engine/base/EventDispatcher.h"

// A batch that has failed may have been carried out all the same. Then the client's goods, cards, team and
// figures are brought in step with the server again, before anybody hears of the failure.
namespace client::catchUp {

// `tellCallers` is called when all is in step, or when one try has failed. It may be null.
void doubt(const Connecter::Batch& failed, std::function<void()> tellCallers);
// Calls back at once when nothing is in doubt, otherwise after one more try, even if that has failed.
void then(std::function<void()> done);
// Tries again by the clock, soon at first, then rarely.
void tryLater();
// The server answers others: does not wait for a rare try.
void onAnswer();

engine::EventDispatcher& news();
inline constexpr std::string_view kOutdated = "outdated";
inline constexpr std::string_view kCorrected = "corrected";

// For a view that shows what it has asked the server for. `ask` is called whenever that may have become
// untrue: after a command whose reply was lost, and when a day begins.
//
//     catchUp::whenOutdated(whileAlive([this] { reload(); }));
template <class F>
void whenOutdated(engine::Bound<F> ask) {
    news().on(kOutdated, std::move(ask));
}
void tellOutdated();
// The client has held other goods or cards than the server: the screen refreshes itself.
void onCorrected();

} // namespace client::catchUp
