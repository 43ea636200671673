#pragma once

#include "client/components/PanelBase_SL.h"

namespace client::cardHelp {

// The album of all cards, in which the player sees whom he has met.
class CardHelpPanel final : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
};

} // namespace client::cardHelp
