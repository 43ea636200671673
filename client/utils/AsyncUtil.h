#pragma once

#include <functional>
#include <string>
#include <variant>
#include <vector>

#include "client/net/RequestInfo.h"
#include "engine/base/Animatable.h"
#include "engine/display/DisplayObject.h"
#include "engine/net/Http.h"

namespace client {

// What a view or service has started and can still call off. `dispose` stops everything without letting it
// complete, then runs the clean-ups; the registry can be used again afterwards.
class AsyncUtil final {
public:
    // Tweens, delayed calls, playing animations: whatever a frame clock moves.
    void addAnimatable(Ref<engine::Animatable> animatable) { m_things.emplace_back(std::move(animatable)); }
    void addTween(Ref<engine::Animatable> tween) { addAnimatable(std::move(tween)); }
    // The server still executes the command; nobody hears the reply.
    void addRequestInfo(Ref<RequestInfo> request) { m_things.emplace_back(std::move(request)); }
    void addLoader(Ref<engine::HttpTransfer> loader) { m_things.emplace_back(std::move(loader)); }
    void addDisplayObject(Ref<engine::DisplayObject> object) { m_things.emplace_back(std::move(object)); }

    // Undoes what an effect has put up. Call `removeFunction` with the answer when the effect ends by itself.
    using CleanUp = int;
    CleanUp addFunction(std::function<void()> cleanUp);
    void removeFunction(CleanUp cleanUp);

    // Forgets the first entry of a thing, without stopping it.
    void removeObject(const engine::RefCounted& thing);
    void dispose();

private:
    struct Function {
        CleanUp id;
        std::function<void()> call;
    };
    using Thing = std::variant<Ref<engine::Animatable>, Ref<RequestInfo>, Ref<engine::HttpTransfer>,
                               Ref<engine::DisplayObject>, Function>;

    std::vector<Thing> m_things;
    CleanUp m_lastId = 0;
};

} // namespace client
