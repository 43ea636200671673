#pragma once

#include <string>

#include "content/kit/Icons.h"

namespace content {

// What a button is for decides its colour everywhere.
enum class ButtonStyle {
    Main,   // Coral: the one thing to do on a screen.
    Plain,  // Lagoon blue: every other action.
    Accept, // Green: confirm, claim, buy.
    Quiet,  // Wood: cancel, back, tabs at rest.
    Gold,   // What is chosen, and rare offers.
    Off     // Grey: not now.
};

// A button as large as its picture, with a caption and an icon to the left of it.
Draw button(ButtonStyle style, std::string caption = {}, Icon icon = Icon::None);
// The same while a finger is on it.
Draw pressedButton(ButtonStyle style, std::string caption = {}, Icon icon = Icon::None);
// A round knob that shows what it does: close, plus, arrows.
Draw knob(ButtonStyle style, Icon icon);
// A picture of the thing with its name below it: the home screen's and the menus' buttons.
Draw tile(Icon icon, std::string caption);
// The same on a wooden plate, for the bar of menus.
Draw plate(Icon icon, std::string caption);
// The button that leads home from every screen: 76 by 64 at (22, 23).
Draw homeButton();
// Only the caption, for buttons whose face is another picture.
Draw caption(std::string text);

} // namespace content
