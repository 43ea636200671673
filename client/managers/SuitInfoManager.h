#pragma once

#include "client/managers/ItemStore.h"

namespace client {

// The items of the suits that star levels cost.
class SuitInfoManager final : public ItemStore {
public:
    static SuitInfoManager& instance();
    SuitInfoManager();
};

} // namespace client
