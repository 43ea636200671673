/*
 * Sorts the entries through a map of pointers to the values, so insertion order has no effect: {b:
 * 2, a: 1} is hashed as "a:1|b:2|".
 */
#include "client/utils/data/Md5Helper.h"

#include <map>

#include "engine/base/Digest.h"

namespace client {

std::string Md5Helper::GetObjectMd5(const Value& object) {
    std::map<std::string_view, const Value*> sorted;
    for (const auto& [key, value] : object.entries())
        sorted.emplace(key, &value);
    std::string text;
    for (const auto& [key, value] : sorted)
        text.append(key).append(":").append(value->toText()).append("|");
    return engine::md5(text);
}

} // namespace client
