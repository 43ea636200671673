#pragma once

#include <array>
#include <functional>

#include "client/subsys/copy/ui/ToolButton.h"
#include "engine/display/Image.h"

namespace client::copy {

// A button that shines when something waits elsewhere in the game, and unfolds the ways there.
class MessageBar final : public engine::Container {
public:
    enum Shortcut { kGiftBag, kTask, kMail, kSkyArena, kEvents };

    MessageBar();

    void setgiftBagCount(int count) { setCount(kGiftBag, count); }
    void setTaskCount(int count) { setCount(kTask, count); } // Tasks alone never make it shine.
    void setMailCount(int count) { setCount(kMail, count); }
    void setSkyArenaCount(int count) { setCount(kSkyArena, count); }
    void checkMainBtnState();
    void setButtonTouchable(Shortcut shortcut, bool isTouchable);
    bool isRowShown() const { return m_row->isVisible(); }
    void showRow(bool isShown);

    std::function<void()> onShowEventTips;
    std::function<void()> onClickShowChild; // Before the row opens or closes.
    std::function<void()> onClickEventsBtn; // After `onShowEventTips`.

private:
    void setCount(Shortcut shortcut, int count);
    void onShortcut(Shortcut shortcut);

    Ref<engine::Container> m_row;
    Ref<engine::Image> m_shine;
    std::array<Ref<ToolButton>, 5> m_buttons;
    std::array<int, 5> m_counts{};
};

} // namespace client::copy
