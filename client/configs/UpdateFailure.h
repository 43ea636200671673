#pragma once

#include <functional>

namespace client {

// An update that did not get through, and the ways on from there.
struct UpdateFailure {
    bool isDiskFull = false;
    std::function<void()> retry;
    std::function<void()> goOnWithout = {}; // Offered in place of `cancel` when the disk is full.
    std::function<void()> cancel = {};
};

void tellUpdateFailure(UpdateFailure failure);

} // namespace client
