/*
 * Keeps a scrolled view and its picture in step with a page whose answers come later. In a frame
 * `update` takes in those answers, `prepare` hands on the view's size and paints missing strips,
 * and `draw` shows them. Drawing, scrolling and the search for links go through `scroll()`, so
 * they agree on one place within the page's present size.
 */
#include "engine/web/PageLook.h"

#include <algorithm>
#include <utility>

namespace engine {

PageLook::PageLook(Ref<WebPage> page, Point scroll, std::string anchor)
    : m_page(std::move(page)), m_scroll(scroll), m_anchor(std::move(anchor)) {}

PageLook::~PageLook() = default;

// The page may have become shorter since. Before its first layout, nobody knows how long it is.
Point PageLook::scroll() const {
    if (m_page->edition() == 0)
        return m_scroll;
    const Size page = m_page->size();
    return {std::clamp(m_scroll.x, 0.0, std::max(page.width - m_view.width, 0.0)),
            std::clamp(m_scroll.y, 0.0, std::max(page.height - m_view.height, 0.0))};
}

void PageLook::scrollBy(Point way) {
    // Starts from the clamped place and clamps again: with 1000 units of page in a view of 600,
    // going 50 down from 380 gives 430, kept as 400.
    m_scroll = scroll() + way;
    m_scroll = scroll();
}

void PageLook::findLink(Point inView, std::function<void(const std::string& address)> use) {
    m_page->findLink(inView + scroll(), std::move(use));
}

bool PageLook::update() {
    const bool hasNews = m_page->update();
    // An anchor has no place before the layout is ready. The exchange empties the name, so it is
    // looked for once.
    if (m_page->edition() > 0 && !m_anchor.empty())
        m_page->findAnchor(std::exchange(m_anchor, {}), whileAlive([this](double top) { m_scroll.y = top; }));
    return hasNews;
}

void PageLook::prepare(const Painter& painter, Size view) {
    m_view = view;
    m_page->setView(view);
    if (std::exchange(m_edition, m_page->edition()) != m_edition) {
        m_picture.setContent(m_page->size(),
                             [page = m_page](Rectangle part, double scale, StripPicture::Arrived arrived) {
                                 page->paint(part, scale, std::move(arrived));
                             });
    }
    m_isComplete = m_picture.prepare(painter, Point{} - scroll());
}

bool PageLook::draw(Painter& painter) {
    return m_picture.draw(painter, Point{} - scroll());
}

} // namespace engine
