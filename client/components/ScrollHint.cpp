#include "client/components/ScrollHint.h"

#include <numbers>

#include "client/components/Pictures.h"

namespace client {

Ref<engine::Image> upperScrollHint() {
    auto hint = make<engine::Image>(kCommon["list/more"]);
    hint->setPivotToCenter();
    hint->setTouchable(false);
    return hint;
}

Ref<engine::Image> lowerScrollHint() {
    auto hint = upperScrollHint();
    hint->setRotation(std::numbers::pi);
    return hint;
}

} // namespace client
