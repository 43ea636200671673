#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/display/Bitmap.h"

using cairo_surface_t = struct _cairo_surface;

namespace engine {

// The style sheets and pictures of a page. Somebody else fetches them: whatever is asked for the first time
// is noted. Pictures that are more than the page's share of pixels stay away.
class PageResources {
public:
    enum class Kind { StyleSheet, Picture };

    // Null until it has arrived.
    const std::string* styleSheet(const std::string& address);
    cairo_surface_t* picture(const std::string& address);

    std::vector<std::string> takeWanted(); // The addresses that were noted since the last call.
    // How many style sheets have been noted, but neither arrived nor failed.
    int missingStyleSheets() const { return m_missingStyleSheets; }
    // Without bytes when it has failed.
    Kind add(const std::string& address, std::string bytes);

private:
    struct DropSurface {
        void operator()(cairo_surface_t* surface) const;
    };
    using Surface = std::unique_ptr<cairo_surface_t, DropSurface>;
    struct File {
        Kind kind = Kind::Picture;
        std::string text;
        Surface picture;
    };

    File& find(const std::string& address, Kind kind);
    Surface decode(const std::string& bytes);
    static Surface makeSurface(const Bitmap& bitmap);

    std::int64_t m_pixels = 0;
    int m_missingStyleSheets = 0;
    std::unordered_map<std::string, File> m_files; // All that was ever asked for.
    std::vector<std::string> m_wanted;
};

// The full address of what a page of the base address names.
std::string resolveAddress(const std::string& base, const std::string& reference);
bool isWebAddress(std::string_view address);

} // namespace engine
