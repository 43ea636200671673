#pragma once

#include <string>

#include "client/net/RequestInfo.h"
#include "engine/base/Living.h"

namespace client {

// Replies that change what the player owns: the stores learn of it whatever has become of the view that
// asked.

// Credits the goods in a field of a successful reply, one goods object or a list of them; then hands every
// reply on.
//
//     InnModule::instance().Rest(crediting("reward", whileAlive([this](const Value& reply) { … })));
RequestInfo::Callback crediting(std::string field, RequestInfo::Callback then);

// The same for other effects of a success, such as goods that were spent or a level that rose.
RequestInfo::Callback settling(RequestInfo::Callback settle, RequestInfo::Callback then);

// For a "reward" that a result screen credits. If the view has gone before the reply comes, no such screen
// opens: then the reward is credited here, if the reply says that it is due.
RequestInfo::Callback creditingWhenLate(engine::Bound<RequestInfo::Callback> toView,
                                        std::function<bool(const Value& reply)> isDue = {});
template <class F>
RequestInfo::Callback creditingWhenLate(engine::Bound<F> toView,
                                        std::function<bool(const Value& reply)> isDue = {}) {
    return creditingWhenLate(engine::Bound<RequestInfo::Callback>{toView.life, std::move(toView.callback)},
                             std::move(isDue));
}

} // namespace client
