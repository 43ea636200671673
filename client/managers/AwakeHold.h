#pragma once

#include <memory>

namespace client {

// One asker's wish that the device stays awake. It may sleep once nobody wishes that any more.
class AwakeHold final {
public:
    AwakeHold() = default;
    AwakeHold(const AwakeHold&) = delete;
    AwakeHold& operator=(const AwakeHold&) = delete;
    ~AwakeHold() { set(false); }

    void set(bool isHeld); // The same twice changes nothing.
    static int count();    // Of all askers.

private:
    struct Holds;
    struct Shared;

    std::shared_ptr<Holds> m_holds; // Set while it is held. Shared, as an asker may outlive the services.
};

} // namespace client
