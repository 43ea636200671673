#pragma once

#include <string>
#include <string_view>

#include "engine/base/Result.h"

namespace engine {

// Files by their full path on the disk. They hold no state, so that workers may use them as well.
namespace disk {

Result<std::string> read(const std::string& file);

// Replaces the file whole or not at all, missing folders included. `mode` is the new file's access.
constexpr unsigned kForAll = 0644;
constexpr unsigned kForOwner = 0600;
bool replace(const std::string& file, std::string_view bytes, unsigned mode = kForAll);
bool append(const std::string& file, std::string_view bytes);
// Waits until what was written has reached the disk: for a worker.
bool flush(const std::string& file);

// Where a file is written before it takes its place.
std::string temporaryName(const std::string& file);
bool isTemporary(std::string_view file);

} // namespace disk

} // namespace engine
