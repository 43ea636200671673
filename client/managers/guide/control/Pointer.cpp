/*
 * Swings a picture between y = reach and y = -reach inside its container; the tween is made on the
 * first arrival on the stage, then paused on leaving and resumed on return.
 */
#include "client/managers/guide/control/Pointer.h"

#include "client/managers/guide/control/Atlas.h"
#include "engine/app/App.h"
#include "engine/display/Image.h"

namespace client::guide {

namespace {

constexpr double kBobSeconds = 0.2;

} // namespace

Bobbing::Bobbing(std::string_view picture, double reach) {
    engine::Image* image = add<engine::Image>({0, reach}, kGuide[picture]).get();
    image->setPivot({image->width() / 2, image->width() / 2});
    on(engine::event::kAddedToStage, [this, image, reach] {
        if (m_bob)
            return m_bob->resume();
        // For a reach of 10 the picture starts at 10, where it was added, and heads for -10.
        m_bob = engine::App::instance().gameClock().tween(
            *image, {.seconds = kBobSeconds, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear},
            {{engine::Property::Y, -reach}});
    });
    on(engine::event::kRemovedFromStage, [this] {
        if (m_bob)
            m_bob->pause();
    });
}

} // namespace client::guide
