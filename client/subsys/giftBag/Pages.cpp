/*
 * Lays a picture from the gift bag's texture folder beneath a page's other children, deaf to
 * touches; "bg4" becomes "texture/gift_bag/bg4.png".
 */
#include "client/subsys/giftBag/Pages.h"

#include "client/components/ImageLoader.h"

namespace client::giftBag {

void addPoster(engine::Container& page, std::string_view name) {
    auto poster = make<ImageLoader>();
    poster->setTouchable(false);
    page.addChild(poster, 0);
    poster->updateData("texture/gift_bag/" + std::string(name) + ".png");
}

} // namespace client::giftBag
