#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "client/components/TabPage.h"
#include "client/components/TabRow.h"

namespace client {

// A row of tabs over their pages. A page is made when its tab is first chosen, and kept; nothing is shown
// before the first `select`. Add it at (0, 0): the row stands at its usual place, and pages place themselves.
// When what they show may have become untrue, the page in view asks anew, the others when they are chosen.
class TabPages final : public engine::Container {
public:
    struct Tab {
        std::string caption;
        std::function<Ref<engine::Container>()> makePage; // It may be a `TabPage` as well.
    };
    explicit TabPages(std::vector<Tab> tabs, double tabWidth = 0);

    void select(int index); // Does what a tap on the tab does. An index without a tab selects the first one.
    int selected() const { return m_selected; }
    engine::Container* page(int index) const; // Null until it has been made.
    engine::Container* current() const { return page(m_selected); }
    TabRow& row() const { return *m_row; } // May be moved, also into a strip that scrolls.
    void showTab(int index, bool isShown); // Nothing is selected once the selected one is away.

    void outdate(int index); // What this page shows has become untrue.
    bool isBusy() const;     // The page in view.
    void askIfDue();         // Lets the page in view ask anew if it has to, unless it is busy.

    std::function<bool(int index)> mayOpen; // May refuse to open a tab, and then tells the player why.
    std::function<void(int index)> onOpened;
    std::function<void()> onOutdated; // Called in place of `askIfDue` when all pages have to ask anew.

protected:
    void onDispose() override;

private:
    void open(int index);
    void leave();

    std::vector<Tab> m_tabs;
    std::vector<Ref<engine::Container>> m_pages;
    Ref<TabRow> m_row;
    std::set<int> m_upToDate;   // Pages that need not ask.
    bool m_lacksAnswer = false; // Perhaps the page in view: it asks once more when it is next chosen.
    int m_selected = -1;
};

} // namespace client
