#pragma once

#include <string>

#include "client/Basics.h"

namespace client {

class Md5Helper {
public:
    // The digest by which client and server compare an object: "key:value|" for every key in text order.
    static std::string GetObjectMd5(const Value& object);
};

} // namespace client
