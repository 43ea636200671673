/*
 * Copies a text and replaces its marks from left to right: a mark is split into file and place,
 * the file is read and parsed unless this call has done so already, and the place is followed to a
 * value. The first failure ends the call and drops what was filled so far.
 */
#include "engine/base/TextTemplate.h"

#include <map>

#include "engine/base/Json.h"
#include "engine/base/Text.h"

namespace engine {

namespace {

constexpr std::string_view kOpening = "${";

// For fruit.0.coins it takes the key fruit, item 0 of the list there, then the key coins.
Value follow(Value value, std::string_view place) {
    for (const std::string& step : split(place, "."))
        value = Value(value.isList() ? value[Value(step).toInt()] : value[step]);
    return value;
}

} // namespace

Result<std::string> fillTemplate(std::string_view text,
                                 const std::function<std::string(const std::string& file)>& read) {
    std::string filled;
    std::map<std::string, Value> files; // Many marks quote the same.
    for (std::size_t begin = text.find(kOpening); begin != text.npos; begin = text.find(kOpening)) {
        filled += text.substr(0, begin);
        text.remove_prefix(begin + kOpening.size());
        // Stopping at a line end keeps an unclosed mark from running into later lines.
        const std::size_t end = text.find_first_of("}\n");
        const std::string mark(text.substr(0, end));
        const std::vector<std::string> parts = split(mark, ":");
        if (end == text.npos || text[end] != '}' || parts.size() != 2)
            return Failure{"Not a file and a place in it: ${" + mark};
        if (!files.contains(parts[0])) {
            const Result<Value> file = parseJson(read(parts[0]), parts[0]);
            if (!file)
                return Failure{file.reason()};
            files.emplace(parts[0], *file);
        }
        const Value value = follow(files.at(parts[0]), parts[1]);
        if (!value.isNumber() && !value.isText())
            return Failure{"No number or text at " + mark};
        // Goes to the output, not back into `text`, so a mark inside a value is not filled.
        filled += value.toText();
        text.remove_prefix(end + 1);
    }
    return filled + std::string(text);
}

} // namespace engine
