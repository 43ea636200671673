#pragma once

#include <functional>

#include "client/components/GameButton.h"
#include "client/components/TextureLabel.h"

namespace client::fight {

// What lies along the top of a battle: the round, and the buttons for skipping and for double speed.
class BattleControls final : public engine::Container {
public:
    // Call it for each battle. Buttons come a second later; the one for speed stays for the whole chain.
    void start(std::function<void()> onSkip, bool showsSpeed);
    void showRound(int round);
    void removeSkip();

private:
    Ref<GameButton> addLater(engine::Point place, std::string name, Ref<engine::Texture> picture);
    void switchSpeed();

    Ref<TextureLabel> m_roundTxt;
    Ref<GameButton> m_skipBtn;
    Ref<GameButton> m_speedBtn;
};

} // namespace client::fight
