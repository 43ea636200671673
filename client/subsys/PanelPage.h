#pragma once

#include <string>

#include "client/components/LayoutStageWebView.h"

namespace client {

// The web page on a panel. Pages lie above all screens and boxes; this one hides while something that the
// player must be able to touch lies over its panel.
class PanelPage final : public engine::Living {
public:
    // `area` is in coordinates of the design surface.
    PanelPage(engine::DisplayObject& panel, engine::Rectangle area, std::string address);

    engine::WebView& webView() const { return m_view->webView(); }

protected:
    void onDispose() override;

private:
    void giveWay();

    engine::DisplayObject& m_panel; // Outlives this page, and disposes it.
    Ref<LayoutStageWebView> m_view;
};

} // namespace client
