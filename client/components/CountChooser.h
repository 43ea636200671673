#pragma once

#include <functional>

#include "client/components/InputField.h"

namespace client {

// How many: a number to type, between buttons that count down and up. Never below 1.
class CountChooser final : public engine::Container {
public:
    static constexpr engine::Size kSize{420, 54};

    enum class Buttons {
        TensStopAtEnds, // -10 -1 +1 +10; a step beyond an end goes to that end.
        TensMustFit     // The same, but such a step does nothing.
    };
    explicit CountChooser(Buttons buttons, int maxCount = 99);

    int count() const { return m_count; }
    void setCount(int count);
    int maxCount() const { return m_maxCount; }
    void setMaxCount(int maxCount);

    std::function<void()> onCountChange; // After every `setCount`.

private:
    void step(int by);

    Ref<InputField> m_field;
    Buttons m_buttons;
    int m_count = 1;
    int m_maxCount;
};

} // namespace client
