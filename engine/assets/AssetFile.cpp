#include "engine/assets/AssetFile.h"

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>

namespace engine {

namespace {

using namespace std::literals;

constexpr std::array kPictureStarts{"\x89PNG"sv, "\xFF\xD8\xFF"sv, "\xABKTX"sv};
constexpr std::array kPictureExtensions{"png"sv, "jpg"sv, "jpeg"sv, "atf"sv, "ktx"sv};
constexpr std::array kSoundExtensions{"mp3"sv, "ogg"sv, "wav"sv};
constexpr std::array kXmlExtensions{"xml"sv, "pex"sv};

std::string extensionOf(std::string_view path) {
    std::size_t dot = path.find_last_of("./");
    if (dot == path.npos || path[dot] == '/')
        return {};
    std::string extension(path.substr(dot + 1));
    for (char& letter : extension)
        letter = letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + 'a' - 'A') : letter;
    return extension;
}

template <class List>
bool holds(const List& list, std::string_view extension) {
    return std::find(list.begin(), list.end(), extension) != list.end();
}

bool isPicture(std::string_view bytes, std::string_view extension) {
    return holds(kPictureExtensions, extension) ||
           std::any_of(kPictureStarts.begin(), kPictureStarts.end(),
                       [&](std::string_view start) { return bytes.starts_with(start); });
}

std::optional<std::string> readFile(const std::string& fileOnDisk) {
    std::error_code error;
    auto size = std::filesystem::file_size(fileOnDisk, error); // Fails for a folder, too.
    std::ifstream file(fileOnDisk, std::ios::binary);
    if (error || !file)
        return {};
    std::string bytes(size, '\0');
    file.read(bytes.data(), static_cast<std::streamsize>(size));
    bytes.resize(static_cast<std::size_t>(file.gcount()));
    return bytes;
}

template <class T>
AssetContent contentOf(Result<T> result) {
    if (!result)
        return Failure{result.reason()};
    return std::move(*result);
}

} // namespace

AssetContent readAsset(const std::string& fileOnDisk, std::string_view path) {
    std::optional<std::string> bytes = readFile(fileOnDisk);
    if (!bytes)
        return Failure{std::string(path) + ": cannot be read"};

    std::string extension = extensionOf(path);
    if (isPicture(*bytes, extension))
        return contentOf(decodeBitmap(*bytes, path));
    if (holds(kSoundExtensions, extension))
        return contentOf(decodeSound(*bytes, path));
    if (holds(kXmlExtensions, extension))
        return contentOf(parseXml(*bytes, path));
    if (extension == "json")
        return contentOf(parseJson(*bytes, path));
    return std::move(*bytes);
}

std::string assetBaseName(std::string_view path) {
    std::string_view name = path.substr(path.rfind('/') + 1);
    std::size_t dot = name.rfind('.');
    return std::string(dot == 0 ? name : name.substr(0, dot));
}

} // namespace engine
