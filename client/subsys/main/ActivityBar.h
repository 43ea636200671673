#pragma once

#include "client/components/OptimizeScrollContainer.h"
#include "client/managers/effect/IEffect.h"
#include "engine/base/Timer.h"
#include "engine/controls/RadioGroup.h"

namespace client::main {

// The banner of activity posters. Turns its pages to and fro; a tap on a poster opens the activity screen.
class ActivityBar final : public engine::Container, public IEffect {
public:
    static constexpr int ACT_LEN = 7;

    ActivityBar();

    Tweens InComeEffect(std::function<void()> onComplete = {}) override;
    Tweens FlyOutEffect(std::function<void()> = {}) override { return {}; }

protected:
    void onDispose() override;

private:
    void addPosters();
    void addDots();
    void turnByItself();
    void turnTo(int page);
    void onTurned();

    Ref<OptimizeScrollContainer> m_container;
    Ref<engine::RadioGroup> m_dots;
    Ref<engine::Timer> m_timer;
    int m_page = 0;
    int m_direction = 1;
};

} // namespace client::main
