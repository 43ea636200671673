#pragma once

#include <map>

#include "client/components/PagedList.h"
#include "client/net/RequestInfo.h"

namespace client {

// A paged list whose pages come from the server, each when it is first turned to, and are kept until the next
// `reload`. The rows stay until the next ones have come. A later page that is refused has only what it had
// before a `reload`, if anything, and is asked for again at the next turn.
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
    // Whether the reply holds the page. If not, this tells the player; as it stands, of the first page only.
    virtual bool hasPage(const Value& reply, int page);

    struct Entries {
        Value list;
        int total = 0; // On all pages.
    };
    // Called once for each page that arrives. Reads "list" and "itemcount"; override it for other replies.
    virtual Entries readPage(const Value& reply, int page);

    // The list of a page that is in use, null until it has arrived. After a change to it, call `updateItems`.
    Value entriesOf(int page) const;
    // The page whose rows are seen: while `p_pageIndex` is on its way, still the one before.
    int shownPage() const { return m_shownPage; }
    virtual Value shownEntries() const { return m_shown; }
    // Whether the rows are from before the last `reload`: their page has not come again yet, or was refused.
    bool areRowsOld() const { return !m_pages.contains(m_shownPage); }
    void fetchPage(int page); // Unless it is there. Also for before the player turns to it.
    void setPageIndex(int value) override;
    void updateItems() override;

private:
    void fillItem(engine::DisplayObject& item, int record) final;
    int rowCount() const final;
    void onLaterPage(const Value& reply, int page);

    std::map<int, Value> m_pages; // Since the last `reload`.
    Value m_shown; // The list of `m_shownPage`; a `reload` leaves it until its page has come again.
    int m_shownPage = 0;
    int m_reloads = 0; // Replies to earlier ones are ignored.
    int m_loads = 0;   // The reloads that have come; replies that were asked for before are ignored, too.
};

} // namespace client
