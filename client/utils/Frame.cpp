#include "client/utils/Frame.h"

#include <span>

#include "client/components/ClippedSprite.h"
#include "client/managers/TextureManager.h"

namespace client {

namespace {

constexpr engine::Rectangle kBoxMiddle{100, 100, 285, 150};
constexpr double kRim = 14;

constexpr std::string_view kCorner = "boxbg_dec";
constexpr std::string_view kChart = "boxbg_chart"; // 400 by 300. Shows where few rows leave a frame empty.
constexpr double kChartAlpha = 0.26;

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
    {kChart, {45, 290}, {1.2, 1.2}, kChartAlpha},
};
constexpr Decoration kFrame3[] = {
    {kCorner, {780, 50}, {-1.2, 1.2}, 1, {300, 0, 310, 400}},
    {kCorner, {-5, 50}, {1.2, 1.2}},
    {kChart, {62, 350}, {1.25, 1.25}, kChartAlpha},
};
constexpr Decoration kFrame4[] = {
    {kCorner, {15, 50}},
    {kCorner, {675, 50}, {-1, 1}, 1, {300, 0, 255, 286}},
    {kChart, {45, 290}, {1.2, 1.2}, kChartAlpha},
};
constexpr Decoration kFrame5[] = {
    {kCorner, {780, 50}, {-1.2, 1.2}, 1, {300, 0, 310, 400}},
    {kCorner, {-5, 50}, {1.2, 1.2}},
    {kChart, {52, 400}, {1.25, 1.25}, kChartAlpha},
};
constexpr Decoration kFrame6[] = {
    {kCorner, {15, 40}},
    {kChart, {45, 210}, {0.9, 0.9}, kChartAlpha},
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
