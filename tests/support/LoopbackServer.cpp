/*
 * Answers one connection after another on a thread of its own: it accepts, reads up to the blank
 * line that ends the head, asks the script, sends the reply and closes. Connections that get no
 * reply stay open in m_silent until the destructor closes them.
 */
#include "tests/support/LoopbackServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <stdexcept>

namespace engine {

LoopbackServer::LoopbackServer(Script script)
    : m_script(std::move(script)), m_listener(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof place;
    auto* address = reinterpret_cast<sockaddr*>(&place);
    // The port was left at 0, so the system picks a free one, and getsockname() reads it back into
    // `place`.
    if (::bind(m_listener, address, size) != 0 || ::listen(m_listener, 8) != 0 ||
        ::getsockname(m_listener, address, &size) != 0)
        throw std::runtime_error("no loopback port");
    m_port = ntohs(place.sin_port);
    m_thread = std::thread([this] { serve(); });
}

LoopbackServer::~LoopbackServer() {
    ::shutdown(m_listener, SHUT_RDWR); // Wakes the thread.
    // From here on the thread no longer adds to m_silent, so the loop below needs no lock.
    m_thread.join();
    ::close(m_listener);
    for (int connection : m_silent)
        ::close(connection);
}

void LoopbackServer::serve() {
    for (int connection; (connection = ::accept(m_listener, nullptr, nullptr)) >= 0;) {
        std::string request;
        char buffer[65536];
        // `got` starts at 1 only to enter the loop. When the peer closes or recv() fails, the
        // script gets what has come so far.
        for (ssize_t got = 1; got > 0 && request.find("\r\n\r\n") == request.npos;) {
            got = ::recv(connection, buffer, sizeof buffer, 0);
            request.append(buffer, got > 0 ? got : 0);
        }
        std::optional<std::string> reply = m_script(request);
        if (!reply) {
            m_silent.push_back(connection);
            continue;
        }
        for (std::size_t sent = 0; sent < reply->size();) {
            ssize_t put = ::send(connection, reply->data() + sent, reply->size() - sent, MSG_NOSIGNAL);
            if (put <= 0)
                break;
            sent += put;
        }
        ::close(connection);
    }
}

} // namespace engine
