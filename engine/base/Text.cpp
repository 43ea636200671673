/*
 * Takes apart, counts, cuts and converts text held as UTF-8 bytes, without any state of its own.
 * Counting, cutting and conversion to UTF-32 all step with firstCharacter, so they agree on where
 * characters begin even in damaged text. The rest compares bytes or whole substrings, which suits
 * UTF-8 because no byte of a longer character is below 0x80.
 */
#include "engine/base/Text.h"

#include <algorithm>

namespace engine {

namespace {

constexpr std::string_view kHexDigits = "0123456789ABCDEF";
constexpr std::string_view kNeverEncoded = "@*_+-./";
constexpr std::string_view kBlanks = " \t\r\n\v\f";
constexpr char32_t kBroken = 0xFFFD; // Stands for what is no character.

bool isAsciiLetterOrDigit(char c) {
    return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

int hexValue(char c) {
    if (c >= 'a' && c <= 'f')
        c = static_cast<char>(c - 'a' + 'A');
    std::size_t value = kHexDigits.find(c);
    return value == kHexDigits.npos ? -1 : static_cast<int>(value);
}

struct Character {
    char32_t code;
    std::size_t size; // In bytes.
};

// Needs a non-empty text. The lead byte picks the length, and each following byte adds six bits:
// E2 82 AC starts with 2, goes on to 0x82 and ends as 0x20AC. A broken form takes up just one
// byte, so the byte after it may begin a character again and loops of callers still move on.
Character firstCharacter(std::string_view text) {
    struct Length {
        unsigned char mask, lead;
        std::size_t size;
        char32_t lowest; // A longer form than needed is broken.
    };
    constexpr Length kLengths[] = {
        {0x80, 0x00, 1, 0}, {0xE0, 0xC0, 2, 0x80}, {0xF0, 0xE0, 3, 0x800}, {0xF8, 0xF0, 4, 0x10000}};
    auto byte = [&](std::size_t i) { return static_cast<unsigned char>(text[i]); };
    for (const Length& length : kLengths) {
        if ((byte(0) & length.mask) != length.lead)
            continue;
        char32_t code = byte(0) & ~length.mask & 0xFF;
        for (std::size_t i = 1; i < length.size; ++i) {
            if (i >= text.size() || (byte(i) & 0xC0) != 0x80)
                return {kBroken, 1};
            code = code << 6 | (byte(i) & 0x3F);
        }
        // Also refuses surrogates and codes above U+10FFFF. C0 80 fails on its length: it gives 0,
        // below the 0x80 that two bytes must reach.
        bool isValid = code >= length.lowest && code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF);
        return isValid ? Character{code, length.size} : Character{kBroken, 1};
    }
    return {kBroken, 1};
}

} // namespace

std::string percentEncode(std::string_view text) {
    std::string encoded;
    encoded.reserve(text.size());
    for (char c : text) {
        if (isAsciiLetterOrDigit(c) || kNeverEncoded.find(c) != kNeverEncoded.npos) {
            encoded += c;
            continue;
        }
        encoded += '%';
        // Without the cast, a byte from 0x80 on could be a negative char and give a negative
        // index.
        encoded += kHexDigits[static_cast<unsigned char>(c) >> 4];
        encoded += kHexDigits[c & 15];
    }
    return encoded;
}

// A % without two hex digits behind it stays as it is, so %4g comes out unchanged. A + is not
// turned into a blank.
std::string percentDecode(std::string_view text) {
    std::string decoded;
    decoded.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i) {
        int high = text[i] == '%' && i + 2 < text.size() ? hexValue(text[i + 1]) : -1;
        int low = high < 0 ? -1 : hexValue(text[i + 2]);
        if (low < 0) {
            decoded += text[i];
            continue;
        }
        decoded += static_cast<char>(high * 16 + low);
        i += 2;
    }
    return decoded;
}

std::size_t characterCount(std::string_view utf8) {
    std::size_t count = 0;
    for (; !utf8.empty(); utf8.remove_prefix(firstCharacter(utf8).size))
        ++count;
    return count;
}

