/*
 * Declares the control classes by name, for headers that don't need their definitions.
 */
#pragma once

#include "engine/display/Forward.h"

namespace engine {
class Button;
class Layout;
class Pressable;
class RadioGroup;
class ScrollContainer;
class SelectList;
class TabBar;
class Toggle;
} // namespace engine
