#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"

namespace client {

// The text form of what goes over the wire: plain JSON. Also reads the texts that replies carry inside, as
// battle records.
class ProtocolHelper {
public:
    static std::string Encode(const Value& value);
    static std::string EncodeStr(std::string_view text);
    static Value Decode(std::string_view text); // Null, and a line in the trace, when it is no JSON.
    // Takes out the fields that are null, at any depth: so some servers answer where something is missing.
    // Ids stay, as that one is listed says something already. In a change that a server pushes, null is the
    // new value.
    static void DropNulls(Value value);

    // The same, but not readable at a glance. Anybody can turn it back, so no secret is safe in it.
    static std::string EncodeTurned(const Value& value);
    static Value DecodeTurned(std::string_view text);
};

} // namespace client
