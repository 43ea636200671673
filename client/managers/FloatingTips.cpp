#include "client/managers/FloatingTips.h"

#include <algorithm>

#include "client/tools/EffectTools.h"
#include "client/utils/DesignSurface.h"
#include "engine/app/App.h"
#include "engine/base/Timer.h"

namespace client {

namespace {

constexpr double kWidth = 500;
constexpr double kMiddle = 320;
constexpr double kFirstStart = 300;
constexpr double kNewStackBelow = 520;
constexpr double kLeastStep = 20;
constexpr double kRise = 50;
constexpr double kMoveSeconds = 0.2;

engine::TextStyle tipStyle(double size) {
    return {.size = size,
            .color = 0xFFFF00,
            .bold = true,
            .align = engine::HAlign::Center,
            .outline = EffectTools::OutlineFilters()};
}

constexpr double kTextSize = 24;

void rise(engine::TextField& tip, double delay, double alpha, std::function<void()> done) {
    engine::App::instance().gameClock().tween(tip,
                                              {.seconds = kMoveSeconds,
                                               .delay = delay,
                                               .ease = engine::ease::linear,
                                               .onComplete = std::move(done)},
                                              {{.property = engine::Property::Y, .to = tip.y() - kRise},
                                               {.property = engine::Property::Alpha, .to = alpha}});
}

} // namespace

void FloatingTips::show(const std::string& content, double seconds) {
    const double start = nextStart();
    // Long texts take more lines, as they would leave the screen.
    auto tip = make<engine::TextField>(kWidth, kTextSize, content, tipStyle(kTextSize));
    tip->setAutoSize(engine::TextField::AutoSize::Vertical);
    tip->setTouchable(false);
    tip->setPivot({kWidth / 2, 0});
    tip->setPosition({kMiddle, start});
    tip->setAlpha(0);
    m_layer.addChild(tip);
    m_latest = tip;
    m_bottom = start + std::max(kLeastStep, tip->height());
    rise(*tip, 0, 1, whileAlive([this, tip = tip.get(), seconds] {
        rise(*tip, seconds, 0, whileAlive([this, tip] { leave(*tip); }));
    }));
}

double FloatingTips::nextStart() {
    return m_latest && m_latest->y() <= kNewStackBelow ? m_bottom : kFirstStart;
}

void FloatingTips::leave(engine::TextField& tip) {
    if (m_latest == &tip)
        m_latest = nullptr;
    tip.dispose();
}

void showNativeTip(const std::string& content, double seconds) {
    const DesignSurface surface = DesignSurface::current();
    engine::Stage& stage = engine::App::instance().overlayStage();
    auto tip = make<engine::TextField>(kWidth * surface.scale, kTextSize, content,
                                       tipStyle(kTextSize * surface.scale));
    tip->setAutoSize(engine::TextField::AutoSize::Vertical);
    tip->setTouchable(false);
    tip->setPosition({(stage.width() - tip->width()) / 2, stage.height() / 2});
    stage.addChild(tip);
    engine::Timers::instance().after(seconds * 1000, [tip] { tip->dispose(); });
}

} // namespace client
