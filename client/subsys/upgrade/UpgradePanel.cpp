/*
 * Runs the upgrade screen as a frame with a tab row and one page per tab. `Show` notes whether
 * training was asked for; `onShow` builds the frame and the level-up page the first time,
 * refreshes the currencies and then selects the training tab if asked. A tab change leads to
 * `skipToPanel`, which makes a page when it is first needed and keeps it in `m_pages` for later
 * visits.
 */
#include "client/subsys/upgrade/UpgradePanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/CurrencyBar.h"
#include "client/managers/TextureManager.h"
#include "client/subsys/upgrade/BreakPanel.h"
#include "client/subsys/upgrade/Controls.h"
#include "client/subsys/upgrade/LevelupPanel.h"
#include "client/subsys/upgrade/StarupPanel.h"
#include "client/subsys/upgrade/TrainPanel.h"
#include "engine/text/BitmapFont.h"

namespace client::upgrade {

namespace {

constexpr std::string_view kGround = "texture/upgrade/bg.png";
constexpr engine::Point kPagePos{13, 185};

} // namespace

// The makers stand in the order of `Tab`, since a tab's index picks its maker here and its page in
// `m_pages`.
UpgradePanel::UpgradePanel()
    : p_panelTypes{makePage<LevelupPanel>, makePage<StarupPanel>, makePage<BreakPanel>,
                   makePage<TrainPanel>} {}

void UpgradePanel::Show(const std::any& info) {
    // The pointer form of `any_cast` gives null for an empty or foreign `info` instead of
    // throwing, so such a call opens without the jump.
    const Value* wish = std::any_cast<Value>(&info);
    m_opensTraining = wish && wish->has("jumpToTrainGuide");
    PanelBase_SL::Show(info);
}

Assets UpgradePanel::createNeedSkinInfos() {
    Assets files = atlasFiles({"texture/upgrade/upgrade"}, {kGround});
    files.push_back({"texture/upgrade/tip_font.png"});
    files.push_back({"texture/upgrade/tip_font.fnt"});
    return files;
}

void UpgradePanel::onShow() {
    if (!std::exchange(p_isCreated, true))
        build();
    updateData();
    if (m_opensTraining)
        p_tabBar->setSelectedIndex(kTrain);
}

void UpgradePanel::onDispose() {
    // Pages that were left have no parent any more, so they are disposed from here; a tab that was
    // not opened has a null entry.
    for (const Ref<IPanel>& page : m_pages) {
        if (page)
            page->dispose();
    }
    engine::BitmapFonts::instance().remove(TipSprite::kFont);
}

void UpgradePanel::homeHandler() {
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

void UpgradePanel::tabBarChangeHandler() {
    skipToPanel(p_tabBar->selectedIndex());
}

void UpgradePanel::skipToPanel(int index) {
    Ref<IPanel>& page = m_pages.at(index);
    if (p_currentPanel)
        p_currentPanel->removeFromParent();
    // A new page gets its place and first data once; on later visits just `show` runs.
    if (!page) {
        page = p_panelTypes[index]();
        page->setPosition(kPagePos);
        page->updateData(nullptr);
    }
    p_currentPanel = page;
    page->show();
    m_frame->content().addChild(page);
}

void UpgradePanel::updateData() {
    m_frame->currencies()->refresh();
}

void UpgradePanel::build() {
    m_frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kUpgrade["title"],
                                                     .ground = TextureManager::GetLocalTexture(kGround)});
    m_frame->onHome = whileAlive([this] { homeHandler(); });
    p_tabBar = add<UpgradeTabBar>(
        TabRow::kPlace, std::vector<std::string>{"UPGRADE_TAB_LEVEL", "UPGRADE_TAB_STAR", "UPGRADE_TAB_BREAK",
                                                 "UPGRADE_TAB_TRAIN"});
    p_tabBar->on(engine::event::kChange, whileAlive([this] { tabBarChangeHandler(); }));
    skipToPanel(kLevelup);
}

} // namespace client::upgrade
