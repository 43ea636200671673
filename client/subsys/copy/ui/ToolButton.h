#pragma once

#include "client/components/GameButton.h"
#include "client/subsys/copy/Forward.h"

namespace client::copy {

// A number on a red disc.
Ref<TextureLabel> makeCountBadge();

// A button around its own place, with a count on it while that is above 0.
class ToolButton final : public GameButton {
public:
    ToolButton(std::string_view picture, engine::Point badgePlace);
    ~ToolButton() override;

    void showCountIcon(int count);
    void shakeIcon();

private:
    Ref<TextureLabel> m_badge;
    engine::Point m_badgePlace;
};

} // namespace client::copy
