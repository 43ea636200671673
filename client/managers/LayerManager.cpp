/*
 * Builds the fixed stack of layers, decides which of them take touches, covers the margins around
 * the design surface and lifts the stages for the keyboard. The layers exist from construction on,
 * but four of them join the view and one the overlay stage only in `InitGameView`. Touch switches
 * aren't counted or remembered, so the last call wins. A lift does remember where each object
 * rested, until `restoreStage` puts it back.
 */
#include "client/managers/LayerManager.h"

#include <algorithm>
#include <numbers>

#include "client/managers/TextureManager.h"
#include "client/utils/DesignSurface.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/display/Quad.h"

namespace client {

namespace {

constexpr std::string_view kFramePicture = "top";
constexpr double kFrameWidth = 640;
constexpr double kFrameHeight = 88;

// A larger picture is cut to its upper left 640 by 88, because `createFrame` reckons its scale and
// places from that size. Null is passed on.
Ref<engine::Texture> frameTexture() {
    Ref<engine::Texture> texture = TextureManager::GetCommonTexture(kFramePicture);
    if (!texture || (texture->width() == kFrameWidth && texture->height() == kFrameHeight))
        return texture;
    return texture->region({0, 0, kFrameWidth, kFrameHeight});
}

// Rays, posters and pages that slide past the surface's edge must not show beside it in a wide window.
void coverSides(engine::Container& layer, const DesignSurface& surface) {
    // The gap is divided by the scale to get the surface's units, with one pixel more against a
    // seam at the edge. A gap of 99 at scale 2 gives bars 50 wide, the left one at x = -50.
    const double width = (surface.gap.x + 1) / surface.scale;
    for (double x : {-width, DesignSurface::kSize.width})
        layer.add<engine::Quad>({x, 0}, width, DesignSurface::kSize.height, engine::kBlack);
}

} // namespace

LayerManager& LayerManager::instance() {
    return engine::service<LayerManager>();
}

LayerManager::LayerManager()
    : gameParent(make<LayerSprite_SL>()),
      messageParent(make<LayerSprite_SL>()),
      tipsParent(make<LayerSprite_SL>()),
      frameParent(make<LayerSprite_SL>()),
      movieParent(make<LayerSprite_SL>()),
      nativeParent(make<LayerSprite_SL>()) {
    tipsParent->setTouchable(false);
}

LayerManager::~LayerManager() = default;

void LayerManager::InitGameView(engine::Container& view) {
    m_view = &view;
    // The order is the stack: a layer added later lies over the earlier ones.
    for (const Ref<LayerSprite_SL>& layer : {gameParent, messageParent, tipsParent, frameParent})
        view.addChild(layer);
    engine::App::instance().overlayStage().addChild(nativeParent);
}

void LayerManager::createFrame() {
    const DesignSurface surface = DesignSurface::current();
    // The bars go in only while the layer is empty, so a repeated call doesn't pile them up. This
    // has to come before the pictures, which would make the layer look filled.
    if (surface.gap.x > 0 && frameParent->childCount() == 0)
        coverSides(*frameParent, surface);
    if (surface.gap.y <= 0)
        return;
    Ref<engine::Texture> texture = frameTexture();
    // The pictures exist already: they keep place and scale and only take the new texture.
    if (!m_frame.empty()) {
        for (const Ref<engine::Image>& picture : m_frame)
            picture->setTexture(texture);
        return;
    }
    // At least as wide as the surface, and at least as high as the gap.
    const double scale = std::max(1.0, surface.gap.y / (kFrameHeight * surface.scale));
    const double x = -(kFrameWidth * scale - kFrameWidth) / 2;
    Ref<engine::Image> top = frameParent->add<engine::Image>({x, -kFrameHeight * scale}, texture);
    Ref<engine::Image> bottom = frameParent->add<engine::Image>({x, DesignSurface::kSize.height}, texture);
    // Turned by half about its lower right corner, which so becomes the upper left one on screen:
    // the picture covers from `x` to the right and from the surface's lower edge down.
    bottom->setPivot({kFrameWidth, kFrameHeight});
    bottom->setRotation(std::numbers::pi);
    m_frame = {top, bottom};
    for (const Ref<engine::Image>& picture : m_frame)
        picture->setScale(scale);
}

// Switches off first, as `layer` may be one of the three. The native layer keeps its state.
void LayerManager::JustEnable(LayerSprite_SL& layer) {
    for (const Ref<LayerSprite_SL>& each : {movieParent, gameParent, messageParent})
        each->setTouchable(false);
    layer.setTouchable(true);
}

void LayerManager::UnenableAll() {
    for (const Ref<LayerSprite_SL>& each : {movieParent, gameParent, messageParent, nativeParent})
        each->setTouchable(false);
}

// Tips are left out, as they must never catch a touch.
void LayerManager::EnableAll() {
    for (const Ref<LayerSprite_SL>& each : {movieParent, gameParent, messageParent, nativeParent})
        each->setTouchable(true);
}

void LayerManager::upStage(double distance) {
    engine::App& app = engine::App::instance();
    for (const engine::Stage* stage : {&app.gameStage(), &app.overlayStage()}) {
        for (const Ref<engine::DisplayObject>& child : stage->children()) {
            // The height is noted at the first lift only. An object resting at 10 goes to -290 for
            // a lift of 300, and a second lift of 200 puts it at -190, not at -490.
            auto resting = std::ranges::find(m_resting, child, &Resting::object);
            if (resting == m_resting.end())
                resting = m_resting.insert(resting, {child, child->y()});
            child->setY(resting->y - distance);
        }
    }
}

void LayerManager::restoreStage() {
    // The list is emptied as it is taken, so the next lift notes fresh heights. Its references
    // keep objects alive that have left the stage meanwhile.
    for (const Resting& resting : std::exchange(m_resting, {}))
        resting.object->setY(resting.y);
}

} // namespace client
