#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client::fight {

// Stands on the battle layer for the record that is played, and draws nothing.
class FightTitle final : public engine::Container {
public:
    explicit FightTitle(const Value& record) : recid(record["recid"].toText()) {}

    const std::string recid;
};

} // namespace client::fight
