#include "client/managers/CatchUp.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "client/managers/CardInfoManager.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/ItemStores.h"
#include "client/managers/MessageService.h"
#include "client/managers/OpenMatters.h"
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

// Also how quickly all players come back to a server that has been away.
constexpr double kRepeatMilliseconds = 5000;
constexpr double kMomentMilliseconds = 50;
constexpr std::string_view kMaskFlag = "catchUp";

struct State final : engine::EventDispatcher {
    State() {
        clock->on(engine::event::kTimer, [this] { look(); });
    }
    void look();

    std::vector<std::function<void()>> waiting; // For the comparison under way; empty without one.
    bool areGoodsInDoubt = false;               // And cards, and the team.
    bool areViewsInDoubt = false;
    bool areGoodsCorrected = false;
    bool isRecordInDoubt = false; // The player's.
    bool hasFailed = false;       // Some batch, since the comparison began.
    Ref<engine::Timer> clock = make<engine::Timer>(kRepeatMilliseconds);
};

State& state() {
    return engine::service<State>();
}

void tellViews() {
    State& self = state();
    if (!self.waiting.empty()) // The end of this comparison tells them.
        return;
    if (UserInfoManager::instance().p_caching()) // A screen must not change under its battle.
        return self.clock->start();
    if (std::exchange(self.areViewsInDoubt, false))
        self.raise(kOutdated);
    if (std::exchange(self.areGoodsCorrected, false))
        self.raise(kCorrected);
}

void goOn() {
    for (const auto& call : std::exchange(state().waiting, {})) {
        if (call)
            engine::guarded("going on in step", call);
    }
    if (state().hasFailed)
        return;
    openMatters::ask();
    tellViews();
}

// Behind the loading mask, and after what the player has sent before: a reply may credit goods that the
// server's list holds already.
void compareGoods() {
    if (state().hasFailed || !state().areGoodsInDoubt)
        return goOn();
    if (Connecter::instance().isChanging()) {
        engine::Timers::instance().after(kMomentMilliseconds, compareGoods);
        return;
    }
    state().areGoodsInDoubt = false;
    ItemStores::compare([] {
        CardInfoManager::compare([] {
            TeamInfoManager::instance().saveAgain(); // Last, as the cards in its answer are not compared.
            goOn();
        });
    });
}

// All who come during a comparison share it. The player's record is a small question, so it goes first: a
// server that still fails is asked no more than that.
void compare(std::function<void()> done) {
    State& self = state();
    self.waiting.push_back(std::move(done));
    if (self.waiting.size() > 1)
        return;
    self.hasFailed = false;
    const auto onRecord = [](const Value& reply) {
        // A good reply may leave the result out: the record itself is pushed.
        state().isRecordInDoubt = isMissing(reply) ? state().hasFailed : reply["r"] == Codes::FAILED;
        engine::WorkQueue::instance().post(compareGoods); // The record may stand behind this result.
    };
    UserModule::instance().UpdateUserInfo(onRecord)->doubt = Doubt::Nothing;
}

void State::look() {
    if (UserInfoManager::instance().p_caching())
        return;
    clock->stop();
    areGoodsInDoubt || areViewsInDoubt ? compare({}) : tellViews();
}

} // namespace

void doubt(const Connecter::Batch& failed, std::function<void()> tellCallers) {
    State& self = state();
    self.hasFailed = true;
    openMatters::doubt(failed);
    // Else only goods could not be compared, although the server works. That waits for the next screen.
    if (tellCallers || std::ranges::find(failed, "U_USERINFO", &RequestInfo::type) != failed.end())
        self.clock->start();
    if (!tellCallers)
        return;
    self.raise(kUnanswered);
    self.areGoodsInDoubt = true;
    if (std::ranges::find(failed, Doubt::Views, &RequestInfo::doubt) != failed.end())
        self.areViewsInDoubt = DarkProgressManager::instance().isInDoubt = true;
    if (self.waiting.empty())
        compare(std::move(tellCallers));
    else // The comparison under way may have begun before this batch was carried out.
        compare([tellCallers = std::move(tellCallers)] { compare(tellCallers); });
}

void doubtGoods() {
    state().areGoodsInDoubt = true;
}

void then(std::function<void()> done) {
    const State& self = state();
    if (!self.areGoodsInDoubt && !self.isRecordInDoubt && self.waiting.empty())
        return done();
    MessageService::instance().Loading({}, kMaskFlag);
    compare([done = std::move(done)] {
        MessageService::instance().LoadComplete(kMaskFlag);
        done();
    });
}

engine::EventDispatcher& news() {
    return state();
}

void whenOutdated(engine::DisplayObject& view, std::function<void()> ask) {
    const auto isDue = std::make_shared<bool>(false);
    const auto askIfSeen = [&view, isDue, ask = std::move(ask)] {
        if (view.stage() && std::exchange(*isDue, false))
            ask();
    };
    news().on(kOutdated, view.whileAlive([isDue, askIfSeen] {
        *isDue = true;
        askIfSeen();
    }));
    view.on(engine::event::kAddedToStage, askIfSeen);
}

void tellOutdated() {
    state().areViewsInDoubt = true;
    compare({});
}

void onCorrected() {
    state().areGoodsCorrected = true;
    tellViews();
}

} // namespace client::catchUp
