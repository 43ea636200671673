/*
 * Builds the parts of a row once, with empty texts, and refills them whenever updateData brings
 * another player. The row keeps that player, hands him to onButton when the button is clicked, and
 * gives him out through getData for taps elsewhere on the row. Whether the button and the mutual
 * mark are visible is left to the owner, as the rule for it differs between pages.
 */
#include "client/subsys/friend/BaseListItem.h"

#include "client/components/Dialog.h"
#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/components/Pictures.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::friend_ {

namespace {

constexpr Pictures kPictures{"friend"};
constexpr engine::Size kSize{PagedList::kRowWidth, 138};
constexpr engine::Point kHeadMiddle{72, 68};
constexpr engine::Rectangle kNamePlace{140, 12, 196, 38};
constexpr engine::Point kMutualPos{338, 18};
constexpr engine::Rectangle kLevelPlace{140, 52, 90, 38};
constexpr engine::Point kTitlePos{226, 49};
constexpr double kTitleScale = 0.9;
constexpr engine::Rectangle kLastLoginPlace{140, 94, 300, 30};
constexpr engine::Point kButtonMiddle{506, 68};
constexpr double kButtonWidth = 140;

} // namespace

BaseListItem::BaseListItem(std::string_view buttonCaption) {
    setReportedSize(kSize.width, kSize.height);
    addGround(*this, {0, 0, kSize.width, kSize.height}, Ground::Row);
    m_head = add<CardHeadPortrait>(kHeadMiddle);
    m_head->setTouchable(false);
    m_name = addLabel(*this, kNamePlace, "", outlined(27, ink::kName));
    m_level = addLabel(*this, kLevelPlace, "", outlined(23));
    m_lastLogin = addLabel(*this, kLastLoginPlace, "", outlined(18, ink::kQuiet));
    m_title = add<playerPanel::TitleBadge>(kTitlePos);
    m_title->setScale(kTitleScale);
    m_mutual = add<engine::Image>(kMutualPos, kPictures["logo"]);
    m_mutual->setName("mutual");
    m_mutual->setVisible(false);
    m_button = addTextButton(*this, kButtonMiddle, Dialog::Purpose::Accept, buttonCaption, kButtonWidth);
    m_button->on(engine::event::kTouch, [](engine::Event& event) { event.stop(); }); // No tap on the row.
    // Reads m_player at the time of the click, so this one handler serves each player whom the row
    // shows in turn.
    m_button->onClick(whileAlive([this] { tell(onButton, m_player); }));
}

// Leaves the button and the mutual mark as they were. After a refill, set both again, or they
// still speak of the previous player.
void BaseListItem::updateData(PlayerData player) {
    m_player = std::move(player);
    // The row's own name changes with its player, so a row found by name may stand for someone
    // else after the next refill.
    setName("row:" + m_player.name());
    m_head->setHead(m_player.icon());
    m_name->setText(m_player.name());
    m_level->setText("Lv." + std::to_string(m_player.level()));
    m_title->setTitle(m_player.titlelv());
    m_lastLogin->setText(LanguageHelper::T2("FRIEND_LAST_LOGIN", m_player.time()));
}

} // namespace client::friend_
