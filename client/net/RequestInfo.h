#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"

namespace client {

// Whether the loading mask covers the game until a command is answered.
enum class PlayerWaits { Yes, No };
// What is in doubt when the server fails on a command, as it may have carried it out all the same.
enum class Doubt {
    Views,   // What the player sees may have changed, and so may his goods and figures.
    Goods,   // It only asks. But its reply may have told of goods and figures that came meanwhile.
    Nothing, // It leads into the game, or keeps the client in step with the server, and is sent again anyway.
};
// The field in which the server sends the result code. The other one may hold something else.
enum class ResultIn { R, Ret };

// One command for the server. Keep the Ref only to cancel it.
struct RequestInfo final : engine::RefCounted {
    using Callback = std::function<void(const Value& reply)>;

    std::string type;
    int callid = 0;
    Value parmas;
    int serverTime = 0; // When it was made, by the server's clock.
    Callback callBack;
    bool blockUserOption = true;
    ResultIn result = ResultIn::R;
    Doubt doubt = Doubt::Views;
    int retrytime = 0;     // In a batch's first request: how often the batch was sent again.
    std::string requestid; // In a batch's first request: the batch's id, the same each time.

    Value ToObj() const;
    // The command still goes out; its answer is dropped.
    void Cancel() { callBack = nullptr; }
};

} // namespace client