std::size_t unitCount(std::string_view utf8) {
    const std::u32string text = toUtf32(utf8);
    return text.size() + std::ranges::count_if(text, [](char32_t character) { return character > 0xFFFF; });
}

// Positions past the end give a shorter or empty text. Broken bytes are copied as they are, not
// replaced as in toUtf32.
std::string characters(std::string_view utf8, std::size_t first, std::size_t count) {
    for (; first > 0 && !utf8.empty(); --first)
        utf8.remove_prefix(firstCharacter(utf8).size);
    std::size_t size = 0;
    for (; count > 0 && size < utf8.size(); --count)
        size += firstCharacter(utf8.substr(size)).size;
    return std::string(utf8.substr(0, size));
}

std::u32string toUtf32(std::string_view utf8) {
    std::u32string text;
    while (!utf8.empty()) {
        Character character = firstCharacter(utf8);
        text += character.code;
        utf8.remove_prefix(character.size);
    }
    return text;
}

std::string toUtf8(std::u32string_view text) {
    std::string utf8;
    auto add = [&](char32_t byte) { utf8 += static_cast<char>(byte); };
    auto addTail = [&](char32_t code, int shift) { add(0x80 | (code >> shift & 0x3F)); };
    for (char32_t code : text) {
        if (code < 0x80) {
            add(code);
        } else if (code < 0x800) {
            add(0xC0 | code >> 6);
            addTail(code, 0);
        } else if (code < 0x10000) {
            add(0xE0 | code >> 12);
            addTail(code, 6);
            addTail(code, 0);
        } else {
            add(0xF0 | code >> 18);
            addTail(code, 12);
            addTail(code, 6);
            addTail(code, 0);
        }
    }
    return utf8;
}

// Gives at least one part: an empty separator leaves the text whole, and a,,b split at commas
// keeps the empty part in the middle.
std::vector<std::string> split(std::string_view text, std::string_view separator) {
    std::vector<std::string> parts;
    if (!separator.empty()) {
        for (std::size_t end; (end = text.find(separator)) != text.npos;) {
            parts.emplace_back(text.substr(0, end));
            text.remove_prefix(end + separator.size());
        }
    }
    parts.emplace_back(text);
    return parts;
}

std::string join(const std::vector<std::string>& parts, std::string_view separator) {
    std::string text;
    for (const std::string& part : parts) {
        // Compares addresses, not contents, so that a later part equal to the first still gets its
        // separator.
        if (&part != &parts.front())
            text += separator;
        text += part;
    }
    return text;
}

// What was put in is not searched again: replacing aa by b in aaa gives ba. An empty `from`
// changes nothing.
std::string replaceAll(std::string text, std::string_view from, std::string_view to) {
    return text.find(from) == text.npos || from.empty() ? text : join(split(text, from), to);
}

// The result is a view into the caller's text and must not outlive it.
std::string_view trim(std::string_view text) {
    std::size_t first = text.find_first_not_of(kBlanks);
    if (first == text.npos)
        return {};
    return text.substr(first, text.find_last_not_of(kBlanks) - first + 1);
}

// Wide blanks inside the name become plain ones too. The result is copied while the temporary that
// trim looks into still exists.
std::string trimName(std::string_view typed) {
    return std::string(trim(replaceAll(std::string(typed), "　", " ")));
}

std::string withoutByteOrderMark(std::string_view text) {
    return std::string(text.substr(text.starts_with(kByteOrderMark) ? kByteOrderMark.size() : 0));
}

// Goes over the input once, so the ampersand of a reference just added is not escaped again.
std::string escapeMarkup(std::string_view text) {
    std::string escaped;
    for (char c : text) {
        switch (c) {
            case '&':
                escaped += "&amp;";
                break;
            case '<':
                escaped += "&lt;";
                break;
            case '>':
                escaped += "&gt;";
                break;
            case '"':
                escaped += "&quot;";
                break;
            case '\'':
                escaped += "&#39;";
                break;
            default:
                escaped += c;
        }
    }
    return escaped;
}

} // namespace engine
