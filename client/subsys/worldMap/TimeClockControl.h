#pragma once

#include <functional>

#include "client/components/GameButton.h"
#include "client/subsys/worldMap/TimeClockLabel.h"

namespace client::worldMap {

// The two arrows that step through the durations of a sweep. Each shows only where there is one more.
class TimeClockControl final : public engine::Container {
public:
    TimeClockControl();

    void updateData(int minIndex, int maxIndex); // Chooses the smallest.
    int currentIndex() const { return m_index; }
    void setCurrentIndex(int index);

    std::function<void(Roll direction)> onChange;

private:
    Ref<GameButton> addArrow(Roll direction);

    Ref<GameButton> m_top;
    Ref<GameButton> m_bottom;
    int m_min = 0;
    int m_max = 0;
    int m_index = 0;
};

} // namespace client::worldMap
