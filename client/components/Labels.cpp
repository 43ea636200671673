#include "client/components/Labels.h"

#include "client/components/Pictures.h"

namespace client {

namespace {

constexpr engine::Color kOutline = 0x2A1A14;
constexpr double kSmallLetters = 20; // Below it, a full outline would close them.

struct GroundPicture {
    std::string_view name;
    engine::Rectangle middle;
};
constexpr GroundPicture kGrounds[] = {
    {"ground/row", {24, 24, 48, 48}},
    {"ground/gold_row", {24, 24, 48, 48}},
    {"ground/hollow", {14, 14, 20, 20}},
    {"bg2", {20, 20, 167, 68}},
};
static_assert(std::size(kGrounds) == static_cast<int>(Ground::Pane) + 1);

} // namespace

engine::TextStyle outlined(double size, engine::Color color, engine::HAlign align) {
    return {.size = size,
            .color = color,
            .bold = true,
            .align = align,
            .vertical = engine::VAlign::Middle,
            .outline = {.color = kOutline, .width = size < kSmallLetters ? 1.5 : 2}};
}

Ref<engine::TextField> addLabel(engine::Container& parent, const engine::Rectangle& place, std::string text,
                                const engine::TextStyle& style) {
    auto label =
        parent.add<engine::TextField>({place.x, place.y}, place.width, place.height, std::move(text), style);
    label->setShrinkToFit(true);
    label->setTouchable(false);
    return label;
}

Ref<engine::Image> addCentred(engine::Container& parent, engine::Point middle, Ref<engine::Texture> picture) {
    auto image = parent.add<engine::Image>(middle, std::move(picture));
    image->setPivotToCenter();
    return image;
}

Ref<engine::NineSlice> addGround(engine::Container& parent, const engine::Rectangle& place, Ground ground) {
    const GroundPicture& picture = kGrounds[static_cast<int>(ground)];
    auto slices = parent.add<engine::NineSlice>({place.x, place.y}, kCommon[picture.name], picture.middle);
    slices->resize(place.width, place.height);
    return slices;
}

} // namespace client
