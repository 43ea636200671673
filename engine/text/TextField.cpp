#include "engine/text/TextField.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/display/Painter.h"
#include "engine/display/Touch.h"
#include "engine/text/BitmapText.h"
#include "engine/text/PaintText.h"
#include "engine/text/StripPicture.h"

namespace engine {
namespace {

constexpr double kLeastShrunkSize = 5;
constexpr double kRounding = 0.01; // Sums of letter widths are no exact numbers.
constexpr double kOverhang = 0.3;  // Leaning letters and accents leave their box by this part of a line.
constexpr double kTall =
    400; // From here on the picture is as wide as the box, and a longer line changes little.
constexpr double kTapReach = 15; // Device pixels; a longer way is a drag, not a tap on a link.

void scaleMarks(std::vector<Paragraph>& paragraphs, double factor) {
    for (Paragraph& paragraph : paragraphs) {
        for (Paragraph::Run& run : paragraph.runs)
            run.mark.size *= factor;
    }
}

std::string joined(const std::vector<Paragraph>& paragraphs) {
    std::string text;
    for (const Paragraph& paragraph : paragraphs)
        text += (&paragraph == &paragraphs.front() ? "" : "\n") + paragraph.text;
    return text;
}

} // namespace

struct TextField::Data {
    std::string text;
    TextStyle style;
    Size given;
    Format format = Format::Plain;
    AutoSize autoSize = AutoSize::None;
    bool wraps = true;
    bool shrinks = false;

    // Worked out from the above when somebody asks for it; one of the two is there.
    Ref<TextLayout> layout;
    Ref<BitmapText> bitmapText;
    bool isArranged = false;

    StripPicture picture;
    bool isPictured = false;
    double sameUntil = 0; // Above this height of the text, its picture is still right.

    bool hearsTouches = false;
    Point touchStart;
    std::string touchedLink;

    bool growsWide() const { return autoSize == AutoSize::Horizontal || autoSize == AutoSize::Both; }
    bool growsHigh() const { return autoSize == AutoSize::Vertical || autoSize == AutoSize::Both; }

    void arrange() {
        if (isArranged)
            return;
        isArranged = true;
        isPictured = false;
        const std::vector<Paragraph> paragraphs =
            format == Format::Markup ? markupParagraphs(text) : plainParagraphs(text);
        TextStyle fitted = style;
        fitted.size = std::max(style.size, 1.0);
        arrange(paragraphs, fitted);
        if (shrinks && !fits())
            shrink(paragraphs, fitted);
    }
    // Takes whole steps off the size, as few as needed; halving finds them with the least work.
    void shrink(const std::vector<Paragraph>& paragraphs, TextStyle fitted) {
        const double full = fitted.size;
        int tooFew = 0;
        int enough = static_cast<int>(std::ceil(full - kLeastShrunkSize));
        const auto take = [&](int steps) {
            fitted.size = std::max(full - steps, std::min(full, kLeastShrunkSize));
            arrange(paragraphs, fitted);
        };
        while (enough - tooFew > 1) {
            const int middle = (tooFew + enough) / 2;
            take(middle);
            (fits() ? enough : tooFew) = middle;
        }
        take(enough);
    }
    void arrange(std::vector<Paragraph> paragraphs, const TextStyle& fitted) {
        const TextLayout::Frame frame{given.width, wraps, growsWide()};
        bitmapText = nullptr;
        if (Ref<BitmapFont> font = BitmapFonts::instance().find(fitted.font)) {
            bitmapText = make<BitmapText>(font, joined(paragraphs), fitted, frame);
            layout = nullptr;
            return;
        }
        if (fitted.size != style.size)
            scaleMarks(paragraphs, fitted.size / std::max(style.size, 1.0));
        layout = make<TextLayout>(std::move(paragraphs), fitted, frame, layout.get());
        sameUntil = std::min(sameUntil, layout->sameUntil());
    }
    bool fits() const {
        const Size size = textSize();
        return (growsWide() || size.width <= given.width + kRounding) &&
               (growsHigh() || size.height <= given.height + kRounding);
    }

    Size textSize() const { return bitmapText ? bitmapText->size() : layout->size(); }
    double textLeft() const { return bitmapText ? bitmapText->left() : layout->left(); }
    int lineCount() const { return bitmapText ? bitmapText->lineCount() : layout->lineCount(); }

    Rectangle box() {
        arrange();
        const Size text = textSize();
        Rectangle box{0, 0, growsWide() ? text.width : given.width, growsHigh() ? text.height : given.height};
        if (growsWide())
            box.x = (given.width - text.width) * alignmentShare(style.align);
        return box;
    }
    // Where the text's own coordinates begin. What does not fit is cut off at its end, not at its beginning.
    Point origin() {
        const Rectangle place = box();
        const double room = place.height - textSize().height;
        const bool isCut = lineCount() > 1 && room < 0 && !bitmapText && shownLines(room / 2) < lineCount();
        return {place.x, isCut ? 0 : room * alignmentShare(style.vertical)};
    }
    int shownLines(double y) const {
        const TextLayout::Lines lines = layout->linesBetween(-y, given.height - y);
        return lines.end - lines.first;
    }

