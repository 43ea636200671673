#include "client/utils/AsyncUtil.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

void stop(engine::Animatable& animatable) {
    engine::App& app = engine::App::instance();
    app.gameClock().remove(animatable);
    app.overlayClock().remove(animatable);
}

void stop(RequestInfo& request) {
    request.Cancel();
}

void stop(engine::HttpTransfer& loader) {
    loader.cancel();
}

void stop(engine::DisplayObject& object) {
    object.dispose();
}

} // namespace

AsyncUtil::CleanUp AsyncUtil::addFunction(std::function<void()> cleanUp) {
    m_things.emplace_back(Function{++m_lastId, std::move(cleanUp)});
    return m_lastId;
}

void AsyncUtil::removeFunction(CleanUp cleanUp) {
    std::erase_if(m_things, [&](const Thing& thing) {
        const Function* function = std::get_if<Function>(&thing);
        return function && function->id == cleanUp;
    });
}

void AsyncUtil::removeObject(const engine::RefCounted& wanted) {
    auto isWanted = [&](const auto& thing) {
        if constexpr (requires { thing.get(); })
            return static_cast<const engine::RefCounted*>(thing.get()) == &wanted;
        else
            return false;
    };
    auto found =
        std::ranges::find_if(m_things, [&](const Thing& thing) { return std::visit(isWanted, thing); });
    if (found != m_things.end())
        m_things.erase(found);
}

void AsyncUtil::dispose() {
    std::vector<Thing> things = std::exchange(m_things, {});
    std::vector<std::function<void()>> cleanUps;
    for (Thing& thing : things) {
        std::visit(
            [&](auto& kind) {
                if constexpr (requires { kind.get(); })
                    stop(*kind);
                else
                    cleanUps.push_back(std::move(kind.call));
            },
            thing);
    }
    for (const std::function<void()>& cleanUp : cleanUps)
        engine::guarded("clean-up", cleanUp);
}

} // namespace client
