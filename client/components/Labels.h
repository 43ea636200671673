#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/display/SlicedImage.h"
#include "engine/text/TextField.h"

namespace client {

// The colours of texts on the game's dark grounds.
namespace ink {
inline constexpr engine::Color kPlain = 0xFFFFFF;
inline constexpr engine::Color kName = 0xFFE9A8; // Names and headings.
inline constexpr engine::Color kQuiet = 0xA9C7D4;
inline constexpr engine::Color kGood = 0x9BE564;
inline constexpr engine::Color kBad = 0xFF7B66;    // What is lacking.
inline constexpr engine::Color kPrompt = 0x7F9AA8; // What stands in a field until somebody types.
} // namespace ink

// Bold with a dark outline, in the middle of its box's height: legible on any ground.
engine::TextStyle outlined(double size, engine::Color color = ink::kPlain,
                           engine::HAlign align = engine::HAlign::Left);
inline engine::TextStyle centred(double size, engine::Color color = ink::kPlain) {
    return outlined(size, color, engine::HAlign::Center);
}

// A plain text that never leaves its place: it wraps, then shrinks. Takes no touches.
Ref<engine::TextField> addLabel(engine::Container& parent, const engine::Rectangle& place, std::string text,
                                const engine::TextStyle& style);
// A picture with its middle at this point.
Ref<engine::Image> addCentred(engine::Container& parent, engine::Point middle, Ref<engine::Texture> picture);

// Grounds of any size: the raised plate of a row, the same in gold for the player's own or the chosen one, a
// sunken place for numbers and inputs, and the dark pane of a whole page.
enum class Ground { Row, GoldRow, Hollow, Pane };
Ref<engine::NineSlice> addGround(engine::Container& parent, const engine::Rectangle& place, Ground ground);

} // namespace client
