#pragma once

#include "client/components/PanelBase_SL.h"
#include "client/components/TabPages.h"

namespace client::task {

// The tasks of the day, and those of growing.
class TaskPanel : public PanelBase_SL {
public:
    void Show(const std::any& info = {}) override; // A `Value` whose "jump" is a tab's index.

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

private:
    void build();
    void showBadges(const Value& badges);

    int m_jump = 0;
    Ref<TabPages> m_tabs;
};

} // namespace client::task
