/*
 * Turns calls on a page into questions to the process that lays it out and paints it. `ask` puts
 * them on a line that waits for the answers away from the caller, and `update` delivers these to
 * callbacks that change the shared `Data`. The first `setView` starts the process and sends the
 * text; `arrange` then asks for the size and the files needed. `bring` finds or fetches those,
 * `addFile` passes them on, and the next `update` arranges again. After a failed answer, new
 * questions are dropped.
 */
#include "engine/web/WebPage.h"

#include <algorithm>
#include <cmath>
#include <unordered_map>
#include <utility>

#include "engine/app/App.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/net/Http.h"
#include "engine/web/PageProcess.h"
#include "engine/web/PageResources.h"

namespace engine {
namespace {

// A damaged page may ask for millions of pixels.
constexpr Size kLargest{10'000, 100'000};
constexpr std::size_t kMostFiles = 200;
constexpr std::size_t kMostText = 1'000'000;     // Of addresses in one answer.
constexpr std::int64_t kMostMilliseconds = 3000; // That a page waits for its style sheets.

// Also for what is no number at all.
double within(double least, double number, double most) {
    // A comparison with NaN is false, so NaN gives `least`. The order of the arguments matters for
    // this.
    return number > least ? std::min(number, most) : least;
}

} // namespace

struct WebPage::Data {
    Ref<PageSource> source;
    // Must stand before `line`: members are destroyed in reverse order, and the work in the line
    // points to this process.
    PageProcess process;
    WorkQueue line{1}; // Waits for the process.
    Size view;
    Size size;
    int edition = 0;
    bool waitsForStyles = true; // Is not shown yet.
    // Counted from the making of the page, not from its first view.
    std::int64_t shownBy = Time::instance().milliseconds() + kMostMilliseconds;
    bool hasFailed = false;
    bool hasNewFiles = false;
    bool hasNews = false;
    std::unordered_map<std::string, Ref<HttpTransfer>> transfers = {}; // All that it has ever asked for.

