#pragma once

#include <array>
#include <functional>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "client/components/ImageButton.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::bossFight {

// The switch over a battle with which the player leaves the question of reviving to the client.
class TrustComponent final : public engine::Container {
public:
    static constexpr std::string_view kDiamonds = "diamand";
    static constexpr std::string_view kCoins = "gamepoint";

    TrustComponent();

    void setTrust(std::string_view type); // Empty turns it off.
    bool isTrust() const { return !m_type.empty(); }
    const std::string& trustType() const { return m_type; }

    std::function<void()> onBtnClick; // The player will now choose between diamonds and coins.

private:
    Ref<ImageButton> addButton(engine::Point at, const std::string& name, std::function<void()> onClick);
    void showButtons(bool isChoosing);

    std::string m_type;
    Ref<ImageButton> m_on;
    Ref<ImageButton> m_off;
    std::array<Ref<ImageButton>, 2> m_kinds;
    Ref<engine::Image> m_status;
};

} // namespace client::bossFight
