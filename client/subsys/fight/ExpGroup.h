#pragma once

#include <functional>

#include "client/components/S3ImageProgressBar.h"
#include "client/components/TextureTextField.h"

namespace client::fight {

// The player's experience on the result screen: a bar that fills level by level. Hidden until it runs.
class ExpGroup final : public engine::Container {
public:
    explicit ExpGroup(const Ref<engine::Atlas>& atlas);

    const Ref<TextureTextField>& levelText() const { return m_level; }

    struct Listeners {
        std::function<void()> onLevelUp;
        std::function<void()> onEnd;
    };
    void run(double from, double to, Listeners listeners);

private:
    void stand(double exp);
    void climb();
    void levelUp();

    Ref<S3ImageProgressBar> m_bar;
    Ref<TextureTextField> m_level;
    Listeners m_listeners;
    double m_target = 0;
};

} // namespace client::fight
