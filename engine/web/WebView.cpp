/*
 * Shows web pages with a history to move in. `load`, `loadText` and links to other addresses lead
 * to `open`, which asks the listeners, adds an entry and calls `show`; `go` picks an earlier or
 * later entry and ends in `show` too. `show` fetches the text if the entry has none, and
 * `showPage` then puts a look into `coming`. `draw` prepares that look unseen and `onFrame` moves
 * it to `shown` once it is complete, so the old page stays visible meanwhile. Messages are child
 * objects; showing one drops both looks.
 */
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
#include "engine/text/TextField.h"
#include "engine/web/PageLook.h"
#include "engine/web/PageResources.h"
#include "engine/web/WebPage.h"

namespace engine {
namespace {

constexpr std::string_view kTextAddress = "about:blank";
constexpr std::string_view kLoading = "正在载入…";
constexpr std::string_view kUnreadable = "这个页面无法显示。";
constexpr std::string_view kFailed =
    "页面暂时打不开。<br><br><a href='event:reload'><font color='#0645AD'>再试一次</font></a>";
constexpr Point kMessagePlace{20, 40};
const TextStyle kMessageStyle{.size = 20, .color = 0x666666, .align = HAlign::Center};
constexpr double kTapReach = 15; // Device pixels; a longer way scrolls.

std::string withoutAnchor(const std::string& address) {
    return address.substr(0, address.find('#'));
}

// "a#b%20c" gives "b c"; an address without a mark gives an empty text.
std::string anchorOf(const std::string& address) {
    const std::size_t mark = address.find('#');
    return mark == address.npos ? std::string() : percentDecode(std::string_view(address).substr(mark + 1));
}

} // namespace

struct WebView::Entry {
    std::string address;
    Ref<PageSource> source = {}; // Null until it has arrived.
    Point scroll = {};
};

struct WebView::Data {
    Size box;
    std::vector<Entry> history;
    // Index into `history`, -1 until the first entry is opened. `entry()` needs it to be 0 or
    // more.
    int current = -1;
    std::string address;
    // Set only while a fetch is running; `stop` goes by this.
    Ref<HttpTransfer> transfer;

    Ref<PageLook> shown;
    Ref<PageLook> coming; // Takes its place as soon as it is painted.

    Point touchStart;
    bool isDragged = false;

