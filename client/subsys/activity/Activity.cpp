/*
 * Adds a ScreenFrame to a screen and points its home callback at the ACTIVITY menu; the callback
 * captures nothing of the screen.
 */
#include "client/subsys/activity/Activity.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"

namespace client::activity {

Ref<ScreenFrame> addFrame(engine::Container& screen, const ScreenFrame::Look& look) {
    auto frame = screen.add<ScreenFrame>({}, look);
    frame->onHome = [] { Game::instance().ChangeMenu(MenuBtnEnum::ACTIVITY); };
    return frame;
}

} // namespace client::activity
