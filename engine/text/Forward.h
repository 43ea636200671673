/*
 * Names the text types for headers that need no definition.
 */
#pragma once

#include "engine/display/Forward.h"

namespace engine {
class BitmapFont;
class TextField;
class TextInput;
struct TextStyle;
} // namespace engine
