#include "engine/web/PageResources.h"

#include <cairo.h>
#include <litehtml/url.h>

#include <utility>

#include "engine/base/Text.h"
#include "engine/base/WorkQueue.h"

namespace engine {

namespace {

constexpr std::size_t kMostFiles = 200;
constexpr std::int64_t kMostPixels = 16'000'000; // Of all pictures together.

// Resolves the ".." of "a/../b", because servers don't.
std::string walked(const std::string& path) {
    std::vector<std::string> way;
    for (std::string& piece : split(path, "/")) {
        if (piece != "..")
            way.push_back(std::move(piece));
        else if (way.size() > 1) // The first is what stands before the first "/".
            way.pop_back();
    }
    return join(way, "/");
}

// Takes pixels from the page's share. False when there is not so much left.
bool takeShare(std::atomic<std::int64_t>& taken, std::int64_t pixels) {
    std::int64_t before = taken;
    do {
        if (before + pixels > kMostPixels)
            return false;
    } while (!taken.compare_exchange_weak(before, before + pixels));
    return true;
}

} // namespace

PageResources::PageResources(Arrived arrived) : m_arrived(std::move(arrived)) {}

PageResources::~PageResources() = default;

void PageResources::onDispose() {
    for (const auto& [address, transfer] : std::exchange(m_transfers, {})) {
        if (transfer)
            transfer->cancel();
    }
}

const std::string* PageResources::styleSheet(const std::string& address) {
    if (const auto found = m_styleSheets.find(address); found != m_styleSheets.end())
        return &found->second;
    fetch(address, Kind::StyleSheet);
    return nullptr;
}

cairo_surface_t* PageResources::picture(const std::string& address) {
    if (const auto found = m_pictures.find(address); found != m_pictures.end())
        return found->second.get();
    fetch(address, Kind::Picture);
    return nullptr;
}

void PageResources::fetch(const std::string& address, Kind kind) {
    if (!isWebAddress(address) || isDisposed() || m_transfers.size() >= kMostFiles ||
        !m_transfers.emplace(address, nullptr).second)
        return;
    m_transfers[address] = Http::instance().get(
        {.address = address},
        whileAlive([this, address, kind](const HttpReply& reply) { onReply(address, kind, reply); }));
}

void PageResources::onReply(const std::string& address, Kind kind, const HttpReply& reply) {
    if (!reply.isOk())
        return;
    if (kind == Kind::StyleSheet) {
        m_styleSheets[address] = reply.body;
        m_arrived(kind);
        return;
    }
    const auto decode = [body = reply.body, pixels = m_pixels]() -> Result<Bitmap> {
        const std::int64_t claimed = claimedPixels(body);
        if (claimed == 0)
            return Failure{"a picture of a web page is neither PNG nor JPEG"};
        if (!takeShare(*pixels, claimed))
            return Failure{"the pictures of a web page are too large"};
        return decodeBitmap(body, "a picture of a web page");
    };
    WorkQueue::instance().run(decode, whileAlive([this, address](const Result<Bitmap>& bitmap) {
                                  if (!bitmap)
                                      return;
                                  m_pictures[address] = makeSurface(*bitmap);
                                  m_arrived(Kind::Picture);
                              }));
}

void PageResources::DropSurface::operator()(cairo_surface_t* surface) const {
    cairo_surface_destroy(surface);
}

PageResources::Surface PageResources::makeSurface(const Bitmap& bitmap) {
    Surface surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, bitmap.width, bitmap.height));
    unsigned char* to = cairo_image_surface_get_data(surface.get());
    if (!to)
        return nullptr;
    const int stride = cairo_image_surface_get_stride(surface.get());
    const std::uint8_t* from = bitmap.pixels.data();
    for (int y = 0; y < bitmap.height; ++y) {
        auto* row = reinterpret_cast<std::uint32_t*>(to + static_cast<std::ptrdiff_t>(y) * stride);
        for (int x = 0; x < bitmap.width; ++x, from += 4)
            row[x] = static_cast<std::uint32_t>(from[3]) << 24 | from[0] << 16 | from[1] << 8 | from[2];
    }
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
