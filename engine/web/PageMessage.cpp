/*
 * Carries messages over a stream socket, which keeps no borders between them. So a `Head` of fixed
 * size goes first and tells how long the address and the bytes after it are. The head travels as
 * raw memory, so both ends need the same layout of it, as copies of one program have.
 */
#include "engine/web/PageMessage.h"

#include <sys/socket.h>

#include <cerrno>

namespace engine {
namespace {

// What goes before the bytes.
struct Head {
    PageMessage::Kind kind;
    std::array<double, 5> numbers;
    std::uint64_t addressSize;
    std::uint64_t bytesSize;
};

// Calls `step(begin, size)`, which answers as `send` and `recv` do, until all is done.
template <class Step>
bool doAll(std::size_t size, Step step) {
    // One step may move less than it was asked to: when 60 of 100 bytes are done, the next begins
    // at 60 with 40 left. An interrupted call is repeated; a closed end, a timeout or another
    // error gives false. Size 0 succeeds without a call.
    for (std::size_t done = 0; done < size;) {
        const ssize_t some = step(done, size - done);
        if (some > 0)
            done += static_cast<std::size_t>(some);
        else if (some == 0 || errno != EINTR)
            return false;
    }
    return true;
}

bool sendAll(int socket, const void* data, std::size_t size) {
    return doAll(size, [&](std::size_t begin, std::size_t left) {
        // Without MSG_NOSIGNAL, writing to a closed socket would raise SIGPIPE, which by default
        // ends the process, instead of giving an error.
        return send(socket, static_cast<const char*>(data) + begin, left, MSG_NOSIGNAL);
    });
}

bool receiveAll(int socket, void* data, std::size_t size) {
    return doAll(size, [&](std::size_t begin, std::size_t left) {
        return recv(socket, static_cast<char*>(data) + begin, left, 0);
    });
}

bool receiveText(int socket, std::string& text, std::size_t size) {
    text.resize(size);
    return receiveAll(socket, text.data(), size);
}

} // namespace

bool sendMessage(int socket, const PageMessage& message) {
    const Head head{message.kind, message.numbers, message.address.size(), message.bytes.size()};
    return sendAll(socket, &head, sizeof head) &&
           sendAll(socket, message.address.data(), message.address.size()) &&
           sendAll(socket, message.bytes.data(), message.bytes.size());
}

std::optional<PageMessage> receiveMessage(int socket, std::size_t most) {
    Head head{};
    // The sizes are checked before memory is taken for them. With `most` 0, both texts must be
    // empty.
    if (!receiveAll(socket, &head, sizeof head) || head.addressSize > most || head.bytesSize > most)
        return {};
    PageMessage message{.kind = head.kind, .numbers = head.numbers};
    if (!receiveText(socket, message.address, head.addressSize) ||
        !receiveText(socket, message.bytes, head.bytesSize))
        return {};
    return message;
}

} // namespace engine
