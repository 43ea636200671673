#include "client/subsys/darkLand/WorldMapBtn.h"

#include "client/subsys/darkLand/Atlas.h"

namespace client::darkLand {

namespace {

constexpr double kStarsTop = -20;
constexpr double kNumberWidth = 100;
constexpr double kNumberTop = 75;

} // namespace

WorldMapBtn::WorldMapBtn(Ref<engine::Texture> upState, std::string text, Ref<engine::Texture> downState)
    : m_main(add<GameButton>({}, std::move(upState), std::move(text), std::move(downState))) {
    m_main->setPivotToCenter();
    m_main->setPosition(m_main->pivot());
}

void WorldMapBtn::update(Ref<engine::Texture> upState, std::string text) {
    m_main->setPicture(engine::ButtonState::Up, std::move(upState));
    m_main->setLabel(std::move(text));
}

void WorldMapBtn::SetStar(int count, DarkStarBar::Sockets sockets) {
    if (!m_stars) {
        m_stars = add<DarkStarBar>({}, DarkStarBar::Type::OnButton);
        m_stars->setPosition({m_main->x() - m_stars->width() / 2, kStarsTop});
    }
    m_stars->update(count, sockets);
}

void WorldMapBtn::setText(const std::string& number) {
    if (!m_number) {
        m_number =
            add<TextureTextField>({m_main->x() - kNumberWidth / 2, kNumberTop}, kDark.atlas(), "font1/");
        m_number->setWidth(kNumberWidth);
        m_number->setTouchable(false);
    }
    m_number->setText(number + "l");
}

} // namespace client::darkLand
