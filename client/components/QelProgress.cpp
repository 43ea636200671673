/*
 * Shows a ratio as a bar that glides to its new length, and swaps it for a blinking one at or
 * below the warning line. `setValue` turns the ratio into a length and moves `m_fill` even while
 * that is hidden, so it stands right when the warning ends. The warning bar and its blink are made
 * together at the first need, and the blink runs only while the clock holds it.
 */
#include "client/components/QelProgress.h"

#include <algorithm>

#include "client/managers/TextureManager.h"
#include "engine/app/App.h"

namespace client {

namespace {

constexpr double kEnd = 5; // Width of the rounded ends.
constexpr double kMoveSeconds = 0.5;
constexpr double kBlinkSeconds = 0.5;
constexpr double kBlinkAlpha = 0.3;

ProgressBar::Textures slices(const std::string& name) {
    Ref<engine::Texture> texture = TextureManager::GetCommonTexture(name);
    // Without the picture the bar gets empty textures.
    if (!texture)
        return {};
    double width = texture->width();
    double height = texture->height();
    // A picture 40 wide is cut into 5, 30 and 5; only the middle part is stretched.
    return {.left = texture->region({0, 0, kEnd, height}),
            .center = texture->region({kEnd, 0, width - 2 * kEnd, height}),
            .right = texture->region({width - kEnd, 0, kEnd, height})};
}

} // namespace

QelProgress::QelProgress(double rangeMove, Look look) : p_rangeMove(rangeMove), m_look(std::move(look)) {
    addBar(m_look.background, {})->setValue(p_rangeMove + kEnd);
    m_fill = addBar(m_look.line, m_look.offset);
}

QelProgress::~QelProgress() = default;

Ref<ProgressBar> QelProgress::addBar(const std::string& texture, engine::Point place) {
    auto bar = add<ProgressBar>(place, slices(texture));
    bar->centerMaxWidth = p_rangeMove + kEnd;
    bar->setMaxValue(p_rangeMove + 2 * kEnd);
    return bar;
}

void QelProgress::setValue(double ratio) {
    // `m_value` starts at -1, so a first call with 0 still gets through.
    if (ratio == m_value)
        return;
    m_value = ratio;
    // The rounded end takes up part of the length: with a range of 100, 0.5 gives 45 and 0.03
    // gives 0, not -2. A full bar gets the whole 100.
    double length = ratio == 1 ? p_rangeMove : std::max(0.0, ratio * p_rangeMove - kEnd);
    moveFill(length);
    if (ratio <= m_look.warnLine)
        showWarning(ratio, length);
    else
        hideWarning();
}

void QelProgress::moveFill(double length) {
    ProgressBar* fill = m_fill.get();
    engine::App::instance().gameClock().tween(*fill, {.seconds = kMoveSeconds},
                                              {{.to = length,
                                                .name = "value",
                                                .get = [fill] { return fill->value(); },
                                                .set = [fill](double value) { fill->setValue(value); }}});
}

void QelProgress::showWarning(double ratio, double length) {
    if (!m_warning) {
        m_warning = addBar(m_look.warning, m_look.offset);
        m_warning->setVisible(false);
        engine::TweenOptions options{
            .seconds = kBlinkSeconds, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear};
        m_blink = make<engine::Tween>(*m_warning, options,
                                      std::vector<engine::Goal>{{engine::Property::Alpha, kBlinkAlpha}});
    }
    // Asks whether the warning already shows, so it must come before `setVisible`. With a range of
    // 100 and a ratio of 0.2, a warning that just appears gets 15, one already in view 20.
    m_warning->setValue(m_warning->isVisible() ? ratio * p_rangeMove : length);
    // At 0 both bars are hidden and only the background is left.
    m_warning->setVisible(ratio > 0);
    m_fill->setVisible(false);
    blink(ratio > 0);
}

void QelProgress::hideWarning() {
    m_fill->setVisible(true);
    // No warning was ever made, so there is no `m_blink` to remove either.
    if (!m_warning)
        return;
    m_warning->setVisible(false);
    blink(false);
}

void QelProgress::blink(bool blinks) {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    if (blinks)
        clock.add(m_blink);
    else
        clock.remove(*m_blink);
}

} // namespace client
