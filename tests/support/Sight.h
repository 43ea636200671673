#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/display/Container.h"

// What a player sees on the screen.
namespace client::sight {

// Whether these words are the object's text or label.
bool shows(const engine::DisplayObject& object, std::string_view words);
// The topmost visible object below this one for which `isMeant` is true; null when there is none.
engine::Ref<engine::DisplayObject> find(engine::Container& below,
                                        const std::function<bool(engine::DisplayObject& object)>& isMeant);
// All that can be read below this object, from back to front: texts, numbers, and the names of buttons, those
// that can't be tapped in brackets. Clocks are left out.
std::vector<std::string> words(engine::Container& below);

} // namespace client::sight
