/*
 * Draws the level badge: a background picture with the level over it, in glyphs from the role
 * bar's atlas.
 */
#include "client/subsys/role/ExpBlock.h"

#include "client/subsys/role/RoleBarPictures.h"
#include "engine/display/Image.h"

namespace client::role {

namespace {

constexpr double kLetterGap = -3;
constexpr engine::Point kTextPos{46, 10};

} // namespace

ExpBlock::ExpBlock() {
    add<engine::Image>({}, kRoleBar["exp"]);
    m_text = add<TextureTextField>(kTextPos, kRoleBar.atlas(), "level/", "", kLetterGap);
}

void ExpBlock::setLevel(int level) {
    // The mark in front is part of the text, so level 12 is passed as "<lv.>12".
    m_text->setText("<lv.>" + std::to_string(level));
}

} // namespace client::role
