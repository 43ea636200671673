#pragma once

#include <vector>

#include "client/Basics.h"
#include "client/subsys/bossFight/MainData.h"
#include "engine/display/Container.h"

namespace client::bossFight {

// Who has hurt the boss most, and the player's own line below them.
class RankList final : public engine::Container {
public:
    RankList();

    void updateData(const std::vector<ListItemData>& lines, const ListItemData& own);

private:
    void addLine(double y, const ListItemData& line);

    Ref<engine::Container> m_lines;
};

} // namespace client::bossFight
