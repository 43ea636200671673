#include "client/subsys/help/HelpPanel.h"

#include "client/Edition.h"
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/GameButton.h"
#include "client/components/ImageLabel.h"
#include "client/managers/TextureManager.h"

namespace client::help {

namespace {

constexpr std::string_view kPage = "html/help/menu/main.html"; // On the content server.
constexpr engine::Point kHomePos{22, 23};
constexpr engine::Rectangle kPageArea{0, 110, 640, 850};

} // namespace

HelpPanel::HelpPanel() = default;
HelpPanel::~HelpPanel() = default;

HelpPanel::Assets HelpPanel::createNeedSkinInfos() {
    return {{"texture/help/help.png"}, {"texture/help/help.xml"}};
}

void HelpPanel::onShow() {
    if (m_webView)
        return;
    const Ref<engine::Atlas> atlas = TextureManager::GetLocalTextureAtlas("help");
    add<engine::Image>({}, TextureManager::GetGlobalTexture("bg1")); // Seen around the title bar.
    add<ImageLabel>({}, TextureManager::GetGlobalTexture("topbg"), atlas->texture("title"));
    auto home = add<GameButton>(kHomePos, atlas->texture("home_btn"));
    home->setName("home");
    home->onClick([] { Game::instance().ChangeMenu(MenuBtnEnum::MAIN); });
    m_webView = make<PanelPage>(*this, kPageArea, Edition::instance().contentServer + std::string(kPage));
}

void HelpPanel::onDispose() {
    if (m_webView)
        m_webView->dispose();
}

} // namespace client::help
