#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Letters, digits and @*_+-./ stay; every other character becomes the upper-case %XX of its UTF-8 bytes.
std::string percentEncode(std::string_view text);
std::string percentDecode(std::string_view text);

// Characters, not bytes; a broken byte counts as one character.
std::size_t characterCount(std::string_view utf8);
std::size_t unitCount(std::string_view utf8); // Of 16 bits: a character beyond U+FFFF counts as two.
std::string characters(std::string_view utf8, std::size_t first, std::size_t count = std::string::npos);
std::u32string toUtf32(std::string_view utf8);
std::string toUtf8(std::u32string_view text);

std::vector<std::string> split(std::string_view text, std::string_view separator);
std::string join(const std::vector<std::string>& parts, std::string_view separator);
std::string replaceAll(std::string text, std::string_view from, std::string_view to);
std::string_view trim(std::string_view text);
// A name as it was meant: the key that picks a word often leaves a blank, on Chinese keyboards a wide one.
std::string trimName(std::string_view typed);

// What some editors write at the start of a UTF-8 file.
inline constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
std::string withoutByteOrderMark(std::string_view text);

// For names of players inside marked-up text: & < > ' " become references.
std::string escapeMarkup(std::string_view text);

} // namespace engine
