#pragma once

#include <string>

#include "client/Basics.h"
#include "client/managers/effect/IEffect.h"
#include "engine/base/Timer.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace client::main {

// The speech bubble: the most urgent reminder that waits, whose tap leads to its screen, or else a tip of the
// game. It stands on its lower left corner.
class MenuNoticePanel final : public engine::Container, public IEffect {
public:
    MenuNoticePanel();

    Tweens InComeEffect(std::function<void()> onComplete = {}) override; // Never calls `onComplete`.
    Tweens FlyOutEffect(std::function<void()> = {}) override { return {}; }

protected:
    void onDispose() override;

private:
    void start();
    void check();
    Value mostUrgent() const;
    void showMostUrgent();
    void setLight(bool isOn);
    void openScene() const;

    const Value m_records; // The record with id n has the index n - 1.
    Ref<engine::Image> m_frame;
    Ref<engine::TextField> m_text;
    Ref<engine::Image> m_light;
    Ref<engine::Timer> m_timer;
    std::string m_scene; // Empty: a tap leads nowhere.
};

} // namespace client::main
