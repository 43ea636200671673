#include "client/components/PageControl.h"

#include "client/utils/Hooks.h"

namespace client {

PageControl::PageControl(Ref<engine::Button> leftControl, Ref<engine::Button> rightControl)
    : m_left(std::move(leftControl)), m_right(std::move(rightControl)) {
    addChild(m_left);
    addChild(m_right);
    m_left->onClick(whileAlive([this] { tell(onLeft); }));
    m_right->onClick(whileAlive([this] { tell(onRight); }));
}

PageControl::~PageControl() = default;

void PageControl::setState(int value) {
    if (value < 0 || value > 3)
        return;
    m_left->setVisible(value & 1);
    m_right->setVisible(value & 2);
}

void PageControl::updatePosition(double xLeft, double yLeft, double xRight, double yRight) {
    m_left->setPosition({xLeft, yLeft});
    m_right->setPosition({xRight, yRight});
}

} // namespace client
