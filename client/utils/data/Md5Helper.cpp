#include "client/utils/data/Md5Helper.h"

#include <algorithm>
#include <vector>

#include "engine/base/Digest.h"

namespace client {

std::string Md5Helper::GetObjectMd5(const Value& object) {
    std::vector<const Value::Entry*> entries;
    for (const Value::Entry& entry : object.entries())
        entries.push_back(&entry);
    std::ranges::sort(entries, {}, &Value::Entry::key);
    std::string text;
    for (const Value::Entry* entry : entries)
        text += entry->key + ":" + entry->value.toText() + "|";
    return engine::md5(text);
}

} // namespace client
