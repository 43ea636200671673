#pragma once

#include <utility>

#include "client/components/Dialog.h"

namespace client::trade::cityPanel {

// A pop-up of the city war. `onClosed` tells that the player has closed it; `hide` tells nobody.
class CityDialog : public Dialog {
public:
    using Dialog::Dialog;

    void hide() {
        auto closed = std::exchange(onClosed, nullptr);
        close();
        onClosed = std::move(closed);
    }
};

} // namespace client::trade::cityPanel
