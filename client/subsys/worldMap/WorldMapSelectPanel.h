#pragma once

#include <functional>
#include <string>

#include "client/components/ImageButton.h"
#include "client/components/ImageLoader.h"
#include "client/subsys/chart/DropRow.h"
#include "client/subsys/worldMap/TitleSwitchBtnGroup.h"

namespace client::worldMap {

// The pop-up of a copy and its elite twin: what it holds, and the buttons to enter or sweep it.
class WorldMapSelectPanel final : public engine::Container {
public:
    WorldMapSelectPanel();

    void updateData(const std::string& copyId); // Before each showing.
    const std::string& currentId() const { return m_currentId; }
    void leave(std::function<void()> onGone = {}); // It takes no more taps until it is shown again.

    std::function<void()> onClose;
    std::function<void(const std::string& id, int kind)> onShowWipe; // Kind 0: a normal copy.
    std::function<void(const std::string& id)> onChallenge;          // The copy has a fight left today.
    std::function<void()> onTypeChange; // Called after the flip to the other side.
    Ref<ImageButton> m_challengeBtn;

private:
    void buildBox(engine::Container& box);
    void buildButtons(engine::Container& box);
    void showCopy(const std::string& id);
    void flip();
    void challenge();
    void onDispose() override;

    std::string m_normalId;
    std::string m_otherId; // Empty where there is no elite twin.
    std::string m_currentId;
    Ref<TitleSwitchBtnGroup> m_switch;
    Ref<engine::Container> m_content;
    Ref<ImageLoader> m_vista;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_description;
    Ref<chart::DropRow> m_drops;
    Ref<ImageButton> m_wipeBtn;
};

} // namespace client::worldMap
