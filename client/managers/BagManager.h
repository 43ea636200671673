#pragma once

namespace client {

// Accepts the server's message that the bag has changed, and does nothing with it: the stores change with
// goods, with sales, and when they are compared with the server.
class BagManager {
public:
    static BagManager& instance();
    void init();
};

} // namespace client
