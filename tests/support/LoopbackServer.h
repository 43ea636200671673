#pragma once

#include <functional>
#include <optional>
#include <string>
#include <thread>
#include <vector>

namespace engine {

// A web server on a loopback port that sends exactly what a test tells it to.
class LoopbackServer {
public:
    // Gets the request's head. What it returns is sent, and the connection is closed. If it returns nothing,
    // the connection stays open and silent.
    using Script = std::function<std::optional<std::string>(const std::string& request)>;
    explicit LoopbackServer(Script script);
    ~LoopbackServer();

    std::string address() const { return "http://127.0.0.1:" + std::to_string(m_port); }

private:
    void serve();

    Script m_script;
    int m_listener;
    int m_port = 0;
    std::vector<int> m_silent;
    std::thread m_thread;
};

} // namespace engine
