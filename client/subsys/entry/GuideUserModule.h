#pragma once

#include <string_view>

#include "client/net/RequestInfo.h"

namespace client::entry {

// Creates the player's character; the tutorial's first step is reported with it.
class GuideUserModule final {
public:
    static GuideUserModule& instance();

    // "uid" in the reply is the new player's id; "-5" means that the name is taken.
    Ref<RequestInfo> CreateUser(std::string_view cardId, std::string_view name,
                                std::string_view stepName = {}, std::string_view state = {},
                                RequestInfo::Callback callback = {});
};

} // namespace client::entry
