#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client {

class GameButton;

// The base of a screen's own pop-ups: the stock frame with a heading, in the middle over the dark cover. Its
// parts are placed from the frame's upper left corner. It ends with the screen, open or not, so its owner
// needs to do nothing about it.
class Dialog : public engine::Container {
public:
    enum class Cross { Yes, No }; // The knob "close" at the upper right corner.
    // The heading is a language key or a text, and may be empty.
    Dialog(engine::Size size, std::string_view heading, Cross cross = Cross::Yes);

    void open();
    void close(); // It takes no more taps from now on, and can be opened again.
    bool isOpen() const;

    // A button of the stock size with its middle at a point; named as the key of its caption.
    enum class Purpose { Main, Plain, Accept, Quiet };
    Ref<GameButton> addButton(engine::Point middle, Purpose purpose, std::string_view caption);

    std::function<void()> onClosed; // Called by `close`, but not when the dialog ends with its screen.

protected:
    virtual void askToClose() { close(); } // What the knob does.
};

// The same button anywhere else, 150 by 56 unless another width is given. Grey while it can't be touched.
Ref<GameButton> addTextButton(engine::Container& parent, engine::Point middle, Dialog::Purpose purpose,
                              std::string_view caption, double width = 150);

} // namespace client
