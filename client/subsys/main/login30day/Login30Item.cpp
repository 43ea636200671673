/*
 * Turns one entry of the server's list into a day's cell: portrait, day number, count and the
 * signs of its state. The constructor lays out the parts once, and each update reads the entry
 * into LoginItemData and sets all of them from it, so a cell can be reused for new data. A claimed
 * day is faded and stamped, and one that is ready shines.
 */
#include "client/subsys/main/login30day/Login30Item.h"

#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/utils/LanguageHelper.h"

namespace client::main {

namespace {

constexpr engine::Rectangle kPlate{2, 1, 106, 108};
constexpr engine::Point kHeadPos{55, 65};
constexpr double kHeadScale = 0.7;
constexpr engine::Rectangle kDay{2, 4, 106, 23};
constexpr engine::Rectangle kCount{20, 77, 72, 26}; // Drawn apart: the head's own digits shrink with it.
constexpr double kStampScale = 0.75;
constexpr double kClaimedAlpha = 0.25;

} // namespace

LoginItemData::LoginItemData(const Value& entry)
    : id(entry["id"].toText()),
      icon(entry["items"]["icon"].toText()),
      title(entry["title"].toText()),
      desc(entry["desc"].toText()),
      status(ClaimRow::stateOf(entry["status"])),
      sort(entry["sort"].toInt()) {
    // The count follows the first star: "Gold*20" gives 20. Without a star num stays 0, and the
    // cell then shows no count.
    if (const std::size_t star = desc.find('*'); star != desc.npos)
        num = Value(desc.substr(star + 1)).toInt();
}

Login30Item::Login30Item() {
    setReportedSize(kSide, kSide);
    addGround(*this, kPlate, Ground::Row)->setTouchable(true);
    m_head = add<CardHeadPortrait>(kHeadPos);
    m_head->setScale(kHeadScale);
    m_day = addLabel(*this, kDay, "", centred(15, ink::kName));
    m_count = addLabel(*this, kCount, "", outlined(18, ink::kPlain, engine::HAlign::Right));
    // Added after the portrait and the labels, at the portrait's position, so that it lies on top
    // of them.
    m_stamp = addCentred(*this, kHeadPos, kCommon["claim/got"]);
    m_stamp->setScale(kStampScale);
}

// Sets every part for both outcomes, claimed or not, because the cell may have shown another state
// before.
void Login30Item::update(const Value& entry) {
    m_data = LoginItemData(entry);
    const bool isClaimed = m_data.status == ClaimRow::State::Claimed;
    setName("day" + std::to_string(m_data.sort));
    m_head->setHead(m_data.icon);
    m_count->setText(m_data.num > 0 ? std::to_string(m_data.num) : "");
    m_count->setVisible(!isClaimed);
    m_head->setAlpha(isClaimed ? kClaimedAlpha : 1);
    m_day->setText(LanguageHelper::T2("SIGN_IN_DAY", m_data.sort));
    m_stamp->setVisible(isClaimed);
    playEffect(m_data.status == ClaimRow::State::Ready);
}

// Acts only on a change, so repeated updates in the same state neither start a second animation
// nor restart the running one.
void Login30Item::playEffect(bool shines) {
    if (!shines && m_shine) {
        // Clears the member before the container is disposed of, so m_shine doesn't refer to a
        // disposed object and the next shine makes a new one.
        std::exchange(m_shine, nullptr)->dispose();
    } else if (shines && !m_shine) {
        // The middle of the cell, 55 by 55, is the origin for the animation.
        m_shine = add<engine::Container>({kSide / 2, kSide / 2});
        // The shine lies above the cell's other parts and would otherwise take the taps meant for
        // them.
        m_shine->setTouchable(false);
        AnimationManager::instance().addAnimationSprite(*m_shine, {.autoControledLoop = true},
                                                        "texture/animations/login_shine");
    }
}

} // namespace client::main
