#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "client/net/Codes.h"

namespace client {

// The usual ways of telling the player something. All take a language key, or a text that is ready.
namespace say {
void alert(std::string_view words, std::function<void()> onClosed = {});
void tip(std::string_view words);
// Why something was not done: these words, unless no answer has come. Then it may have been done all the
// same.
std::string_view why(const Value& reply, std::string_view refusal);
// `onYes` runs for the first button only. The question leaves with its screen, when a day begins, and when a
// reply is lost whose command may have changed something.
void ask(std::string_view words, std::function<void()> onYes, std::string_view yes = "LABEL_YES",
         std::string_view no = "LABEL_NO", std::string_view title = "TIPS");
// Asks, and leads to the shop's recharge offers.
void offerRecharge(std::string_view words = "ERR_7004", std::string_view yes = "LABEL_RECHARGE");
} // namespace say

// How a refusal is told.
enum class Tell { Alert, Tip, BagFull, Recharge, Nothing };

// How a screen tells one result code in its own way. Without `words`, the code's usual text is shown. A row
// without a code holds for all others; a missing answer is no refusal, and has words of its own.
struct OwnRefusal {
    std::string_view code = {};
    Tell how = Tell::Alert;
    std::string_view words = {};
    std::string_view yes = "LABEL_RECHARGE"; // For `Tell::Recharge`.
};

// Whether the server did it; if not, the player has been told why.
//     if (!succeeded(reply, {{"7004", Tell::Recharge}, {"9009", Tell::BagFull}}))
//         return;
[[nodiscard]] bool succeeded(const Value& reply, std::initializer_list<OwnRefusal> own = {},
                             Tell others = Tell::Alert);

} // namespace client
