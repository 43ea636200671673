/*
 * Builds the guild hall: a note, an info bar and a set of doors to the other views. `updateData`
 * fetches the summary, and `showSummary` spreads it over the bar, the note and `HallMemory`. The
 * rank kept there is shared with the rest of the guild screen and decides whether the applications
 * door opens. Notices put counts on two of the doors, and user news tells when the guild is lost.
 */
#include "client/subsys/trade/MyTradePanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/ImageLoader.h"
#include "client/components/Say.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/HallMemory.h"
#include "client/subsys/trade/controls/NotePanel.h"
#include "client/subsys/trade/controls/PermissionControl.h"
#include "client/subsys/trade/controls/TopInfoBar.h"
#include "client/subsys/trade/controls/TradeButton.h"
#include "client/subsys/trade/events/TradeEvent.h"

namespace client::trade {

namespace {

using engine::Point;

constexpr Point kNotePos{10, 114};
constexpr Point kBarPos{10, 170};
constexpr int kUncounted = 10; // Shown as "n".

struct Door {
    View view;
    std::string_view name;
    std::string_view picture;
    Point position;
};
// Doors stand 154 apart. The upper row starts 77 further right, half a step, which centres its
// three doors over the four below.
constexpr Door kDoors[] = {
    {View::City, "cityWar", "my_trade/label3", {98, 634}},
    {View::Fight, "tradeFight", "my_trade/label5", {252, 634}},
    {View::RewardTask, "rewardTask", "my_trade/label6", {406, 634}},
    {View::Members, "members", "my_trade/label", {21, 764}},
    {View::Applications, "applications", "my_trade/label2", {175, 764}},
    {View::Technology, "technology", "my_trade/label4", {329, 764}},
    {View::Ranking, "ranking", "my_trade/label1", {483, 764}},
};

} // namespace

// `m_guild` starts with the id known now, so that `followGuild` has something to compare the first
// news with.
MyTradePanel::MyTradePanel() : m_guild(UserInfoManager::s_user()->tradeId) {
    p_updateDataEventHash = {TradeEvent::TRADE_MEMBERS_CHANGED, TradeEvent::TRADE_DONATE_CHANGED,
                             TradeEvent::CHANGE_JOB};
    add<ImageLoader>({})->updateData("texture/trade/bg.png");
    m_note = add<NotePanel>(kNotePos);
    m_bar = add<TopInfoBar>(kBarPos);
    buildDoors();
    // The doors must exist by now: `follow` may apply a waiting notice at once, and that sets a
    // count on a door.
    follow(MessageBCEnum::NO_UNIONS_APPLEY_MIND, &MyTradePanel::showApplicants);
    follow(MessageBCEnum::NO_UNIONS_CITY, &MyTradePanel::showCityNews);
    follow(MessageBCEnum::NO_UNIONS_CITY_REWARD, &MyTradePanel::showCityNews);
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, whileAlive([this] { followGuild(); }));
}

MyTradePanel::~MyTradePanel() = default;

void MyTradePanel::updateData(const Value&) {
    if (std::exchange(m_isAsking, true)) // The answer on its way will have this change, too.
        return;
    TradeModule::instance().MyTradeData(whileAlive([this](const Value& reply) {
        // Reset before the reply is judged; otherwise one failed request would block all later
        // ones.
        m_isAsking = false;
        if (succeeded(reply))
            showSummary(reply["surfaceInfo"]);
    }));
}

void MyTradePanel::buildDoors() {
    for (const Door& door : kDoors) {
        auto button = add<TradeButton>(door.position, kTrade[door.picture]);
        button->setName(std::string(door.name));
        button->onClick(whileAlive([this, view = door.view] { enter(view); }));
        // Only these two doors are kept, because notices change their counts later.
        if (door.view == View::Applications)
            m_applications = button;
        else if (door.view == View::City)
            m_city = button;
    }
}

void MyTradePanel::follow(std::string_view notice, void (MyTradePanel::*apply)(const Value&)) {
    NotificationManager& notices = NotificationManager::instance();
    notices.on(notice, whileAlive([this, apply](engine::Event& event) { (this->*apply)(event.value()); }));
    // A notice that came before the hall was built raises no new event, so it is fetched here.
    if (const Value waiting = notices.getNoticeObject(notice); !waiting.isNull())
        (this->*apply)(waiting);
}

// A founder may hear of other changes before he hears of his guild: only one who had a guild has lost it.
void MyTradePanel::followGuild() {
    // The new id is stored whatever the outcome. Going from "12" to "" leaves the hall once; the
    // next news compares "" with "" and does nothing.
    const std::string former = std::exchange(m_guild, UserInfoManager::s_user()->tradeId);
    if (!former.empty() && m_guild.empty())
        Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

void MyTradePanel::showApplicants(const Value& notice) {
    m_applications->setCount(notice["apply"].toInt());
}

void MyTradePanel::showCityNews(const Value& notice) {
    // Nothing in the notice is counted: its presence gives 10, its absence 0.
    m_city->setCount(notice.isNull() ? 0 : kUncounted);
}

void MyTradePanel::showSummary(const Value& summary) {
    HallMemory& memory = HallMemory::instance();
    memory.note = summary["note"].toText();
    // Stored before the permission check below, and read again by `enter` when the door is tapped.
    memory.myOfficalRank = summary["officalRank"].toText();
    m_bar->updateData(summary);
    m_note->AlterNote(memory.note);
    // Only dimmed: the button still takes taps, to say why it is locked.
    m_applications->setAlpha(PermissionControl::addMember(memory.myOfficalRank) ? 1 : 0.55);
}

void MyTradePanel::enter(View view) {
    if (view == View::Applications && !PermissionControl::addMember(HallMemory::instance().myOfficalRank))
        return say::tip("TRADE_NO_ENOUGH_AUTHOR");
    changePanel(*this, {view});
}

} // namespace client::trade
