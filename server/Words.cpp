#include "server/Words.h"

#include <algorithm>
#include <ctime>

#include "engine/base/Text.h"
#include "server/Commands.h"

namespace server {

namespace {

// Characters that break the line, or turn the direction of all that follows.
bool isControl(char32_t letter) {
    return letter < U' ' || (letter >= 0x7F && letter <= 0x9F) || (letter >= 0x2028 && letter <= 0x202E) ||
           (letter >= 0x2066 && letter <= 0x2069);
}

// Two names that differ only in these would look the same: what Unicode calls ignorable by default, and
// blanks that pass for the usual one or for none.
constexpr std::pair<char32_t, char32_t> kInvisible[] = {
    {0xA0, 0xA0},     {0xAD, 0xAD},     {0x34F, 0x34F},     {0x61C, 0x61C},     {0x115F, 0x1160},
    {0x1680, 0x1680}, {0x17B4, 0x17B5}, {0x180B, 0x180F},   {0x2000, 0x200F},   {0x202A, 0x202F},
    {0x205F, 0x206F}, {0x2800, 0x2800}, {0x3164, 0x3164},   {0xFE00, 0xFE0F},   {0xFEFF, 0xFEFF},
    {0xFFA0, 0xFFA0}, {0xFFF0, 0xFFF8}, {0x1BCA0, 0x1BCA3}, {0x1D173, 0x1D17A}, {0xE0000, 0xE0FFF},
};

bool isInvisible(char32_t letter) {
    return std::ranges::any_of(
        kInvisible, [&](const auto& range) { return letter >= range.first && letter <= range.second; });
}

} // namespace

std::string plainLine(const Value& typed, std::size_t longest) {
    std::u32string letters = engine::toUtf32(typed.text());
    std::ranges::replace_if(letters, isControl, U' ');
    return engine::characters(engine::trim(engine::toUtf8(letters)), 0, longest);
}

bool isPlainName(std::string_view name) {
    return plainLine(name, name.size()) == name && name.find('%') == name.npos &&
           std::ranges::none_of(engine::toUtf32(name), isInvisible);
}

std::string dateAndTime(std::int64_t time) {
    const std::time_t seconds = time;
    std::tm parts{};
    localtime_r(&seconds, &parts);
    char text[32];
    return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M", &parts)};
}

Value granted(std::initializer_list<std::pair<std::string_view, Value>> fields) {
    Value reply = done(fields);
    reply.set("ret", Codes::DONE);
    return reply;
}

} // namespace server
