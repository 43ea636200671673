/*
 * Shows one figure of a card with an icon, and beside it the change made by the last training. The
 * value either jumps or counts up or down to its new amount; the change is a separate text set to
 * the right of the value.
 */
#include "client/subsys/upgrade/TrainCardPropertyItem.h"

#include "client/subsys/upgrade/Controls.h"
#include "engine/display/Image.h"

namespace client::upgrade {

namespace {

constexpr engine::Point kIconPos{8, 4};
constexpr engine::Point kValuePos{112, 6};
constexpr double kChangeDistance = 20;
constexpr double kGlyphGap = -4;
constexpr double kCountSeconds = 1;

} // namespace

TrainCardPropertyItem::TrainCardPropertyItem(std::string_view stat) {
    setTouchable(false);
    add<engine::Image>({}, kUpgrade["item_bg"]);
    add<engine::Image>(kIconPos, kUpgrade[stat]);
    m_value = add<TextureTextField>(kValuePos, kUpgrade.atlas(), "font1/", "0", kGlyphGap);
    m_value->setName("trained_" + std::string(stat));
    m_change = add<TextureTextField>(kValuePos, kUpgrade.atlas(), "font4/", "", kGlyphGap);
    m_change->setName("change");
}

void TrainCardPropertyItem::updateCount(int value, Pace pace) {
    // An older count still running would overwrite the new value.
    gameClock().stopTweens(*m_value);
    if (pace == Pace::AtOnce)
        return showValue(value);
    // Starts from the number on display, even one halfway through a count. Fractions are cut off:
    // midway from 10 to 13 it shows 11.
    gameClock().tween(*m_value, {.seconds = kCountSeconds, .ease = engine::ease::linear},
                      {counting("value", Value(m_value->text()).toInt(), value,
                                [this](double shown) { showValue(static_cast<int>(shown)); })});
}

void TrainCardPropertyItem::updateAddCount(int change) {
    // Brings its own minus sign, so only gains need a plus: 5 becomes (+5) and -3 becomes (-3).
    const std::string number = std::to_string(change);
    if (change == 0)
        showChange("font4/", "(0)");
    else if (change > 0)
        showChange("font4/", "(+" + number + ") ^");
    else
        showChange("font5/", "(" + number + ") ^");
}

void TrainCardPropertyItem::showValue(int value) {
    m_value->setText(std::to_string(value));
}

void TrainCardPropertyItem::showChange(std::string font, const std::string& text) {
    m_change->prefix = std::move(font);
    m_change->setText(text);
    // Measured once, from the value as it is drawn at this moment.
    m_change->setX(kValuePos.x + m_value->textWidth() + kChangeDistance);
}

} // namespace client::upgrade
