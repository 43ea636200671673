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
#include "engine/base/Run.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"

namespace client::catchUp {

namespace {

constexpr double kRepeatMilliseconds = 3000;
constexpr double kLongPauseMilliseconds = 100'000;
constexpr double kMomentMilliseconds = 500;
constexpr int kQuickRepeats = 3; // Few, as each shows the loading mask.

struct Doubts final : engine::EventDispatcher {
    std::vector<std::function<void()>> waiting; // All who come during a try share it.
    bool areFiguresInDoubt = false;
    bool areViewsInDoubt = false;
    bool areGoodsCorrected = false;
    bool hasFailed = false; // The try under way.
    int repeats = 0;
    Ref<engine::Timer> nextTry;
};

Doubts& doubts() {
    return engine::service<Doubts>();
}

void whenFiguresCurrent(std::function<void()> done) {
    if (!doubts().areFiguresInDoubt)
        return done();
    UserModule::instance().UpdateUserInfo([done = std::move(done)](const Value& reply) {
        doubts().areFiguresInDoubt = reply["r"] == Codes::FAILED;
        if (doubts().areFiguresInDoubt)
            tryLater();
        engine::WorkQueue::instance().post(done); // The player's record may stand behind this result.
    });
}

// Once all is in step; after a battle, as a screen must not change under it.
void tellViews() {
    Doubts& self = doubts();
    if (self.hasFailed || !self.waiting.empty()) // The end of this try tells them.
        return;
    if (UserInfoManager::instance().p_caching()) {
        engine::Timers::instance().after(kMomentMilliseconds, tellViews);
        return;
    }
    if (std::exchange(self.areViewsInDoubt, false))
        self.raise(kOutdated);
    if (std::exchange(self.areGoodsCorrected, false))
        self.raise(kCorrected);
}

void goOn() {
    Doubts& self = doubts();
    if (!self.hasFailed) {
        self.repeats = 0;
        if (self.nextTry)
            std::exchange(self.nextTry, nullptr)->stop();
    }
    for (const auto& call : std::exchange(self.waiting, {})) {
        if (call)
            engine::guarded("going on in step", call);
    }
    tellViews();
}

} // namespace

void doubt(const Connecter::Batch& failed, std::function<void()> tellCallers) {
    Doubts& self = doubts();
    const auto has = [&failed](const auto& value, auto field) {
        return std::ranges::find(failed, value, field) != failed.end();
    };
    if (has("T_SAVE", &RequestInfo::type))
        TeamInfoManager::instance().doubt();
    if (has("U_USERINFO", &RequestInfo::type)) // It may have told what the player has paid for.
        self.areFiguresInDoubt = true;
    if (!tellCallers)
        return tryLater();
    ItemStores::doubtAll();
    CardInfoManager::doubtAll();
    self.areFiguresInDoubt = true;
    if (has(Doubt::Views, &RequestInfo::doubt))
        self.areViewsInDoubt = DarkProgressManager::instance().isInDoubt = true;
    if (self.waiting.empty())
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
    if (self.nextTry)
        return;
    const bool isQuick = ++self.repeats <= kQuickRepeats;
    const double pause = isQuick ? kRepeatMilliseconds * self.repeats : kLongPauseMilliseconds;
    self.nextTry = engine::Timers::instance().after(pause, [&self] {
        self.nextTry = nullptr;
        then({});
    });
}

void onAnswer() {
    if (doubts().repeats > kQuickRepeats && doubts().waiting.empty())
        then({});
}

engine::EventDispatcher& news() {
    return doubts();
}

void tellOutdated() {
    doubts().areFiguresInDoubt = doubts().areViewsInDoubt = true;
    then({});
}

void onCorrected() {
    doubts().areGoodsCorrected = true;
    then({});
}

} // namespace client::catchUp
