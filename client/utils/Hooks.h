#pragma once

#include <functional>
#include <utility>

namespace client {

// Calls a hook when it is set. It takes a copy: the call may replace the hook, or end its owner.
template <class... Params, class... Args>
void tell(std::function<void(Params...)> hook, Args&&... args) {
    if (hook)
        hook(std::forward<Args>(args)...);
}

} // namespace client
