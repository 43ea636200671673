/*
 * Keeps the pages that have arrived in `m_pages` and draws from `m_shown`, so old rows can stay
 * while a request runs. `reload` asks for page 0, `showFirstPage` starts a new set of pages with
 * it, and `fetchPage` and `onLaterPage` add the others. Two counters captured by the requests sort
 * out late replies.
 */
#include "client/components/ServerList.h"

#include <utility>

#include "client/components/Say.h"

namespace client {

namespace {

// Null would mean that the page is still on its way.
Value arrived(const Value& list) {
    return list.isNull() ? Value::list() : list;
}

} // namespace

void ServerList::reload(Page page) {
    getPageData(0, p_pageItemCount, whileAlive([this, page, reload = ++m_reloads](const Value& reply) {
                    if (reload == m_reloads)
                        showFirstPage(reply, page);
                }));
}

void ServerList::showFirstPage(const Value& reply, Page page) {
    if (!hasPage(reply, 0))
        return;
    // Only an accepted first page gets here, so a refused one leaves the old pages in place.
    // Raising both counters drops reloads still under way and later pages asked for before this
    // one.
    ++m_reloads;
    ++m_loads;
    const Entries first = readPage(reply, 0);
    // `readPage` can be overridden, and may have closed the list.
    if (isDisposed())
        return;
    m_pages = {{0, arrived(first.list)}};
    showRecords(first.total, page);
    // For a player kept on page 2, say, only page 0 has come so far; on page 0 this does nothing.
    fetchPage(p_pageIndex);
}

bool ServerList::hasPage(const Value& reply, int page) {
    return page == 0 ? succeeded(reply) : isDone(reply);
}

ServerList::Entries ServerList::readPage(const Value& reply, int) {
    return {reply["list"], reply["itemcount"].toInt()};
}

Value ServerList::entriesOf(int page) const {
    if (const auto found = m_pages.find(page); found != m_pages.end())
        return found->second;
    return page == m_shownPage ? m_shown : Value();
}

void ServerList::setPageIndex(int value) {
    const int before = p_pageIndex;
    VScrollList::setPageIndex(value); // `PagedList` would fill the rows anew.
    if (p_pageIndex == before)
        return;
    if (m_pages.contains(value))
        updateItems();
    fetchPage(value);
}

// `m_shownPage` follows only once the page is there; until then the former rows are drawn again.
void ServerList::updateItems() {
    if (m_pages.contains(p_pageIndex))
        m_shownPage = p_pageIndex;
    m_shown = entriesOf(m_shownPage);
    PagedList::updateItems();
}

void ServerList::fetchPage(int page) {
    if (m_pages.contains(page))
        return;
    getPageData(page, p_pageItemCount, whileAlive([this, page, load = m_loads](const Value& reply) {
                    if (load == m_loads)
                        onLaterPage(reply, page);
                }));
}

void ServerList::fillItem(engine::DisplayObject& item, int record) {
    // `record` counts across all pages: with 10 to a page, record 23 on page 2 is entry 3.
    fillRow(item, shownEntries()[record - p_pageIndex * p_pageItemCount]);
}

int ServerList::rowCount() const {
    return static_cast<int>(shownEntries().size());
}

void ServerList::onLaterPage(const Value& reply, int page) {
    if (hasPage(reply, page))
        m_pages[page] = arrived(readPage(reply, page).list);
    // The player may have turned on meanwhile; the page is then kept, but not drawn.
    if (page != p_pageIndex || isDisposed())
        return;
    if (std::exchange(m_shownPage, page) != page) {
        m_shown = {}; // Rows of another page must not stand under the number of one that was refused.
        p_scrollContainer->setScrollPosition({});
    }
    updateItems();
}

} // namespace client
