#pragma once

#include <functional>

namespace client {

// The seven stores together, as the login needs them.
class ItemStores {
public:
    // Reads all files, then compares each store with the server. Open no screen that may give goods before
    // `onRead`. Both are called once, whatever the server answers.
    static void load(std::function<void()> onRead, std::function<void()> onSynchronised);
    static void compare(std::function<void()> done);
};

} // namespace client
