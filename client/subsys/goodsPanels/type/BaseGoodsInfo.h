#pragma once

#include <vector>

#include "client/components/ImageButton.h"
#include "client/components/TimeDigits.h"
#include "client/components/VScrollList.h"
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"
#include "client/subsys/goodsPanels/type/GoodsItem.h"

namespace client::goodsPanels::type {

// What the pop-up shows: a frame that grows with its list, up to four rows; more of them scroll.
class BaseGoodsInfo final : public VScrollList {
public:
    struct Handlers {
        std::function<void()> onClose;
        std::function<void()> onGetReward;
    };
    BaseGoodsInfo(GoodsInfoPanel::Type type, Handlers handlers);

    void updateDisplay(const std::vector<GoodsItemData>& goods);
    void setBtnTouchable(bool isTouchable) { m_button->setTouchable(isTouchable); }

private:
    void addTitle(std::string_view picture);
    void addLine(GoodsInfoPanel::Type type);
    void addButtons(bool isClaim, Handlers handlers);
    void followOnlineGift();

    Ref<engine::Container> m_frame;
    Ref<ImageButton> m_button;
    Ref<TimeDigits> m_clock; // Of the online gift.
    bool m_isWaiting = true; // The gift isn't due yet; assumed until the first look at the clock.
};

} // namespace client::goodsPanels::type
