/*
 * Shows the task screen as tabs, one for each entry of kTabs, and opens the tab that the caller
 * asked for. Show stores the wish, onShow builds the frame and tabs once and then selects, and the
 * pages hand their badge counts back to showBadges.
 */
#include "client/subsys/task/TaskPanel.h"

#include "client/components/ScreenFrame.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/subsys/task/PanelType0.h"

namespace client::task {

namespace {

struct Tab {
    std::string_view key;
    std::string_view caption;
    Item::Kind kind;
};
// The order counts: "jump" and the badge counts both go by an index into this table, so 1 means
// Growth.
constexpr Tab kTabs[] = {{"day", "TASK_TAB_DAY", Item::Kind::Daily},
                         {"glow", "TASK_TAB_GROW", Item::Kind::Growth}};

} // namespace

void TaskPanel::Show(const std::any& info) {
    // Anything but a Value, an empty info included, gives tab 0.
    const auto* given = std::any_cast<Value>(&info);
    m_jump = given ? (*given)["jump"].toInt() : 0;
    PanelBase_SL::Show(info);
}

PanelBase_SL::Assets TaskPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/task/task"});
}

void TaskPanel::onShow() {
    if (!m_tabs)
        build();
    m_tabs->select(m_jump);
}

void TaskPanel::build() {
    add<ScreenFrame>({}, ScreenFrame::Look{.title = kTask["title"], .music = giftBag::kMusic});
    std::vector<TabPages::Tab> tabs;
    for (const Tab& tab : kTabs) {
        // kTabs lives for the whole run, so tab may be held by reference after the loop.
        tabs.push_back({std::string(tab.caption), [this, &tab] {
                            const auto page = make<PanelType0>(tab.key, tab.kind);
                            giftBag::connectPage(
                                *page, whileAlive([this](const Value& badges) { showBadges(badges); }));
                            return page;
                        }});
    }
    m_tabs = add<TabPages>({}, std::move(tabs));
}

void TaskPanel::showBadges(const Value& badges) {
    for (int index = 0; index < std::ssize(kTabs); ++index)
        m_tabs->row().setCount(index, badges[kTabs[index].key].toInt());
}

} // namespace client::task
