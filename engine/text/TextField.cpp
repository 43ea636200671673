/*
 * Holds a text with its style and box, and arranges it when somebody needs the result. Setters
 * change the source, and those that can move letters mark the arrangement as stale. Measuring,
 * drawing and touches all go through `arrange`, which works at most once between two such changes.
 * Touches are followed from the first listener for links on.
 */
#include "engine/text/TextField.h"

#include <cmath>
#include <utility>

#include "engine/display/Painter.h"
#include "engine/display/Touch.h"
#include "engine/text/ArrangedText.h"
#include "engine/text/PixelSnap.h"

namespace engine {
namespace {

constexpr double kTapReach = 15; // Device pixels; a longer way is a drag, not a tap on a link.

} // namespace

struct TextField::Data {
    Data(Size box, std::string&& text, TextStyle&& style)
        : source{.text = std::move(text), .style = std::move(style), .box = box} {}

    ArrangedText::Source source;

    // Worked out when somebody asks for it.
    ArrangedText arranged;
    // True while the arrangement matches the source; `rearrange` clears it.
    bool isArranged = false;

    PixelSnap snap;

    bool hearsTouches = false;
    Point touchStart;
    // Empty when the touch began beside a link or has become a drag. It is a copy, as the text may
    // be arranged anew before the touch ends.
    std::string touchedLink;

    const ArrangedText& arrange() {
        if (!std::exchange(isArranged, true))
            arranged.arrange(source);
        return arranged;
    }

    // A box of a given size needs no look at the text.
    Rectangle box() {
        if (source.growsWide || source.growsHigh)
            return arrange().box();
        return {0, 0, source.box.width, source.box.height};
    }
};

TextField::TextField(double width, double height, std::string text, TextStyle style)
    : m_data(std::make_unique<Data>(Size{width, height}, std::move(text), std::move(style))) {}

TextField::~TextField() = default;

void TextField::rearrange() {
    m_data->isArranged = false;
    changed();
}

const std::string& TextField::text() const {
    return m_data->source.text;
}

void TextField::setText(std::string text) {
    // Setting the same text again costs neither an arrangement nor a drawing.
    if (text == m_data->source.text)
        return;
    m_data->source.text = std::move(text);
    rearrange();
}

void TextField::setFormat(Format format) {
    m_data->source.isMarkup = format == Format::Markup;
    rearrange();
}

const TextStyle& TextField::style() const {
    return m_data->source.style;
}

void TextField::setStyle(TextStyle style) {
    m_data->source.style = std::move(style);
    rearrange();
}

void TextField::setColor(Color color) {
    if (color == m_data->source.style.color)
        return;
    m_data->source.style.color = color;
    // No letter moves, so the arrangement stays; `draw` hands it the style with the new colour.
    changed();
}

void TextField::setWrap(bool wraps) {
    m_data->source.wraps = wraps;
    rearrange();
}

void TextField::setAutoSize(AutoSize autoSize) {
    m_data->source.growsWide = autoSize == AutoSize::Horizontal || autoSize == AutoSize::Both;
    m_data->source.growsHigh = autoSize == AutoSize::Vertical || autoSize == AutoSize::Both;
    rearrange();
}

void TextField::setShrinkToFit(bool shrinks) {
    m_data->source.shrinks = shrinks;
    rearrange();
}

double TextField::width() const {
    // A question may arrange the text first, although the method is const: that doesn't reach
    // through the pointer to the data.
    return m_data->box().width;
}

double TextField::height() const {
    return m_data->box().height;
}

void TextField::setWidth(double width) {
    // The given width is kept even when the box follows the text; `width` then answers what the
    // arrangement found.
    m_data->source.box.width = width;
    rearrange();
}

void TextField::setHeight(double height) {
    m_data->source.box.height = height;
    rearrange();
}

Rectangle TextField::textBounds() const {
    const ArrangedText& text = m_data->arrange();
    return {text.origin().x + text.left(), text.origin().y, text.size().width, text.size().height};
}

Rectangle TextField::lastCharacterBox() const {
    return m_data->arrange().lastCharacterBox();
}

double TextField::firstLineHeight() const {
    return m_data->arrange().firstLineHeight();
}

int TextField::lineCount() const {
    return m_data->arrange().lineCount();
}

Rectangle TextField::ownBounds() const {
    return m_data->box();
}

void TextField::draw(Painter& painter) {
    if (m_data->source.text.empty())
        return;
    // A box of fixed size that is out of view is left without arranging its text. One that grows
    // must be arranged to know its bounds.
    if (const Rectangle box = ownBounds(); box.isEmpty() || !painter.sees(box))
        return;
    m_data->arrange().draw(painter, m_data->source.style, m_data->snap.shift(painter.matrix(), {}));
    // The snap has not come to rest yet, so another frame is needed.
    if (m_data->snap.isCreeping())
        changed();
}

void TextField::onListening(std::string_view type, bool isListening) {
    DisplayObject::onListening(type, isListening);
    // One touch listener serves any number of link listeners, and it stays when they go.
    if (type != event::kLink || !isListening || m_data->hearsTouches)
        return;
    m_data->hearsTouches = true;
    on(event::kTouch, whileAlive([this](Event& event) {
           if (const Touch* touch = event.data<Touch>())
               followTouch(*touch);
       }));
}

void TextField::followTouch(const Touch& touch) {
    const std::string* link = m_data->arrange().linkAt(touch.positionIn(*this));
    if (touch.phase == TouchPhase::Began) {
        // The start is kept in the touch's own coordinates, not the field's, because the reach is
        // measured there.
        m_data->touchStart = touch.position;
        m_data->touchedLink = link ? *link : "";
        return;
    }
    const Point way = touch.position - m_data->touchStart;
    // A way of 12 across and 9 down is 15 and still a tap. Once beyond that, the link is
    // forgotten, and coming back doesn't restore it.
    if (std::hypot(way.x, way.y) > kTapReach)
        m_data->touchedLink.clear();
    if (touch.phase != TouchPhase::Ended || touch.isCancelled || !link || m_data->touchedLink.empty())
        return;
    // The touch must end on the link on which it began. The name is moved out first, so the
    // listeners get a string that no change of the text can touch.
    if (const std::string name = std::exchange(m_data->touchedLink, {}); name == *link)
        raise(event::kLink, name);
}

} // namespace engine
