#pragma once

#include "client/Basics.h"

namespace client::entry {

// Hears what a film tells about itself; the trace shows all but its size and length.
class StreamClient {
public:
    void onMetaData(const Value&) {}
    void onXMPData(const Value& info) { tell(info); }
    void onPlayStatus(const Value& info) { tell(info); }
    void onSeekPoint(const Value& info) { tell(info); }

private:
    static void tell(const Value& info);
};

} // namespace client::entry
