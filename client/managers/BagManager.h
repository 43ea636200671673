#pragma once

namespace client {

// Takes the server's word that the bag has changed, and leaves it at that: stores change with goods, sales
// and the comparison at login.
class BagManager {
public:
    static BagManager& instance();
    void init();
};

} // namespace client
