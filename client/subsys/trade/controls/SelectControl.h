#pragma once

#include "client/components/InputField.h"

namespace client::trade {

// How many diamonds; 400 by 54. Unlike a `CountChooser` it begins at 0, and takes whatever is typed.
class SelectControl final : public engine::Container {
public:
    SelectControl();

    int count() const { return Value(m_input->text()).toInt(); }
    void setCount(int count) { m_input->setText(std::to_string(count)); }

    int max = 1000;                      // Limits the buttons, not what is typed.
    std::function<void()> onCountChange; // Called after each tap on a button.

private:
    void addStep(std::string_view name, double x, std::function<int()> nextCount);

    Ref<InputField> m_input;
};

} // namespace client::trade
