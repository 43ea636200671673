/*
 * Keeps a web page over a panel and checks on each frame event of that panel whether the page must
 * hide; disposing the PanelPage disposes its web view too.
 */
#include "client/subsys/PanelPage.h"

#include "client/managers/LayerManager.h"
#include "engine/app/App.h"

namespace client {

PanelPage::PanelPage(engine::DisplayObject& panel, engine::Rectangle area, std::string address)
    : m_panel(panel), m_view(make<LayoutStageWebView>()) {
    m_view->setStage(&engine::App::instance().overlayStage());
    m_view->setViewPort(area);
    m_view->loadURL(std::move(address));
    panel.on(engine::event::kFrame, whileAlive([this] { giveWay(); }));
}

void PanelPage::giveWay() {
    if (!engine::App::instance().gameStage().isTouchable())
        return; // The page stays: the game takes no touches only because it waits for the server.
    const engine::Container& messages = *LayerManager::instance().messageParent;
    // The last child is the topmost message; with none, or when m_panel.isBelow(*top) holds, the
    // page shows.
    const engine::DisplayObject* top = messages.childAt(messages.childCount() - 1);
    webView().setVisible(!top || m_panel.isBelow(*top));
}

void PanelPage::onDispose() {
    m_view->dispose();
}

} // namespace client