    Entry& entry() { return history[static_cast<std::size_t>(current)]; }
    // What is seen of the current entry; null while something else is shown.
    PageLook* look() {
        // While the next page is being fetched, `shown` still belongs to the entry before it.
        // Comparing the sources keeps its scroll and its failure from being put down to the new
        // entry.
        PageLook* newest = coming ? coming.get() : shown.get();
        return current >= 0 && newest && newest->isOf(entry().source) ? newest : nullptr;
    }
    void keepScroll() { // For the way back.
        if (const PageLook* left = look())
            entry().scroll = left->scroll();
    }
};

WebView::WebView(double width, double height) : m_data(std::make_unique<Data>()) {
    m_data->box = {width, height};
    setClip(ownBounds());
    setTouchable(true);
    on(event::kTouch, whileAlive([this](Event& event) {
           if (const Touch* touch = event.data<Touch>())
               onTouch(*touch);
       }));
    on(event::kFrame, whileAlive([this] { onFrame(); }));
}

WebView::~WebView() = default;

void WebView::onDispose() {
    if (m_data->transfer)
        m_data->transfer->cancel();
    m_data->shown = m_data->coming = nullptr;
}

// Opens the page a moment later, because callers begin to listen after this call and must hear of it.
void WebView::load(std::string address) {
    WorkQueue::instance().post(whileAlive([this, address] { open({.address = address}); }));
}

void WebView::loadText(std::string html) {
    WorkQueue::instance().post(whileAlive([this, html] {
        const std::string address(kTextAddress);
        // With its source at hand, the entry passes `open` without a web address, and `show` has
        // nothing to fetch.
        open({.address = address, .source = make<PageSource>(address, html)});
    }));
}

// Listeners run inside `raise` and may dispose of the view, so a disposed view counts as kept and
// the callers stop.
bool WebView::isLeft(const std::string& address) {
    Event event(event::kLocationChange, address);
    raise(event);
    return !event.isPrevented() && !isDisposed();
}

// Listeners are asked first, so they also hear of addresses that can't be opened here. Such an
// address then ends without a new entry.
void WebView::open(Entry entry) {
    if (!isLeft(entry.address) || (!entry.source && !isWebAddress(entry.address)))
        return;
    // Has to come before `current` moves, or the scroll would be stored in the wrong entry.
    m_data->keepScroll();
    if (m_data->current >= 0) {
        const Entry& left = m_data->entry();
        // Another anchor on the same page, as from "a#x" to "a#y", takes over the source and needs
        // no fetch.
        if (!entry.source && withoutAnchor(left.address) == withoutAnchor(entry.address))
            entry.source = left.source;
    }
    // Drops the entries ahead: with five entries and `current` 2, three stay, the new one is the
    // fourth and `current` becomes 3.
    m_data->history.resize(static_cast<std::size_t>(m_data->current + 1));
    m_data->history.push_back(std::move(entry));
    ++m_data->current;
    show();
}

void WebView::go(int steps) {
    const int wanted = m_data->current + steps;
    if (wanted < 0 || wanted >= static_cast<int>(m_data->history.size()))
        return;
    // Copied and checked again below, because a listener may navigate during the event and change
    // the history.
    const std::string address = m_data->history[static_cast<std::size_t>(wanted)].address;
    if (!isLeft(address) || wanted >= static_cast<int>(m_data->history.size()))
        return;
    m_data->keepScroll();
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
    // Without its source the entry is fetched anew. A page from `loadText` can't be fetched, so it
    // keeps its source.
    if (isWebAddress(m_data->address))
        m_data->entry().source = nullptr;
    show();
}

void WebView::stop() {
    if (!m_data->transfer)
        return;
    std::exchange(m_data->transfer, nullptr)->cancel();
    showMessage(kFailed);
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
    // `onReply` stores the text in whatever entry is current, so a fetch for an earlier entry must
    // not go on.
    if (Ref<HttpTransfer> running = std::exchange(m_data->transfer, nullptr))
        running->cancel();
    const Entry& entry = m_data->entry();
    m_data->address = entry.address;
    if (entry.source) {
        showPage();
        return;
    }
    // Only an empty view says that it is loading; otherwise the old page or message stays until
    // the new page is painted.
    if (!m_data->shown && childCount() == 0)
        showMessage(kLoading);
    m_data->transfer = Http::instance().get({.address = withoutAnchor(entry.address)},
                                            whileAlive([this](const HttpReply& reply) { onReply(reply); }));
}

void WebView::onReply(const HttpReply& reply) {
    m_data->transfer = nullptr;
    // The source stays null after a failure, so a reload or a later visit tries again.
    if (!reply.isOk()) {
        showMessage(kFailed);
        return;
    }
    m_data->entry().source = make<PageSource>(m_data->address, reply.body);
    showPage();
}

void WebView::showPage() {
    const Entry& entry = m_data->entry();
    const Ref<PageLook>& shown = m_data->shown; // Perhaps at another place of the same page.
    // Entries with the same source share one page and its process; only the place differs. A
    // stored scroll goes before the anchor: an entry left at 300 comes back at 300, a fresh one
    // starts at its anchor.
    m_data->coming =
        make<PageLook>(shown && shown->isOf(entry.source) ? shown->page() : make<WebPage>(entry.source),
                       entry.scroll, entry.scroll == Point{} ? anchorOf(entry.address) : "");
    changed();
}

void WebView::showMessage(std::string_view text) {
    m_data->shown = m_data->coming = nullptr;
    disposeChildren();
    // The margin counts on both sides: a view 400 wide leaves 400 - 2 * 20 = 360 for the text.
    const Ref<TextField> message = add<TextField>(kMessagePlace, m_data->box.width - 2 * kMessagePlace.x,
                                                  m_data->box.height, std::string(text), kMessageStyle);
    message->setFormat(TextField::Format::Markup);
    message->setTouchable(true);
    message->on(event::kLink, whileAlive([this] { reload(); }));
}

void WebView::onFrame() {
    for (const Ref<PageLook>& look : {m_data->coming, m_data->shown}) {
        if (look && look->update())
            changed();
    }
    // Comes before the swap: a failed page is dropped together with `coming`, so it can't become
    // `shown` below.
    if (const PageLook* look = m_data->look(); look && look->page()->hasFailed())
        showMessage(kUnreadable);
    if (m_data->coming && m_data->coming->isComplete()) {
        m_data->shown = std::exchange(m_data->coming, nullptr);
        disposeChildren();
        changed();
    }
}

void WebView::onTouch(const Touch& touch) {
    if (touch.phase == TouchPhase::Began) {
        m_data->touchStart = touch.position;
        m_data->isDragged = false;
        return;
    }
    const Point way = touch.position - m_data->touchStart;
    // Once a drag, it stays one until the next touch begins, even if the finger returns. A way of
    // (9, 12) is exactly 15 long and still a tap; (12, 12) is about 17 and scrolls.
    m_data->isDragged = m_data->isDragged || std::hypot(way.x, way.y) > kTapReach;
    if (!m_data->shown)
        return;
    if (m_data->isDragged) {
        // The page follows the finger, so the scroll goes the opposite way.
        m_data->shown->scrollBy(Point{} - touch.stepIn(*this));
        changed();
    } else if (touch.phase == TouchPhase::Ended && !touch.isCancelled) {
        m_data->shown->findLink(touch.positionIn(*this),
                                whileAlive([this](const std::string& link) { follow(link); }));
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
    if (childCount() > 0)
        childAt(0)->setWidth(width - 2 * kMessagePlace.x);
    changed();
}

void WebView::setHeight(double height) {
    m_data->box.height = height;
    // `setWidth` renews the clip with the new height as well and asks for a redraw.
    setWidth(m_data->box.width);
}

Rectangle WebView::ownBounds() const {
    return {0, 0, m_data->box.width, m_data->box.height};
}

DisplayObject* WebView::hit(Point local) {
    // The message goes first, so that its link can be tapped. Elsewhere the view itself is tested,
    // as pages are not children and would get no touches.
    DisplayObject* message = Container::hit(local);
    return message ? message : DisplayObject::hit(local);
}

void WebView::draw(Painter& painter) {
    painter.rectangle(nullptr, ownBounds(), kWhite);
    // `coming` is prepared too, though only `shown` is drawn; `onFrame` waits for it to be
    // complete.
    for (const Ref<PageLook>& look : {m_data->coming, m_data->shown}) {
        if (look)
            look->prepare(painter, m_data->box);
    }
    if (m_data->shown && m_data->shown->draw(painter))
        changed();
    Container::draw(painter);
}

} // namespace engine
