/*
 * Shows two numbers in picture digits on a common frame. Each setter replaces one number's text
 * and then fits it into the same width, so the two can be set in any order and as often as needed.
 */
#include "client/subsys/main/UserPropertyLabel.h"

#include "client/components/ShrinkInto.h"
#include "client/subsys/main/HomePictures.h"
#include "engine/display/Image.h"

namespace client::main {

namespace {

constexpr engine::Point kFightPos{114, 17};
constexpr engine::Point kLeaderPos{114, 64};
constexpr double kRoom = 106;
constexpr std::string_view kDigits = "fight/";

} // namespace

UserPropertyLabel::UserPropertyLabel() {
    add<engine::Image>({}, kHome["property_frame"]);
    Ref<engine::Atlas> atlas = kHome.atlas();
    m_fight = add<TextureTextField>(kFightPos, atlas, std::string(kDigits));
    m_leader = add<TextureTextField>(kLeaderPos, atlas, std::string(kDigits));
}

void UserPropertyLabel::setFightLevel(int value) {
    m_fight->setText(std::to_string(value));
    // Comes after the text, because the fit has to be found for the new digits: a longer number
    // may need more shrinking than the last one.
    shrinkInto(kRoom, *m_fight);
}

void UserPropertyLabel::setLeaderLevel(int value) {
    m_leader->setText(std::to_string(value));
    shrinkInto(kRoom, *m_leader);
}

} // namespace client::main
