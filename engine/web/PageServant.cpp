#include "engine/web/PageServant.h"

#include <fcntl.h>
#include <pango/pangocairo.h>
#include <sched.h>
#include <seccomp.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/socket.h>
#include <sys/time.h>
#include <unistd.h>

#include <csignal>
#include <fstream>
#include <memory>
#include <optional>

#include "engine/app/Process.h"
#include "engine/base/Text.h"
#include "engine/text/Canvas.h"
#include "engine/text/Fonts.h"
#include "engine/web/PageLayout.h"
#include "engine/web/PageMessage.h"

namespace engine {
namespace {

constexpr rlim_t kMemory = 512 << 20;
// Of work for one answer, however busy the machine is. Honest pages take some milliseconds.
constexpr itimerval kTime{.it_value = {.tv_sec = 4}};

// To count, to take memory, to have threads, and to talk through an open socket. Cairo asks for `access` to
// its font each time, but never opens it again.
constexpr int kCalls[] = {
    SCMP_SYS(recvfrom),       SCMP_SYS(sendto),      SCMP_SYS(mmap),          SCMP_SYS(munmap),
    SCMP_SYS(mremap),         SCMP_SYS(mprotect),    SCMP_SYS(madvise),       SCMP_SYS(brk),
    SCMP_SYS(futex),          SCMP_SYS(sched_yield), SCMP_SYS(clock_gettime), SCMP_SYS(getrandom),
    SCMP_SYS(rt_sigprocmask), SCMP_SYS(sigaltstack), SCMP_SYS(rt_sigreturn),  SCMP_SYS(set_robust_list),
    SCMP_SYS(rseq),           SCMP_SYS(gettid),      SCMP_SYS(getpid),        SCMP_SYS(sched_getaffinity),
    SCMP_SYS(access),         SCMP_SYS(faccessat),   SCMP_SYS(exit),          SCMP_SYS(exit_group),
    SCMP_SYS(setitimer)};

int s_socket;

void endWhenLeft(int) {
    char next;
    if (recv(s_socket, &next, 1, MSG_PEEK | MSG_DONTWAIT) == 0)
        _exit(0);
}

// Also in the midst of work, when nobody reads the socket.
void endWithGame(int socket) {
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    s_socket = socket;
    std::signal(SIGIO, endWhenLeft);
    fcntl(socket, F_SETOWN, getpid());
    fcntl(socket, F_SETFL, O_ASYNC);
}

// Later no file can be opened. So both faces are loaded now, and these texts never let them go.
void loadFonts() {
    const Canvas canvas(1, 1);
    for (bool isBold : {false, true}) {
        PangoLayout* layout = pango_layout_new(Fonts::instance().context());
        pango_layout_set_font_description(layout, Fonts::instance().describe(16, isBold, false).get());
        pango_layout_set_text(layout, "字", -1);
        pango_cairo_show_layout(canvas.cairo(), layout);
    }
}

PageMessage answer(std::unique_ptr<PageLayout>& page, PageMessage question) {
    const std::array<double, 5>& n = question.numbers;
    if (question.kind == PageMessage::Kind::Page)
        page = std::make_unique<PageLayout>(std::move(question.bytes), std::move(question.address));
    PageMessage answer{.kind = question.kind};
    switch (question.kind) {
        case PageMessage::Kind::Page:
            break;
        case PageMessage::Kind::File:
            page->addFile(question.address, std::move(question.bytes));
            break;
        case PageMessage::Kind::Arrange: {
            page->setView({n[0], n[1]});
            const Size size = page->size();
            answer.numbers = {size.width, size.height, static_cast<double>(page->missingStyleSheets())};
            answer.address = join(page->takeWanted(), "\n");
            break;
        }
        case PageMessage::Kind::Paint: {
            const Bitmap picture = page->paint({n[0], n[1], n[2], n[3]}, n[4]);
            answer.bytes.assign(picture.pixels.begin(), picture.pixels.end());
            break;
        }
        case PageMessage::Kind::Link:
            answer.address = page->linkAt({n[0], n[1]});
            break;
        case PageMessage::Kind::Anchor:
            answer.numbers = {page->topOf(question.address)};
            break;
    }
    return answer;
}

} // namespace

void servePage(int socket) {
    endWithGame(socket);
    keepFreedMemory(); // Halves the time of painting.
    loadFonts();
    giveUpRights();
    std::unique_ptr<PageLayout> page;
    while (std::optional<PageMessage> question = receiveMessage(socket, SIZE_MAX)) {
        setitimer(ITIMER_PROF, &kTime, nullptr); // Its signal ends the process.
        sendMessage(socket, answer(page, std::move(*question)));
    }
    _exit(0);
}

void giveUpRights() {
    std::size_t pages = 0;
    std::ifstream("/proc/self/statm") >> pages;
    const rlim_t most = pages * static_cast<rlim_t>(sysconf(_SC_PAGESIZE)) + kMemory;
    const rlimit memory{most, most};
    setrlimit(RLIMIT_AS, &memory);
    prctl(PR_SET_DUMPABLE, 0); // A crash is nothing that the system must keep a record of.

    const scmp_filter_ctx rights = seccomp_init(SCMP_ACT_ERRNO(EPERM));
    seccomp_attr_set(rights, SCMP_FLTATR_CTL_TSYNC, 1); // Pango has a thread, too.
    for (int call : kCalls)
        seccomp_rule_add(rights, SCMP_ACT_ALLOW, call, 0);
    // A thread, but no process. What `clone3` makes can't be seen from here; without it, `clone` is tried.
    seccomp_rule_add(rights, SCMP_ACT_ALLOW, SCMP_SYS(clone), 1,
                     SCMP_A0(SCMP_CMP_MASKED_EQ, CLONE_THREAD, CLONE_THREAD));
    seccomp_rule_add(rights, SCMP_ACT_ERRNO(ENOSYS), SCMP_SYS(clone3), 0);
    if (seccomp_load(rights) != 0)
        _exit(1);
}

} // namespace engine
