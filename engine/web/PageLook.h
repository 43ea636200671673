#pragma once

#include <functional>
#include <string>

#include "engine/base/Living.h"
#include "engine/text/StripPicture.h"
#include "engine/web/WebPage.h"

namespace engine {

// What is seen of a page, at the place to which it is scrolled.
class PageLook final : public Living {
public:
    PageLook(Ref<WebPage> page, Point scroll, std::string anchor);
    ~PageLook() override;

    const Ref<WebPage>& page() const { return m_page; }
    bool isOf(const Ref<PageSource>& source) const { return &m_page->source() == source.get(); }
    Point scroll() const;
    void scrollBy(Point way);
    void findLink(Point inView, std::function<void(const std::string& address)> use);

    bool update(); // Once a frame. True when something has come.
    // Has painted what is missing. To be called before `draw`.
    void prepare(const Painter& painter, Size view);
    bool isComplete() const { return m_isComplete; } // Nothing is missing that would be seen.
    [[nodiscard]] bool draw(Painter& painter);       // True: draw again in the next frame.

private:
    Ref<WebPage> m_page;
    Size m_view;
    Point m_scroll;
    std::string m_anchor; // To be looked for, and scrolled to.
    StripPicture m_picture;
    int m_edition = 0; // That the picture shows.
    bool m_isComplete = false;
};

} // namespace engine
