#pragma once

#include <string>

#include "client/net/RequestInfo.h"

namespace client {

// Credits the goods in a field of a successful reply, one goods object or a list of them, whatever has become
// of the view; then hands every reply on.
//
//     InnModule::instance().Rest(crediting("reward", whileAlive([this](const Value& reply) { … })));
RequestInfo::Callback crediting(std::string field, RequestInfo::Callback then);

} // namespace client
