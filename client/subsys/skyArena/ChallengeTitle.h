#pragma once

#include <functional>

#include "client/Basics.h"
#include "client/components/GameButton.h"
#include "client/components/TextureTextField.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "engine/display/Container.h"

namespace client::skyArena {

// Over the challenge list: the clock of a cool-down, or else the challenges left with the button "buy".
class ChallengeTitle final : public engine::Container {
public:
    ChallengeTitle();

    void show(const SkyArenaPanelBaseData& data);

    std::function<void()> onBuy;
    std::function<void()> onClockComplete;

private:
    void advanceTime(double seconds);
    void onDispose() override;

    Ref<engine::Container> m_countDown;
    Ref<engine::Container> m_count;
    Ref<TextureTextField> m_clock;
    Ref<TextureTextField> m_left;
    Ref<StateButton> m_buy;
    double m_seconds = 0;
};

} // namespace client::skyArena
