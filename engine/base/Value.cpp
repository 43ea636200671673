/*
 * Converts a Value to other types and compares two of them. Text becomes a number through numberIn
 * alone, so toReal, toInt64 and operator== agree on what spells one; what spells none gives NaN as
 * a real and 0 as an integer. Short text lies inside the Value, longer text in a block of its own,
 * and text() hides the difference.
 */
#include "engine/base/Value.h"

#include <charconv>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <new>

#include "engine/base/Text.h"
#include "engine/base/ValueData.h"

namespace engine {

namespace {

constexpr double kNotANumber = std::numeric_limits<double>::quiet_NaN();
// Beyond these, a real is written with an exponent.
constexpr double kSmallestPlain = 1e-6;
constexpr double kBiggestPlain = 1e21;

// The limits are checked before the cast, because casting a real that the integer can't hold is
// undefined. Fractions are cut towards zero: -2.7 gives -2.
template <class Integer>
Integer clamped(double number) {
    if (std::isnan(number))
        return 0;
    // A real can't hold the highest 64-bit integer exactly, so this limit itself counts as too high.
    if (number >= static_cast<double>(std::numeric_limits<Integer>::max()))
        return std::numeric_limits<Integer>::max();
    if (number <= static_cast<double>(std::numeric_limits<Integer>::min()))
        return std::numeric_limits<Integer>::min();
    return static_cast<Integer>(number);
}

// The number that a text spells: an Integer when it fits, else a Real; null when it spells none.
Value numberIn(std::string_view text) {
    text = trim(text);
    if (text.starts_with('+'))
        text.remove_prefix(1);
    // Also keeps out "inf" and "nan", which the library would take.
    std::string_view digits = text.substr(text.starts_with('-'));
    if (digits.empty() || !(digits[0] == '.' || (digits[0] >= '0' && digits[0] <= '9')))
        return {};
    const char* end = text.data() + text.size();
    std::int64_t integer = 0;
    // Both conditions count: 12.0 and 12px stop before the end, and 9223372036854775808 is out of
    // range. Below, 12.0 and the big number become reals, while 12px is refused.
    if (auto read = std::from_chars(text.data(), end, integer); read.ec == std::errc() && read.ptr == end)
        return integer;
    double real = 0;
    auto read = std::from_chars(text.data(), end, real);
    if (read.ptr != end || read.ec == std::errc::invalid_argument)
        return {};
    if (read.ec == std::errc::result_out_of_range)
        return std::strtod(std::string(text).c_str(), nullptr); // Infinity or 0, whichever it is near.
    return real;
}

std::string realText(double real) {
    if (std::isnan(real))
        return "NaN";
    if (std::isinf(real))
        return real > 0 ? "Infinity" : "-Infinity";
    // Covers -0 as well. Zero lies below kSmallestPlain and would otherwise be written with an
    // exponent.
    if (real == 0)
        return "0";
    double size = std::abs(real);
    bool isPlain = size >= kSmallestPlain && size < kBiggestPlain;
    char buffer[64];
    auto format = isPlain ? std::chars_format::fixed : std::chars_format::scientific;
    return std::string(buffer, std::to_chars(buffer, std::end(buffer), real, format).ptr);
}

} // namespace

Value::Value(std::string_view text) : m_type(Type::Text) {
    if (text.size() <= kMostShort) {
        m_textSize = static_cast<std::uint8_t>(text.size());
        text.copy(shortText(), text.size());
        return;
    }
    m_textSize = kLongText;
    // One allocation holds the header and room for the characters behind it. No zero byte is
    // added, so readers depend on the stored size.
    m_text = new (::operator new(sizeof(TextData) + text.size())) TextData{.size = text.size()};
    text.copy(m_text->characters(), text.size());
}

int Value::toInt() const {
    // The way through a double loses nothing: it holds every int exactly, and the integers it must
    // round are far beyond int and get clamped.
    return clamped<int>(m_type == Type::Integer ? static_cast<double>(m_integer) : toReal());
}

std::int64_t Value::toInt64() const {
    if (m_type == Type::Integer)
        return m_integer;
    if (m_type != Type::Text)
        return clamped<std::int64_t>(toReal());
    // Whole numbers in a text stay out of the double, which would turn 9007199254740993 into
    // 9007199254740992.
    Value number = numberIn(text());
    return number.m_type == Type::Integer ? number.m_integer : clamped<std::int64_t>(number.toReal());
}

double Value::toReal() const {
    switch (m_type) {
        case Type::Integer:
            return static_cast<double>(m_integer);
        case Type::Real:
            return m_real;
        case Type::Text:
            return numberIn(text()).toReal();
        default:
            // Booleans end here too, so toInt and toInt64 give 0 for both of them.
            return kNotANumber;
    }
}

std::string Value::toText() const {
    switch (m_type) {
        case Type::Boolean:
            return m_boolean ? "true" : "false";
        case Type::Integer:
            return std::to_string(m_integer);
        case Type::Real:
            return realText(m_real);
        default:
            return std::string(text());
    }
}

// The view points into this Value or its block and must not outlive them.
std::string_view Value::text() const {
    if (m_type != Type::Text)
        return {};
    if (m_textSize == kLongText)
        return {m_text->characters(), m_text->size};
    return {shortText(), m_textSize};
}

bool Value::isTrue() const {
    switch (m_type) {
        case Type::Null:
            return false;
        case Type::Boolean:
            return m_boolean;
        case Type::Integer:
            return m_integer != 0;
        case Type::Real:
            return m_real != 0 && !std::isnan(m_real);
        case Type::Text:
            // Beside the empty text only a bare 0 counts as false; 0.0 or a single blank is true.
            return m_textSize != 0 && text() != "0";
        default:
            return true;
    }
}

bool operator==(const Value& a, const Value& b) {
    using Type = Value::Type;
    if (a.m_type == b.m_type) {
        switch (a.m_type) {
            case Type::Null:
                return true;
            case Type::Boolean:
                return a.m_boolean == b.m_boolean;
            case Type::Integer:
                return a.m_integer == b.m_integer;
            case Type::Real:
                return a.m_real == b.m_real;
            case Type::Text:
                return a.text() == b.text();
            default:
                return a.m_count == b.m_count;
        }
    }
    // Across types only numbers and texts can be equal: null does not equal 0, nor true 1.
    bool areComparable = (a.isNumber() || a.isText()) && (b.isNumber() || b.isText());
    if (!areComparable)
        return false;
    // Puts the text on the right. The types differ here, so the swapped call can't swap back.
    if (a.isText())
        return b == a;
    if (b.isText()) {
        // The Integer 5 equals the text 5.0: that reads as a Real, and the inner comparison then
        // takes both as reals.
        Value number = numberIn(b.text());
        return number.isNumber() && a == number;
    }
    return a.toReal() == b.toReal();
}

} // namespace engine
