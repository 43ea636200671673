#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Value.h"

namespace client {

// Names of the engine that every part of the client uses.
using engine::make;
using engine::Ref;
using engine::Value;

} // namespace client
