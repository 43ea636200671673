/*
 * Puts a count badge on a picture button and can drop it in from above. The badge is made at the
 * first count above 0 and afterwards only hidden, so until then `shakeIcon` has nothing to move.
 */
#include "client/subsys/copy/ui/ToolButton.h"

#include "client/components/TextureLabel.h"
#include "client/subsys/copy/RunScope.h"
#include "engine/app/App.h"

namespace client::copy {

namespace {

constexpr double kDigitGap = -1;
constexpr double kDropHeight = 20;
constexpr double kDropSeconds = 1;

} // namespace

Ref<TextureLabel> makeCountBadge() {
    auto badge = make<TextureLabel>(kFightAtlas.atlas(), "ui/font/", "", kDigitGap);
    badge->setBgTexture(kFightAtlas["ui/circle"]);
    badge->setHorizontalAlign(engine::HAlign::Center);
    badge->setTouchable(false);
    return badge;
}

ToolButton::ToolButton(std::string_view picture, engine::Point badgePlace)
    : GameButton(kFightAtlas[picture]), m_badgePlace(badgePlace) {
    // Scaling goes around the middle, as the pulse of `ToolBar::shakeLogo` needs, and the button's
    // position means its middle too.
    setPivot({width() / 2, height() / 2});
}

ToolButton::~ToolButton() = default;

void ToolButton::showCountIcon(int count) {
    if (!m_badge && count > 0) {
        m_badge = makeCountBadge();
        m_badge->setPosition(m_badgePlace);
        addChild(m_badge);
    }
    if (m_badge) {
        m_badge->setText(std::to_string(count));
        m_badge->setVisible(count > 0);
    }
}

void ToolButton::shakeIcon() {
    if (!m_badge)
        return;
    // Starts 20 above its place and springs back to it within a second.
    m_badge->setY(m_badgePlace.y - kDropHeight);
    engine::App::instance().gameClock().tween(*m_badge,
                                              {.seconds = kDropSeconds, .ease = engine::ease::easeOutElastic},
                                              {{engine::Property::Y, m_badgePlace.y}});
}

} // namespace client::copy
