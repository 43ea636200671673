/*
 * Wraps reply callbacks so that what a reply brings the player is handed to `GoodsHelper` or
 * another effect, apart from what the view does with it. `crediting` only builds such an effect
 * and leaves the order to `settling`.
 */
#include "client/components/Crediting.h"

#include "client/managers/GoodsHelper.h"
#include "client/net/Codes.h"

namespace client {

RequestInfo::Callback crediting(std::string field, RequestInfo::Callback then) {
    auto credit = [field = std::move(field)](const Value& reply) {
        // A single object becomes a list of one, so the loop serves both shapes.
        const Value all = reply[field].isList() ? reply[field] : Value::list({reply[field]});
        for (const Value& goods : all.items())
            GoodsHelper::getGoods(goods);
    };
    return settling(credit, std::move(then));
}

RequestInfo::Callback settling(RequestInfo::Callback settle, RequestInfo::Callback then) {
    return [settle = std::move(settle), then = std::move(then)](const Value& reply) {
        // The effect runs before `then`, so the view already finds it done.
        if (isDone(reply))
            settle(reply);
        then(reply);
    };
}

RequestInfo::Callback creditingWhenLate(engine::Bound<RequestInfo::Callback> toView,
                                        std::function<bool(const Value& reply)> isDue) {
    return [toView = std::move(toView), isDue = std::move(isDue)](const Value& reply) {
        // Asked when the reply arrives, not when the request is made. An empty `isDue` counts as
        // due.
        if (toView.life->living())
            toView(reply);
        else if (!isDue || isDue(reply))
            GoodsHelper::getGoods(reply["reward"]);
    };
}

} // namespace client
