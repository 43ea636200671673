#pragma once

#include <vector>

#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client {

using LayerSprite_SL = engine::Container;

// The fixed stack of layers in the game view: screens, then boxes and battles, then tips, then the frame.
class LayerManager {
public:
    static LayerManager& instance();
    LayerManager();
    ~LayerManager();

    engine::Ref<LayerSprite_SL> gameParent;
    engine::Ref<LayerSprite_SL> messageParent;
    engine::Ref<LayerSprite_SL> tipsParent; // Never touchable.
    engine::Ref<LayerSprite_SL> frameParent;
    engine::Ref<LayerSprite_SL> movieParent;  // The battle player puts this one on the message layer.
    engine::Ref<LayerSprite_SL> nativeParent; // On the overlay stage: the opening show, some texts.

    void InitGameView(engine::Container& view);
    engine::Container* gameView() const { return m_view; }

    // The pictures above and below the design surface; calling it again renews their texture.
    void createFrame();

    void JustEnable(LayerSprite_SL& layer);
    void UnenableAll();
    void EnableAll();

    // Lifts everything for the soft keyboard, in device pixels; a second lift starts from the resting place.
    void upStage(double distance);
    void restoreStage();

private:
    struct Resting {
        engine::Ref<engine::DisplayObject> object;
        double y;
    };

    engine::Container* m_view = nullptr;
    std::vector<engine::Ref<engine::Image>> m_frame;
    std::vector<Resting> m_resting;
};

} // namespace client
