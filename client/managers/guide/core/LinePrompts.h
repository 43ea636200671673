#pragma once

#include "client/Basics.h"
#include "client/managers/MessageBox.h"
#include "engine/base/Living.h"

#include <string_view>
#include <vector>

namespace client::guide {

// The questions that announce what a level has opened. They wait while the player is led by the hand, and
// until he is on a screen outside journeys and battles.
class LinePrompts final : public engine::Living {
public:
    void add(std::string_view words, std::string_view screen);
    void look(); // Shows them or puts them away, as it suits the moment.

private:
    struct Prompt {
        std::string_view words;
        std::string_view screen;
        Ref<MessageBox> box = {};
    };
    void show(Prompt& prompt);
    static void hide(const Prompt& prompt);

    std::vector<Prompt> m_queue; // The newest last, so that it comes to lie on top.
};

} // namespace client::guide
