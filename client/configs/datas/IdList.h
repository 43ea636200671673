#pragma once

#include <string>
#include <vector>

#include "client/Basics.h"

namespace client {

// The ids that a table keeps as one text, joined by ","; none for an empty or missing text.
std::vector<std::string> idList(const Value& joined);

} // namespace client
