#pragma once

#include <string_view>

#include "client/utils/DBStore.h"

namespace client {

// A downloaded text with its checksum beside it: damage shows, also where the text still parses.
class CheckedFile {
public:
    static bool save(std::string_view path, std::string_view text);
    // As `DBStore::GetDB`; a text that is not what was saved comes as the empty one.
    static void read(std::string_view path, DBStore::Text callback);
};

} // namespace client
