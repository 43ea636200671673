/*
 * Keeps badges, reminders and the card on trial in step with the server's replies. read() looks up
 * a successful reply's command in kReaders and updates the notices. When a batch fails, doubt()
 * notes the deeds in it that have a row in kDeeds, and ask(), which must come after it, starts a
 * timer if there are any. askAll() then sends each deed's question, whose answer goes to the
 * deed's settle function. The doubted matters are the one state these share, held in a service.
 */
#include "client/managers/OpenMatters.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "client/configs/VipConfigManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/Reminders.h"
#include "client/managers/TimerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/Command.h"
#include "client/net/Codes.h"
#include "client/net/MessageBCEnum.h"
#include "engine/base/Run.h"
#include "engine/base/Timer.h"

namespace client::openMatters {

using namespace MessageBCEnum;

namespace {

// A question that fails takes its whole batch along, so until then the views have asked anew.
constexpr double kPatienceMilliseconds = 1000;

void setTrial(const Value& trial) { // {"card", "laveTime"}; null when none runs.
    TimerManager& timers = TimerManager::instance();
    const double left = trial["laveTime"].toReal();
    // A running clock is reset and keeps its onComplete. In the other cases it is removed, so that
    // an outdated one can't announce a finished trial later.
    if (const auto running = timers.getCountDown(reminders::kTrialClock); running && left > 0)
        running->reset(left); // A screen may show it.
    else
        timers.removeCountDown(reminders::kTrialClock);
    if (trial["card"].isTrue()) {
        // The notification manager's listener for NO_ACTIVE does the rest: it sets refineId and
        // starts the count-down if none runs. That is why the old clock had to be dealt with
        // first.
        NotificationManager::instance().setNoticeObject(NO_ACTIVE,
                                                        Value::object({{REFINE_MEETING_TIME, trial}}));
    } else {
        reminders::clear(reminders::kTrialDone);
        UserInfoManager::s_user()->refineId.clear();
    }
}

void endArenaReward() {
    // Takes only the reward's field out of the arena notice, so that news of a defeat in the same
    // notice stays.
    NotificationManager::instance().takeField(NO_PVP, PVP_REWARD);
    reminders::clear(reminders::kArenaReward);
}

void endCityReward() {
    NotificationManager::instance().setNoticeObject(NO_UNIONS_CITY_REWARD, {});
}

// What replies tell at any time.
struct Reader {
    std::string_view command;
    void (*read)(const Value& params, const Value& reply);
};
// A command has at most one row, as read() stops at the first match. A deed that closes its matter
// by succeeding needs nothing from its reply, so those rows ignore it.
constexpr Reader kReaders[] = {
    {"ACT_RAVIKINFO", [](const Value&, const Value& reply) { setTrial(reply["lastFBInfo"]); }},
    {"ACT_SELECTCARD",
     [](const Value& params, const Value&) { UserInfoManager::s_user()->refineId = params[0].toText(); }},
    {"ACT_RAVIKREWARD", [](const Value&, const Value&) { setTrial({}); }},
    {"NEW_RAVIKREWARD", [](const Value&, const Value&) { setTrial({}); }},
    {"MAIL_ATTENT",
     [](const Value&, const Value& reply) {
         if (!reply["attach"].isEmpty())
             reminders::clear(reminders::kMailHasGoods);
     }},
    {"P_ENTER",
     [](const Value&, const Value& reply) {
         if (reply["i"]["reward"] != 0) // 0 is one that waits.
             endArenaReward();
     }},
    {"P_REWARD", [](const Value&, const Value&) { endArenaReward(); }},
    {"CITY_ENTER",
     [](const Value&, const Value& reply) {
         if (reply["mycity"]["canget"].toInt() == 0)
             endCityReward();
     }},
    {"CITY_GET_CITY_DAILY_REWARD", [](const Value&, const Value&) { endCityReward(); }},
};

// What the questions are about.
Value nothing(const Value&) {
    return Value::list();
}

Value theSame(const Value& params) {
    // Only the first parameter is passed on. Matter compares the same one, so two deeds on
    // different mails stay two matters.
    return Value::list({params[0]});
}

Value allFans(const Value&) {
    const auto vip =
        VipConfigManager::instance().getVipConfigByKey(std::to_string(UserInfoManager::s_user()->vipLevel()));
    // The follower figure of the player's VIP level goes along because onFans() can count only a
    // complete list; without a config row it is 1.
    return Value::list({1, vip ? vip->follower : 1});
}

// What the answers tell beyond the readers above.
void nothingMore(const Value&) {}

void onLetter(const Value& reply) {
    if (reply["isHasAttach"] == "-1") // The goods were taken.
        reminders::clear(reminders::kMailHasGoods);
}

void onFans(const Value& reply) {
    const Value& fans = reply["list"];
    // With 15 fans in the list and 20 in all, the count could miss some gifts, so the badge stays
    // as it was.
    if (std::ssize(fans.items()) < reply["pages"].toInt()) // The number of fans, despite the name.
        return;
    const auto gifts =
        std::ranges::count_if(fans.items(), [](const Value& fan) { return fan["hasEnergy"] == 1; });
    // A count of 0 is set too; the notification manager then clears the notice.
    NotificationManager::instance().setNoticeObject(CAN_ENERGY, Value::object({{"nums", gifts}}));
}

void onGuildFight(const Value& reply) {
    // Time that is left goes out as a notice, whose listener starts the clock if none runs. With
    // none left the clock is removed, and its message doesn't appear.
    if (const Value& rest = reply["baseinfo"]["challengeLeaveTime"]; rest.toReal() > 0)
        NotificationManager::instance().setNoticeObject(NO_UNIONS_FIGHT, Value::object({{"laveTime", rest}}));
    else
        TimerManager::instance().removeCountDown(reminders::kGuildFightClock);
}

struct Deed {
    std::string_view command;
    Command question; // Tells the same when the deed's reply is lost.
    Value (*about)(const Value& params);
    void (*settle)(const Value& reply);
};
// None of the questions is itself a deed in this table, so a question that fails is not doubted
// again and the asking ends.
constexpr Deed kDeeds[] = {
    {"ACT_SELECTCARD", "ACT_RAVIKINFO", nothing, nothingMore},
    {"ACT_SHORTTIME", "ACT_RAVIKINFO", nothing, nothingMore},
    {"ACT_RAVIKREWARD", "ACT_RAVIKINFO", nothing, nothingMore},
    {"NEW_RAVIKREWARD", "ACT_RAVIKINFO", nothing, nothingMore},
    {"MAIL_ATTENT", "MAIL_READMAIL", theSame, onLetter},
    {"P_REWARD", "P_ENTER", theSame, nothingMore},
    {"CITY_GET_CITY_DAILY_REWARD", "CITY_ENTER", nothing, nothingMore},
    {"FS_GET_ENERGY", "FS_GETFS", allFans, onFans},
    {"UN_ATTACK", "UN_PKBASEINFO", nothing, onGuildFight},
    {"UN_DEFEND", "UN_PKBASEINFO", nothing, onGuildFight},
    {"UN_CPKCD", "UN_PKBASEINFO", nothing, onGuildFight},
};

struct Matter {
    const Deed* deed;
    Value about;

