/*
 * Draws one row of a ranking: place, portrait, VIP badge, name and figure. The constructor creates
 * every part once, and `updateData` only refills them, so one row can serve different entries in
 * turn. Whether a coin stands before the figure is settled by the caption at construction.
 */
#include "client/subsys/rank/BaseItem.h"

#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/components/Pictures.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/playerPanel/Badges.h"

namespace client::rank {

namespace {

constexpr Pictures kPictures{"rank"};
constexpr engine::Rectangle kPlate{0, 0, PagedList::kRowWidth, 116};
constexpr engine::Point kRankMiddle{58, 57};
constexpr double kDigitGap = -4;
constexpr engine::Point kHeadMiddle{158, 57};
constexpr double kHeadScale = 0.82;
constexpr engine::Rectangle kNamePlace{224, 14, 270, 42};
constexpr engine::Point kVipPos{514, 23};
constexpr engine::Point kCoinPos{224, 61};
constexpr engine::Rectangle kFigurePlace{224, 58, 300, 42};
constexpr double kCoinRoom = 42;
constexpr int kMedals = 3;

} // namespace

BaseItem::BaseItem(std::string caption) : m_caption(std::move(caption)) {
    setReportedSize(kPlate.width, kPlate.height);
    addGround(*this, kPlate, Ground::Row);
    // Lies over the plain ground and covers it when visible; `updateData` shows it only in the
    // user's own row.
    m_ownGround = addGround(*this, kPlate, Ground::GoldRow);
    m_rank = add<TextureTextField>({}, kPictures.atlas(), "font/", "", kDigitGap);
    m_head = add<CardHeadPortrait>(kHeadMiddle);
    m_head->setScale(kHeadScale);
    m_vip = add<engine::Image>(kVipPos, playerPanel::vipBadge(0));
    m_name = addLabel(*this, kNamePlace, "", outlined(28, ink::kName));
    m_figure = addLabel(*this, kFigurePlace, "", outlined(24));
    if (m_caption.empty()) {
        add<engine::Image>(kCoinPos, kCommon["coin_icon"]);
        // The figure moves right to clear the coin, from x 224 to 266.
        m_figure->setX(kFigurePlace.x + kCoinRoom);
    }
}

void BaseItem::updateData(BaseData data) {
    m_data = std::move(data);
    const std::string rank = std::to_string(m_data.rank);
    setName("rank:" + rank);
    // The entry carries no player id, so the user's row is recognised by name.
    m_ownGround->setVisible(m_data.name == UserInfoManager::s_user()->name);
    // The first three places use a tag in place of plain digits: 2 becomes "<x2>", while 12 stays
    // "12".
    m_rank->setText(m_data.rank >= 1 && m_data.rank <= kMedals ? "<x" + rank + ">" : rank);
    // The size depends on the text, so centring has to follow `setText`: a rank 40 wide and 30
    // high is put at (38, 42).
    m_rank->setPosition(kRankMiddle - engine::Point{m_rank->width() / 2, m_rank->height() / 2});
    m_head->setHead(m_data.head);
    m_vip->setTexture(playerPanel::vipBadge(m_data.vip));
    m_name->setText(m_data.name);
    m_figure->setText(m_caption + std::to_string(m_data.figure));
}

} // namespace client::rank
