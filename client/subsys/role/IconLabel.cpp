/*
 * Lays out an icon, a frame and a number around the label's origin, and shrinks the number to its
 * room when it is set. The frame starts at the origin, so labels with icons of different widths
 * still line up.
 */
#include "client/subsys/role/IconLabel.h"

#include "client/components/ShrinkInto.h"
#include "client/subsys/role/RoleBarPictures.h"
#include "engine/display/Image.h"

namespace client::role {

namespace {

constexpr double kIconGap = 2;
constexpr double kLetterGap = -6;
constexpr engine::Point kTextPos{3, 2}; // In the frame.

} // namespace

IconLabel::IconLabel(Ref<engine::Texture> icon, Ref<engine::Atlas> textAtlas, std::string prefix,
                     std::string text) {
    auto iconImage = add<engine::Image>({}, std::move(icon));
    // The icon's right edge ends 2 to the left of the origin.
    iconImage->setX(-kIconGap - iconImage->width());
    auto frame = add<engine::Image>({}, kRoleBar["label_frame"]);
    // Centres the frame on the icon: heights of 40 and 30 put it at 5.
    frame->setY((iconImage->height() - frame->height()) / 2);
    m_text = add<TextureTextField>(frame->position() + kTextPos, std::move(textAtlas), std::move(prefix),
                                   std::move(text), kLetterGap);
}

void IconLabel::setText(std::string_view text) {
    m_text->setText(text);
    // Uses `textRoom` as it is now; a later change takes effect at the next `setText`.
    shrinkInto(textRoom, *m_text);
}

void IconLabel::setTextOffset(double dx, double dy) {
    // Added to the present position, so repeated calls add up.
    m_text->setPosition(m_text->position() + engine::Point{dx, dy});
}

} // namespace client::role
