/*
 * Declares a display of remaining seconds that is fed by a shared timer and reports once it
 * reaches 0.
 */
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "client/components/TextureTextField.h"
#include "engine/display/Container.h"

namespace client::fingerGuess {

// Whole seconds that run down to 0, by real time.
class Clock final : public engine::Container {
public:
    Clock(engine::Size size, std::string font);

    void start(double seconds, std::string_view type);
    void stop();
    void advanceTime(double seconds);
    double time() const { return m_time; }

    std::function<void()> onComplete;

private:
    // Without this, the countdown would stay registered after the clock is gone.
    void onDispose() override { stop(); }

    Ref<TextureTextField> m_text;
    // Empty while no countdown is registered.
    std::string m_key;
    double m_time = 0;
};

} // namespace client::fingerGuess
