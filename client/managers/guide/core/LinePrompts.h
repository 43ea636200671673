#pragma once

#include "client/Basics.h"
#include "client/managers/MessageBox.h"
#include "engine/base/Living.h"

#include <string_view>
#include <vector>

namespace client::guide {

// The questions that announce what a level has opened. They wait while the player is led by the hand.
class LinePrompts final : public engine::Living {
public:
    enum class When { Now, Later };
    void add(std::string_view words, std::string_view screen, When when);
    void hide();
    void showAll();

private:
    struct Prompt {
        std::string_view words;
        std::string_view screen;
        Ref<MessageBox> box = {};
    };
    void show(Prompt& prompt);

    std::vector<Prompt> m_queue; // The newest last, so that it comes to lie on top.
};

} // namespace client::guide
