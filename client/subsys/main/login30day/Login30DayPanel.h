#pragma once

#include <functional>

#include "client/components/PlaceholderPanel.h"
#include "client/managers/MessageBoxManager.h"

namespace client::main {

// Not built yet: the gifts of the thirty sign-in days.
class Login30DayPanel final : public PlaceholderPanel {
public:
    Login30DayPanel() : PlaceholderPanel("签到") {}

    void show() {
        if (!isShow())
            Show();
        MessageBoxManager::instance().AddObject(this);
    }
    void updateData() {}

    std::function<void()> onGotGifth;    // Nothing is left to claim today.
    std::function<void()> onFinish30Day; // Nothing will ever be.
};

} // namespace client::main
