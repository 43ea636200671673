/*
 * Reads and writes whole files, lists folders and hashes what they hold. The source folder is one
 * shared string that starts as "."; readSource and the two folder functions put it before their
 * paths, while readFile and writeFile take paths as they stand. Listings are sorted, because the
 * file system promises no order.
 */
#include "content/bake/Sources.h"

#include <algorithm>
#include <cerrno>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <system_error>
#include <vector>

namespace content {
namespace {

std::string& sourceFolder() {
    static std::string folder = ".";
    return folder;
}

} // namespace

void setSourceFolder(std::string folder) {
    sourceFolder() = std::move(folder);
}

// A file that cannot be opened gives an empty string and no error, the same as an empty file.
std::string readFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    std::ostringstream bytes;
    if (file)
        bytes << file.rdbuf();
    return bytes.str();
}

std::string readSource(const std::string& path) {
    return readFile(sourceFolder() + "/" + path);
}

void writeFile(const std::string& path, std::string_view bytes) {
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    // Whole or not at all: a build that is stopped must not leave half a picture.
    const std::string beside = path + ".new";
    std::ofstream file(beside, std::ios::binary);
    file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    // Closing flushes the last bytes, so a full disk shows in the test below. The rename must wait
    // for that test.
    file.close();
    if (!file)
        throw std::system_error(errno, std::generic_category(), "Cannot write " + path);
    std::filesystem::rename(beside, path);
}

// FNV-1a: mix in a byte, then multiply. Passing an earlier result as `before` continues it, so "b"
// after the hash of "a" gives the hash of "ab".
std::uint64_t fingerprint(std::string_view bytes, std::uint64_t before) {
    for (unsigned char byte : bytes)
        before = (before ^ byte) * 0x100000001b3;
    return before;
}

std::uint64_t folderFingerprint(const std::string& folder) {
    std::vector<std::string> paths;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(sourceFolder() + "/" + folder)) {
        const std::string path = entry.path().string();
        if (path.ends_with(".cpp") || path.ends_with(".h"))
            paths.push_back(path);
    }
    // Each hash continues the last one, so another order of the same files would give another
    // result.
    std::sort(paths.begin(), paths.end());
    std::uint64_t result = fingerprint(folder);
    for (const std::string& path : paths)
        result = fingerprint(readFile(path), result);
    return result;
}

std::vector<std::string> sourceFiles(const std::string& folder) {
    std::vector<std::string> paths;
    for (const auto& entry : std::filesystem::directory_iterator(sourceFolder() + "/" + folder))
        paths.push_back(folder + "/" + entry.path().filename().string());
    std::sort(paths.begin(), paths.end());
    return paths;
}

} // namespace content
