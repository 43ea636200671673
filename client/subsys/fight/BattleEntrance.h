#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "client/managers/animation/AnimationSprite.h"

namespace client::fight {

// The two captains face each other before a closed curtain, which opens once the battle is ready. Used once.
class BattleEntrance final : public engine::Living {
public:
    // `onClosed` is called when the curtain is shut, or when it is clear that it can't be shown.
    BattleEntrance(std::string leader, std::string enemy, std::function<void()> onClosed);

    void play(std::string_view folder);
    void play(const Ref<AnimationSprite>& sprite);
    bool isClosing() const { return m_onClosed != nullptr; }
    void bringToFront();
    void resume();

private:
    void lock();
    void show(const Ref<AnimationSprite>& sprite);
    void tellClosed();
    void end();
    void onDispose() override;

    std::string m_leader;
    std::string m_enemy;
    std::function<void()> m_onClosed;
    Ref<AnimationSprite> m_sprite;
    std::vector<Ref<engine::DisplayObject>> m_hidden; // The pop-ups that were open.
    bool m_waits = true;
};

// The source id of the player's captain; empty without a team.
std::string ownCaptain();

} // namespace client::fight
