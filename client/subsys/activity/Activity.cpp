#include "client/subsys/activity/Activity.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/data/UserInfo.h"

namespace client::activity {

Ref<ScreenFrame> addFrame(engine::Container& screen, const ScreenFrame::Look& look) {
    auto frame = screen.add<ScreenFrame>({}, look);
    frame->onHome = [] { Game::instance().ChangeMenu(MenuBtnEnum::ACTIVITY); };
    return frame;
}

void spendEnergy(int amount) {
    UserInfo& user = *UserInfoManager::s_user();
    user.energy = std::max(user.energy - amount, 0.0);
}

} // namespace client::activity
