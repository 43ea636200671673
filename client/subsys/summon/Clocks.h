#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/components/TimeDigits.h"
#include "client/managers/CountDownBase.h"

namespace client::summon {

// How long it is to a pool's free draw, or that it is there. Its count-down of the timer service ends with
// it.
class TimeCountDown final : public engine::Container {
public:
    static constexpr std::string_view TIME_TYPE = "com.subsys.summon.control";

    TimeCountDown();
    void updateData(double seconds, std::string_view type); // The type tells the clocks' keys apart.
    double leaveTime() const;                               // 0 once it has run out.
    void remove();

    std::function<void()> onTimeOver;

private:
    void show(double seconds);
    void onDispose() override { remove(); }

    Ref<TimeDigits> m_digits;
    Ref<engine::TextField> m_words;
    std::string m_key;
    Ref<CountDownBase> m_countDown;
};

} // namespace client::summon
