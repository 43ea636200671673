/*
 * Puts up to three gifts on the home screen and opens what lies behind them. The online gift is
 * there from the start, while the sign-in and VIP gifts depend on the notices held by
 * NotificationManager at construction. The constructor's order counts, since the VIP reward's
 * place depends on whether there is a sign-in gift. m_signIn may become null later, when the
 * sign-in gifts are finished, so its users test it first.
 */
#include "client/subsys/main/HomeGifts.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/main/ComeIn.h"
#include "client/subsys/main/HomePictures.h"
#include "client/subsys/main/OnlineGift.h"
#include "client/subsys/main/login30day/Login30DayPanel.h"

namespace client::main {

namespace {

constexpr engine::Point kOnlinePos{21, 270};
constexpr engine::Point kSignInPos{106, 270};
constexpr engine::Point kVipRewardPos{190, 270};
constexpr int kVipPage = 2; // A page of the shop.
constexpr Arrival kVipRewardArrival{.from = {0, -30}, .ease = engine::ease::easeOutBounce};

} // namespace

HomeGifts::HomeGifts() {
    addOnlineGift();
    addSignIn();
    addVipReward();
}

// Defined here, where Login30DayPanel is a complete type; the header merely declares it.
HomeGifts::~HomeGifts() = default;

void HomeGifts::addOnlineGift() {
    m_online = add<TimeGiftItem>(kOnlinePos);
    m_online->SetIcon("onlineGift");
    m_online->update(OnlineGift::kCountDown);
    m_onlinePopUp = make<OnlineGiftPopUp>(m_online);
    m_online->on(engine::event::kTriggered, whileAlive([this] { m_onlinePopUp->open(); }));
    // The server's first notice about the gift may come after the screen was built.
    NotificationManager::instance().on(MessageBCEnum::NO_ONLINE, whileAlive([this] {
                                           const double seconds = OnlineGift::next()["laveTime"].toReal();
                                           // A clock that still runs is left alone. If it stands
                                           // at 0 and the notice brings 90 seconds, it starts from
                                           // 90.
                                           if (m_online->leaveTime() <= 0 && seconds > 0)
                                               m_online->resetTime(seconds);
                                       }));
}

void HomeGifts::addSignIn() {
    const Value notice = NotificationManager::instance().getNoticeObject(MessageBCEnum::NO_LOGIN_30);
    // Without this flag m_signIn stays null, and the VIP reward moves up into its place.
    if (notice["info"]["isDisplay"] != 1)
        return;
    m_signIn = add<TimeGiftItem>(kSignInPos);
    m_signIn->SetIcon("login30");
    m_signIn->on(engine::event::kTriggered, whileAlive([this] { openSignIn(); }));
    // The icon was made after the player's record may have come, so its animation is set from the
    // record right away.
    onUserChange();
}

void HomeGifts::addVipReward() {
    if (!NotificationManager::instance().getNoticeObject(MessageBCEnum::NO_VIP_REWARD).isTrue())
        return;
    // Takes x 190 beside the sign-in gift, or x 106 when that is missing. The place is chosen once
    // and doesn't change if the sign-in gift goes later.
    m_vipReward = add<GameButton>(m_signIn ? kVipRewardPos : kSignInPos, kHome["reward"]);
    m_vipReward->setName("vipReward");
    m_vipReward->onClick([] {
        Game::instance().ChangeMenu(MenuBtnEnum::SHOP, Value::object({{"jump", kVipPage}}));
    });
}

void HomeGifts::openSignIn() {
    // Built at the first tap and kept, so the callbacks are connected once.
    if (!m_signInPopUp) {
        m_signInPopUp = make<Login30DayPanel>();
        m_signInPopUp->onGotGifth = whileAlive([this] {
            if (m_signIn)
                m_signIn->removeAnimation();
        });
        m_signInPopUp->onFinish30Day = whileAlive([this] {
            // Emptying the notice keeps a home screen built later from offering the finished gifts
            // again.
            NotificationManager::instance().setNoticeObject(MessageBCEnum::NO_LOGIN_30, {});
            // The member is emptied before the icon is disposed of, so onUserChange and entrances
            // no longer reach it.
            if (Ref<TimeGiftItem> icon = std::exchange(m_signIn, nullptr))
                icon->dispose();
        });
    }
    m_signInPopUp->show();
    m_signInPopUp->updateData();
}

void HomeGifts::onUserChange() {
    const Ref<UserInfo>& user = UserInfoManager::s_user();
    // Both may be missing: the icon when nothing is offered, the record before it has loaded.
    if (!m_signIn || !user)
        return;
    if (user->logintips > 0)
        m_signIn->ShowAnimation();
    else
        m_signIn->removeAnimation();
}

std::vector<Tweens> HomeGifts::entrances() {
    // comeIn hides the VIP button as soon as the line is made, so the caller must play what it
    // gets or the button stays invisible.
    std::vector<Tweens> line{m_online->InComeEffect()};
    if (m_signIn)
        line.push_back(m_signIn->InComeEffect());
    if (m_vipReward)
        line.push_back(comeIn(*m_vipReward, kVipRewardArrival));
    return line;
}

void HomeGifts::onDispose() {
    // Without this view, nobody would answer the pop-ups' buttons.
    m_onlinePopUp->dispose();
    // Null if the player hasn't opened the sign-in gifts.
    if (m_signInPopUp)
        m_signInPopUp->dispose();
}

} // namespace client::main
