#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace server {

// Files by their full path.
namespace disk {

std::optional<std::string> read(const std::string& file);
// Replaces the file whole or not at all, missing folders included; only its owner may read it. Throws when
// the disk takes no more.
void write(const std::string& file, std::string_view bytes);
// The names of a folder's files and folders, sorted; none when it is not there.
std::vector<std::string> list(const std::string& folder);

} // namespace disk

} // namespace server
