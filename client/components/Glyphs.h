#pragma once

#include <string>

#include "client/components/Pictures.h"
#include "client/components/TextureTextField.h"

namespace client {

// A number in the pictures of an atlas, in the middle of its place. Takes no touches.
Ref<TextureTextField> addGlyphs(engine::Container& parent, const engine::Rectangle& place,
                                const Pictures& pictures, std::string prefix);

} // namespace client
