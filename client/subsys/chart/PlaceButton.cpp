/*
 * Draws a place on a chart as a button with a number beneath it. The number field is made by the
 * first `setText`, so a place that gets no number has no field.
 */
#include "client/subsys/chart/PlaceButton.h"

namespace client::chart {

namespace {

constexpr double kNumberWidth = 100;
constexpr double kNumberTop = 75;

} // namespace

PlaceButton::PlaceButton(Pictures pictures, Ref<engine::Texture> upState, std::string text,
                         Ref<engine::Texture> downState)
    : m_pictures(pictures),
      m_main(add<GameButton>({}, std::move(upState), std::move(text), std::move(downState))) {
    m_main->setPivotToCenter();
    // Moving the button by its own pivot keeps its top left corner at the container's origin,
    // while it scales about its middle.
    m_main->setPosition(m_main->pivot());
}

void PlaceButton::setText(const std::string& number) {
    if (!m_number) {
        m_number =
            add<TextureTextField>({m_main->x() - kNumberWidth / 2, kNumberTop}, m_pictures.atlas(), "font1/");
        m_number->setWidth(kNumberWidth);
        m_number->setTouchable(false);
    }
    m_number->setText(number + "l");
}

} // namespace client::chart