    void makePicture() {
        const Rectangle place = box();
        const Point start = origin();
        const Size size = textSize();
        TextLayout::Lines lines = layout->linesBetween(-start.y, place.height - start.y);
        if (lines.first == lines.end)
            lines = {0, 1};
        const double overhang = layout->lineBox(0).height * kOverhang + style.outline.width;
        const Rectangle first = layout->lineBox(lines.first);
        const Rectangle last = layout->lineBox(lines.end - 1);
        double left = start.x + layout->left() - overhang;
        double right = left + size.width + 2 * overhang;
        if (size.width > place.width + kRounding) {
            left = std::max(left, place.x - style.outline.width);
            right = std::min(right, place.right() + style.outline.width);
        }
        const double top = start.y + first.y - overhang;
        const double bottom = start.y + last.bottom() + overhang;
        if (growsHigh() && bottom - top > kTall) {
            left = std::min(left, place.x - overhang);
            right = std::max(right, place.right() + overhang);
        }
        const double kept = growsHigh() ? start.y + sameUntil - overhang : top;
        sameUntil = std::numeric_limits<double>::infinity();
        picture.setContent(
            {left, top, right - left, bottom - top},
            [layout = layout, style = style, lines, start](Rectangle part, double scale) {
                return paintText(*layout, style, lines, start, part, scale);
            },
            kept);
    }
};

TextField::TextField(double width, double height, std::string text, TextStyle style)
    : m_data(std::make_unique<Data>()) {
    m_data->given = {width, height};
    m_data->text = std::move(text);
    m_data->style = std::move(style);
}

TextField::~TextField() = default;

void TextField::rearrange() {
    m_data->isArranged = false;
    changed();
}

const std::string& TextField::text() const {
    return m_data->text;
}

void TextField::setText(std::string text) {
    if (text == m_data->text)
        return;
    m_data->text = std::move(text);
    rearrange();
}

void TextField::setFormat(Format format) {
    m_data->format = format;
    rearrange();
}

const TextStyle& TextField::style() const {
    return m_data->style;
}

void TextField::setStyle(TextStyle style) {
    m_data->style = std::move(style);
    m_data->sameUntil = 0;
    rearrange();
}

void TextField::setColor(Color color) {
    if (color == m_data->style.color)
        return;
    m_data->style.color = color;
    m_data->sameUntil = 0;
    m_data->isPictured = false;
    changed();
}

void TextField::setWrap(bool wraps) {
    m_data->wraps = wraps;
    rearrange();
}

void TextField::setAutoSize(AutoSize autoSize) {
    m_data->autoSize = autoSize;
    rearrange();
}

void TextField::setShrinkToFit(bool shrinks) {
    m_data->shrinks = shrinks;
    rearrange();
}

double TextField::width() const {
    return m_data->box().width;
}

double TextField::height() const {
    return m_data->box().height;
}

void TextField::setWidth(double width) {
    m_data->given.width = width;
    rearrange();
}

void TextField::setHeight(double height) {
    m_data->given.height = height;
    rearrange();
}

Rectangle TextField::textBounds() const {
    const Point origin = m_data->origin();
    const Size size = m_data->textSize();
    return {origin.x + m_data->textLeft(), origin.y, size.width, size.height};
}

Rectangle TextField::lastCharacterBox() const {
    const Point origin = m_data->origin();
    Rectangle box =
        m_data->bitmapText ? m_data->bitmapText->lastCharacterBox() : m_data->layout->lastCharacterBox();
    box.x += origin.x;
    box.y += origin.y;
    return box;
}

double TextField::firstLineHeight() const {
    m_data->arrange();
    return m_data->bitmapText ? m_data->bitmapText->lineHeight() : m_data->layout->lineBox(0).height;
}

int TextField::lineCount() const {
    m_data->arrange();
    return m_data->lineCount();
}

DisplayObject* TextField::hit(Point local) {
    return ownBounds().contains(local) ? this : nullptr;
}

Rectangle TextField::ownBounds() const {
    return m_data->box();
}

void TextField::draw(Painter& painter) {
    if (m_data->text.empty() || ownBounds().isEmpty())
        return;
    if (m_data->bitmapText) {
        m_data->bitmapText->draw(painter, m_data->origin(), m_data->style.color);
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
    m_data->arrange();
    if (!m_data->layout)
        return;
    const std::string* link = m_data->layout->linkAt(touch.positionIn(*this) - m_data->origin());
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
