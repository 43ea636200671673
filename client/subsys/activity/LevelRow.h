#pragma once

#include <functional>

#include "client/Basics.h"
#include "client/components/Pictures.h"
#include "client/components/TextureTextField.h"
#include "engine/display/Container.h"

namespace client::activity {

// One of an activity's three levels: its picture and name, what it costs, how often it is left, and a button.
class LevelRow final : public engine::Container {
public:
    LevelRow(const Pictures& pictures, int level); // The button is named "play" and the level.

    void show(int energy, int triesLeft);

    std::function<void()> onPlay;

private:
    Ref<TextureTextField> m_energy;
    Ref<TextureTextField> m_tries;
};

} // namespace client::activity
