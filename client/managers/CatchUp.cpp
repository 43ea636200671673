#include "client/managers/CatchUp.h"

#include <algorithm>
#include <utility>

#include "client/managers/CardInfoManager.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/ItemStores.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/UserModule.h"
#include "client/net/Codes.h"
#include "engine/base/EventDispatcher.h"
#include "engine/base/Run.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"

namespace client::catchUp {

namespace {

constexpr double kRepeatMilliseconds = 3000;
constexpr double kMomentMilliseconds = 500;
constexpr int kMostRepeats = 3; // By the clock: few, as each shows the loading mask.
constexpr std::string_view kOutdated = "outdated";

struct Doubts final : engine::EventDispatcher {
    std::vector<std::function<void()>> waiting; // All who come during a try share it.
    bool areFiguresInDoubt = false;
    bool areViewsInDoubt = false;
    bool hasFailed = false; // The try under way.
    int repeats = 0;
    bool isRepeatDue = false;
    bool isTellingDue = false;
};

Doubts& doubts() {
    return engine::service<Doubts>();
}

void whenFiguresCurrent(std::function<void()> done) {
    if (!doubts().areFiguresInDoubt)
        return done();
    UserModule::instance().UpdateUserInfo([done = std::move(done)](const Value& reply) {
        DarkProgressManager::instance().copyProgress() = {}; // The chart asks for it again.
        doubts().areFiguresInDoubt = reply["r"] == Codes::FAILED;
        if (doubts().areFiguresInDoubt)
            tryLater();
        engine::WorkQueue::instance().post(done); // The player's record may stand behind this result.
    });
}

void goOn() {
    Doubts& self = doubts();
    if (!self.hasFailed)
        self.repeats = 0;
    for (const auto& call : std::exchange(self.waiting, {})) {
        if (call)
            engine::guarded("going on in step", call);
    }
    if (!self.areFiguresInDoubt && std::exchange(self.areViewsInDoubt, false))
        tellOutdated();
}

} // namespace

void doubt(const std::vector<std::string>& commands, std::function<void()> tellCallers) {
    if (std::ranges::count(commands, "T_SAVE") > 0)
        TeamInfoManager::instance().doubt();
    if (std::ranges::count(commands, "U_USERINFO") > 0) // It may have told what the player has paid for.
        doubts().areFiguresInDoubt = true;
    if (!tellCallers)
        return tryLater();
    ItemStores::doubtAll();
    CardInfoManager::doubtAll();
    doubts().areFiguresInDoubt = doubts().areViewsInDoubt = true;
    if (doubts().waiting.empty())
        then(std::move(tellCallers));
    else // The try under way may have compared something before this batch was carried out.
        then([tellCallers = std::move(tellCallers)] { then(tellCallers); });
}

void then(std::function<void()> done) {
    Doubts& self = doubts();
    self.waiting.push_back(std::move(done));
    if (self.waiting.size() > 1)
        return;
    self.hasFailed = false;
    TeamInfoManager::instance().saveIfInDoubt();
    ItemStores::whenCurrent([] { CardInfoManager::whenCurrent([] { whenFiguresCurrent(goOn); }); });
}

void tryLater() {
    Doubts& self = doubts();
    self.hasFailed = true;
    if (self.isRepeatDue || self.repeats >= kMostRepeats)
        return;
    self.isRepeatDue = true;
    engine::Timers::instance().after(kRepeatMilliseconds * ++self.repeats, [&self] {
        self.isRepeatDue = false;
        then({});
    });
}

void whenOutdated(engine::Bound<std::function<void()>> ask) {
    doubts().on(kOutdated, std::move(ask));
}

void tellOutdated() {
    Doubts& self = doubts();
    if (!UserInfoManager::instance().p_caching())
        self.raise(kOutdated);
    else if (!std::exchange(self.isTellingDue, true))
        engine::Timers::instance().after(kMomentMilliseconds, [&self] {
            self.isTellingDue = false;
            tellOutdated();
        });
}

} // namespace client::catchUp
