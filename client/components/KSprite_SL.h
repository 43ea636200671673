#pragma once

#include "engine/display/Container.h"

namespace client {

// A container whose reported width and height can be fixed; -1 is "as measured".
class KSprite_SL : public engine::Container {
public:
    explicit KSprite_SL(int width = -1, int height = -1);

    void setLimitSize(int width = -1, int height = -1);

protected:
    void takeApart() override;
};

} // namespace client
