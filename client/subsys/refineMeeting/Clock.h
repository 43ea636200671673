#pragma once

#include <functional>
#include <string_view>

#include "client/Basics.h"
#include "client/components/TextureTextField.h"
#include "client/managers/Reminders.h"
#include "client/subsys/refineMeeting/RefineMeetingData.h"
#include "engine/display/Container.h"

namespace client::refineMeeting {

// The time left of the trial. Its count-down outlives the screen, and reminds the player at the end.
class Clock final : public engine::Container {
public:
    static constexpr std::string_view CLOCK = reminders::kTrialClock;

    explicit Clock(engine::Size size);

    void setData(RefineMeetingData& data); // Counts its `leaveTime` down, until `stop` or the clock's end.
    void updateCountDown();                // After a change to that time.
    void stop();
    void advanceTime(double seconds);

    std::function<void()> onUpdate;

private:
    void write(double seconds);

    Ref<TextureTextField> m_text;
    RefineMeetingData* m_data = nullptr;
};

} // namespace client::refineMeeting
