/*
 * Reads one piece of markup at the front of a text: a tag, or a character with its reference
 * resolved. `TagReader` consumes its own view step by step, and the first step that doesn't fit
 * makes the result empty. The caller's text stays as it was then, and after a success the caller
 * itself takes `length` bytes away. Attribute values have their references resolved in the same
 * way as text.
 */
#include "engine/text/MarkupTag.h"

#include <glib.h>

#include <algorithm>
#include <charconv>
#include <cstdint>

namespace engine {
namespace {

// With "&" and ";" counted in: "&#x10FFFF;" has exactly 10 bytes. The limit also keeps a lone "&"
// from searching the whole text.
constexpr std::size_t kLongestReference = 10;

constexpr std::pair<std::string_view, std::string_view> kReferences[] = {
    {"amp", "&"}, {"lt", "<"}, {"gt", ">"}, {"quot", "\""}, {"apos", "'"}, {"nbsp", "\u00A0"},
};

std::string lowerCase(std::string_view text) {
    std::string result(text);
    // The ASCII version ignores the locale and leaves the bytes of longer UTF-8 characters alone.
    std::transform(result.begin(), result.end(), result.begin(), [](char c) { return g_ascii_tolower(c); });
    return result;
}

bool isBlank(char c) {
    return g_ascii_isspace(c);
}

std::string numberReference(std::string_view digits) {
    const bool isHex = digits.starts_with('x') || digits.starts_with('X');
    // `from_chars` takes no prefix, so the "x" must go first.
    if (isHex)
        digits.remove_prefix(1);
    std::uint32_t code = 0;
    const auto [end, error] =
        std::from_chars(digits.data(), digits.data() + digits.size(), code, isHex ? 16 : 10);
    // The digits must be used up, so "12a" is no decimal number. GLib refuses surrogates and codes
    // beyond Unicode but accepts 0, which is therefore ruled out by itself.
    if (error != std::errc() || end != digits.data() + digits.size() || !g_unichar_validate(code) ||
        code == 0)
        return {};
    // GLib asks for room for 6 bytes and writes no closing zero, so the length comes from its
    // result.
    char bytes[6];
    return std::string(bytes, static_cast<std::size_t>(g_unichar_to_utf8(code, bytes)));
}

// The character that "&name;" stands for; empty when it is none, as in "A & B;".
std::string reference(std::string_view name) {
    if (name.starts_with('#'))
        return numberReference(name.substr(1));
    for (const auto& [known, character] : kReferences) {
        if (name == known)
            return std::string(character);
    }
    return {};
}

std::string withoutReferences(std::string_view text) {
    std::string result;
    while (!text.empty())
        result += takeMarkupCharacter(text);
    return result;
}

// Reads "<name attribute='value'>"; nothing when the text only looks like a tag.
class TagReader {
public:
    // The text must not be empty; its first byte is taken to be "<" and skipped unchecked.
    explicit TagReader(std::string_view text) : m_all(text), m_rest(text.substr(1)) {}

    std::optional<MarkupTag> read() {
        MarkupTag tag;
        tag.isEnd = take('/');
        tag.name = word();
        // So "< b" and "<>" are no tags.
        if (tag.name.empty())
            return {};
        skipBlanks();
        while (!m_rest.empty() && m_rest.front() != '>' && m_rest.front() != '/') {
            if (!attribute(tag))
                return {};
            skipBlanks();
        }
        // Optional, as in "<br/>", and leaves no trace in the tag. After a slash only ">" may
        // follow.
        take('/');
        if (!take('>'))
            return {};
        // What has been consumed, with the "<": for "<b>x" that is 4 - 1 = 3.
        tag.length = m_all.size() - m_rest.size();
        return tag;
    }

private:
    bool take(char wanted) {
        if (m_rest.empty() || m_rest.front() != wanted)
            return false;
        m_rest.remove_prefix(1);
        return true;
    }
    void skipBlanks() {
        while (!m_rest.empty() && isBlank(m_rest.front()))
            m_rest.remove_prefix(1);
    }
    std::string_view until(std::size_t end) {
        // `substr` stops at the end of the text, so `npos` takes all that is left.
        const std::string_view part = m_rest.substr(0, end);
        m_rest.remove_prefix(part.size());
        return part;
    }
    std::string word() {
        const auto end =
            std::find_if_not(m_rest.begin(), m_rest.end(), [](char c) { return g_ascii_isalnum(c); });
        return lowerCase(until(static_cast<std::size_t>(end - m_rest.begin())));
    }
    bool attribute(MarkupTag& tag) {
        std::string name = word();
        skipBlanks();
        if (name.empty() || !take('='))
            return false;
        skipBlanks();
        if (m_rest.empty())
            return false;
        const char quote = m_rest.front();
        std::size_t end = 0;
        if (quote == '\'' || quote == '"') {
            m_rest.remove_prefix(1);
            // A quoted value may contain ">" and blanks; only the same quote ends it. Without one
            // the whole tag is refused.
            end = m_rest.find(quote);
            if (end == std::string_view::npos)
                return false;
            tag.attributes.emplace_back(std::move(name), withoutReferences(until(end)));
            m_rest.remove_prefix(1);
            return true;
        }
        // Without quotes a blank or ">" ends the value, and a slash belongs to it: "<a href=x/>"
        // gives "x/".
        tag.attributes.emplace_back(std::move(name),
                                    withoutReferences(until(m_rest.find_first_of(" \t\r\n>"))));
        return true;
    }

    std::string_view m_all;
    std::string_view m_rest;
};

} // namespace

std::string takeMarkupCharacter(std::string_view& text) {
    if (text.front() == '&') {
        // For "&lt;" the end is 3, the name is the two bytes between, and four bytes are taken.
        // When the name is unknown, only the "&" is taken below, as itself.
        const std::size_t end = text.substr(0, kLongestReference).find(';');
        if (end != std::string_view::npos) {
            std::string character = reference(text.substr(1, end - 1));
            if (!character.empty()) {
                text.remove_prefix(end + 1);
                return character;
            }
        }
    }
    // One byte, not one character: longer UTF-8 characters come out over several calls. The text
    // must not be empty.
    std::string character(1, text.front());
    text.remove_prefix(1);
    return character;
}

std::optional<MarkupTag> readMarkupTag(std::string_view text) {
    return TagReader(text).read();
}

} // namespace engine
