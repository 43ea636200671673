#include "client/components/Motion.h"

#include "engine/app/App.h"

namespace client {

Ref<engine::DelayedCall> later(engine::Living& owner, double seconds, std::function<void()> call) {
    return engine::App::instance().gameClock().delay(seconds, owner.whileAlive(std::move(call)));
}

Ref<engine::Tween> move(engine::DisplayObject& object, engine::TweenOptions options,
                        std::vector<engine::Goal> goals) {
    return engine::App::instance().gameClock().tween(object, std::move(options), std::move(goals));
}

} // namespace client
