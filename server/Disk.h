#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace server {

// Files by their full path. What is there but cannot be read is not missing: that throws, and names the file.
namespace disk {

std::optional<std::string> read(const std::string& file); // Nothing when there is no such file.
// Replaces the file whole or not at all, missing folders included; only its owner may read it. It has reached
// the disk when this returns. Throws when the disk takes no more.
void write(const std::string& file, std::string_view bytes);
// The same for several: all or none. Once `journal` stands, with what each file will hold, they are written:
// whatever keeps one from its place, a crash or the disk, the next call makes up for it, or `finishWriting`.
void writeAll(const std::map<std::string, std::string>& bytesByFile, const std::string& journal);
void finishWriting(const std::string& journal); // Call it before any of the files is read.
// Keeps a damaged file as ".damaged", and says so.
void putAside(const std::string& file);
// The names of a folder's files and folders, sorted; none when it is not there.
std::vector<std::string> list(const std::string& folder);

} // namespace disk

} // namespace server
