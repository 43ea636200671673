/*
 * Collects rewards that are ready and does the small daily rounds among friends. Most errands ask
 * for a page, pick the entries that are due and claim them through the session. The counters kept
 * on the user (tips, mails, days left) decide whether some pages are opened at all. Events share
 * one signature, so that a table can pair each key with the function that attends to it.
 */
#include "tests/support/sensible/Errands.h"

#include <algorithm>

#include "client/components/ClaimRow.h"
#include "client/configs/GiftConfigManager.h"
#include "client/configs/TitleConfigManager.h"
#include "client/managers/NotificationManager.h"
#include "client/module/FriendModule.h"
#include "client/module/GiftBagModule.h"
#include "client/module/MailModule.h"
#include "client/module/ShopModule.h"
#include "client/module/TaskModule.h"
#include "client/module/TitleModule.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/friend/PlayerData.h"
#include "client/subsys/mail/ListItemData.h"
#include "client/subsys/main/OnlineGift.h"

namespace client::sensible {

namespace {

// One request of this size stands for the whole list; no second page is asked for.
constexpr int kWholeList = 50;
constexpr int kGift = 1, kTask = 2, kSignInDay = 3; // Kinds of claims.
constexpr int kWelfareLevel = 20;                   // The level that the page names.

void claimReady(Session& session, const Value& entries, int kind) {
    for (const Value& entry : entries.items()) {
        if (ClaimRow::stateOf(entry["status"]) == ClaimRow::State::Ready)
            session.gain("getobj", &GiftBagModule::GetAward, kind, entry["id"].toText());
    }
}

Value page(Session& session, std::string_view key) {
    return session.ask(&GiftBagModule::EnterPage, key, 0, kWholeList);
}

void spinWelfareWheel(Session& session, const Value& wheel) {
    // The number of spins comes from the page as it was loaded, while the level is read again
    // before each spin.
    for (int left = wheel["laveNums"].toInt(); left > 0 && user().level() >= kWelfareLevel; --left)
        session.gain("reward", &GiftBagModule::StartWeal);
}

// Takes the free spin, and buys the dearest thing once the wheel's points are enough for it.
void spinIntegralWheel(Session& session, const Value& wheel) {
    // Without a free spin he leaves at once, so the shop is visited only on a spinning day.
    if (wheel["frees"].toInt() == 0)
        return;
    GoodsHelper::getGoods(session.ask(&GiftBagModule::StartShiftWheel, 1)["reward"][0]);
    const auto ware = std::ranges::max(GiftConfigManager::instance().GetInfo(), {},
                                       [](const auto& row) { return row->point; });
    // The points are those shown before the spin, so what the spin adds counts from the next visit
    // on. The shop is asked only when they suffice.
    if (wheel["point"].toInt() >= ware->point && session.ask(&GiftBagModule::InitShop)["ret"][ware->id] != 0)
        session.gain("reward", &GiftBagModule::Buy, ware->id, 1);
}

void pullLever(Session& session, const Value& machine) {
    // The price is looked up by the current round. A round without a row gives null, which means
    // there is nothing to pull for; otherwise he pulls once a visit.
    const Value& price = machine["info"][machine["round"].toText()]["needPoint"];
    if (!price.isNull() && user().goldPoint >= price.toInt())
        session.ask(&GiftBagModule::StartLaba);
}

void claimGoals(Session& session, const Value& event) {
    claimReady(session, event["ret"]["list"], kGift);
}

void takeMail(Session& session) {
    const Value inbox = session.ask(&MailModule::GetAllMail, 1, kWholeList);
    for (const Value& entry : inbox["list"].items()) {
        const mail::ListItemData mail(entry);
        // The order saves requests: the content is asked for unread mail only, and room in the bag
        // is checked only when something is attached.
        if (!mail.isReaded() && session.ask(&MailModule::GetMailContent, mail.id())["isHasAttach"] == "1" &&
            chart::checkRoomInBag())
            session.gain("attach", &MailModule::GetAttach, mail.id(), "all");
    }
}

void claimTitles(Session& session) {
    const auto next = [] {
        return TitleConfigManager::instance().getTitleConfigInfoByKey(std::to_string(user().titlelv + 1));
    };
    // Relies on the upgrade to move titlelv on, as next() looks up the row after it. Past the last
    // title there is no row, and the loop ends.
    while (next() && user().exploit >= next()->needvalue)
        session.ask(&TitleModule::upgrade);
    if (session.ask(&TitleModule::checkRewardExist)["isReward"] == "1")
        session.ask(&TitleModule::getReward, "1");
}

bool hasAny(const Value& list, bool (*isDue)(const friend_::PlayerData&)) {
    return list["laveNums"].toInt() > 0 && std::ranges::any_of(list["list"].items(), [=](const Value& row) {
               return isDue(friend_::PlayerData(row));
           });
}

} // namespace

void claimGifts(Session& session) {
    using Attend = void (*)(Session&, const Value& page);
    // Attended to from first to last. The keys with claimGoals differ only in the page they open.
    constexpr std::pair<std::string_view, Attend> kEvents[] = {
        {"100003", spinWelfareWheel}, {"200006", spinIntegralWheel}, {"200007", pullLever},
        {"200005", claimGoals},       {"100001", claimGoals},        {"100002", claimGoals},
        {"100004", claimGoals},       {"200008", claimGoals},        {"200009", claimGoals}};
    if (user().logintips > 0)
        claimReady(session, page(session, "login30")["ret"]["list"], kSignInDay);
    // Goes on until the notice counts no more rewards, so each claim has to bring that number
    // down.
    while (NotificationManager::instance().getNoticeObject("NO_VIP")["nums"].toInt() > 0)
        session.gain("reward", &ShopModule::GetVipReward);
    // This page holds a single entry instead of a list, so it is wrapped to suit claimReady.
    claimReady(session, Value::list({page(session, "bread")["ret"]}), kGift);
    if (user().remainDay > 0)
        claimReady(session, page(session, "month")["ret"], kGift);
    const Value events = session.ask(&GiftBagModule::InitGiftBag)["info"];
    for (const auto& [key, attend] : kEvents) {
        // The tips count goals only. The wheels and the lever are visited whenever they are open,
        // whatever the count says.
        if (events[key]["isOpen"].isTrue() && (attend != claimGoals || user().gifttips > 0))
            attend(session, page(session, key));
    }
    if (user().mails > 0)
        takeMail(session);
}

void claimOnlineGift(Session& session) {
    if (main::OnlineGift::next()["laveTime"].toInt() == 0) // As told at the login.
        session.await(main::OnlineGift::claim);
}

void claimTasks(Session& session) {
    for (std::string_view list : {"day", "glow"}) {
        // Read again for the second list, which is skipped if the claims from the first have used
        // up the tips.
        if (user().tasktips > 0)
            claimReady(session, session.ask(&TaskModule::EnterPage, list, 0, kWholeList)["list"], kTask);
    }
    if (session.habits.takesTitles)
        claimTitles(session);
}

void greetFriends(Session& session) {
    const Value follows = session.ask(&FriendModule::GetAttention, 1, kWholeList);
    // Follows just enough strangers to fill his allowance: with canSend at 10 and 7 followed, he
    // asks for 3. At 0 or below he asks for none.
    if (const int wanted = chart::vipRow()->canSend - follows["pages"].toInt(); wanted > 0) {
        const Value strangers = session.ask(&FriendModule::GetRecommend, 1, wanted);
        for (const Value& row : strangers["list"].items())
            session.ask(&FriendModule::Attention, friend_::PlayerData(row).id());
    }
    // Judged by the list loaded before the new follows. If all in it have been served, nothing is
    // sent, even if strangers were added just now.
    if (hasAny(follows, [](const friend_::PlayerData& one) { return !one.isSend(); }))
        session.ask(&FriendModule::SendEnergy, FriendModule::kAll, "");
    const Value fans = session.ask(&FriendModule::GetFan, 1, kWholeList);
    // Energy is collected only while he is below his maximum.
    if (user().energy < user().maxEnergy() &&
        hasAny(fans, [](const friend_::PlayerData& one) { return one.hasEnergy(); }))
        session.ask(&FriendModule::GetEnergy, FriendModule::kAll, "");
}

} // namespace client::sensible
