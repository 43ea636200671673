#pragma once

#include "client/Basics.h"
#include "engine/controls/SelectList.h"

namespace client::mail {

// The names that fit what has been typed. Raises "change" when one is chosen.
class RelationList final : public engine::SelectList {
public:
    RelationList();

    void updateData(const Value& names);
};

} // namespace client::mail
