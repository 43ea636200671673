/*
 * Shows short messages that remove themselves. In the game, `show` places each tip below the
 * latest, and two tweens in a row carry it: the first lifts it and fades it in, the second, after
 * the wait, lifts it further, fades it out and ends in `leave`. `m_latest` and `m_bottom` hold the
 * place for the next tip. `showNativeTip` needs none of this and keeps a single text on the
 * overlay stage.
 */
#include "client/managers/FloatingTips.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/tools/EffectTools.h"
#include "client/utils/DesignSurface.h"
#include "engine/app/App.h"
#include "engine/base/Timer.h"
#include "engine/display/SlicedImage.h"

namespace client {

namespace {

constexpr double kWidth = 500;
constexpr double kMiddle = 320;
constexpr double kFirstStart = 300;
constexpr double kNewStackBelow = 520;
// Even a very low tip moves the next one down by this much.
constexpr double kLeastStep = 20;
constexpr engine::Size kMargin{22, 6};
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
constexpr const char* kNativeTip = "nativeTip";

// The words on a dark plate: they appear over anything, also over other words.
Ref<engine::Container> makeTip(const std::string& content) {
    auto text = make<engine::TextField>(kWidth, kTextSize, content, tipStyle(kTextSize));
    text->setAutoSize(engine::TextField::AutoSize::Vertical); // Long texts would leave the screen.
    // The field lies centred on the container's x of 0, so placing the tip at `kMiddle` centres
    // it.
    text->setPosition({-kWidth / 2, kMargin.height});
    // Measured from the words, not the field: a text 200 wide gets a plate of 244.
    const double width = text->textBounds().width + 2 * kMargin.width;
    auto tip = make<engine::Container>();
    if (kCommon.has("ground/hollow")) // The first tips may come before the pictures.
        addGround(*tip, {-width / 2, 0, width, text->height() + 2 * kMargin.height}, Ground::Hollow);
    tip->addChild(text);
    tip->setTouchable(false);
    return tip;
}

// The target is reckoned from where the tip is at the call, so the second rise goes on from the
// end of the first: 300, 250, 200.
void rise(engine::DisplayObject& tip, double delay, double alpha, std::function<void()> done) {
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
    const Ref<engine::Container> tip = makeTip(content);
    tip->setPosition({kMiddle, start});
    tip->setAlpha(0);
    m_layer.addChild(tip);
    m_latest = tip;
    // Reckoned from the start, not the risen place: a tip 40 high that starts at 300 puts the next
    // at 340.
    m_bottom = start + std::max(kLeastStep, tip->height());
    rise(*tip, 0, 1, whileAlive([this, tip = tip.get(), seconds] {
        rise(*tip, seconds, 0, whileAlive([this, tip] { leave(*tip); }));
    }));
}

// The stack goes on while its latest tip is at 520 or higher up. If that tip is lower, or has
// gone, the next one begins at 300 again.
double FloatingTips::nextStart() {
    return m_latest && m_latest->y() <= kNewStackBelow ? m_bottom : kFirstStart;
}

void FloatingTips::leave(engine::Container& tip) {
    // An older tip that leaves must not end the stack that a newer one continues.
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
    tip->setName(kNativeTip);
    tip->setPosition({(stage.width() - tip->width()) / 2, stage.height() / 2});
    // Looked up before the new tip is added, as both bear the same name.
    if (engine::DisplayObject* last = stage.child(kNativeTip)) // Both have one place.
        last->dispose();
    stage.addChild(tip);
    // A later tip may have disposed of this one by then; the captured reference keeps the object
    // alive for this call.
    engine::Timers::instance().after(seconds * 1000, [tip] { tip->dispose(); });
}

} // namespace client
