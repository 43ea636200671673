#pragma once

#include <functional>
#include <string_view>

#include "engine/display/Container.h"

// What a player sees on the screen.
namespace client::sight {

// Whether its text, or its label, is this.
bool shows(const engine::DisplayObject& object, std::string_view words);
// The topmost visible object below this one that is meant; null when there is none.
engine::Ref<engine::DisplayObject> find(engine::Container& below,
                                        const std::function<bool(engine::DisplayObject& object)>& isMeant);

} // namespace client::sight
