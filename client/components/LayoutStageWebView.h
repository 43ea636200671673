#pragma once

#include <optional>
#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/web/WebView.h"

namespace client {

// A web page on the overlay scene, above all screens and boxes.
class LayoutStageWebView final : public engine::EventDispatcher {
public:
    LayoutStageWebView();

    // On the 640 by 960 surface; nothing hides the page.
    void setViewPort(std::optional<engine::Rectangle> design);
    void setStage(engine::Container* stage); // Null takes it off.

    void loadURL(std::string url) { m_view->load(std::move(url)); }
    void loadString(std::string text) { m_view->loadText(std::move(text)); }
    void historyBack() { m_view->back(); }
    void historyForward() { m_view->forward(); }
    void stop() { m_view->stop(); }
    void reload() { m_view->reload(); }

    // For its events: "locationChange" carries the address, and can be prevented.
    engine::WebView& webView() const { return *m_view; }

protected:
    void onDispose() override;

private:
    Ref<engine::WebView> m_view;
};

} // namespace client
