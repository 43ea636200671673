#pragma once

#include <any>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/PanelInfo.h"
#include "client/components/PanelBase_SL.h"
#include "engine/display/Image.h"

namespace client {

// How a screen is asked for without switching to it.
struct MenuRequest {
    std::any info = {};
    bool initShow = true;    // Show it when it is made now.
    bool forceShow = false;  // Show it again when it is there already.
};

// The root screen: the registry of the 39 screens, the switch between them, and the road from the first
// textures to the home screen.
class Game final : public engine::Container {
public:
    static constexpr int GAME_WIDTH = 640;
    static constexpr int GAME_HEIGHT = 960;

    static constexpr std::string_view kPanelChangedBegin = "panelChangedBegin";
    static constexpr std::string_view kPanelChangedEnd = "panelChangedEnd";

    static Game& instance();
    Game();
    ~Game() override;

    // Replaces what the game layer shows by the screen of a key. A gate may refuse: then nothing changes.
    // An unknown key throws before anything has changed.
    void ChangeMenu(std::string_view key, const std::any& info = {});

    // The one running screen of a key, made when there is none. It is on no layer: place it yourself.
    PanelBase_SL& getMenu(std::string_view key, const MenuRequest& request = {});
    template <class Panel>
    Panel& getMenuAs(std::string_view key, const MenuRequest& request = {}) {
        return dynamic_cast<Panel&>(getMenu(key, request));
    }
    // The running screen of a key, or null. Makes nothing.
    engine::Ref<PanelBase_SL> findMenu(std::string_view key) const;

    const std::string& getCurrentPanelType() const { return m_currentKey; }
    const PanelInfo* getPanelInfo(std::string_view key) const;

    // A picture of the last screen, shown above the new one until that has loaded its assets.
    void removeCover();

    bool isActiveNoticeShowed = false;  // The home screen shows the activity notice once a run.

private:
    using Running = std::map<std::string, engine::Ref<PanelBase_SL>, std::less<>>;

    std::map<std::string, PanelInfo, std::less<>> m_registry;
    Running m_running;
    std::string m_currentKey;
    engine::Ref<engine::Image> m_cacheScreenImage;
};

}  // namespace client
