#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::chat {

// How many lines the player can still send to the world without paying.
class BeetleTip final : public engine::Container {
public:
    BeetleTip();
    void setCount(int count);

private:
    Ref<engine::TextField> m_count;
};

} // namespace client::chat
