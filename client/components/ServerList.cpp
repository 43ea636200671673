#include "client/components/ServerList.h"

#include "client/components/Say.h"

namespace client {

namespace {

// Null would mean that the page is still on its way.
Value arrived(const Value& list) {
    return list.isNull() ? Value::list() : list;
}

} // namespace

void ServerList::reload(Page page) {
    getPageData(0, p_pageItemCount, whileAlive([this, page, loading = ++m_loading](const Value& reply) {
                    if (loading == m_loading)
                        showFirstPage(reply, page);
                }));
}

void ServerList::showFirstPage(const Value& reply, Page page) {
    if (!succeeded(reply))
        return;
    ++m_loading;
    const Entries first = readPage(reply, 0);
    if (isDisposed())
        return;
    const Value shown = entriesOf(p_pageIndex);
    m_pages = {{0, arrived(first.list)}};
    if (p_pageIndex > 0 && page == Page::Same)
        m_pages[p_pageIndex] = shown; // Until the new rows have come.
    showRecords(first.total, page);
    if (p_pageIndex > 0)
        askForPage(p_pageIndex);
}

ServerList::Entries ServerList::readPage(const Value& reply, int) {
    return {reply["list"], reply["itemcount"].toInt()};
}

Value ServerList::entriesOf(int page) const {
    const auto found = m_pages.find(page);
    return found == m_pages.end() ? Value() : found->second;
}

void ServerList::setPageIndex(int value) {
    const int before = p_pageIndex;
    PagedList::setPageIndex(value);
    if (p_pageIndex != before)
        fetchPage(value);
}

void ServerList::fetchPage(int page) {
    if (!m_pages.contains(page))
        askForPage(page);
}

void ServerList::askForPage(int page) {
    getPageData(page, p_pageItemCount, whileAlive([this, page, loading = m_loading](const Value& reply) {
                    if (loading == m_loading)
                        onLaterPage(reply, page);
                }));
}

void ServerList::fillItem(engine::DisplayObject& item, int record) {
    fillRow(item, shownEntries()[record - p_pageIndex * p_pageItemCount]);
}

int ServerList::rowCount() const {
    return static_cast<int>(shownEntries().size());
}

void ServerList::onLaterPage(const Value& reply, int page) {
    m_pages.erase(page);
    if (isDone(reply))
        m_pages[page] = arrived(readPage(reply, page).list);
    if (page == p_pageIndex && !isDisposed())
        updateItems();
}

} // namespace client
