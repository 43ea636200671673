#pragma once

#include <functional>

#include "client/components/GameButton.h"
#include "client/subsys/copy/ui/popup/ScrollRows.h"

namespace client::copy {

// Describes the events of an elite copy. Its buttons tell the owner, who hides it.
class EventTipPanel final : public engine::Container {
public:
    EventTipPanel();

    void updateData(std::string_view copyId); // Fills it once.
    void show();
    void hide();

    std::function<void()> onClose;
    Ref<GameButton> cancelBtn;

private:
    Ref<ScrollRows> m_scroll;
};

} // namespace client::copy
