#pragma once

#include "client/components/TipButton.h"
#include "client/subsys/main/NoticeBar.h"

namespace client::mainMenu {
class MorePanel;
}

namespace client::main {

// The More button of the home screen and the menu that it opens. The next tap closes the menu, wherever it
// is.
class MoreMenu final : public engine::Container {
public:
    explicit MoreMenu(Ref<NoticeBar> marquee); // Hidden while the menu is open, which it would cover.
    ~MoreMenu() override;

protected:
    void onDispose() override;

private:
    void open();
    void close();
    void closeWithNextTouch();
    void stopListening();

    Ref<NoticeBar> m_marquee;
    Ref<mainMenu::MorePanel> m_panel; // Null until it is first opened.
    engine::ListenerId m_touches = 0;
    bool m_isOpen = false;
};

} // namespace client::main
