#pragma once

#include <cstddef>

#include "engine/base/Result.h"
#include "engine/web/PageMessage.h"

namespace engine {

// A process of its own for one page, which may crash, hang or want all memory. It has no files and no
// network, and ends with this object, or with the game in whatever way.
class PageProcess {
public:
    // Call it before the program has a window or other threads: a program with these can't be copied soundly.
    // Each page gets a copy of the program as it is now.
    static void prepare();

    PageProcess() = default;
    ~PageProcess();
    PageProcess(const PageProcess&) = delete;
    PageProcess& operator=(const PageProcess&) = delete;

    void start();
    bool isRunning() const { return m_socket >= 0; }
    // Waits for the answer: call it on a worker. Fails when that takes too long, when more than `most` bytes
    // would come, and ever after.
    Result<PageMessage> ask(const PageMessage& question, std::size_t most);
    void end(); // On any thread: whoever waits for an answer gets a failure at once.

private:
    int m_socket = -1;
};

} // namespace engine
