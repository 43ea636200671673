#include "engine/web/WebView.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

#include "engine/base/Text.h"
#include "engine/base/WorkQueue.h"
#include "engine/display/Painter.h"
#include "engine/display/Touch.h"
#include "engine/net/Http.h"
#include "engine/text/StripPicture.h"
#include "engine/web/PageResources.h"
#include "engine/web/WebPage.h"

namespace engine {
namespace {

constexpr std::string_view kTextAddress = "about:blank";
constexpr std::string_view kLoading = "正在载入…";
constexpr std::string_view kFailed =
    "页面暂时打不开。<br><br><a href='@'>再试一次</a>"; // @: the page's address.
constexpr std::string_view kMessage =
    "<body style='margin:0;padding:40px 20px;text-align:center;color:#666;font-size:20px'>@</body>";
constexpr double kTapReach = 15; // Device pixels; a longer way scrolls.

std::string withoutAnchor(const std::string& address) {
    return address.substr(0, address.find('#'));
}

std::string anchorOf(const std::string& address) {
    const std::size_t mark = address.find('#');
    return mark == address.npos ? std::string() : percentDecode(std::string_view(address).substr(mark + 1));
}

} // namespace

struct WebView::Entry {
    std::string address;
    std::string html = {};  // Set for a page that was loaded as text.
    Ref<WebPage> page = {}; // Set once it has arrived, so that the way back takes no time.
    Point scroll = {};
};

struct WebView::Data {
    Size box;
    std::vector<Entry> history;
    int current = -1;
    std::string address;
    Ref<HttpTransfer> transfer;

    Ref<WebPage> shown; // The page, or a message in its place.
    Point scroll;
    StripPicture picture;
    bool isPictured = false;

    Point touchStart;
    bool isDragged = false;

