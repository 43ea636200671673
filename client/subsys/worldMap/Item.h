#pragma once

#include "client/configs/datas/BattleConfigInfo.h"
#include "engine/display/Container.h"

namespace client::worldMap {

// A tile of the list of all copies.
class Item final : public engine::Container {
public:
    Item();

    void updateData(Ref<BattleConfigInfo> copy); // Null shows a lock.
    const Ref<BattleConfigInfo>& battleConfigInfo() const { return m_copy; }

private:
    Ref<BattleConfigInfo> m_copy;
};

} // namespace client::worldMap
