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

// Than what the views ask again: a question that fails takes its whole batch along.
constexpr double kLaterMilliseconds = 1000;

void setTrial(const Value& trial) { // {"card", "laveTime"}; null when none runs.
    TimerManager::instance().removeCountDown(reminders::kTrialClock);
    if (trial["card"].isTrue()) {
        NotificationManager::instance().setNoticeObject(NO_ACTIVE,
                                                        Value::object({{REFINE_MEETING_TIME, trial}}));
    } else {
        reminders::clear(reminders::kTrialDone);
        UserInfoManager::s_user()->refineId.clear();
    }
}

// What the replies tell of themselves.
struct Reader {
    std::string_view command;
    void (*read)(const Value& params, const Value& reply);
};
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
};

// The questions. Each is about what a deed's parameters name.
using Question = Ref<RequestInfo> (*)(const Value& params, OnReply done);

Ref<RequestInfo> askForTrial(const Value&, OnReply done) {
    return sendCommand("ACT_RAVIKINFO", {}, std::move(done), PlayerWaits::No);
}

Ref<RequestInfo> askForLetter(const Value& params, OnReply done) {
    return sendCommand("MAIL_READMAIL", {params[0]}, std::move(done), PlayerWaits::No);
}

Ref<RequestInfo> askForFans(const Value&, OnReply done) {
    const auto vip =
        VipConfigManager::instance().getVipConfigByKey(std::to_string(UserInfoManager::s_user()->vipLevel()));
    return sendCommand("FS_GETFS", {1, vip ? vip->follower : 1}, std::move(done), PlayerWaits::No);
}

Ref<RequestInfo> askForGuildFight(const Value&, OnReply done) {
    return sendCommand("UN_PKBASEINFO", {}, std::move(done), PlayerWaits::No);
}

void onLetter(const Value& reply) {
    if (reply["isHasAttach"] == "-1") // The goods were taken.
        reminders::clear(reminders::kMailHasGoods);
}

void onFans(const Value& reply) {
    const Value& fans = reply["list"];
    if (std::ssize(fans.items()) < reply["pages"].toInt()) // The number of fans, despite the name.
        return;
    const auto gifts =
        std::ranges::count_if(fans.items(), [](const Value& fan) { return fan["hasEnergy"] == 1; });
    NotificationManager::instance().setNoticeObject(CAN_ENERGY, Value::object({{"nums", gifts}}));
}

void onGuildFight(const Value& reply) {
    if (const Value& rest = reply["baseinfo"]["challengeLeaveTime"]; rest.toReal() > 0)
        NotificationManager::instance().setNoticeObject(NO_UNIONS_FIGHT, Value::object({{"laveTime", rest}}));
}

struct Deed {
    std::string_view command;
    Question ask;
    void (*onAnswer)(const Value& reply) = [](const Value&) {}; // For what is no `Reader`'s.
};
constexpr Deed kDeeds[] = {
    {"ACT_SELECTCARD", askForTrial},
    {"ACT_SHORTTIME", askForTrial},
    {"ACT_RAVIKREWARD", askForTrial},
    {"NEW_RAVIKREWARD", askForTrial},
    {"MAIL_ATTENT", askForLetter, onLetter},
    {"FS_GET_ENERGY", askForFans, onFans},
    {"UN_ATTACK", askForGuildFight, onGuildFight},
    {"UN_DEFEND", askForGuildFight, onGuildFight},
};

struct Doubted {
    const Deed* deed;
    Value params;
};
struct State {
    std::vector<Doubted> doubted;
};

std::vector<Doubted>& doubted() {
    return engine::service<State>().doubted;
}

} // namespace

void read(const RequestInfo& request, const Value& reply) {
    const auto* reader = std::ranges::find(kReaders, request.type, &Reader::command);
    if (reader != std::end(kReaders) && isDone(reply))
        reader->read(request.parmas, reply);
}

void doubt(const Connecter::Batch& failed) {
    for (const Ref<RequestInfo>& request : failed) {
        const auto* deed = std::ranges::find(kDeeds, request->type, &Deed::command);
        if (deed != std::end(kDeeds))
            doubted().push_back({deed, request->parmas});
    }
}

void ask() {
    for (const Doubted& each : std::exchange(doubted(), {})) {
        engine::Timers::instance().after(kLaterMilliseconds, [each] {
            const auto onReply = [deed = each.deed](const Value& reply) {
                if (isDone(reply))
                    deed->onAnswer(reply);
            };
            each.deed->ask(each.params, onReply)->doubt = Doubt::Nothing;
        });
    }
}

} // namespace client::openMatters
