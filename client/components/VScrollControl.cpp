#include "client/components/VScrollControl.h"

#include "engine/app/App.h"

namespace client {

namespace {

constexpr double kBlinkSeconds = 0.5;

} // namespace

VScrollControl::VScrollControl(Ref<engine::DisplayObject> topControl,
                               Ref<engine::DisplayObject> bottomControl)
    : m_arrows{Arrow{std::move(topControl)}, Arrow{std::move(bottomControl)}} {
    for (const Arrow& arrow : m_arrows)
        addChild(arrow.picture);
}

VScrollControl::~VScrollControl() = default;

void VScrollControl::setState(int value) {
    if (value < 0 || value > 3)
        return;
    show(m_arrows[0], value & 1);
    show(m_arrows[1], value & 2);
}

void VScrollControl::updatePosition(double xTop, double yTop, double xBottom, double yBottom) {
    m_arrows[0].picture->setPosition({xTop, yTop});
    m_arrows[1].picture->setPosition({xBottom, yBottom});
}

// A blink that was broken off goes on where it was.
void VScrollControl::show(Arrow& arrow, bool isVisible) {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    arrow.picture->setVisible(isVisible);
    if (!isVisible) {
        if (arrow.blink)
            clock.remove(*arrow.blink);
        return;
    }
    if (!arrow.blink) {
        engine::TweenOptions options{
            .seconds = kBlinkSeconds, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear};
        arrow.blink = make<engine::Tween>(*arrow.picture, options,
                                          std::vector<engine::Goal>{{engine::Property::Alpha, 0}});
    }
    clock.add(arrow.blink);
}

} // namespace client
