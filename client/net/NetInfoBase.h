#pragma once

#include <string>

#include "client/Basics.h"

namespace client {

// One message that the server sent by itself.
class NetInfoBase {
public:
    explicit NetInfoBase(Value entry) : m_source(std::move(entry)), m_msgType(m_source["m"].toText()) {}

    const std::string& msgType() const { return m_msgType; }
    const Value& params() const { return m_source["p"]; }
    const Value& source() const { return m_source; }

private:
    Value m_source;
    std::string m_msgType;
};

} // namespace client
