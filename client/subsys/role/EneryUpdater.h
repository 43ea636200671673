#pragma once

#include "client/components/S3ImageProgressBar.h"
#include "client/managers/CountDownBase.h"
#include "client/subsys/role/EnergyBlock.h"
#include "engine/text/TextField.h"

namespace client::role {

// Lets the player's energy grow between two messages of the server, and shows it with the time to the next
// point.
class EneryUpdater final : public engine::Living {
public:
    static constexpr double TIME_GAP = 240; // Seconds for a point.
    static constexpr double kMostEnergy = 150;

    EneryUpdater(Ref<EnergyBlock> block, Ref<S3ImageProgressBar> bar, Ref<engine::TextField> text);

    void update(); // The player's record has changed.
    void advanceTime(double seconds);

private:
    Ref<EnergyBlock> m_block;
    Ref<S3ImageProgressBar> m_bar;
    Ref<engine::TextField> m_text;
    Ref<CountDownBase> m_countDown; // Without an end: the seconds left stand in the player's record.
};

} // namespace client::role
