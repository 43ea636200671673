#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/display/Bitmap.h"

namespace engine {

// One page, laid out for a view. Its style sheets and pictures come in while it is shown.
class WebPage final : public RefCounted {
public:
    // `changed` is called when something has arrived and the page looks different from now on.
    WebPage(std::string html, std::string address, Size view, std::function<void()> changed);
    ~WebPage() override;

    void setView(Size view);
    Size size();
    Bitmap paint(Rectangle part, double scale);
    std::string linkAt(Point point);         // The full address; empty beside a link.
    double topOf(const std::string& anchor); // 0 when the page has none of this name.

private:
    void makeDocument();
    void arrange();

    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine
