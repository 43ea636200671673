/*
 * Builds small display parts for the guild's views. Each helper adds its pieces to the container
 * it is given; those that return something hand back the piece the caller will go on to change.
 */
#include "client/subsys/trade/controls/Parts.h"

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

constexpr engine::Point kBannerMiddle{320, 146};
// Centred on the banner, as 180 + 280 / 2 = 320; added after the picture so that it lies on top.
constexpr engine::Rectangle kHeading{180, 120, 280, 42};
constexpr double kCaptionWidth = 54;
constexpr double kGlyphGap = -4;

} // namespace

void addBanner(engine::Container& view, std::string_view heading) {
    addCentred(view, kBannerMiddle, kTrade["trade_rank/bg"]);
    addLabel(view, kHeading, LanguageHelper::T(heading), centred(27, ink::kName));
}

Ref<CardHeadPortrait> addHead(engine::Container& parent, engine::Point middle, double scale) {
    auto head = parent.add<CardHeadPortrait>(middle);
    head->setScale(scale);
    return head;
}

Ref<engine::TextField> addCaptioned(engine::Container& parent, const engine::Rectangle& place,
                                    std::string_view caption) {
    // The caption takes the first 54 of the width and the value the rest: a place 200 wide leaves
    // 146, so a place must be wider than 54.
    addLabel(parent, {place.x, place.y, kCaptionWidth, place.height}, LanguageHelper::T(caption),
             outlined(21, ink::kQuiet));
    return addLabel(parent, {place.x + kCaptionWidth, place.y, place.width - kCaptionWidth, place.height}, "",
                    outlined(22));
}

Ref<TextureTextField> addDigits(engine::Container& parent, engine::Point position) {
    auto digits = parent.add<TextureTextField>(position, kTrade.atlas(), "font/", "", kGlyphGap);
    digits->setTouchable(false);
    return digits;
}

std::string levelGlyphs(int level) {
    return "<Lv>" + std::to_string(level);
}

} // namespace client::trade