    // The deed is compared by its row, not by its question. Two different deeds with the same
    // question are therefore asked about separately.
    bool operator==(const Matter& other) const { return deed == other.deed && about[0] == other.about[0]; }
};
struct State {
    std::vector<Matter> doubted;
};

std::vector<Matter>& doubted() {
    return engine::service<State>().doubted;
}

void askAll() {
    // The list is emptied before anything is sent. If ask() has set several timers, the first
    // takes all matters and the later ones find nothing to do.
    for (const Matter& matter : std::exchange(doubted(), {})) {
        const CommandRow& row = matter.deed->question.row();
        // Holds a pointer to a row of kDeeds, which lasts as long as the program, and not the
        // matter, which is gone after the loop.
        const auto onReply = [deed = matter.deed](const Value& reply) {
            if (isDone(reply))
                deed->settle(reply);
        };
        const auto request = Connecter::instance().Send(row.name, matter.about, onReply, PlayerWaits::No);
        request->result = row.result;
        request->doubt = Doubt::Nothing;
    }
}

} // namespace

void read(const RequestInfo& request, const Value& reply) {
    // A refused request has changed nothing that the readers could take over.
    if (!isDone(reply))
        return;
    const auto* reader = std::ranges::find(kReaders, request.type, &Reader::command);
    if (reader != std::end(kReaders))
        reader->read(request.parmas, reply);
}

void doubt(const Connecter::Batch& failed) {
    for (const Ref<RequestInfo>& request : failed) {
        const auto* deed = std::ranges::find(kDeeds, request->type, &Deed::command);
        if (deed == std::end(kDeeds))
            continue;
        const Matter matter{deed, deed->about(request->parmas)};
        if (std::ranges::count(doubted(), matter) == 0) // He may have tried it many times.
            doubted().push_back(matter);
    }
}

void ask() {
    if (!doubted().empty())
        engine::Timers::instance().after(kPatienceMilliseconds, askAll);
}

} // namespace client::openMatters
