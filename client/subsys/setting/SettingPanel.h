#pragma once

#include <functional>
#include <string_view>

#include "client/components/PanelBase_SL.h"

namespace client::setting {

// The pop-up with the switches for music and sounds. Whoever opens it puts it on the message layer.
class SettingPanel : public PanelBase_SL {
public:
    std::function<void()> onClose; // The close button was tapped.

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override { onClose = nullptr; }

private:
    void addSwitch(std::string_view caption, std::string_view category, double y);
};

} // namespace client::setting
