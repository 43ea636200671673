#pragma once

#include "client/Basics.h"
#include "client/components/PanelBase_SL.h"
#include "client/subsys/activity/ActivityList.h"

namespace client::activity {

// The hub from which the daily activities are reached.
class ActivityPanel : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

    Ref<ActivityList> p_list;
    bool p_isCreated = false;
};

} // namespace client::activity
