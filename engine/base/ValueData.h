#pragma once

// What stands behind a Value; for the files that implement it.

#include "engine/base/KeyList.h"
#include "engine/base/Value.h"

namespace engine {

// The characters follow in the same piece of memory.
struct Value::TextData {
    int count = 1;
    std::size_t size = 0;

    char* characters() { return reinterpret_cast<char*>(this + 1); }
};

struct Value::ListData {
    int count = 1;
    std::vector<Value> items;
};

struct Value::ObjectData {
    int count = 1;
    Ref<KeyList> keys; // Shared with other objects: see ownKeys.
    std::vector<Value> values;

    KeyList& ownKeys() {
        if (keys->refCount() > 1)
            keys = keys->firstOnes(keys->size());
        return *keys;
    }
};

} // namespace engine
