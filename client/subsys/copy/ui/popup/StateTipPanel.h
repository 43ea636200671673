#pragma once

#include "client/subsys/copy/ui/popup/BasePanel.h"
#include "client/subsys/copy/ui/popup/ScrollRows.h"
#include "client/subsys/copy/utils/BuffControl.h"
#include "engine/text/TextField.h"

namespace client::copy {

// Lists the buffs, modifiers and event items that the team holds.
class StateTipPanel final : public BasePanel {
public:
    StateTipPanel();

    void updateData(const std::vector<BuffData>& state, const Labels& labels, Answer answer = {});

private:
    void addRow(const BuffData& buff);

    Ref<ScrollRows> m_scroll;
    Ref<engine::TextField> m_nothing;
};

} // namespace client::copy
