#include "client/net/Codes.h"

namespace client {

std::string codeOf(const Value& reply) {
    const Value& ret = reply["ret"];
    return (ret.isText() || ret.isNumber() ? ret : reply["r"]).toText();
}

bool isDone(const Value& reply) {
    return codeOf(reply) == Codes::DONE;
}

} // namespace client
