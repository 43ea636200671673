#pragma once

#include <string>
#include <string_view>

namespace client {

// How much `ours` is behind `theirs`: 0 not at all, 2 it must be replaced, 1 the player may choose (iOS
// only). Parts compare digit by digit from the left, as the servers number them: 9 stands above 10.
int complearClientVersion(std::string_view ours, std::string_view theirs);

// A program module holds this, and its version right behind: so the maker's signature covers both.
inline constexpr std::string_view kModuleVersionMark = "QEL-PROGRAM-VERSION:";
std::string versionOfModule(std::string_view bytes); // Empty, and older than all, when it names none.

} // namespace client
