#pragma once

#include <functional>

#include "client/components/KSprite_SL.h"
#include "engine/display/Image.h"

namespace client {

// A box that a tap ticks, and the next one clears.
class CheckBox_SL final : public KSprite_SL {
public:
    CheckBox_SL();

    bool selected() const { return m_selected; }
    void setSelected(bool selected);
    // After every `setSelected`, changed or not.
    std::function<void(CheckBox_SL& box, bool selected)> onChanged;

protected:
    void onDispose() override;

private:
    engine::Ref<engine::Image> m_selectedImage;
    engine::Ref<engine::Image> m_unselectedImage;
    bool m_selected = false;
};

} // namespace client
