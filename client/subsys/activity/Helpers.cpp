/*
 * Holds small helpers for activity screens: frames and number glyphs, tweens and delays on the
 * game clock, touch filtering, and the bookkeeping of rewards, energy and the captain's id. Two of
 * them treat an owner that has gone differently: later() drops its call, while orCrediting() still
 * books the reward.
 */
#include "client/subsys/activity/Helpers.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/FormationManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/data/CardInfo.h"
#include "client/utils/data/TeamInfo.h"
#include "client/utils/data/UserInfo.h"
#include "engine/app/App.h"

namespace client::activity {

Ref<ScreenFrame> addFrame(engine::Container& screen, const ScreenFrame::Look& look) {
    auto frame = screen.add<ScreenFrame>({}, look);
    frame->onHome = [] { Game::instance().ChangeMenu(MenuBtnEnum::ACTIVITY); };
    return frame;
}

Ref<TextureTextField> addGlyphs(engine::Container& parent, const engine::Rectangle& place,
                                const Pictures& pictures, std::string prefix) {
    auto glyphs = parent.add<TextureTextField>({place.x, place.y}, pictures.atlas(), std::move(prefix));
    glyphs->setWidth(place.width);
    glyphs->setHeight(place.height);
    glyphs->setTouchable(false);
    return glyphs;
}

Ref<engine::Tween> move(engine::DisplayObject& object, engine::TweenOptions options,
                        std::vector<engine::Goal> goals) {
    return engine::App::instance().gameClock().tween(object, std::move(options), std::move(goals));
}

Ref<engine::DelayedCall> later(engine::Living& owner, double seconds, std::function<void()> call) {
    return engine::App::instance().gameClock().delay(seconds, owner.whileAlive(std::move(call)));
}

void onTouch(engine::DisplayObject& object, engine::TouchPhase phase, std::function<void()> call) {
    object.on(engine::event::kTouch, [phase, call = std::move(call)](engine::Event& event) {
        const engine::Touch& touch = *event.data<engine::Touch>();
        // A cancelled touch does not count, even when its phase matches.
        if (touch.phase == phase && !touch.isCancelled)
            call();
    });
}

// The closure holds the life cell, and `alive` keeps the view in being while toView runs. Only one
// branch runs, so a living view must see to the reward itself. Once the view has gone, a reply
// without a "reward" object credits nothing.
OnReply orCrediting(engine::Living& view, OnReply toView) {
    return [life = view.lifeCell(), toView = std::move(toView)](const Value& reply) {
        if (const Ref<engine::Living> alive = life->living())
            toView(reply);
        else if (reply["reward"].isObject())
            GoodsHelper::getGoods(reply["reward"]);
    };
}

void spendEnergy(int amount) {
    UserInfo& user = *UserInfoManager::s_user();
    // Stops at 0: with 5 left, spending 6 leaves 0 and not -1.
    user.energy = std::max(user.energy - amount, 0.0);
}

std::string captainId() {
    const Ref<TeamInfo> team = FormationManager::instance().GetCurrentTeamInfo();
    // No team and a team without a master both end in the empty string.
    const Ref<CardInfo> captain = team ? team->master() : nullptr;
    return captain ? captain->sourceID : std::string();
}

} // namespace client::activity
