#pragma once

#include <string_view>

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client {

// What stands in the middle of a list without rows: a drifting bottle over the words of a language key. An
// empty key shows nothing. Takes no touches.
Ref<engine::Container> addEmptyNote(engine::Container& parent, const engine::Rectangle& list,
                                    std::string_view words);

} // namespace client
