#pragma once

#include "engine/base/Value.h"

namespace server {

using engine::Value;

} // namespace server
