/*
 * Keeps a page's style sheets and pictures by address, from the first request until their bytes
 * come. `styleSheet` and `picture` both go through `find`, which notes new web addresses for
 * `takeWanted`; later `add` stores what was fetched under the same address. Lookups give null
 * until then, and also after a failure. Pictures share one budget of pixels.
 */
#include "engine/web/PageResources.h"

#include <cairo.h>
#include <litehtml/url.h>

#include <utility>

#include "engine/base/Text.h"

namespace engine {

namespace {

constexpr std::int64_t kMostPixels = 16'000'000; // Of all pictures together.

// Resolves the ".." of "a/../b", because servers don't.
std::string walked(const std::string& path) {
    // "/a/../b" becomes "", "a", then "" again, then "", "b", which joins to "/b". The guard keeps
    // the leading "" of "/../b", so that the path still begins with "/".
    std::vector<std::string> way;
    for (std::string& piece : split(path, "/")) {
        if (piece != "..")
            way.push_back(std::move(piece));
        else if (way.size() > 1) // The first is what stands before the first "/".
            way.pop_back();
    }
    return join(way, "/");
}

} // namespace

PageResources::File& PageResources::find(const std::string& address, Kind kind) {
    // A known address keeps its entry and its first kind, and is not noted again. Rehashing leaves
    // references to the map's elements valid.
    const auto [found, isNew] = m_files.try_emplace(address, File{.kind = kind});
    if (isNew && isWebAddress(address)) {
        m_wanted.push_back(address);
        m_missingStyleSheets += kind == Kind::StyleSheet;
    }
    return found->second;
}

const std::string* PageResources::styleSheet(const std::string& address) {
    const File& file = find(address, Kind::StyleSheet);
    return file.text.empty() ? nullptr : &file.text;
}

cairo_surface_t* PageResources::picture(const std::string& address) {
    return find(address, Kind::Picture).picture.get();
}

std::vector<std::string> PageResources::takeWanted() {
    return std::exchange(m_wanted, {});
}

PageResources::Kind PageResources::add(const std::string& address, std::string bytes) {
    File& file = m_files[address];
    if (file.kind == Kind::StyleSheet) {
        file.text = std::move(bytes);
        // Failed style sheets must be added too, with empty bytes: this count is how the page
        // learns that it need not wait any longer.
        --m_missingStyleSheets;
    } else {
        file.picture = decode(bytes);
    }
    return file.kind;
}

PageResources::Surface PageResources::decode(const std::string& bytes) {
    const std::int64_t pixels = claimedPixels(bytes);
    // The size is checked before the costly decoding. After a picture of 12,000,000 pixels, one of
    // 5,000,000 is refused, but one of 4,000,000 still fits. Pixels stay counted even if decoding
    // then fails.
    if (pixels == 0 || m_pixels + pixels > kMostPixels)
        return nullptr;
    m_pixels += pixels;
    const Result<Bitmap> bitmap = decodeBitmap(bytes, "a picture of a web page");
    return bitmap ? makeSurface(*bitmap) : nullptr;
}

void PageResources::DropSurface::operator()(cairo_surface_t* surface) const {
    cairo_surface_destroy(surface);
}

PageResources::Surface PageResources::makeSurface(const Bitmap& bitmap) {
    Surface surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, bitmap.width, bitmap.height));
    unsigned char* to = cairo_image_surface_get_data(surface.get());
    // Cairo returns an error surface instead of null when it can't make one; such a surface has no
    // data.
    if (!to)
        return nullptr;
    const int stride = cairo_image_surface_get_stride(surface.get());
    const std::uint8_t* from = bitmap.pixels.data();
    for (int y = 0; y < bitmap.height; ++y) {
        // Cairo may pad its rows, so each begins at a multiple of the stride, while the source
        // runs on without gaps.
        auto* row = reinterpret_cast<std::uint32_t*>(to + static_cast<std::ptrdiff_t>(y) * stride);
        // Cairo wants one native 32-bit number with alpha on top: the bytes 255, 128, 0, 255
        // become 0xFFFF8000.
        for (int x = 0; x < bitmap.width; ++x, from += 4)
            row[x] = static_cast<std::uint32_t>(from[3]) << 24 | from[0] << 16 | from[1] << 8 | from[2];
    }
    // Cairo must be told that its pixels were changed directly, as it may hold cached copies.
    cairo_surface_mark_dirty(surface.get());
    return surface;
}

std::string resolveAddress(const std::string& base, const std::string& reference) {
    litehtml::url from(base);
    if (from.has_authority() && !from.has_path())
        from = litehtml::url(from.scheme(), from.authority(), "/", from.query(), from.fragment());
    const litehtml::url to = litehtml::resolve(from, litehtml::url(reference));
    return litehtml::url(to.scheme(), to.authority(), walked(to.path()), to.query(), to.fragment()).string();
}

bool isWebAddress(std::string_view address) {
    return address.starts_with("http://") || address.starts_with("https://");
}

} // namespace engine
