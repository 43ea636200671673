/*
 * Shows a count beside an icon on a hollow ground. The label stays empty until the first
 * `setCount`.
 */
#include "client/subsys/chat/BeetleTip.h"

#include "client/components/Labels.h"
#include "client/components/Pictures.h"

namespace client::chat {

namespace {

constexpr Pictures kPictures{"chat"};
constexpr engine::Rectangle kGround{0, 0, 104, 56};
constexpr engine::Rectangle kCountPlace{54, 0, 44, 56};
constexpr int kMostShown = 99;

} // namespace

BeetleTip::BeetleTip() {
    addGround(*this, kGround, Ground::Hollow);
    add<engine::Image>({}, kPictures["icon"]);
    m_count = addLabel(*this, kCountPlace, "", centred(26, ink::kName));
    m_count->setName("beetles");
}

void BeetleTip::setCount(int count) {
    // 99 is still shown as a number; from 100 on the label reads "n", which keeps it within its
    // narrow place.
    m_count->setText(count > kMostShown ? "n" : std::to_string(count));
}

} // namespace client::chat
