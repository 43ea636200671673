#pragma once

#include "client/components/PanelBase_SL.h"
#include "client/components/TabPages.h"

namespace client::rank {

// Who leads the island in power, in coins and with a single card.
class RankPanel final : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

private:
    Ref<TabPages> m_lists;
};

} // namespace client::rank
