#include "client/utils/Frame.h"

#include <span>

#include "client/components/ClippedSprite.h"
#include "client/managers/TextureManager.h"

namespace client {

namespace {

constexpr engine::Rectangle kBoxMiddle{100, 100, 285, 150};
constexpr double kRim = 14;

constexpr std::string_view kCorner = "boxbg_dec";
constexpr std::string_view kWave = "boxbg_dec1";

// A picture on the frame; a mirrored one is cut at the middle of the frame.
struct Decoration {
    std::string_view texture;
    engine::Point place;
    engine::Point scale{1, 1};
    double alpha = 1;
    engine::Rectangle clip = {};
};

constexpr Decoration kFrame1[] = {{kCorner, {15, 10}}};
constexpr Decoration kFrame2[] = {
    {kCorner, {15, 40}},
    {kCorner, {675, 40}, {-1, 1}, 1, {300, 0, 255, 286}},
    {kWave, {30, 400}, {2.5, 2.5}, 0.5},
    {kWave, {370, 480}, {2, 2}, 0.5},
};
constexpr Decoration kFrame3[] = {
    {kCorner, {780, 50}, {-1.2, 1.2}, 1, {300, 0, 310, 400}},
    {kCorner, {-5, 50}, {1.2, 1.2}},
    {kWave, {30, 600}, {3, 3}, 0.8},
    {kWave, {380, 610}, {2.5, 2.5}, 0.6},
};
constexpr Decoration kFrame4[] = {
    {kCorner, {15, 50}},
    {kCorner, {675, 50}, {-1, 1}, 1, {300, 0, 255, 286}},
    {kWave, {90, 100}, {5, 5}},
};
constexpr Decoration kFrame5[] = {
    {kCorner, {780, 50}, {-1.2, 1.2}, 1, {300, 0, 310, 400}},
    {kCorner, {-5, 50}, {1.2, 1.2}},
    {kWave, {10, 50}, {5, 5}},
};
constexpr Decoration kFrame6[] = {
    {kCorner, {15, 40}},
    {kWave, {30, 300}, {2.5, 2.5}, 0.5},
    {kWave, {240, 350}, {2, 2}, 0.5},
};
constexpr Decoration kFrame7[] = {{kCorner, {15, 40}}};

Ref<engine::Container> framed(Ref<engine::DisplayObject> base, std::span<const Decoration> decorations) {
    auto frame = make<engine::Container>();
    engine::Rectangle inside{kRim, kRim, base->width() - 2 * kRim, base->height() - 2 * kRim};
    frame->addChild(std::move(base));
    // Some ornaments reach beyond the frame. Without this clip, the frame would be measured too large.
    auto ornaments = frame->add<ClippedSprite>({});
    ornaments->setClip(inside);
    ornaments->setTouchable(false);
    for (const Decoration& decoration : decorations) {
        Ref<engine::Container> parent = ornaments;
        if (!decoration.clip.isEmpty()) {
            parent = ornaments->add<ClippedSprite>({});
            parent->setClip(decoration.clip);
        }
        auto picture = parent->add<engine::Image>(decoration.place,
                                                  TextureManager::GetGlobalTexture(decoration.texture));
        picture->setScale(decoration.scale.x, decoration.scale.y);
        picture->setAlpha(decoration.alpha);
    }
    return frame;
}

} // namespace

Ref<engine::NineSlice> Frame::frameBg(double width, double height) {
    auto base = make<engine::NineSlice>(TextureManager::GetCommonTexture("boxbg"), kBoxMiddle);
    base->resize(width, height);
    return base;
}

Ref<engine::Container> Frame::frame1(double width, double height) {
    auto base = make<engine::Image>(TextureManager::GetGlobalTexture("boxbg"));
    base->setWidth(width);
    base->setHeight(height);
    return framed(base, kFrame1);
}

Ref<engine::Container> Frame::frame2() {
    return framed(frameBg(570, 680), kFrame2);
}

Ref<engine::Container> Frame::frame3() {
    return framed(frameBg(625, 815), kFrame3);
}

Ref<engine::Container> Frame::frame4() {
    return framed(frameBg(570, 680), kFrame4);
}

Ref<engine::Container> Frame::frame5() {
    return framed(frameBg(605, 815), kFrame5);
}

Ref<engine::Container> Frame::frame6() {
    return framed(frameBg(450, 520), kFrame6);
}

Ref<engine::Container> Frame::frame7(double height, double width) {
    return framed(frameBg(width, height), kFrame7);
}

} // namespace client
