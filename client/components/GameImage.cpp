/*
 * Moves a corner and its texture point by the same share, so the picture is cut, not squeezed.
 */
#include "client/components/GameImage.h"

#include "engine/display/Texture.h"

namespace client {

void GameImage::raise(engine::Corner corner, double x, double value) {
    if (!texture())
        return;
    setCorner(corner, {texture()->width() * x, texture()->height() * value});
    setTextureCorner(corner, {x, value});
}

} // namespace client
