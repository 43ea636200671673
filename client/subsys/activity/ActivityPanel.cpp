/*
 * Shows the hub as a titled frame with the activity list in it, built on the first show and kept
 * for later ones; that first show also has the list ask the server.
 */
#include "client/subsys/activity/ActivityPanel.h"

#include <utility>

#include "client/components/Pictures.h"
#include "client/components/ScreenFrame.h"

namespace client::activity {

namespace {

constexpr engine::Point kListPos{8, 120};

} // namespace

ActivityPanel::Assets ActivityPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/activity/activity"});
}

void ActivityPanel::onShow() {
    if (!std::exchange(p_isCreated, true)) {
        auto frame = add<ScreenFrame>(
            {}, ScreenFrame::Look{.title = Pictures("activity")["title"], .foot = ScreenFrame::Foot::None});
        p_list = frame->content().add<ActivityList>(kListPos);
        p_list->updateData();
    }
}

} // namespace client::activity
