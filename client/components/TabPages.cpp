#include "client/components/TabPages.h"

#include "client/utils/Hooks.h"

#include <algorithm>

namespace client {

TabPages::TabPages(std::vector<Tab> tabs, double tabWidth) : m_tabs(std::move(tabs)), m_pages(m_tabs.size()) {
    std::vector<std::string> captions;
    for (const Tab& tab : m_tabs)
        captions.push_back(tab.caption);
    m_row = add<TabRow>(TabRow::kPlace, captions, tabWidth);
    m_row->on(engine::event::kChange, whileAlive([this] { select(m_row->selectedIndex()); }));
}

void TabPages::select(int index) {
    if (index < 0 || index >= std::ssize(m_tabs))
        index = 0;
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
    for (const Ref<engine::Container>& page : std::exchange(m_pages, {})) {
        if (page)
            page->dispose();
    }
}

void TabPages::open(int index) {
    if (const Ref<engine::Container> old = current()) {
        if (auto* tabPage = dynamic_cast<TabPage*>(old.get()))
            tabPage->onDeselected();
        old->removeFromParent();
    }
    m_selected = index;
    m_row->setSelectedIndex(index);
    const bool isNew = !m_pages[index];
    if (isNew)
        m_pages[index] = m_tabs[index].makePage();
    const Ref<engine::Container> shown = m_pages[index];
    addChild(shown, 0);
    if (auto* tabPage = dynamic_cast<TabPage*>(shown.get())) {
        if (isNew)
            tabPage->updateData();
        if (!isDisposed())
            tabPage->onSelected();
    }
    if (!isDisposed())
        tell(onOpened, index);
}

} // namespace client
