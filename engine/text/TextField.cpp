#include "engine/text/TextField.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/display/Painter.h"
#include "engine/display/Touch.h"
#include "engine/text/ArrangedText.h"
#include "engine/text/PaintText.h"
#include "engine/text/StripPicture.h"

namespace engine {
namespace {

constexpr double kRounding = 0.01; // Sums of letter widths are no exact numbers.
constexpr double kOverhang = 0.3;  // Leaning letters and accents leave their box by this part of a line.
constexpr double kTall = 400; // Such a picture is as wide as the box, so that a longer line changes little.
constexpr double kTapReach = 15; // Device pixels; a longer way is a drag, not a tap on a link.

} // namespace

struct TextField::Data {
    ArrangedText::Source source;

    // Worked out when somebody asks for it.
    ArrangedText arranged;
    bool isArranged = false;

    StripPicture picture;
    bool isPictured = false;
    double sameUntil = 0; // Above this height of the text, its picture is still right.

    bool hearsTouches = false;
    Point touchStart;
    std::string touchedLink;

    const ArrangedText& arrange() {
        if (!std::exchange(isArranged, true)) {
            arranged.arrange(source);
            isPictured = false;
            sameUntil = std::min(sameUntil, arranged.layout() ? arranged.layout()->sameUntil() : 0);
        }
        return arranged;
    }

    // A box of a given size needs no look at the text.
    Rectangle box() {
        if (source.growsWide || source.growsHigh)
            return arrange().box();
        return {0, 0, source.box.width, source.box.height};
    }

    void makePicture() {
        const Rectangle box = arranged.box();
        const Point start = arranged.origin();
        const TextLayout& layout = *arranged.layout();
        const double rim = source.style.outline.width;
        TextLayout::Lines lines = layout.linesBetween(-start.y, box.height - start.y);
        if (lines.first == lines.end)
            lines = {0, 1};
        const double overhang = layout.lineBox(0).height * kOverhang + rim;
        const double top = start.y + layout.lineBox(lines.first).y - overhang;
        const double bottom = start.y + layout.lineBox(lines.end - 1).bottom() + overhang;
        double left = start.x + layout.left() - overhang;
        double right = left + layout.size().width + 2 * overhang;
        if (layout.size().width > box.width + kRounding) {
            left = std::max(left, box.x - rim);
            right = std::min(right, box.right() + rim);
        } else if (source.growsHigh && bottom - top > kTall) {
            left = std::min(left, box.x - overhang);
            right = std::max(right, box.right() + overhang);
        }
        picture.setContent(
            {left, top, right - left, bottom - top},
            [layout = arranged.layout(), style = source.style, lines, start](Rectangle part, double scale) {
                return paintText(*layout, style, lines, start, part, scale);
            },
            source.growsHigh ? start.y + sameUntil - overhang : top);
        sameUntil = std::numeric_limits<double>::infinity();
    }
};

TextField::TextField(double width, double height, std::string text, TextStyle style)
    : m_data(std::make_unique<Data>()) {
    m_data->source = {.text = std::move(text), .style = std::move(style), .box = {width, height}};
}

TextField::~TextField() = default;

void TextField::rearrange() {
    m_data->isArranged = false;
    changed();
}

const std::string& TextField::text() const {
    return m_data->source.text;
}

void TextField::setText(std::string text) {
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
    m_data->sameUntil = 0;
    rearrange();
}

void TextField::setColor(Color color) {
    if (color == m_data->source.style.color)
        return;
    m_data->source.style.color = color;
    m_data->sameUntil = 0;
    m_data->isPictured = false;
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
    return m_data->box().width;
}

double TextField::height() const {
    return m_data->box().height;
}

void TextField::setWidth(double width) {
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
    if (m_data->source.text.empty() || ownBounds().isEmpty() || !painter.sees(ownBounds()))
        return;
    const ArrangedText& text = m_data->arrange();
    if (text.bitmapText()) {
        text.bitmapText()->draw(painter, text.origin(), m_data->source.style.color);
        return;
    }
    if (!m_data->isPictured) {
        m_data->isPictured = true;
        m_data->makePicture();
    }
    if (m_data->picture.draw(*this, painter))
        changed();
}

void TextField::onListening(std::string_view type, bool isListening) {
    DisplayObject::onListening(type, isListening);
    if (type != event::kLink || !isListening || m_data->hearsTouches)
        return;
    m_data->hearsTouches = true;
    on(event::kTouch, whileAlive([this](Event& event) {
           if (const Touch* touch = event.data<Touch>())
               followTouch(*touch);
       }));
}

void TextField::followTouch(const Touch& touch) {
    const ArrangedText& text = m_data->arrange();
    const std::string* link =
        text.layout() ? text.layout()->linkAt(touch.positionIn(*this) - text.origin()) : nullptr;
    if (touch.phase == TouchPhase::Began) {
        m_data->touchStart = touch.position;
        m_data->touchedLink = link ? *link : "";
        return;
    }
    const Point way = touch.position - m_data->touchStart;
    if (std::hypot(way.x, way.y) > kTapReach)
        m_data->touchedLink.clear();
    if (touch.phase != TouchPhase::Ended || touch.isCancelled || !link || m_data->touchedLink.empty())
        return;
    if (const std::string name = std::exchange(m_data->touchedLink, {}); name == *link)
        raise(event::kLink, name);
}

} // namespace engine
