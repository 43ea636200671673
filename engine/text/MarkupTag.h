#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// "<name attribute='value'>" or "</name>", names in lower case.
struct MarkupTag {
    std::string name;
    bool isEnd = false;
    std::vector<std::pair<std::string, std::string>> attributes;
    std::size_t length = 0; // Of the tag as it is written.
};

// Nothing when the text only looks like a tag, as "<3" does. It begins with "<".
std::optional<MarkupTag> readMarkupTag(std::string_view text);

// Takes the first byte away and returns it, a whole reference such as "&lt;" as what it stands for.
std::string takeMarkupCharacter(std::string_view& text);

} // namespace engine
