#pragma once

#include "client/components/DaysLeft.h"

namespace client::giftBag {

// The time that an event still runs, with its words.
class ActiveCountDown final : public DaysLeft {
public:
    enum class Down { ToMinutes, ToSeconds };
    ActiveCountDown(std::string_view key, Down down);

private:
    void onDispose() override {} // Its count-down goes on.
};

} // namespace client::giftBag
