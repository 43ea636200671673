#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "server/Basics.h"

namespace server {

// What a command carries, place by place: `{param::text, param::oneOf("gamepoint", "goldpoint")}`. A place
// that is missing reads as null.
using Param = std::function<bool(const Value& value)>;
using Params = std::vector<Param>;

// Refuses parameters of another number or kind, and says in the trace which one was wrong.
void needParams(std::string_view command, const Value& given, const Params& params);

// Texts are texts and numbers are numbers: "1" is not 1.
namespace param {

bool any(const Value& value); // For commands that hand it on to another one.
bool text(const Value& value);
bool number(const Value& value); // Whole, from 0.
bool count(const Value& value);  // Whole, from 1.
bool flag(const Value& value);   // 1 or 0.
bool truth(const Value& value);  // True or false.
bool tile(const Value& value);   // [x, y]
bool object(const Value& value);
bool edition(const Value& value); // {"platform": id}, and more.
bool counts(const Value& value); // {id: how many}

Param orNone(Param param); // Or null.
Param listOf(Param param);
Param oneOfThese(std::vector<Value> values);
template <class... Values>
Param oneOf(const Values&... values) {
    return oneOfThese({Value(values)...});
}

} // namespace param

} // namespace server
