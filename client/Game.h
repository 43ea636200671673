#pragma once

#include <any>
#include <map>
#include <string>
#include <string_view>

#include "client/PanelRegistry.h"
#include "client/components/PanelBase_SL.h"

namespace client {

namespace copy {
class FightPanel;
}
namespace equip {
class EquipPanel;
}

// How a screen is asked for without switching to it.
struct MenuRequest {
    std::any info = {};
    bool initShow = true;   // Show it when it is made now.
    bool forceShow = false; // Show it again when it is there already.
};

// `Game` raises them at every change of screens.
namespace GameEvent {
inline constexpr std::string_view PANEL_CHANGED_BEGIN = "panelChangedBegin";
inline constexpr std::string_view PANEL_CHANGED_END = "panelChangedEnd";
} // namespace GameEvent

// The root of everything in the game scene: holds the running screens and switches between them.
class Game final : public engine::Container {
public:
    static constexpr int GAME_WIDTH = 640; // See `DesignSurface` for its place in the window.
    static constexpr int GAME_HEIGHT = 960;

    static Game& instance();
    Game();
    ~Game() override;

    // Replaces what the game layer shows by the screen of a key. If a gate refuses, nothing changes. An
    // unknown key throws before anything changes. A screen that a closing panel asks for comes afterwards.
    void ChangeMenu(std::string_view key, const std::any& info = {});
    void leaveScreen(std::function<void()> go); // `go` comes when the current screen has saved what it must.

    // The one running screen of a key, made when there is none. It is on no layer: place it yourself.
    Ref<PanelBase_SL> getMenu(std::string_view key, const MenuRequest& request = {});
    template <class Panel>
    Ref<Panel> getMenuAs(std::string_view key) {
        return &dynamic_cast<Panel&>(*getMenu(key));
    }
    // The running screen of a key, or null. Makes nothing.
    Ref<PanelBase_SL> findMenu(std::string_view key) const;
    equip::EquipPanel* equipPanel() const; // The running one, or null.

    copy::FightPanel* fightPanel() const; // The running dungeon screen, or null.
    const std::string& getCurrentPanelType() const { return m_currentKey; }
    bool isCurrent(const PanelBase_SL& panel) const { return findMenu(m_currentKey) == &panel; }
    const PanelInfo* getPanelInfo(std::string_view key) const { return m_registry.find(key); }
    PanelRegistry& registry() { return m_registry; }

    // For a panel that failed while it was built: unlocks the screen, and leads the player home.
    void leaveBroken(const PanelBase_SL& panel);

    bool isActiveNoticeShowed = false; // The home screen shows the activity notice once a run.

private:
    static bool mayChange(std::string_view key, const PanelInfo& info);
    void change(const std::string& key, const std::any& info);
    void closeRunning();
    void show(PanelBase_SL& panel, const std::any& info);

    PanelRegistry m_registry;
    std::map<std::string, Ref<PanelBase_SL>, std::less<>> m_running;
    std::string m_currentKey;
    bool m_isClosing = false;
    std::function<void()> m_nextChange; // The change of screen that a closing panel has asked for.
};

} // namespace client
