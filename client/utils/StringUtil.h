#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"

namespace client {

class StringUtil {
public:
    // Puts the list's items where the text says "{0}", "{1}"…; "undefined" where the list is too short.
    static std::string Format(std::string_view text, const Value& args);
    // Fills up on the right, until the text has this many characters.
    static std::string rjust(std::string text, std::size_t length = 2, char fill = '0');
    // The same on the left.
    static std::string ljust(std::string text, std::size_t length = 2, char fill = '0');
};

} // namespace client
