#pragma once

#include <functional>

#include "client/components/CardHeadPortrait.h"
#include "client/components/Dialog.h"

namespace client::goodsPanels {

// A pop-up about one thing. Its owner keeps it, and says what follows when the player wants to leave.
class GoodsDialog : public Dialog {
public:
    using Dialog::Dialog;

    void show() { open(); }
    void hide() { close(); }

    std::function<void()> onClose; // Must call `hide`; without this callback, the pop-up does so itself.

protected:
    void askToClose() override;
    Ref<CardHeadPortrait> addHead(engine::Point middle); // In its socket; named "head".
};

} // namespace client::goodsPanels
