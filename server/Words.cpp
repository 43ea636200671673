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

} // namespace

std::string plainLine(const Value& typed, std::size_t longest) {
    std::u32string letters = engine::toUtf32(typed.text());
    std::ranges::replace_if(letters, isControl, U' ');
    return engine::characters(engine::trim(engine::toUtf8(letters)), 0, longest);
}

bool isPlainName(std::string_view name) {
    return plainLine(name, name.size()) == name && name.find('%') == name.npos;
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
