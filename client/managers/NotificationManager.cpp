/*
 * Turns what the server pushes into stored notices, list entries and reminders. The constructor
 * subscribes to the pushes, and onPush() hands one to setOverlayNoticeObject() when its type names
 * a list, otherwise to setNoticeObject(). Both end in an event under the notice's key. The
 * functions in kMeanings hear some of these events and raise reminders, start count-downs or clear
 * a notice that counts nothing. Entries that remindAfter() adds go through the same list path, so
 * a listener hears of them just as it does of a push.
 */
#include "client/managers/NotificationManager.h"

#include <algorithm>

#include "client/Edition.h"
#include "client/components/Say.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/Reminders.h"
#include "client/managers/TimerHelper.h"
#include "client/managers/TimerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Connecter.h"
#include "client/net/MessageBCEnum.h"
#include "client/net/MessageBroadcaster.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"

namespace client {

using namespace MessageBCEnum;

namespace {

struct ListKey {
    std::string_view key;
    std::size_t capacity;
};
// A key with a row here is a list; any other key holds one value. The constructor creates the
// lists from this table and onPush() chooses by it, so a new list needs a row here.
constexpr ListKey kLists[] = {
    {NO_TE, 100},
    {NotificationEvent::ROLE_NOTICE, 100},
    {NO_MSG, 100},
    {NO_SUPER_BEETLE, 300},
};

// These types go straight to onPush(). NO_TE is left out because it has to pass the platform check
// in onServerNotice() first.
constexpr std::string_view kPushes[] = {
    NO_PVP,
    NO_TITLE,
    NO_SUPER_BEETLE,
    NO_MSG,
    CAN_ENERGY,
    NO_ACTIVE,
    NO_MAIL,
    NO_BATTLE,
    NO_UNIONS,
    NO_UNIONS_FIGHT,
    NO_ONLINE,
    NO_NEXT_GIFT,
    NO_LOGIN_30,
    NO_UNIONS_APPLEY_MIND,
    NO_UNIONS_CITY_REWARD,
    NO_VIP_REWARD,
    NO_SUMMON,
};

constexpr int kRewardAlert = 1;
constexpr int kLateSeconds = 60;

const ListKey* findList(std::string_view key) {
    auto found = std::ranges::find(kLists, key, &ListKey::key);
    return found == std::end(kLists) ? nullptr : found;
}

// The number 5 is not the text "5" here.
bool isStrictlySame(const Value& a, const Value& b) {
    // Two numbers are compared by value even if their type() differs; anything else must agree in
    // type before the values count.
    return (a.type() == b.type() || (a.isNumber() && b.isNumber())) && a == b;
}

int indexOf(const Value& list, const Value& value) {
    auto items = list.items();
    auto found = std::ranges::find_if(items, [&](const Value& item) { return isStrictlySame(item, value); });
    return found == items.end() ? -1 : static_cast<int>(found - items.begin());
}

void remindRoleAfter(const Value& seconds, std::string_view countDownKey, reminders::Id id) {
    NotificationManager::remindAfter(seconds,
                                     {std::string(countDownKey), NotificationEvent::ROLE_NOTICE, int{id}});
}

// What the client does when a notice has a value, besides keeping that value.
void onArena(const Value& notice) {
    if (notice[PVP_INFO].isTrue())
        reminders::raise(reminders::kBeatenInArena);
    if (notice[PVP_REWARD].isTrue())
        reminders::raise(reminders::kArenaReward);
}

void onTitle(const Value& notice) {
    if (notice[IS_REWARD].isTrue())
        reminders::raise(reminders::kTitleReward);
}

void onMail(const Value& notice) {
    if (notice[MAIL_FILE].isTrue())
        reminders::raise(reminders::kMailHasGoods);
}

// Nobody tells when the hunt is over, so the reminder goes with its day. One that comes just before midnight
// is the next day's: our clock may be a little late.
void remindOfBoss() {
    // At 10:00:00 `soon` is 10:01:00, second 36060, and with a day of 86400 seconds the count-down
    // gets 60 + 86400 - 36060 = 50400, which ends at midnight. At 23:59:30 `soon` is already
    // second 30 of the next day, so it gets 86430 and ends a whole day after the coming midnight.
    const engine::LocalTime soon =
        engine::Time::instance().localAt(Connecter::instance().GetServerTime() + kLateSeconds);
    const auto day = make<CountDownBase>(kLateSeconds + TimerHelper::kDay - soon.secondOfDay());
    day->onComplete = [] { reminders::clear(reminders::kBossIsUp); };
    TimerManager::instance().addCountDown("com.managers.NotificationManager.boss", day);
    reminders::raise(reminders::kBossIsUp);
}

void onActivity(const Value& notice) {
    const Value& trial = notice[REFINE_MEETING_TIME];
    if (trial.isTrue()) {
        if (UserInfoManager::s_user())
            UserInfoManager::s_user()->refineId = trial["card"].toText();
        remindRoleAfter(trial["laveTime"], reminders::kTrialClock, reminders::kTrialDone);
    }
    if (notice[BOSS_FIGHT_OPEN].isTrue())
        remindOfBoss();
}

void onSweeps(const Value& notice) {
    // Each sweep has its own count-down, as an entry "12" runs under the clock's key with "_12" at
    // the end. The reminder they add is the same for all, so two finished sweeps leave one entry
    // while it is pending.
    for (const Value::Entry& sweep : notice[COPY_WIPE_TIME].entries())
        remindRoleAfter(sweep.value["laveDate"], std::string(reminders::kSweepClock) + "_" + sweep.key,
                        reminders::kSweepDone);
}

void onGuildFight(const Value& notice) {
    Value message = Value::object({{"userName", LanguageHelper::T("TRADE")},
                                   {"msg", LanguageHelper::T("TRADE_CD_END")},
                                   {"isFight", 1}});
    // Some servers put the notice into an object under its own name.
    const Value& fight = notice.has(NO_UNIONS_FIGHT) ? notice[NO_UNIONS_FIGHT] : notice;
    NotificationManager::remindAfter(fight["laveTime"],
                                     {std::string(reminders::kGuildFightClock), NO_SUPER_BEETLE, message});
}

void onOnlineGift(const Value& notice) {
    TimerManager& timers = TimerManager::instance();
    // A clock that already runs is left alone, so a repeated notice doesn't start it anew. It has
    // no onComplete here, as it adds nothing to a list.
    if (!timers.getCountDown(reminders::kOnlineClock))
        timers.addCountDown(reminders::kOnlineClock, make<CountDownBase>(notice["laveTime"].toReal()));
}

// The menus' badges light up for any notice, so one that counts nothing must not stay.
void dropIfNone(std::string_view key, const Value& count) {
    // Clearing raises the notice once more, this time with null. The listeners built from
    // kMeanings skip a value that isn't true, so this can't call itself without end.
    if (count.toInt() <= 0)
        NotificationManager::instance().setNoticeObject(key, {});
}

void onEnergyGifts(const Value& notice) {
    dropIfNone(CAN_ENERGY, notice["nums"]);
}

void onApplicants(const Value& notice) {
    dropIfNone(NO_UNIONS_APPLEY_MIND, notice["apply"]);
}

void onVipGifts(const Value& notice) {
    dropIfNone(NO_VIP_REWARD, notice["nums"]);
}

// Only the guild's screens clear these notices, and a player without a guild can't open them.
void onPlayerNews(const Value& figures) {
    // Figures that don't mention the guild say nothing about it, so only a field that is there and
    // empty counts as having no guild.
    if (!figures.has("unionsId") || !figures["unionsId"].toText().empty())
        return;
    for (std::string_view key : {NO_UNIONS_APPLEY_MIND, NO_UNIONS_CITY, NO_UNIONS_CITY_REWARD})
        NotificationManager::instance().setNoticeObject(key, {});
}

// The figure comes whenever it has changed, the notice only now and then.
void onFigures() {
    NotificationManager& notices = NotificationManager::instance();
    const int gifts = UserInfoManager::s_user()->isHaveVipReward;
    // Without this comparison every change of the player's figures would raise the notice again. A
    // count that has fallen to 0 is set as well, and onVipGifts() then clears the notice.
    if (notices.getNoticeObject(NO_VIP_REWARD)["nums"].toInt() != gifts)
        notices.setNoticeObject(NO_VIP_REWARD, Value::object({{"nums", gifts}}));
}

struct Meaning {
    std::string_view key;
    void (*act)(const Value& notice);
};
constexpr Meaning kMeanings[] = {
    {NO_PVP, onArena},           {NO_TITLE, onTitle},         {NO_MAIL, onMail},
    {NO_ACTIVE, onActivity},     {NO_BATTLE, onSweeps},       {NO_UNIONS_FIGHT, onGuildFight},
    {NO_ONLINE, onOnlineGift},   {CAN_ENERGY, onEnergyGifts}, {NO_UNIONS_APPLEY_MIND, onApplicants},
    {NO_VIP_REWARD, onVipGifts},
};

} // namespace

NotificationManager& NotificationManager::instance() {
    return engine::service<NotificationManager>();
}

NotificationManager::NotificationManager() {
    // The lists must exist before a push can arrive, because getOverlayNoticeObject() throws for a
    // key it doesn't find and no other method creates one.
    for (const ListKey& list : kLists)
        m_lists.emplace(list.key, Value::list());
    for (std::string_view type : kPushes)
        MessageBroadcaster::addNetMsgListener(type, [this](const NetInfoBase& push) { onPush(push); });
    MessageBroadcaster::addNetMsgListener(NO_TE, [this](const NetInfoBase& push) { onServerNotice(push); });
    MessageBroadcaster::addNetMsgListener(NO_ALERT,
                                          [this](const NetInfoBase& push) { onAlert(push.params()); });
    // This push carries the figures as its first parameter, while "U_CH" below has them as the
    // parameters themselves.
    MessageBroadcaster::addNetMsgListener("U_SetUser",
                                          [](const NetInfoBase& push) { onPlayerNews(push.params()[0]); });
    MessageBroadcaster::addNetMsgListener("U_CH",
                                          [](const NetInfoBase& push) { onPlayerNews(push.params()); });
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, onFigures);
    for (const Meaning& meaning : kMeanings) {
        on(meaning.key, [act = meaning.act](engine::Event& event) {
            // A cleared notice raises an event too, but it must not set off reminders or clocks.
            if (event.value().isTrue())
                act(event.value());
        });
    }
}

