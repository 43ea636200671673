/*
 * Shows the boss screen as a frame with two tabs, whose pages are made only when first chosen. The
 * first onShow() builds the frame and opens the first tab; later ones find the screen as it was
 * left. Pages stay in p_panels after they leave the display, so going back to a tab shows the same
 * object.
 */
#include "client/subsys/bossFight/BossFightPanel.h"

#include <string>
#include <utility>
#include <vector>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/components/ScreenFrame.h"
#include "client/components/TabRow.h"
#include "client/managers/Reminders.h"
#include "client/subsys/bossFight/ActivityPanel.h"
#include "client/subsys/bossFight/MainData.h"
#include "client/subsys/bossFight/MainPanel.h"

namespace client::bossFight {

namespace {

constexpr engine::Rectangle kPane{5, 174, 630, 722};
constexpr engine::Point kPagePos{0, 120};

} // namespace

BossFightPanel::BossFightPanel()
    : p_panelTypes{[] { return make<MainPanel>(); }, [] { return make<ActivityPanel>(); }} {}

BossFightPanel::Assets BossFightPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/boss_fight/boss_fight"});
}

void BossFightPanel::onShow() {
    if (!std::exchange(p_isCreated, true)) {
        build();
        // Has to follow build(), which makes the m_pages container that the page is put into.
        skipToPanel(0);
    }
    reminders::clear(reminders::kBossIsUp);
}

void BossFightPanel::closeHandler() {
    Game::instance().ChangeMenu(MenuBtnEnum::ACTIVITY);
}

void BossFightPanel::onDispose() {
    // A page that is not on display has no parent to dispose of it, so both are done here. A tab
    // that was never chosen is still null.
    for (const Ref<IPanel>& page : p_panels) {
        if (page)
            page->dispose();
    }
}

void BossFightPanel::skipToPanel(int index) {
    m_pages->removeChildren();
    Ref<IPanel>& chosen = p_panels.at(index);
    const bool isNew = !chosen;
    if (isNew)
        chosen = p_panelTypes[index]();
    m_pages->addChild(chosen);
    // Only a new page is told to load; on a return to its tab it keeps what it has.
    if (isNew)
        chosen->updateData();
}

void BossFightPanel::build() {
    auto frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kPictures["title1"]});
    frame->onHome = whileAlive([this] { closeHandler(); });
    addGround(frame->content(), kPane, Ground::Pane);
    m_pages = frame->content().add<engine::Container>(kPagePos);
    auto tabs = frame->content().add<TabRow>(
        TabRow::kPlace, std::vector<std::string>{"BOSSFIGHT_TAB_BOSS", "BOSSFIGHT_TAB_RULES"});
    // Set before the listener is attached, so this first choice does not reach skipToPanel();
    // onShow() opens the page itself.
    tabs->setSelectedIndex(0);
    tabs->on(engine::event::kChange,
             whileAlive([this, tabs = tabs.get()] { skipToPanel(tabs->selectedIndex()); }));
}

} // namespace client::bossFight
