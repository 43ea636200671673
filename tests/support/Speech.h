#pragma once

#include <string>

#include "client/Basics.h"

namespace client {

// How a server speaks where the protocol leaves it open. The running test's name decides, so that the tests
// hear more than one server, and each of them always the same. QEL_SPEECH=late,texts decides for all tests;
// "plain" leaves everything as the practice server says it.
class Speech {
public:
    Speech();

    // The entries of a reply, said in this way. `record` is what "U_SetUser" would tell now, if it may.
    Value say(const Value& entries, const Value& record) const;
    const std::string& ways() const { return m_ways; }

private:
    bool has(std::string_view way) const { return m_ways.find(way) != std::string::npos; }

    std::string m_ways;
};

} // namespace client