    Entry& entry() { return history[static_cast<std::size_t>(current)]; }
};

WebView::WebView(double width, double height) : m_data(std::make_unique<Data>()) {
    m_data->box = {width, height};
    setClip(ownBounds());
    setTouchable(true);
    on(event::kTouch, whileAlive([this](Event& event) {
           if (const Touch* touch = event.data<Touch>())
               onTouch(*touch);
       }));
}

WebView::~WebView() = default;

void WebView::onDispose() {
    if (m_data->transfer)
        m_data->transfer->cancel();
}

// Opens the page a moment later, because callers begin to listen after this call and must hear of it.
void WebView::load(std::string address) {
    WorkQueue::instance().post(whileAlive([this, address] { open({.address = address}); }));
}

void WebView::loadText(std::string html) {
    WorkQueue::instance().post(
        whileAlive([this, html] { open({.address = std::string(kTextAddress), .html = html}); }));
}

bool WebView::isLeft(const std::string& address) {
    Event event(event::kLocationChange, address);
    raise(event);
    return !event.isPrevented() && !isDisposed();
}

void WebView::open(Entry entry) {
    if (!isLeft(entry.address) || (entry.html.empty() && !isWebAddress(entry.address)))
        return;
    if (m_data->current >= 0) {
        Entry& left = m_data->entry();
        left.scroll = m_data->scroll;
        if (left.page && left.html.empty() && withoutAnchor(left.address) == withoutAnchor(entry.address))
            entry.page = left.page;
    }
    m_data->history.resize(static_cast<std::size_t>(m_data->current + 1));
    m_data->history.push_back(std::move(entry));
    ++m_data->current;
    show();
}

void WebView::go(int steps) {
    const int wanted = m_data->current + steps;
    if (wanted < 0 || wanted >= static_cast<int>(m_data->history.size()))
        return;
    const std::string address = m_data->history[static_cast<std::size_t>(wanted)].address;
    if (!isLeft(address) || wanted >= static_cast<int>(m_data->history.size()))
        return;
    m_data->entry().scroll = m_data->scroll;
    m_data->current = wanted;
    show();
}

void WebView::back() {
    go(-1);
}

void WebView::forward() {
    go(1);
}

bool WebView::canGoBack() const {
    return m_data->current > 0;
}

void WebView::reload() {
    if (m_data->current < 0)
        return;
    m_data->entry().page = nullptr;
    show();
}

void WebView::stop() {
    if (!m_data->transfer)
        return;
    std::exchange(m_data->transfer, nullptr)->cancel();
    showMessage(replaceAll(std::string(kFailed), "@", escapeMarkup(m_data->address)));
}

const std::string& WebView::address() const {
    return m_data->address;
}

void WebView::follow(std::string_view address) {
    const std::string full = resolveAddress(m_data->address, std::string(address));
    if (full == m_data->address && m_data->current >= 0)
        reload();
    else
        open({.address = full});
}

void WebView::show() {
    if (Ref<HttpTransfer> running = std::exchange(m_data->transfer, nullptr))
        running->cancel();
    Entry& entry = m_data->entry();
    m_data->address = entry.address;
    if (entry.page || !entry.html.empty()) {
        showPage(entry.html);
        return;
    }
    if (!m_data->shown)
        showMessage(kLoading);
    m_data->transfer = Http::instance().get({.address = withoutAnchor(entry.address)},
                                            whileAlive([this](const HttpReply& reply) { onReply(reply); }));
}

void WebView::onReply(const HttpReply& reply) {
    m_data->transfer = nullptr;
    if (reply.isOk())
        showPage(reply.body);
    else
        showMessage(replaceAll(std::string(kFailed), "@", escapeMarkup(m_data->address)));
}

void WebView::showPage(std::string html) {
    Entry& entry = m_data->entry();
    if (!entry.page) {
        entry.page = make<WebPage>(std::move(html), entry.address, m_data->box, whileAlive([this] {
                                       m_data->isPictured = false;
                                       changed();
                                   }));
    }
    m_data->shown = entry.page;
    m_data->isPictured = false;
    entry.page->setView(m_data->box);
    const std::string anchor = anchorOf(entry.address);
    scrollTo(entry.scroll == Point{} && !anchor.empty() ? Point{0, entry.page->topOf(anchor)} : entry.scroll);
}

void WebView::showMessage(std::string_view text) {
    m_data->shown =
        make<WebPage>(replaceAll(std::string(kMessage), "@", text), m_data->address, m_data->box, [] {});
    m_data->isPictured = false;
    scrollTo({});
}

void WebView::scrollTo(Point place) {
    if (!m_data->shown)
        return;
    const Size page = m_data->shown->size();
    m_data->scroll = {std::clamp(place.x, 0.0, std::max(page.width - m_data->box.width, 0.0)),
                      std::clamp(place.y, 0.0, std::max(page.height - m_data->box.height, 0.0))};
    changed();
}

void WebView::onTouch(const Touch& touch) {
    if (touch.phase == TouchPhase::Began) {
        m_data->touchStart = touch.position;
        m_data->isDragged = false;
        return;
    }
    const Point way = touch.position - m_data->touchStart;
    m_data->isDragged = m_data->isDragged || std::hypot(way.x, way.y) > kTapReach;
    if (m_data->isDragged) {
        scrollTo(m_data->scroll - touch.stepIn(*this));
    } else if (touch.phase == TouchPhase::Ended && !touch.isCancelled && m_data->shown) {
        const std::string link = m_data->shown->linkAt(touch.positionIn(*this) + m_data->scroll);
        if (!link.empty())
            follow(link);
    }
}

double WebView::width() const {
    return m_data->box.width;
}

double WebView::height() const {
    return m_data->box.height;
}

void WebView::setWidth(double width) {
    m_data->box.width = width;
    setClip(ownBounds());
    if (m_data->shown)
        m_data->shown->setView(m_data->box);
    m_data->isPictured = false;
    scrollTo(m_data->scroll);
}

void WebView::setHeight(double height) {
    m_data->box.height = height;
    setWidth(m_data->box.width);
}

Rectangle WebView::ownBounds() const {
    return {0, 0, m_data->box.width, m_data->box.height};
}

void WebView::draw(Painter& painter) {
    painter.rectangle(nullptr, ownBounds(), kWhite);
    if (!m_data->shown)
        return;
    if (!std::exchange(m_data->isPictured, true)) {
        const Size size = m_data->shown->size();
        m_data->picture.setContent(
            {0, 0, size.width, size.height},
            [page = m_data->shown](Rectangle part, double scale) { return page->paint(part, scale); });
    }
    if (m_data->picture.draw(painter, Point{} - m_data->scroll))
        changed();
}

} // namespace engine
