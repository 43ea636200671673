/*
 * Draws the energy badge from the role bar's pictures and writes the present energy before the
 * fixed most of 150.
 */
#include "client/subsys/role/EnergyBlock.h"

#include "client/components/ShrinkInto.h"
#include "client/subsys/role/RoleBarPictures.h"
#include "engine/display/Image.h"

namespace client::role {

namespace {

constexpr std::string_view kOfMost = "l150"; // "/150": the glyph "l" is a slash.
constexpr double kLetterGap = -2;
constexpr engine::Point kCaptionPos{39, 10};
constexpr engine::Point kTextPos{79, 10};
constexpr double kTextRoom = 96;

} // namespace

EnergyBlock::EnergyBlock() {
    // First, so that the caption and the number are drawn over it.
    add<engine::Image>({}, kRoleBar["engry"]);
    add<engine::Image>(kCaptionPos, kRoleBar["engry/体力"]);
    m_text = add<TextureTextField>(kTextPos, kRoleBar.atlas(), "engry/", "", kLetterGap);
}

void EnergyBlock::setLevel(int value) {
    m_text->setText(std::to_string(value).append(kOfMost));
    // After the text is set, since its width decides the scale: 87 is written as "87l150" and must
    // fit into 96.
    shrinkInto(kTextRoom, *m_text);
}

} // namespace client::role
