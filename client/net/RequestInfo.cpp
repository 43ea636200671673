/*
 * Packs a command's type, call id, parameters and time together.
 */
#include "client/net/RequestInfo.h"

namespace client {

Value RequestInfo::ToObj() const {
    return Value::object({{"m", type}, {"c", callid}, {"p", parmas}, {"st", serverTime}});
}

} // namespace client