void NotificationManager::setNoticeObject(std::string_view key, Value value) {
    // Stored before it is told, so a listener that calls getNoticeObject() already finds the new
    // value.
    m_values[std::string(key)] = value;
    sendNotice(key, std::move(value));
}

Value NotificationManager::getNoticeObject(std::string_view key) const {
    auto found = m_values.find(key);
    return found == m_values.end() ? Value() : found->second;
}

Value NotificationManager::takeField(std::string_view key, std::string_view field) {
    Value notice = getNoticeObject(key);
    // Read before the field is removed from the notice. While other fields are left, the notice
    // stays and its listeners are not told.
    Value value = notice[field];
    notice.remove(field);
    if (notice.isObject() && notice.isEmpty())
        setNoticeObject(key, {});
    return value;
}

void NotificationManager::setOverlayNoticeObject(std::string_view listKey, Value value, Repeats repeats) {
    Value list = getOverlayNoticeObject(listKey);
    // A dropped repeat returns before the event as well, so listeners hear only of entries that
    // were really added.
    if (repeats == Repeats::Dropped && indexOf(list, value) >= 0)
        return;
    // The lookup can't fail, since an unknown key has already thrown above. A list of 100 loses
    // entry 0 and then takes the new one, so it stays at 100.
    if (list.size() >= findList(listKey)->capacity)
        list.remove(0);
    list.append(value);
    // Listeners get the new entry alone, not the list, and getNoticeObject() returns that latest
    // entry under the same key.
    setNoticeObject(listKey, std::move(value));
}

