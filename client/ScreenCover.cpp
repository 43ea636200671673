/*
 * Draws a view into a texture and lays it over the game's screens until `remove` is called. One
 * image serves for each cover; only its texture changes.
 */
#include "client/ScreenCover.h"

#include "client/managers/LayerManager.h"
#include "client/utils/DesignSurface.h"
#include "engine/base/Run.h"
#include "engine/display/Renderer.h"
#include "engine/display/Texture.h"

namespace client {

ScreenCover& ScreenCover::instance() {
    return engine::service<ScreenCover>();
}

void ScreenCover::show(engine::DisplayObject& view) {
    if (!engine::Run::current().has<engine::Renderer>())
        return; // Without a window nobody sees the change.
    constexpr engine::Size kSize = DesignSurface::kSize;
    // Drawn at the current display scale, so that the cover is as sharp as the view it stands for.
    Ref<engine::Texture> snapshot =
        engine::Texture::forDrawing(kSize.width, kSize.height, DesignSurface::current().scale);
    snapshot->draw(view);
    m_image->setTexture(snapshot);
    m_image->setTouchable(false);
    LayerManager::instance().gameParent->addChild(m_image);
}

void ScreenCover::remove() {
    m_image->removeFromParent();
    // Drops the image's hold on the snapshot, which is as large as the screen.
    m_image->setTexture({});
}

} // namespace client
