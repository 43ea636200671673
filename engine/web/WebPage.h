#pragma once

#include <functional>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/display/Bitmap.h"

namespace engine {

struct PageMessage;

// What has been fetched for a page. It is kept, so that the way back takes no time.
struct PageSource final : RefCounted {
    std::string address;
    std::string html;
    std::unordered_map<std::string, std::string> files = {}; // Style sheets and pictures, by their addresses.

    PageSource(std::string from, std::string text) : address(std::move(from)), html(std::move(text)) {}
};

// One page that is shown. A process of its own lays it out and paints it, so that no page can stop the game;
// here is fetched what it needs. The process starts with the first view, its answers come in `update`, and it
// ends with this object.
class WebPage final : public RefCounted {
public:
    explicit WebPage(Ref<PageSource> source);
    ~WebPage() override;

    const PageSource& source() const;
    bool update(); // Once a frame. True when something has come.
    bool hasFailed() const;

    void setView(Size view);
    // Counts its layouts, each of which may look different. Stays 0 until its style sheets have arrived or
    // failed, or take too long.
    int edition() const;
    Size size() const; // At least the view's.
    void paint(Rectangle part, double scale, std::function<void(Bitmap)> use);
    // `use` is called only when there is one.
    void findLink(Point point, std::function<void(const std::string& address)> use);
    void findAnchor(const std::string& name, std::function<void(double top)> use); // 0 when there is none.

private:
    void ask(PageMessage question, std::size_t most, std::function<void(PageMessage&)> use);
    void arrange();
    void bring(const std::string& address);
    void addFile(const std::string& address);

    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine
