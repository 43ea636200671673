#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/base/Living.h"
#include "engine/display/Bitmap.h"
#include "engine/net/Http.h"

using cairo_surface_t = struct _cairo_surface;

namespace engine {

// The style sheets and pictures of a page. Each is fetched once, when it is first asked for; one that fails
// stays away, and so does what is more than the page's share of files or pixels.
class PageResources final : public Living {
public:
    enum class Kind { StyleSheet, Picture };
    using Arrived = std::function<void(Kind kind)>;

    explicit PageResources(Arrived arrived);
    ~PageResources() override;

    // Null until it has arrived.
    const std::string* styleSheet(const std::string& address);
    cairo_surface_t* picture(const std::string& address);

protected:
    void onDispose() override;

private:
    struct DropSurface {
        void operator()(cairo_surface_t* surface) const;
    };
    using Surface = std::unique_ptr<cairo_surface_t, DropSurface>;

    void fetch(const std::string& address, Kind kind);
    void onReply(const std::string& address, Kind kind, const HttpReply& reply);
    static Surface makeSurface(const Bitmap& bitmap);

    Arrived m_arrived;
    // Counted on the worker before decoding, so that too many pixels are never in memory.
    std::shared_ptr<std::atomic<std::int64_t>> m_pixels = std::make_shared<std::atomic<std::int64_t>>();
    std::unordered_map<std::string, std::string> m_styleSheets;
    std::unordered_map<std::string, Surface> m_pictures;
    std::unordered_map<std::string, Ref<HttpTransfer>> m_transfers; // All that was ever asked for.
};

// The full address of what a page of the base address names.
std::string resolveAddress(const std::string& base, const std::string& reference);
bool isWebAddress(std::string_view address);

} // namespace engine