Value NotificationManager::getOverlayNoticeObject(std::string_view listKey) const {
    auto found = m_lists.find(listKey);
    if (found == m_lists.end())
        throw std::invalid_argument("no list of notices is called " + std::string(listKey));
    return found->second;
}

void NotificationManager::removeOverlayNoticeObjectByValue(std::string_view listKey, const Value& value) {
    // An unknown list or an absent value is ignored here. Only the first match goes, and no event
    // is raised.
    auto found = m_lists.find(listKey);
    int index = found == m_lists.end() ? -1 : indexOf(found->second, value);
    if (index >= 0)
        found->second.remove(index);
}

void NotificationManager::sendNotice(std::string_view key, Value value) {
    NotificationEvent event(key, std::move(value));
    raise(event);
}

void NotificationManager::remindAfter(const Value& seconds, Reminder reminder) {
    // Null means that the notice said nothing about a time, which differs from 0: that one is over
    // and reminds at once.
    if (seconds.isNull())
        return;
    // The reminder is copied because the count-down outlives this call. Its listKey is only a
    // view, though, so callers must pass text that lasts, such as the constants used here.
    auto remind = [reminder] {
        instance().setOverlayNoticeObject(reminder.listKey, reminder.value, Repeats::Dropped);
    };
    TimerManager& timers = TimerManager::instance();
    if (seconds == 0) {
        remind();
    } else if (!timers.getCountDown(reminder.countDownKey)) {
        Ref<CountDownBase> countDown = make<CountDownBase>(seconds.toReal());
        countDown->onComplete = remind;
        timers.addCountDown(reminder.countDownKey, countDown);
    }
}

void NotificationManager::onPush(const NetInfoBase& push) {
    if (findList(push.msgType()))
        setOverlayNoticeObject(push.msgType(), push.params());
    else
        setNoticeObject(push.msgType(), push.params());
}

void NotificationManager::onServerNotice(const NetInfoBase& push) {
    const Value& platforms = push.params()[PLATFORM];
    // The notice is kept if it is meant for all platforms or for the one this edition runs on;
    // otherwise it is dropped without an event.
    if (platforms["all"].isTrue() || platforms[Edition::instance().platform].isTrue())
        onPush(push);
}

void NotificationManager::onAlert(const Value& alert) {
    const Value& content = alert[1];
    if (alert[0] != kRewardAlert) {
        say::alert(content.toText());
    } else if (onReward) {
        // Whoever has set onReward shows the goods. Without it they are listed as text, one to a
        // line, so three of an item called Sword read "Sword*3".
        onReward(content);
    } else {
        std::string text;
        for (const GoodsItemData& item : GoodsHelper::ConvertToArr(content))
            text += item.name + "*" + std::to_string(item.count) + "\n";
        say::alert(text);
    }
}

} // namespace client
