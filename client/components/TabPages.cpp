/*
 * Shows one page at a time for a row of tabs. A tap on the row and a call to `select` take the
 * same path: the index is checked, `mayOpen` can refuse, and `open` detaches the old page before
 * it attaches the new one. `m_upToDate` holds the indices of pages that need not ask; a page asks
 * when its index can be newly inserted, so erasing an index is what makes it ask again.
 */
#include "client/components/TabPages.h"

#include "client/managers/CatchUp.h"
#include "client/utils/Hooks.h"

namespace client {

TabPages::TabPages(std::vector<Tab> tabs, double tabWidth) : m_tabs(std::move(tabs)), m_pages(m_tabs.size()) {
    std::vector<std::string> captions;
    for (const Tab& tab : m_tabs)
        captions.push_back(tab.caption);
    m_row = add<TabRow>(TabRow::kPlace, captions, tabWidth);
    m_row->on(engine::event::kChange, whileAlive([this] { select(m_row->selectedIndex()); }));
    catchUp::whenOutdated(*this, [this] {
        m_upToDate.clear();
        m_lacksAnswer = false;
        onOutdated ? onOutdated() : askIfDue();
    });
    catchUp::news().on(catchUp::kUnanswered, whileAlive([this] { m_lacksAnswer = true; }));
}

void TabPages::select(int index) {
    if (index < 0 || index >= std::ssize(m_tabs))
        index = 0;
    // With no tabs even the fallback index 0 has no page, so nothing may be opened.
    if (index == m_selected || m_tabs.empty())
        return;
    const Ref<TabPages> self = this; // The page that opens may lead to another screen.
    if (!mayOpen || mayOpen(index))
        open(index);
    else if (m_selected >= 0)
        m_row->setSelectedIndex(m_selected);
}

engine::Container* TabPages::page(int index) const {
    return index >= 0 && index < std::ssize(m_pages) ? m_pages[index].get() : nullptr;
}

void TabPages::onDispose() {
    // The list is emptied first, so `page` and `current` give null while the pages go. Pages out
    // of view are not children, so they have to be disposed here.
    for (const Ref<engine::Container>& page : std::exchange(m_pages, {})) {
        if (page)
            page->dispose();
    }
}

void TabPages::showTab(int index, bool isShown) {
    m_row->showTab(index, isShown);
    if (!isShown && index == m_selected)
        leave();
}

void TabPages::outdate(int index) {
    m_upToDate.erase(index);
    askIfDue();
}

bool TabPages::isBusy() const {
    const auto* seen = dynamic_cast<TabPage*>(current());
    return seen && seen->isBusy();
}

void TabPages::askIfDue() {
    auto* seen = dynamic_cast<TabPage*>(current());
    // The busy check comes before the insertion: a busy page is not marked as up to date and can
    // still ask later.
    if (seen && !seen->isBusy() && m_upToDate.insert(m_selected).second)
        seen->askAnew();
}

void TabPages::open(int index) {
    leave();
    // Set before the row is told: if the row reports the change, the `select` that follows finds
    // this index selected and returns.
    m_selected = index;
    m_row->setSelectedIndex(index);
    if (!m_pages[index])
        m_pages[index] = m_tabs[index].makePage();
    // Holds the page through the calls below, which may dispose this container and empty
    // `m_pages`.
    const Ref<engine::Container> shown = m_pages[index];
    addChild(shown, 0);
    if (auto* tabPage = dynamic_cast<TabPage*>(shown.get())) {
        if (!tabPage->isBusy() && m_upToDate.insert(index).second)
            tabPage->updateData();
        if (!isDisposed())
            tabPage->onSelected();
    }
    if (!isDisposed())
        tell(onOpened, index);
}

void TabPages::leave() {
    const Ref<engine::Container> left = current();
    // Has to run while `m_selected` still names the page being left. If page 2 lacks an answer, 2
    // is erased here, and the next `open(2)` calls `updateData` again.
    if (std::exchange(m_lacksAnswer, false))
        m_upToDate.erase(m_selected);
    m_selected = -1;
    if (!left)
        return;
    if (auto* tabPage = dynamic_cast<TabPage*>(left.get()))
        tabPage->onDeselected();
    left->removeFromParent();
}

} // namespace client
