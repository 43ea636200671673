#pragma once

#include <string>
#include <string_view>

namespace engine {

// Lower-case hex of a text's or file's bytes.
std::string md5(std::string_view bytes);

} // namespace engine