    // The transfers are cancelled first, because their callbacks use the page that is going away.
    ~Data() {
        for (const auto& [address, transfer] : transfers) {
            if (transfer)
                transfer->cancel();
        }
        process.end(); // Else the line would go on waiting for it.
    }
};

WebPage::WebPage(Ref<PageSource> source) : m_data(std::make_unique<Data>(std::move(source))) {
    m_data->line.setWaits(App::instance().options().isTest);
}

WebPage::~WebPage() = default;

const PageSource& WebPage::source() const {
    return *m_data->source;
}

void WebPage::ask(PageMessage question, std::size_t most, std::function<void(PageMessage&)> use) {
    if (m_data->hasFailed)
        return;
    // The work gets its own copy of the question and a pointer to the process, and leaves the rest
    // of `Data` to the callback.
    m_data->line.run([process = &m_data->process, question = std::move(question),
                      most] { return process->ask(question, most); },
                     [this, use = std::move(use)](Result<PageMessage> answer) {
                         // A failure is news as well, so that whoever calls `update` looks again.
                         m_data->hasNews = true;
                         if (answer && use)
                             use(*answer);
                         // Questions already in the line fail after the first one does; the
                         // exchange reports just one of them.
                         if (!answer && !std::exchange(m_data->hasFailed, true))
                             traceError(answer.reason());
                     });
}

bool WebPage::update() {
    m_data->line.deliver();
    // Files that came since the last frame share one new arrangement. Their questions are already
    // in the line, so the process knows them before it arranges.
    if (std::exchange(m_data->hasNewFiles, false))
        arrange();
    if (m_data->waitsForStyles && Time::instance().milliseconds() >= m_data->shownBy) {
        m_data->waitsForStyles = false;
        m_data->hasNews = true;
    }
    return std::exchange(m_data->hasNews, false);
}

bool WebPage::hasFailed() const {
    return m_data->hasFailed;
}

void WebPage::setView(Size view) {
    if (view == m_data->view)
        return;
    m_data->view = view;
    if (!m_data->process.isRunning()) {
        m_data->process.start();
        // This has to be the first question, since the process makes its page from it and answers
        // the others with that page. The limit 0 fits, because the answer carries neither address
        // nor bytes.
        ask({.kind = PageMessage::Kind::Page,
             .address = m_data->source->address,
             .bytes = m_data->source->html},
            0, {});
    }
    arrange();
}

void WebPage::arrange() {
    const Size view = m_data->view;
    ask({.kind = PageMessage::Kind::Arrange, .numbers = {view.width, view.height}}, kMostText,
        [this, view](const PageMessage& answer) {
            // For a view of 800 by 600, a page of 750 by 250,000 counts as 800 by 100,000. A view
            // beyond the largest size raises that limit.
            m_data->size = {within(view.width, answer.numbers[0], std::max(view.width, kLargest.width)),
                            within(view.height, answer.numbers[1], std::max(view.height, kLargest.height))};
            ++m_data->edition;
            // Once false, this stays false: a style sheet that is asked for later doesn't hide the
            // page again.
            m_data->waitsForStyles = m_data->waitsForStyles && answer.numbers[2] > 0;
            for (const std::string& address : split(answer.address, "\n"))
                bring(address);
        });
}

void WebPage::bring(const std::string& address) {
    if (m_data->source->files.contains(address))
        return addFile(address);
    // The limit is tested before the entry is made, so at most 200 transfers are noted. `emplace`
    // fails for a known address, which keeps a file from being fetched twice, even after a
    // failure.
    if (!isWebAddress(address) || m_data->transfers.size() >= kMostFiles ||
        !m_data->transfers.emplace(address, nullptr).second)
        return;
    m_data->transfers[address] =
        Http::instance().get({.address = address}, [this, address](const HttpReply& reply) {
            if (reply.isOk())
                m_data->source->files[address] = reply.body;
            // While the page waits for styles, a failure must be passed on too, or the count of
            // missing sheets would stay up until the time runs out. Later it would just cost
            // another arrangement.
            if (reply.isOk() || m_data->waitsForStyles)
                addFile(address);
        });
}

void WebPage::addFile(const std::string& address) {
    const auto found = m_data->source->files.find(address);
    // Empty bytes tell the process that the file has failed.
    const std::string bytes = found == m_data->source->files.end() ? std::string() : found->second;
    ask({.kind = PageMessage::Kind::File, .address = address, .bytes = bytes}, 0, {});
    m_data->hasNewFiles = true;
}

int WebPage::edition() const {
    // To the caller, 0 means that there is nothing to show yet, even if arrangements have been
    // made.
    return m_data->waitsForStyles ? 0 : m_data->edition;
}

Size WebPage::size() const {
    return m_data->size;
}

void WebPage::paint(Rectangle part, double scale, std::function<void(Bitmap)> use) {
    const int width = static_cast<int>(std::lround(part.width * scale));
    const int height = static_cast<int>(std::lround(part.height * scale));
    // Four bytes for a pixel: a part of 100 by 50 at scale 1.5 gives 150 by 75 pixels, so 45,000
    // bytes. This is both the limit for the answer and the exact size it must have; otherwise
    // `use` isn't called.
    const std::size_t size = 4 * static_cast<std::size_t>(width) * static_cast<std::size_t>(height);
    ask({.kind = PageMessage::Kind::Paint, .numbers = {part.x, part.y, part.width, part.height, scale}}, size,
        [width, height, size, use = std::move(use)](const PageMessage& answer) {
            if (answer.bytes.size() == size)
                use({width, height, 0, {answer.bytes.begin(), answer.bytes.end()}});
        });
}

void WebPage::findLink(Point point, std::function<void(const std::string& address)> use) {
    ask({.kind = PageMessage::Kind::Link, .numbers = {point.x, point.y}}, kMostText,
        [use = std::move(use)](const PageMessage& answer) {
            // Where there is no link, the answer is empty and `use` isn't called.
            if (!answer.address.empty())
                use(answer.address);
        });
}

void WebPage::findAnchor(const std::string& name, std::function<void(double top)> use) {
    ask({.kind = PageMessage::Kind::Anchor, .address = name}, 0,
        [use = std::move(use)](const PageMessage& answer) {
            // The distance comes in the numbers of the head, so the limit of 0 bytes still lets it
            // through.
            use(within(0, answer.numbers[0], kLargest.height));
        });
}

} // namespace engine
