/*
 * Scales down, never up: 120 wide in 90 gives 0.75.
 */
#include "client/components/ShrinkInto.h"

#include <algorithm>

namespace client {

void shrinkInto(double room, TextureTextField& number) {
    number.setScale(std::min(1.0, room / std::max(1.0, number.ownBounds().width)));
}

} // namespace client
