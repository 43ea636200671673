#pragma once

#include "server/Basics.h"

namespace server {

// Pages count from 1, and 0 is the first as well: clients ask either way. Beyond the last one it is empty.
Value pageOf(const Value& list, int page, int pageSize);

} // namespace server
