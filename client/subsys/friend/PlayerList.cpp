/*
 * Puts a strip with a count, a note and a button above a list of players, and sorts the touches on
 * it. A tap on a row goes out through onItemTouch with the player of that row, while the row's
 * button and the page's button call the derived class. Look supplies the captions, the page size
 * and the limit to show.
 */
#include "client/subsys/friend/PlayerList.h"

#include "client/components/Dialog.h"
#include "client/components/Labels.h"
#include "client/configs/VipConfigManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::friend_ {

namespace {

constexpr engine::Rectangle kRows{24, 248, PagedList::kRowWidth, 602};
constexpr engine::Rectangle kStrip{26, 180, 430, 56};
constexpr engine::Rectangle kCountPlace{42, 180, 170, 56};
constexpr engine::Rectangle kNotePlace{216, 180, 224, 56};
constexpr engine::Point kButtonMiddle{540, 208};

} // namespace

PlayerList::PlayerList(const Look& look)
    : ServerList({.area = kRows, .pageSize = look.pageSize, .whenEmpty = std::string(look.whenEmpty)}),
      m_look(look) {
    addGround(*this, kStrip, Ground::Hollow);
    m_count = addLabel(*this, kCountPlace, "", outlined(24, ink::kName));
    p_note = addLabel(*this, kNotePlace, "", outlined(21, ink::kPlain, engine::HAlign::Right));
    p_pageButton = addTextButton(*this, kButtonMiddle, Dialog::Purpose::Main, look.pageButton);
    p_pageButton->onClick(whileAlive([this] { onPageButton(); }));
    p_scrollContainer->setIsCheckChildTouch(true);
    p_scrollContainer->onChildTouch = whileAlive([this](engine::DisplayObject& row, const engine::Touch&) {
        // The cast relies on createItem making BaseListItem rows, so an override has to keep to
        // that type.
        tell(onItemTouch, static_cast<BaseListItem&>(row).getData());
    });
}

// Look names the field that holds the limit, and the user's VIP level picks the record: level 3 is
// looked up under the key "3". Without a record the limit is 0.
int PlayerList::cap() const {
    const std::string level = std::to_string(UserInfoManager::s_user()->vipLevel());
    const auto vip = VipConfigManager::instance().getVipConfigByKey(level);
    return vip ? (*vip).*m_look.cap : 0;
}

void PlayerList::showCount(int count) {
    // With 12 players and a limit of 50, the caption is followed by "12/50".
    m_count->setText(LanguageHelper::T(m_look.countCaption) + " " + std::to_string(count) + "/" +
                     std::to_string(cap()));
}

// The index is not needed, as rows start out alike and get their player later, in fillRow.
Ref<engine::DisplayObject> PlayerList::createItem(int) {
    auto row = make<BaseListItem>(m_look.rowButton);
    row->onButton = whileAlive([this](const PlayerData& player) { onRowButton(player); });
    return row;
}

} // namespace client::friend_
