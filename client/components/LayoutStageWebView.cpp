#include "client/components/LayoutStageWebView.h"

#include "client/utils/DesignSurface.h"

namespace client {

LayoutStageWebView::LayoutStageWebView() : m_view(make<engine::WebView>(0, 0)) {}

void LayoutStageWebView::setViewPort(std::optional<engine::Rectangle> design) {
    m_view->setVisible(design.has_value());
    if (!design)
        return;
    // Laid out in design units: on a large window the page grows, and not the lines in it.
    DesignSurface surface = DesignSurface::current();
    engine::Rectangle device = surface.toDevice(*design);
    m_view->setPosition({device.x, device.y});
    m_view->setWidth(design->width);
    m_view->setHeight(design->height);
    m_view->setScale(surface.scale);
}

void LayoutStageWebView::setStage(engine::Container* stage) {
    if (stage)
        stage->addChild(m_view);
    else
        m_view->removeFromParent();
}

void LayoutStageWebView::onDispose() {
    m_view->dispose();
}

} // namespace client
