#pragma once

#include <array>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::shop {

// The days, hours and minutes that are left of the event on the recharge banner.
class ActiveCountDown final : public engine::Container {
public:
    ActiveCountDown();
    ~ActiveCountDown() override;

    void updateData(double secondsLeft);

private:
    void onTick(double seconds);
    void onDispose() override;

    std::array<Ref<engine::TextField>, 3> m_fields;
    double m_left = 0;
};

} // namespace client::shop
