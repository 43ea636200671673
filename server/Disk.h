#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace server {

// Files by their full path. A file that exists but can't be read never counts as missing: it throws.
namespace disk {

std::optional<std::string> read(const std::string& file); // Nothing when there is no such file.
// Replaces the file whole or not at all, missing folders included; only its owner may read it. It has reached
// the disk when this returns. Throws when the disk takes no more.
void write(const std::string& file, std::string_view bytes);
// The same for several files: all or none. Once the file `journal` is written, the save counts as done: if a
// crash or the disk keeps a file from its place, the next call or `finishWriting` puts it there.
void writeAll(const std::map<std::string, std::string>& bytesByFile, const std::string& journal);
void finishWriting(const std::string& journal); // Call it before any of the files is read.
// Keeps a damaged file as ".damaged", and says so.
void putAside(const std::string& file);
// The names of a folder's files and folders, sorted; none when it is not there.
std::vector<std::string> list(const std::string& folder);

} // namespace disk

} // namespace server
