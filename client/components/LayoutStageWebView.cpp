#include "client/components/LayoutStageWebView.h"

#include "client/utils/DesignSurface.h"

namespace client {

LayoutStageWebView::LayoutStageWebView() : m_view(make<engine::WebView>(0, 0)) {}

LayoutStageWebView::~LayoutStageWebView() = default;

void LayoutStageWebView::setViewPort(std::optional<engine::Rectangle> design) {
    m_view->setVisible(design.has_value());
    if (!design)
        return;
    engine::Rectangle device = DesignSurface::current().toDevice(*design);
    m_view->setPosition({device.x, device.y});
    m_view->setWidth(device.width);
    m_view->setHeight(device.height);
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
