#pragma once

#include <string_view>

#include "client/components/Pictures.h"
#include "engine/display/Container.h"

namespace client::giftBag {

// What the pages of the gift bag have in common.

inline constexpr Pictures kGifts{"gift_bag"};
inline constexpr std::string_view kMusic = "texture/common/music/shop_gift.mp3";

inline constexpr engine::Size kPage{614, 708};
inline constexpr double kPageMiddle = kPage.width / 2;

// The kinds of claims.
inline constexpr int kGiftClaim = 1;
inline constexpr int kTaskClaim = 2;
inline constexpr int kSignInClaim = 3;

void addPoster(engine::Container& page, std::string_view name); // "bg1"; behind everything.

} // namespace client::giftBag
