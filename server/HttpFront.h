#pragma once

#include <atomic>
#include <functional>
#include <list>
#include <string>

#include "server/HttpRequest.h"

namespace server {

// Takes requests on a loopback port and gives each one its reply. All connections share one thread, and none
// waits for another: a slow or silent client holds up nobody.
class HttpFront {
public:
    using Handler = std::function<HttpReply(const HttpRequest& request)>;

    HttpFront(int port, Handler handler); // Port 0: any that is free. Throws when it is taken.
    ~HttpFront();
    HttpFront(const HttpFront&) = delete;
    HttpFront& operator=(const HttpFront&) = delete;

    int port() const { return m_port; }
    void run(); // Until somebody, on any thread or in a signal, calls `stop`.
    void stop();

private:
    struct Connection {
        int socket;
        double deadline;
        std::string received = {};
        std::string reply = {};
        std::size_t sent = 0;
        bool isAnswered = false; // What still comes is thrown away.
    };

    void accept();
    // Each returns false when the connection can be closed, because it is done or has failed.
    bool serve(Connection& connection);
    bool receive(Connection& connection);
    bool send(Connection& connection);
    bool drain(Connection& connection);
    void answer(Connection& connection);

    Handler m_handler;
    int m_listener;
    int m_wake[2]; // A pipe: writing ends the wait.
    int m_port = 0;
    std::atomic<bool> m_isStopped = false;
    std::list<Connection> m_connections;
};

} // namespace server
