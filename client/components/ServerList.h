#pragma once

#include <map>

#include "client/components/PagedList.h"
#include "client/net/RequestInfo.h"

namespace client {

// A paged list whose pages come from the server, each when it is first turned to, and are kept until the next
// `reload`. A refused first page is told; a later one is asked for again at the next turn.
class ServerList : public PagedList {
public:
    using PagedList::PagedList;

    // `Same` is for what the player has not asked for himself: it leaves him on his page.
    void reload(Page page = Page::First);
    // The same with a reply that is there already.
    void showFirstPage(const Value& reply, Page page = Page::First);

protected:
    // Sends the command; `page` counts from 0.
    virtual void getPageData(int page, int pageSize, RequestInfo::Callback onReply) = 0;
    virtual void fillRow(engine::DisplayObject& item, const Value& entry) = 0;

    struct Entries {
        Value list;
        int total = 0; // On all pages.
    };
    // Called once for each page that arrives. Reads "list" and "itemcount"; override it for other replies.
    virtual Entries readPage(const Value& reply, int page);

    // The list of a page that is in use, null until it has arrived. After a change to it, call `updateItems`.
    Value entriesOf(int page) const;
    virtual Value shownEntries() const { return entriesOf(p_pageIndex); }
    void fetchPage(int page); // Loads the page before the player turns to it.
    void setPageIndex(int value) override;

private:
    void fillItem(engine::DisplayObject& item, int record) final;
    int rowCount() const final;
    void askForPage(int page);
    void onLaterPage(const Value& reply, int page);

    std::map<int, Value> m_pages;
    int m_loading = 0; // Counts the reloads: replies to earlier ones are ignored.
};

} // namespace client
