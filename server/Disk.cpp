#include "server/Disk.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <stdexcept>

namespace server::disk {

namespace {

constexpr auto kOwnerOnly = std::filesystem::perms::owner_read | std::filesystem::perms::owner_write;

} // namespace

std::optional<std::string> read(const std::string& file) {
    if (!std::filesystem::is_regular_file(file))
        return std::nullopt;
    std::ifstream stream(file, std::ios::binary);
    std::string bytes{std::istreambuf_iterator<char>(stream), {}};
    return stream.bad() ? std::nullopt : std::optional(std::move(bytes));
}

void write(const std::string& file, std::string_view bytes) {
    std::filesystem::create_directories(std::filesystem::path(file).parent_path());
    const std::string beside = file + ".new";
    std::ofstream stream(beside, std::ios::binary | std::ios::trunc);
    std::error_code ignored; // Some file systems know no owners.
    std::filesystem::permissions(beside, kOwnerOnly, ignored);
    stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    stream.close();
    if (!stream)
        throw std::runtime_error("cannot write " + file);
    std::filesystem::rename(beside, file);
}

std::vector<std::string> list(const std::string& folder) {
    std::vector<std::string> names;
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(folder, missing))
        names.push_back(entry.path().filename().string());
    std::ranges::sort(names);
    return names;
}

} // namespace server::disk
