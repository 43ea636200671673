#pragma once

#include "client/components/TextureLabel.h"

namespace client::worldMap {

// How many unfinished runs and sweeps there are, and how many there may be.
class FileLabel final : public TextureLabel {
public:
    FileLabel();

    void updateData(int used, int limit);
};

} // namespace client::worldMap
