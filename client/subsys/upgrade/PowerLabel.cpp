/*
 * Counts a card's power up or down to its new value, and then shows the power it could reach to
 * the right of it. `show` starts the count, and its completion calls `showGrown`, which needs the
 * final text width for its position. The shown text is itself the state: `power` parses it, so an
 * interrupted count goes on from the figure reached.
 */
#include "client/subsys/upgrade/PowerLabel.h"

#include "client/components/Labels.h"
#include "client/subsys/upgrade/Controls.h"
#include "client/utils/LanguageHelper.h"

namespace client::upgrade {

namespace {

using engine::Property;

constexpr engine::Rectangle kGround{0, 0, 310, 36};
constexpr engine::Rectangle kCaption{14, 0, 52, 36};
constexpr engine::Point kPowerPos{66, 3};
constexpr engine::Point kArrowMiddle{-32, 15};
constexpr double kGrownDistance = 65;
constexpr double kSeconds = 0.5;
constexpr double kGlyphGap = -4;

engine::Goal countingIn(TextureTextField& label, int from, int to) {
    // Fractions are cut off, so every step shows a whole number.
    return counting("value", from, to,
                    [&label](double value) { label.setText(std::to_string(static_cast<int>(value))); });
}

} // namespace

PowerLabel::PowerLabel() {
    setTouchable(false);
    addGround(*this, kGround, Ground::Hollow);
    addLabel(*this, kCaption, LanguageHelper::T("LEVELUP_POWER"), outlined(22, ink::kName));
    m_power = add<TextureTextField>(kPowerPos, kUpgrade.atlas(), "font1/", "0", kGlyphGap);
    m_grown = add<engine::Container>(kPowerPos);
    m_grown->setAlpha(0);
    addCentred(*m_grown, kArrowMiddle, kUpgrade["grow_arrow"]);
    m_grownPower = m_grown->add<TextureTextField>({}, kUpgrade.atlas(), "font4/", "", kGlyphGap);
}

void PowerLabel::show(int power, std::optional<int> grown) {
    gameClock().stopTweens(*m_power);
    // The parameter hides the method of the same name, hence `this->power()` for the starting
    // figure.
    gameClock().tween(*m_power,
                      {.seconds = kSeconds, .onComplete = whileAlive([this, grown] { showGrown(grown); })},
                      {countingIn(*m_power, this->power(), power)});
}

void PowerLabel::showGrown(std::optional<int> grown) {
    // With a number 80 wide, this is 66 + 80 = 146, and the grown power comes to rest at 211.
    const double end = kPowerPos.x + m_power->textWidth();
    gameClock().stopTweens(*m_grown);
    if (!grown) {
        // Without a preview, the old one fades out while it slides back to the number's end.
        gameClock().tween(*m_grown, {.seconds = kSeconds}, {{Property::Alpha, 0}, {Property::X, end}});
        return;
    }
    m_grown->setAlpha(1);
    gameClock().tween(*m_grown, {.seconds = kSeconds},
                      {countingIn(*m_grownPower, 0, *grown), {Property::X, end + kGrownDistance}});
    // The delay equals the count's duration, so the blinking begins when the figure is complete.
    gameClock().tween(*m_grown,
                      {.seconds = kSeconds,
                       .delay = kSeconds,
                       .runs = 0,
                       .thereAndBack = true,
                       .ease = engine::ease::easeIn},
                      {{Property::Alpha, 0}});
}

} // namespace client::upgrade
