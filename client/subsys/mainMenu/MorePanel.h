#pragma once

#include <functional>
#include <string_view>

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client::setting {
class SettingPanel;
}

namespace client::mainMenu {

// The home screen's menu of everything that has no place of its own there. Needs the pictures of the bottom
// menu bar.
class MorePanel final : public engine::Container {
public:
    MorePanel();
    ~MorePanel() override;

    void show(std::function<void()> onComplete = {});
    // Shrinks, leaves its parent, and then calls `onComplete`. A `show` in the meantime calls all that off.
    void hide(std::function<void()> onComplete = {});

    std::function<void()> onChosen; // Called at a choice; the opener must close the menu.

protected:
    void onDispose() override;

private:
    void addButtons();
    void open(std::string_view key);
    void openSetting();
    void scaleTo(double scale, std::function<void()> onComplete);

    Ref<setting::SettingPanel> m_settingPanel; // Null until it was first opened.
};

} // namespace client::mainMenu
