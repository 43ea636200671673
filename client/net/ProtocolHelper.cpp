#include "client/net/ProtocolHelper.h"

#include "engine/base/Json.h"
#include "engine/base/Trace.h"

namespace client {

std::string ProtocolHelper::Encode(const Value& value) {
    return engine::writeJson(value);
}

std::string ProtocolHelper::EncodeStr(std::string_view text) {
    return engine::writeJson(text);
}

Value ProtocolHelper::Decode(std::string_view text) {
    engine::Result<Value> value = engine::parseJson(text);
    if (value)
        return *value;
    // Without the reason, which may quote the text: that can hold a session key.
    engine::traceError("a text of " + std::to_string(text.size()) + " bytes is no JSON");
    return {};
}

} // namespace client
