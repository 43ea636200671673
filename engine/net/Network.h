#pragma once

#include <memory>

namespace engine {

class Transfer;

// Carries transfers over real connections, without ever waiting for one.
class Network {
public:
    Network();
    ~Network();

    void start(Transfer& transfer);
    void update(); // Moves what can be moved now. Callbacks wait for the transfers' `report`.

private:
    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine
