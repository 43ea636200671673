#pragma once

#include <array>
#include <string>

#include "client/components/TextureTextField.h"

namespace client::worldMap {

enum class Roll { Down, Up }; // Down after a tap on the upper arrow, up after one on the lower.

// The window of the sweep clock: three rows of digits, of which the middle one is seen.
class TimeClockLabel final : public engine::Container {
public:
    static constexpr int kMiddleRow = 1;

    TimeClockLabel();

    void updateTimeLabel(int row, double seconds);
    void updateTimeLabelTween(double topTime, double centerTime, double bottomTime, Roll direction);
    const std::string& text() const { return m_rows[kMiddleRow]->text(); } // "01l15"

private:
    void endRoll();

    Ref<engine::Container> m_drum;
    std::array<Ref<TextureTextField>, 3> m_rows;
    std::optional<Roll> m_roll;
};

} // namespace client::worldMap
