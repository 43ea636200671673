/*
 * Serves HTTP on the loopback address with one `poll` loop over non-blocking sockets. `run` waits
 * for the wake pipe, the listener and all connections, then lets `serve` take each ready
 * connection one step further. A connection goes from `receive` through `answer` to `send` and
 * ends in `drain`; whether it has a reply and whether that is fully sent tell where it stands.
 * Each connection carries one request and is closed afterwards. The handler runs on the loop's
 * thread, so the others wait while it works.
 */
#include "server/HttpFront.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <stdexcept>
#include <vector>

#include "engine/base/Trace.h"

namespace server {

namespace {

constexpr std::size_t kLongestHead = 1024 * 1024;
constexpr std::size_t kPiece = 64 * 1024;
constexpr std::size_t kMostConnections = 256;
constexpr double kPatienceSeconds = 30; // Without a byte in either direction.
constexpr double kFarewellSeconds = 2;  // For the other side to close.
constexpr int kCheckMilliseconds = 1000;
constexpr std::string_view kEndOfHead = "\r\n\r\n";

// A steady clock, so that setting the system's time neither cuts connections off nor keeps them.
double now() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Reads `errno`, so ask right after the call that failed.
bool isForLater() {
    return errno == EAGAIN || errno == EWOULDBLOCK || errno == EINTR;
}

// Otherwise a web page whose host name was made to lead to this machine could read the replies. And no page
// may send commands, even if it can't read what they bring.
bool isOwnHost(const std::string& host, int port) {
    // The port belongs to it: on port 8080, "localhost:8080" passes and "localhost" alone does
    // not. `HttpRequest::read` has already made the host lower case.
    const std::string end = ":" + std::to_string(port);
    return host.empty() || host == "127.0.0.1" + end || host == "localhost" + end;
}

} // namespace

HttpFront::HttpFront(int port, Handler handler)
    : m_handler(std::move(handler)),
      m_listener(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0)) {
    // Lets a restarted server take its port again while old connections to it are still fading
    // out.
    const int yes = 1;
    ::setsockopt(m_listener, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(static_cast<std::uint16_t>(port));
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof place;
    auto* address = reinterpret_cast<sockaddr*>(&place);
    if (::bind(m_listener, address, size) != 0 || ::listen(m_listener, SOMAXCONN) != 0 ||
        ::getsockname(m_listener, address, &size) != 0 || ::pipe2(m_wake, O_CLOEXEC | O_NONBLOCK) != 0) {
        ::close(m_listener);
        throw std::runtime_error("cannot listen on port " + std::to_string(port));
    }
    // `getsockname` has filled in the real port, which matters when 0 was asked for. `isOwnHost`
    // compares with it.
    m_port = ntohs(place.sin_port);
}

HttpFront::~HttpFront() {
    for (const Connection& connection : m_connections)
        ::close(connection.socket);
    ::close(m_listener);
    ::close(m_wake[0]);
    ::close(m_wake[1]);
}

void HttpFront::stop() {
    // Set before the byte is written, so that the loop finds it when it wakes. It is never reset:
    // a later `run` returns at once.
    m_isStopped = true;
    // Neither blocks nor locks, so a signal handler may do it. If the pipe is full, the loop is
    // being woken anyway.
    [[maybe_unused]] auto ignored = ::write(m_wake[1], "", 1);
}

void HttpFront::run() {
    while (!m_isStopped) {
        std::vector<pollfd> waits{{m_wake[0], POLLIN, 0}, {m_listener, POLLIN, 0}};
        for (const Connection& connection : m_connections) {
            // Waits for room to send only while part of the reply is left. Otherwise `poll` would
            // return at once, again and again, for a socket that has nothing to send.
            const bool isSending = !connection.reply.empty() && !connection.isAnswered;
            waits.push_back({connection.socket, static_cast<short>(isSending ? POLLOUT : POLLIN), 0});
        }
        ::poll(waits.data(), waits.size(), kCheckMilliseconds);

        // The first two places are the pipe and the listener; the connections follow in the order
        // of the list. The list must therefore not change between filling `waits` and this loop,
        // except by the erasing here.
        std::size_t next = 2;
        for (auto it = m_connections.begin(); it != m_connections.end();) {
            // Deadlines are checked only for connections where nothing happened. `poll` returns
            // after a second at the latest, so a silent one is closed soon after its time.
            const bool stays = waits[next++].revents != 0 ? serve(*it) : it->deadline > now();
            if (!stays)
                ::close(it->socket);
            it = stays ? std::next(it) : m_connections.erase(it);
        }
        // Comes last, because `accept` adds connections that have no place in `waits` and may
        // remove the first.
        if (waits[1].revents != 0)
            accept();
    }
}

void HttpFront::accept() {
    // Takes everybody who is waiting. The listener doesn't block, so the call fails when nobody is
    // left.
    for (;;) {
        const int socket = ::accept4(m_listener, nullptr, nullptr, SOCK_CLOEXEC | SOCK_NONBLOCK);
        if (socket < 0)
            return;
        // The oldest connection is closed to make room.
        if (m_connections.size() == kMostConnections) {
            ::close(m_connections.front().socket);
            m_connections.pop_front();
        }
        m_connections.push_back({socket, now() + kPatienceSeconds});
    }
}

bool HttpFront::serve(Connection& connection) {
    if (connection.isAnswered)
        return drain(connection);
    return connection.reply.empty() ? receive(connection) : send(connection);
}

bool HttpFront::receive(Connection& connection) {
    char buffer[kPiece];
    const ssize_t got = ::recv(connection.socket, buffer, sizeof buffer, 0);
    // Zero means that the client has closed its side before its head was complete.
    if (got <= 0)
        return got < 0 && isForLater();
    // The end of the head may lie across two pieces.
    const std::size_t from = connection.received.size() < 3 ? 0 : connection.received.size() - 3;
    connection.received.append(buffer, got);
    connection.deadline = now() + kPatienceSeconds;
    // If the last piece ended in "\r\n\r" and this one starts with "\n", the search begins at
    // those three bytes and finds the end.
    const std::size_t end = connection.received.find(kEndOfHead, from);
    if (end != std::string::npos) {
        // Drops the end mark and all that came after it: a request's body is not read.
        connection.received.resize(end);
        answer(connection);
    } else if (connection.received.size() > kLongestHead) {
        connection.reply = HttpReply{.status = 414}.text();
    }
    // Tries to send at once, without another round of `poll`. An empty reply means that the head
    // is still incomplete.
    return connection.reply.empty() || send(connection);
}

void HttpFront::answer(Connection& connection) {
    // Stays 500 unless the handler returns a reply.
    HttpReply reply{.status = 500};
    const std::optional<HttpRequest> request = HttpRequest::read(connection.received);
    if (!request)
        reply.status = 400;
    else if (!isOwnHost(request->host, m_port) || request->isFromBrowser)
        reply.status = 403;
    else
        engine::guarded("a request", [&] { reply = m_handler(*request); });
    connection.reply = reply.text();
}

bool HttpFront::send(Connection& connection) {
    const std::string& reply = connection.reply;
    // May take only a part; `sent` remembers where to go on. Without MSG_NOSIGNAL, a client that
    // has gone would end the whole process with SIGPIPE.
    const ssize_t put = ::send(connection.socket, reply.data() + connection.sent,
                               reply.size() - connection.sent, MSG_NOSIGNAL);
    if (put < 0)
        return isForLater();
    connection.sent += put;
    connection.deadline = now() + kPatienceSeconds;
    if (connection.sent < reply.size())
        return true;
    // Don't close at once: while something that the client sent is unread, closing could lose the reply.
    connection.isAnswered = true;
    connection.deadline = now() + kFarewellSeconds;
    // Tells the client that the reply is complete, while its own side can still be read.
    return ::shutdown(connection.socket, SHUT_WR) == 0;
}

bool HttpFront::drain(Connection& connection) {
    char buffer[kPiece];
    const ssize_t got = ::recv(connection.socket, buffer, sizeof buffer, 0);
    // The deadline is not moved here, so a client that keeps sending is cut off after the farewell
    // time, too.
    return connection.deadline > now() && (got > 0 || (got < 0 && isForLater()));
}

} // namespace server
