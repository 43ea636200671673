/*
 * Gives a battle's button its picture and number, and a row of stars that is made only when first
 * needed.
 */
#include "client/subsys/darkLand/WorldMapBtn.h"

#include "client/subsys/darkLand/Atlas.h"

namespace client::darkLand {

namespace {

constexpr double kStarsTop = -20;

} // namespace

WorldMapBtn::WorldMapBtn(Ref<engine::Texture> upState, std::string text, Ref<engine::Texture> downState)
    : PlaceButton(kDark, std::move(upState), std::move(text), std::move(downState)) {}

void WorldMapBtn::update(Ref<engine::Texture> upState, std::string text) {
    main().setPicture(engine::ButtonState::Up, std::move(upState));
    main().setLabel(std::move(text));
}

void WorldMapBtn::SetStar(int count, DarkStarBar::Sockets sockets) {
    if (!m_stars) {
        m_stars = add<DarkStarBar>({}, DarkStarBar::Type::OnButton);
        // Centres the bar on the button's x: at x 100, a bar 60 wide starts at 70.
        m_stars->setPosition({main().x() - m_stars->width() / 2, kStarsTop});
    }
    m_stars->update(count, sockets);
}

} // namespace client::darkLand
