#pragma once

#include <functional>

namespace client {

class ItemStore;

// The seven stores together, as the login needs them.
class ItemStores {
public:
    // Reads all files, then compares each store with the server. Open no screen that may give goods before
    // `onRead`. Both are called once, whatever the server answers.
    static void load(std::function<void()> onRead, std::function<void()> onSynchronised);

    // A store whose comparison has failed is compared again: a few times by the clock, then before each
    // screen.
    static void onCompared(ItemStore& store, bool isCurrent);
    static void doubtAll(); // They are compared before the next screen.
    // Calls back at once, or after one more comparison, even if that has failed.
    static void whenCurrent(std::function<void()> done);
};

} // namespace client
