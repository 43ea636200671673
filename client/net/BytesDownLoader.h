#pragma once

#include <cstdint>
#include <string>

#include "client/net/LEvent.h"
#include "engine/base/EventDispatcher.h"

namespace client {

// Fetches the bytes of a web address, or some of them. Raises "progress", then "complete" or "error".
class BytesDownLoader final : public engine::EventDispatcher {
public:
    // Both ends are included; 0 and 0 ask for everything.
    void downLoad(std::string url, std::int64_t start = 0, std::int64_t end = 0);

    const std::string& byteArray() const { return m_byteArray; }

private:
    std::string m_byteArray;
};

} // namespace client
