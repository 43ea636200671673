#pragma once

#include <functional>
#include <string_view>

#include "engine/display/Container.h"

// What a player sees on the screen.
namespace client::sight {

// Whether these words are the object's text or label.
bool shows(const engine::DisplayObject& object, std::string_view words);
// The topmost visible object below this one for which `isMeant` is true; null when there is none.
engine::Ref<engine::DisplayObject> find(engine::Container& below,
                                        const std::function<bool(engine::DisplayObject& object)>& isMeant);

} // namespace client::sight
