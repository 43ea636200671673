/*
 * Keeps two arrows as children of one container and gives a visible arrow a tween that swings its
 * scale or its alpha. setState chooses which arrows are seen, and show does the work for one of
 * them: it makes the tween at first need, then adds it to the game clock or takes it off.
 */
#include "client/components/VScrollControl.h"

#include "engine/app/App.h"

namespace client {

namespace {

constexpr double kSwingSeconds = 0.5;
constexpr double kPulseScale = 1.2;

} // namespace

VScrollControl::VScrollControl(Ref<engine::DisplayObject> topControl,
                               Ref<engine::DisplayObject> bottomControl, Signal signal)
    : m_arrows{Arrow{std::move(topControl)}, Arrow{std::move(bottomControl)}}, m_signal(signal) {
    for (const Arrow& arrow : m_arrows)
        addChild(arrow.picture);
}

VScrollControl::~VScrollControl() = default;

void VScrollControl::setState(int value) {
    // Values outside 0 to 3 leave both arrows as they are.
    if (value < 0 || value > 3)
        return;
    // The value is a bit mask: 2 has the low bit clear and the next one set, so the top arrow
    // hides and the bottom one shows.
    show(m_arrows[0], value & 1);
    show(m_arrows[1], value & 2);
}

void VScrollControl::updatePosition(double xTop, double yTop, double xBottom, double yBottom) {
    m_arrows[0].picture->setPosition({xTop, yTop});
    m_arrows[1].picture->setPosition({xBottom, yBottom});
}

// An arrow that was hidden goes on with its motion where it stopped.
void VScrollControl::show(Arrow& arrow, bool isVisible) {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    arrow.picture->setVisible(isVisible);
    if (!isVisible) {
        // An arrow that has never been shown has no motion yet.
        if (arrow.motion)
            clock.remove(*arrow.motion);
        return;
    }
    if (!arrow.motion) {
        engine::TweenOptions options{
            .seconds = kSwingSeconds, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear};
        const engine::Goal goal = m_signal == Signal::Pulse
                                      ? engine::Goal{engine::Property::Scale, kPulseScale}
                                      : engine::Goal{engine::Property::Alpha, 0};
        arrow.motion = make<engine::Tween>(*arrow.picture, options, std::vector{goal});
    }
    clock.add(arrow.motion);
}

} // namespace client
