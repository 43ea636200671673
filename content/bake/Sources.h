#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace content {

// The folder content/ itself; set once, before anything is planned.
void setSourceFolder(std::string folder);
std::string readSource(const std::string& path);
std::string readFile(const std::string& path);
void writeFile(const std::string& path, std::string_view bytes);

// A quick hash that tells texts apart. It protects against nobody.
std::uint64_t fingerprint(std::string_view bytes, std::uint64_t before = 0xcbf29ce484222325);
// Of all sources in a folder below content/, with its subfolders.
std::uint64_t folderFingerprint(const std::string& folder);
// The files of a folder below content/, with their paths there, in the order of their names.
std::vector<std::string> sourceFiles(const std::string& folder);

} // namespace content
