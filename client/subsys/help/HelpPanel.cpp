/*
 * Shows a page of the content server in a web view below a title bar. Both are built by the first
 * onShow() and kept until the panel is disposed of.
 */
#include "client/subsys/help/HelpPanel.h"

#include "client/Edition.h"
#include "client/components/Pictures.h"
#include "client/components/ScreenFrame.h"

namespace client::help {

namespace {

constexpr std::string_view kPage = "html/help/menu/main.html"; // On the content server.
constexpr Pictures kHelp{"help"};
constexpr engine::Rectangle kPageArea{0, 110, 640, 850};

} // namespace

HelpPanel::Assets HelpPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/help/help"});
}

void HelpPanel::onShow() {
    // A further onShow() would otherwise add a second frame and page.
    if (m_webView)
        return;
    add<ScreenFrame>({}, ScreenFrame::Look{.title = kHelp["title"], .foot = ScreenFrame::Foot::None});
    // Joined without a separator, so the server's address has to end with the slash.
    m_webView = make<PanelPage>(*this, kPageArea, Edition::instance().contentServer + std::string(kPage));
}

void HelpPanel::onDispose() {
    if (m_webView)
        m_webView->dispose();
}

} // namespace client::help
