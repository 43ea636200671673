#pragma once

#include <functional>

#include "client/Basics.h"
#include "client/components/GameButton.h"

namespace client {

// The two buttons that turn a page.
class PageControl final : public engine::Container {
public:
    PageControl(Ref<engine::Button> leftControl, Ref<engine::Button> rightControl);
    ~PageControl() override;

    std::function<void()> onLeft;
    std::function<void()> onRight;

    void setState(int value); // 0 none, 1 left, 2 right, 3 both.
    void updatePosition(double xLeft, double yLeft, double xRight, double yRight);

private:
    Ref<engine::Button> m_left;
    Ref<engine::Button> m_right;
};

} // namespace client
