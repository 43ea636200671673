/*
 * Places a picture text at a corner and gives it the width and height of its area, within which it
 * arranges its glyphs.
 */
#include "client/components/Glyphs.h"

namespace client {

Ref<TextureTextField> addGlyphs(engine::Container& parent, const engine::Rectangle& place,
                                const Pictures& pictures, std::string prefix) {
    auto glyphs = parent.add<TextureTextField>({place.x, place.y}, pictures.atlas(), std::move(prefix));
    glyphs->setWidth(place.width);
    glyphs->setHeight(place.height);
    glyphs->setTouchable(false);
    return glyphs;
}

} // namespace client
