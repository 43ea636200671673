/*
 * Runs the list of GET requests. get and download only queue a transfer; update sends it, to the
 * handler if one is set and otherwise to the network, passes on handler answers that are due,
 * moves the network and then lets the transfers report. Those that are done leave the list at the
 * end of update.
 */
#include "engine/net/Http.h"

#include <algorithm>
#include <vector>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/base/Trace.h"
#include "engine/net/Network.h"
#include "engine/net/Transfer.h"

namespace engine {

struct Http::Data {
    struct Running {
        Ref<Transfer> transfer;
        bool isSent = false;
        // From the handler that stands for the network.
        std::optional<Answer> answer = {};
        // In the run's milliseconds; it counts only once `answer` is set.
        double due = 0;
    };

    std::vector<Running> running;
    Handler handler;
    Network network;

    void send(std::size_t position);
    static void answer(const Running& request);
};

void Http::Data::send(std::size_t position) {
    // Stays set when the handler gives no answer: the request isn't offered again, and ends by the
    // silence limit in Transfer.
    running[position].isSent = true;
    Ref<Transfer> transfer = running[position].transfer;
    if (!handler) {
        network.start(*transfer);
        return;
    }
    std::optional<Answer> answer;
    guarded("http handler", [&] { answer = handler(transfer->request()); });
    // Looked up again by its position, because the handler may have added requests.
    Running& request = running[position];
    request.answer = std::move(answer);
    // At 5,000 ms, a delay of 0.25 seconds makes the answer due at 5,250.
    if (request.answer)
        request.due =
            static_cast<double>(Time::instance().milliseconds()) + request.answer->delaySeconds * 1000;
}

// Feeds the transfer in the order the network does: status and size first, then the bytes, then
// the end, which decides by the status.
void Http::Data::answer(const Running& request) {
    const HttpReply& reply = request.answer->reply;
    request.transfer->setStatus(reply.status);
    request.transfer->expect(static_cast<std::int64_t>(reply.body.size()));
    request.transfer->receive(reply.body);
    request.transfer->end(reply.isCutOff);
}

Http& Http::instance() {
    return service<Http>();
}

Http::Http() : m_data(std::make_unique<Data>()) {}

Http::~Http() = default;

Ref<HttpTransfer> Http::get(HttpRequest request, Done done, Progress progress) {
    // The empty file name keeps the body in memory.
    return download(std::move(request), "", std::move(done), std::move(progress));
}

Ref<HttpTransfer> Http::download(HttpRequest request, std::string file, Done done, Progress progress) {
    Ref<Transfer> transfer =
        make<Transfer>(std::move(request), std::move(file), std::move(done), std::move(progress));
    m_data->running.push_back({transfer});
    return transfer;
}

void Http::update() {
    double now = static_cast<double>(Time::instance().milliseconds());
    std::vector<Ref<Transfer>> reporting;
    // Goes by index and asks for the size each time, because a handler may add requests; these are
    // still sent in this pass.
    for (std::size_t i = 0; i < m_data->running.size(); ++i) {
        reporting.push_back(m_data->running[i].transfer);
        if (!m_data->running[i].isSent && !reporting.back()->isDone())
            m_data->send(i);
        if (m_data->running[i].answer && m_data->running[i].due <= now)
            Data::answer(m_data->running[i]);
    }
    m_data->network.update();
    // Walks a list of its own, because callbacks may start requests and so move `running`. What
    // they start is sent in the next update.
    for (const Ref<Transfer>& transfer : reporting)
        transfer->report();
    std::erase_if(m_data->running, [](const Data::Running& request) { return request.transfer->isDone(); });
}

// Cancelled transfers stay in the list until the next update, so they are left out here.
int Http::runningCount() const {
    return static_cast<int>(std::count_if(m_data->running.begin(), m_data->running.end(),
                                          [](const auto& request) { return !request.transfer->isDone(); }));
}

void Http::setHandler(Handler handler) {
    m_data->handler = std::move(handler);
}

} // namespace engine
