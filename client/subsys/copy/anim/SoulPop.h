#pragma once

#include "engine/display/Container.h"

namespace client::copy {

// A card's soul that whirls up in the middle of the screen, and away again at the next touch.
class SoulPop final : public engine::Container {
public:
    SoulPop(std::string_view cardId, engine::Container& screen);

private:
    void whirl(double scale, std::function<void()> done);
    void leave();

    bool m_isLeaving = false;
};

} // namespace client::copy
