#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/display/Bitmap.h"

namespace engine {

// Lays out and paints one page. Only the page's own process does this: a few bytes of a page are enough to
// keep the layout busy for good, or to bring it down.
class PageLayout {
public:
    PageLayout(std::string html, std::string address);
    ~PageLayout();

    // A style sheet or picture that the page has asked for; without bytes when it has failed.
    void addFile(const std::string& address, std::string bytes);
    int missingStyleSheets() const; // That it has asked for, and that have neither come nor failed.
    std::vector<std::string>
    takeWanted(); // The addresses of files that it has asked for since the last call.

    void setView(Size view);
    Size size();
    Bitmap paint(Rectangle part, double scale);
    std::string linkAt(Point point);         // The full address; empty beside a link.
    double topOf(const std::string& anchor); // 0 when the page has none of this name.

private:
    void arrange();

    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine
