/*
 * Compares version texts part by part as numbers, and finds the version that a program module
 * carries behind its mark.
 */
#include "client/configs/ClientVersion.h"

#include <array>

#include "client/Edition.h"
#include "client/utils/StringUtil.h"
#include "engine/base/Text.h"

namespace client {

namespace {

// Eight decimal digits still fit into an int.
constexpr std::size_t kPartDigits = 8;

std::array<int, 3> partsOf(std::string_view version) {
    // There are exactly three parts afterwards: "1.2" gets an empty third one, and a fourth is
    // dropped.
    std::vector<std::string> texts = engine::split(version, ".");
    texts.resize(3);
    std::array<int, 3> parts{};
    for (std::size_t i = 0; i < parts.size(); ++i)
        parts[i] = Value(StringUtil::rjust(texts[i], kPartDigits)).toInt();
    return parts;
}

} // namespace

int complearClientVersion(std::string_view ours, std::string_view theirs) {
    auto [major, minor, patch] = partsOf(ours);
    auto [theirMajor, theirMinor, theirPatch] = partsOf(theirs);
    // A different major part decides alone, on every platform.
    if (major != theirMajor)
        return major < theirMajor ? 2 : 0;
    if (Edition::instance().isIos)
        return minor < theirMinor || patch < theirPatch ? 1 : 0;
    return minor < theirMinor || (minor == theirMinor && patch < theirPatch) ? 2 : 0;
}

std::string versionOfModule(std::string_view bytes) {
    // The module also contains the mark alone, because it contains this very search.
    for (std::size_t at; (at = bytes.find(kModuleVersionMark)) != bytes.npos;) {
        // Cutting off what has been searched moves the loop on to the next mark, so it ends.
        bytes.remove_prefix(at + kModuleVersionMark.size());
        const std::string_view version = bytes.substr(0, bytes.find_first_not_of("0123456789."));
        if (!version.empty())
            return std::string(version);
    }
    // No mark was followed by a digit or a dot.
    return {};
}

} // namespace client
