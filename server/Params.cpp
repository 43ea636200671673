/*
 * Checks a command's parameters with one test for each place, and refuses the command at the first
 * that fails. Simple tests are plain functions; others are built from tests or values and own what
 * they were given, so they can be nested, as in `orNone(listOf(count))`.
 */
#include "server/Params.h"

#include <algorithm>
#include <optional>

#include "engine/base/Trace.h"
#include "server/Commands.h"

namespace server {

namespace {

bool isWhole(const Value& value, std::int64_t least) {
    // The last comparison keeps out numbers that don't fit an int, such as 3000000000, so a
    // command may read what passed with `toInt`.
    return value.type() == Value::Type::Integer && value.toInt64() >= least &&
           value.toInt64() == value.toInt();
}

// The first place that is not as it should be; nothing when all are.
std::optional<std::size_t> findMistake(const Value& given, const Params& params) {
    // Null stands for no parameters at all; anything else that isn't a list is a mistake at the
    // first place.
    if (!given.isNull() && !given.isList())
        return 0;
    // Goes by the places that are expected, not those given, so a missing one passes only where
    // the test accepts null.
    for (std::size_t place = 0; place < params.size(); ++place) {
        if (!params[place](given[place]))
            return place;
    }
    // One too many is a mistake too: with two expected and three given, the place is 2 and the
    // trace says parameter 3.
    return given.size() > params.size() ? std::optional(params.size()) : std::nullopt;
}

} // namespace

void needParams(std::string_view command, const Value& given, const Params& params) {
    const std::optional<std::size_t> mistake = findMistake(given, params);
    if (!mistake)
        return;
    engine::traceError(std::string(command) + ": parameter " + std::to_string(*mistake + 1) +
                       " is not what the command takes");
    throw Refusal(Codes::ERR_OUT_OF_RANGE);
}

namespace param {

bool any(const Value&) {
    return true;
}

bool text(const Value& value) {
    return value.isText();
}

bool number(const Value& value) {
    return isWhole(value, 0);
}

bool count(const Value& value) {
    return isWhole(value, 1);
}

bool flag(const Value& value) {
    return isWhole(value, 0) && value.toInt() <= 1;
}

bool truth(const Value& value) {
    return value.type() == Value::Type::Boolean;
}

bool tile(const Value& value) {
    return value.isList() && value.size() == 2 && number(value[0]) && number(value[1]);
}

bool object(const Value& value) {
    return value.isObject();
}

// Looks at the platform alone; other fields are neither needed nor checked.
bool edition(const Value& value) {
    return value["platform"].isText();
}

// An empty object passes, a figure of 0 doesn't. The type is asked last, so that a value without
// entries can't pass for an object.
bool counts(const Value& value) {
    for (const auto& [id, number] : value.entries()) {
        if (!count(number))
            return false;
    }
    return value.isObject();
}

Param orNone(Param param) {
    return [param = std::move(param)](const Value& value) { return value.isNull() || param(value); };
}

Param listOf(Param param) {
    return [param = std::move(param)](const Value& value) {
        // An empty list passes whatever the test is.
        return value.isList() && std::ranges::all_of(value.items(), param);
    };
}

Param oneOfThese(std::vector<Value> values) {
    return [values = std::move(values)](const Value& value) {
        // The types must agree as well as the values, so that 1 doesn't stand for "1" or for true.
        return std::ranges::any_of(
            values, [&](const Value& one) { return one.type() == value.type() && one == value; });
    };
}

} // namespace param

} // namespace server
