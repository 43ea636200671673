#include "engine/web/PageProcess.h"

#include <fcntl.h>
#include <sys/socket.h>
#include <sys/time.h>
#include <unistd.h>

#include <array>
#include <csignal>
#include <cstring>

#include "engine/web/PageServant.h"

namespace engine {
namespace {

constexpr timeval kPatience{.tv_sec = 60}; // A process that works without end is stopped much sooner.

int s_copier = -1; // Leads to the process that makes the others.

// One file in a message of one byte.
struct Parcel {
    char byte = 0;
    iovec content{&byte, 1};
    alignas(cmsghdr) std::array<char, CMSG_SPACE(sizeof(int))> room{};
    msghdr message{
        .msg_iov = &content, .msg_iovlen = 1, .msg_control = room.data(), .msg_controllen = room.size()};
};

bool sendFile(int socket, int file) {
    Parcel parcel;
    cmsghdr* label = CMSG_FIRSTHDR(&parcel.message);
    label->cmsg_level = SOL_SOCKET;
    label->cmsg_type = SCM_RIGHTS;
    label->cmsg_len = CMSG_LEN(sizeof file);
    std::memcpy(CMSG_DATA(label), &file, sizeof file);
    return sendmsg(socket, &parcel.message, MSG_NOSIGNAL) == 1;
}

// -1 when nobody can send one any more.
int receiveFile(int socket) {
    Parcel parcel;
    int file = -1;
    if (recvmsg(socket, &parcel.message, 0) == 1) {
        if (const cmsghdr* label = CMSG_FIRSTHDR(&parcel.message))
            std::memcpy(&file, CMSG_DATA(label), sizeof file);
    }
    return file;
}

// Keeps only this file, as number 3. What the libraries print goes nowhere.
int keepOnly(int file) {
    const int kept = STDERR_FILENO + 1;
    dup2(file, kept);
    const int nowhere = open("/dev/null", O_RDWR);
    for (int standard : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO})
        dup2(nowhere, standard);
    close_range(kept + 1, ~0u, 0);
    return kept;
}

// Makes a process for each socket that arrives, until the game is gone.
[[noreturn]] void copyForEachPage(int orders) {
    orders = keepOnly(orders);
    std::signal(SIGCHLD, SIG_IGN); // Nobody asks how they ended.
    for (int page = receiveFile(orders); page >= 0; page = receiveFile(orders)) {
        if (fork() == 0)
            servePage(keepOnly(page));
        close(page);
    }
    _exit(0);
}

} // namespace

void PageProcess::prepare() {
    int ends[2];
    if (s_copier >= 0 || socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0)
        return;
    if (fork() == 0)
        copyForEachPage(ends[1]);
    close(ends[1]);
    s_copier = ends[0];
}

void PageProcess::start() {
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0)
        return;
    for (int limit : {SO_RCVTIMEO, SO_SNDTIMEO})
        setsockopt(ends[0], SOL_SOCKET, limit, &kPatience, sizeof kPatience);
    sendFile(s_copier, ends[1]);
    close(ends[1]);
    m_socket = ends[0];
}

PageProcess::~PageProcess() {
    if (m_socket >= 0)
        close(m_socket);
}

Result<PageMessage> PageProcess::ask(const PageMessage& question, std::size_t most) {
    if (sendMessage(m_socket, question)) {
        if (std::optional<PageMessage> answer = receiveMessage(m_socket, most))
            return std::move(*answer);
    }
    end();
    return Failure{"a web page cannot be shown"};
}

void PageProcess::end() {
    shutdown(m_socket, SHUT_RDWR);
}

} // namespace engine
