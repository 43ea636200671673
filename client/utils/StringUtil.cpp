#include "client/utils/StringUtil.h"

#include <charconv>

#include "engine/base/Text.h"

namespace client {

namespace {

std::string filling(std::string_view text, std::size_t length, char fill) {
    std::size_t count = engine::characterCount(text);
    return std::string(count < length ? length - count : 0, fill);
}

} // namespace

std::string StringUtil::Format(std::string_view text, const Value& args) {
    std::string result;
    while (!text.empty()) {
        std::size_t open = text.find('{');
        result += text.substr(0, open);
        if (open == text.npos)
            break;
        text.remove_prefix(open);
        std::size_t index = 0;
        const char* end = text.data() + text.size();
        auto number = std::from_chars(text.data() + 1, end, index);
        if (number.ec == std::errc() && number.ptr != end && *number.ptr == '}') {
            result += index < args.size() ? args[index].toText() : "undefined";
            text.remove_prefix(number.ptr + 1 - text.data());
        } else {
            result += '{';
            text.remove_prefix(1);
        }
    }
    return result;
}

std::string StringUtil::rjust(std::string text, std::size_t length, char fill) {
    return text + filling(text, length, fill);
}

std::string StringUtil::ljust(std::string text, std::size_t length, char fill) {
    return filling(text, length, fill) + text;
}

} // namespace client
