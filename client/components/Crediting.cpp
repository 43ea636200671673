#include "client/components/Crediting.h"

#include "client/components/Say.h"
#include "client/managers/GoodsHelper.h"

namespace client {

RequestInfo::Callback crediting(std::string field, RequestInfo::Callback then) {
    return [field = std::move(field), then = std::move(then)](const Value& reply) {
        if (isDone(reply)) {
            const Value all = reply[field].isList() ? reply[field] : Value::list({reply[field]});
            for (const Value& goods : all.items())
                GoodsHelper::getGoods(goods);
        }
        then(reply);
    };
}

} // namespace client
