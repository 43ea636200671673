#pragma once

#include <functional>
#include <string>

#include "client/managers/CountDownBase.h"
#include "client/subsys/worldMap/TimeClockControl.h"
#include "client/subsys/worldMap/WipeData.h"

namespace client::worldMap {

// The clock of the sweep panel: the chosen duration while it is idle, and what is left of it during a sweep.
// The copy's count-down goes on when the clock leaves the stage, so that the reminder still comes.
class TimeClock final : public engine::Container {
public:
    TimeClock();

    void updateData(Ref<WipeData> data, std::string copyId); // Null data: it shows nothing yet.
    const Ref<WipeData>& data() const { return m_data; }
    int timeLevelIndex() const { return m_control->currentIndex(); }
    void setTimeLevelIndex(int index);
    void setTimeLevelIndexById(std::string_view id);
    void updateTimeLabel(double seconds) { m_label->updateTimeLabel(TimeClockLabel::kMiddleRow, seconds); }

    void start(); // Locks the choice of a duration until new data comes.
    void stop();
    void advanceTime(double seconds);

    std::function<void()> onChange; // Another duration was chosen.
    std::function<void()> onArrive; // The sweep's time has run out.

private:
    void roll(Roll direction);
    void detach();
    void onDispose() override { detach(); }

    Ref<TimeClockLabel> m_label;
    Ref<TimeClockControl> m_control;
    Ref<WipeData> m_data;
    std::string m_copyId;
    Ref<CountDownBase> m_countDown;
};

} // namespace client::worldMap
