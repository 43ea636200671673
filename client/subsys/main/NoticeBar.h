#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::main {

// The strip in which the server's announcements run by, each three times. Its text lies in the overlay scene,
// above everything of the game's: it hides itself from pop-ups.
class NoticeBar final : public engine::Container {
public:
    NoticeBar();

    void setCovered(bool isCovered) { m_isCovered = isCovered; } // Something of the same screen covers it.

protected:
    void onDispose() override;

private:
    void takeNext();
    void advanceTime();

    Ref<engine::Container> m_window; // On the overlay.
    Ref<engine::TextField> m_text;
    int m_passes = -1; // How often the announcement has run by; -1 while none runs.
    bool m_isCovered = false;
};

} // namespace client::main
