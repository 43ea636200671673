#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::skyArena {

// A bubble that tells who has beaten the player. Its place is that of its tip.
class DefeatFrame final : public engine::Container {
public:
    DefeatFrame();

    void updateData(const std::string& winner);

private:
    Ref<engine::TextField> m_text;
};

} // namespace client::skyArena
