/*
 * Draws a card's stars as one line of text glyphs and plays the gain of a star. The row slides
 * left by half a step to make room, then a large star shrinks into the gap, bursts and is disposed
 * of. The row still holds the old count at that point, so the caller's onComplete has to set the
 * new one.
 */
#include "client/subsys/upgrade/StarsBar.h"

#include "client/components/Motion.h"
#include "client/subsys/upgrade/Controls.h"

namespace client::upgrade {

namespace {

using engine::Property;

constexpr engine::Point kRowPos{110, 450};
constexpr double kRowWidth = 400;
constexpr double kGap = 5;
constexpr double kShiftSeconds = 0.5;
constexpr double kStrikeSeconds = 1;
constexpr double kStrikeScale = 3;
constexpr double kArrivalAlpha = 0.5;

Ref<engine::Texture> starPicture() {
    return kCommon["card_view/star"];
}

} // namespace

StarsBar::StarsBar() {
    setTouchable(false);
    m_particles = add<engine::Container>({});
    m_starsBar = add<TextureTextField>(kRowPos, kCommon.atlas(), "card_view/", "", kGap);
    m_starsBar->setWidth(kRowWidth);
}

void StarsBar::setStar(int count) {
    std::string stars;
    for (int i = 0; i < count; ++i)
        stars += "<star>";
    m_starsBar->setText(stars);
    // Also takes back the half step by which playSuccessAnim has shifted the row.
    m_starsBar->setPosition(kRowPos);
}

void StarsBar::playSuccessAnim(int starsBefore, std::function<void()> onComplete) {
    setStar(starsBefore);
    const double halfStep = (starPicture()->width() + kGap) / 2;
    gameClock().tween(*m_starsBar, {.seconds = kShiftSeconds}, {{Property::X, kRowPos.x - halfStep}});
    later(*this, kShiftSeconds, [this, onComplete = std::move(onComplete)] { strike(onComplete); });
}

void StarsBar::strike(std::function<void()> onComplete) {
    // The middle of the free place right of the shifted row, if the row is centred in kRowWidth;
    // the star's own width cancels out. A text 200 wide gives (400 + 200 + 5) / 2 = 302.5 from
    // kRowPos.
    const engine::Point place = kRowPos + engine::Point{(kRowWidth + m_starsBar->textWidth() + kGap) / 2,
                                                        starPicture()->height() / 2};
    const Ref<engine::Image> star = add<engine::Image>(place, starPicture());
    star->setPivotToCenter();
    star->setScale(kStrikeScale);
    star->setAlpha(0);
    // Takes the star as a plain pointer, so that the callback of the star's own tween does not own
    // the star.
    const auto arrive = whileAlive([this, place, star = star.get(), onComplete = std::move(onComplete)] {
        star->dispose();
        playBurst(*m_particles, kStarLight, place);
        onComplete();
    });
    gameClock().tween(*star,
                      {.seconds = kStrikeSeconds, .ease = engine::ease::easeInQuint, .onComplete = arrive},
                      {{Property::Scale, 1}, {Property::Alpha, kArrivalAlpha}});
}

} // namespace client::upgrade
