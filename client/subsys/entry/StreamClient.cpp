#include "client/subsys/entry/StreamClient.h"

#include "engine/base/Trace.h"

namespace client::entry {

void StreamClient::tell(const Value& info) {
    for (const auto& [key, value] : info.entries())
        engine::trace(key + " " + value.toText());
}

} // namespace client::entry
