/*
 * Turns a font description and its picture into a table of letters, and keeps finished fonts by
 * name. The XML form and the text form both become one tree of elements, which `read` walks once,
 * so nothing after `readDescription` depends on the form. One bad letter fails the whole font, and
 * a font comes out of `read` only with at least one letter, a size and a line height above 0.
 */
#include "engine/text/BitmapFont.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/base/Run.h"
#include "engine/base/Text.h"
#include "engine/base/Xml.h"

namespace engine {
namespace {

constexpr double kLargest = 10'000; // Larger sizes or places mean a damaged description.

// The first character fills the upper 32 bits and the second the lower, so order counts: "AV"
// gives 0x4100000056, "VA" gives 0x5600000041.
std::uint64_t pairKey(char32_t first, char32_t second) {
    return static_cast<std::uint64_t>(first) << 32 | second;
}

// One line of the text form, as `char id=65 x=10 letter="A"`, read as the element that the XML form has.
Xml readLine(std::string_view line) {
    const auto isBlank = [](char c) { return c == ' ' || c == '\t' || c == '\r'; };
    // Cuts off and returns the front of `line`, up to the first character for which `ends` holds.
    // That character stays in `line`; when there is none, the whole rest is taken.
    const auto word = [&line](auto ends) {
        const auto end =
            static_cast<std::size_t>(std::find_if(line.begin(), line.end(), ends) - line.begin());
        std::string result(line.substr(0, end));
        line.remove_prefix(end);
        return result;
    };
    Xml element;
    word([&](char c) { return !isBlank(c); });
    element.name = word(isBlank);
    while (!line.empty()) {
        word([&](char c) { return !isBlank(c); });
        std::string name = word([&](char c) { return c == '=' || isBlank(c); });
        // A word without `=` is dropped. The loop still moves on, since the word has already been
        // cut off.
        if (!line.starts_with('='))
            continue;
        line.remove_prefix(1);
        const bool isQuoted = line.starts_with('"');
        if (isQuoted)
            line.remove_prefix(1);
        // A quoted value may hold blanks and runs to the next quote; a bare one ends at the first
        // blank.
        element.set(name, isQuoted ? word([](char c) { return c == '"'; }) : word(isBlank));
        if (isQuoted && !line.empty())
            line.remove_prefix(1);
    }
    return element;
}

Result<Xml> readDescription(std::string_view description, std::string_view source) {
    const std::string text = withoutByteOrderMark(description);
    if (trim(text.substr(0, 100)).starts_with('<'))
        return parseXml(text, source);
    // The root gets no name, so the visitor in `read` matches nothing on it and goes on to the
    // lines.
    Xml all;
    for (const std::string& line : split(text, "\n"))
        all.children.push_back(readLine(line));
    return all;
}

// Goes to any depth, so letters are found whichever elements enclose them.
void visit(const Xml& element, const std::function<void(const Xml&)>& visitor) {
    visitor(element);
    for (const Xml& child : element.children)
        visit(child, visitor);
}

// A character's code. When the attribute holds none, it is 0, which no text contains.
char32_t codeOf(const Xml& element, std::string_view attribute) {
    // The range is checked before the cast, because casting a double that doesn't fit is
    // undefined. NaN fails the comparison and gives 0 as well.
    const double code = element.number(attribute);
    return code > 0 && code <= 0x10FFFF ? static_cast<char32_t>(code) : 0;
}

// The sign doesn't matter, as offsets may be negative. NaN compares false and so is not sound.
bool isSound(std::initializer_list<double> numbers) {
    return std::all_of(numbers.begin(), numbers.end(), [](double n) { return std::abs(n) <= kLargest; });
}

} // namespace

Result<Ref<BitmapFont>> BitmapFont::read(std::string_view description, Ref<Texture> picture,
                                         std::string_view source) {
    const std::string name(source);
    const Result<Xml> all = readDescription(description, source);
    if (!all)
        return Failure{all.reason()};
    if (!picture)
        return Failure{name + ": the font has no picture"};
    Ref<BitmapFont> font = make<BitmapFont>();
    // `visit` can't be stopped halfway, so this remembers a bad letter, and the `&&` below then
    // skips `addLetter` for the rest.
    bool isSoundSoFar = true;
    visit(*all, [&](const Xml& element) {
        // The sign of the size is dropped: -32 gives 32. A kerning with an unsound amount is
        // passed over without failing the font.
        if (element.name == "info")
            font->m_size = std::abs(element.number("size"));
        else if (element.name == "common")
            font->m_lineHeight = element.number("lineHeight");
        else if (element.name == "char")
            isSoundSoFar = isSoundSoFar && font->addLetter(element, *picture);
        else if (element.name == "kerning" && isSound({element.number("amount")}))
            font->m_kernings[pairKey(codeOf(element, "first"), codeOf(element, "second"))] =
                element.number("amount");
    });
    if (!isSoundSoFar)
        return Failure{name + ": a letter lies outside the font's picture"};
    if (font->m_letters.empty())
        return Failure{name + ": the font has no letters"};
    if (!isSound({font->m_size, font->m_lineHeight}) || font->m_lineHeight <= 0)
        return Failure{name + ": the font has no line height"};
    // `BitmapText` divides by the size, so it must not stay 0.
    if (font->m_size <= 0)
        font->m_size = font->m_lineHeight;
    return font;
}

bool BitmapFont::addLetter(const Xml& element, const Texture& picture) {
    const Rectangle place{element.number("x"), element.number("y"), element.number("width"),
                          element.number("height")};
    Letter letter;
    letter.offset = {element.number("xoffset"), element.number("yoffset")};
    letter.advance = element.number("xadvance");
    // A letter may touch the picture's edge: in a picture 256 wide, x=250 with width 6 fits and
    // width 7 doesn't.
    const bool isInside = place.x >= 0 && place.y >= 0 && place.width >= 0 && place.height >= 0 &&
                          place.right() <= picture.width() && place.bottom() <= picture.height();
    if (!isInside || !isSound({letter.offset.x, letter.offset.y, letter.advance}))
        return false;
    // A letter without an area, such as a space, keeps a null texture but still has its advance.
    if (!place.isEmpty())
        letter.texture = picture.region(place);
    // A letter without a usable code is left out and is no failure. A repeated code replaces the
    // earlier letter.
    if (const char32_t code = codeOf(element, "id"))
        m_letters[code] = std::move(letter);
    return true;
}

// The pointer lives as long as the font, since letters are added only while `read` builds it.
const BitmapFont::Letter* BitmapFont::letter(char32_t character) const {
    const auto found = m_letters.find(character);
    return found == m_letters.end() ? nullptr : &found->second;
}

double BitmapFont::kerning(char32_t first, char32_t second) const {
    const auto found = m_kernings.find(pairKey(first, second));
    return found == m_kernings.end() ? 0 : found->second;
}

BitmapFonts& BitmapFonts::instance() {
    return service<BitmapFonts>();
}

// A name used again gets the new font; texts already made keep the old one through their own
// `Ref`.
void BitmapFonts::add(std::string name, Ref<BitmapFont> font) {
    m_fonts.insert_or_assign(std::move(name), std::move(font));
}

void BitmapFonts::remove(std::string_view name) {
    m_fonts.erase(std::string(name));
}

Ref<BitmapFont> BitmapFonts::find(std::string_view name) const {
    // Spares building a string for the lookup. An empty name finds nothing, even if a font was
    // added under it.
    if (name.empty() || m_fonts.empty())
        return {};
    const auto found = m_fonts.find(std::string(name));
    return found == m_fonts.end() ? nullptr : found->second;
}

} // namespace engine
