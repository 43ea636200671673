/*
 * Shows a fixed picture and counts down, unseen, the time until challenges open. updateData starts
 * or cancels the clock from the record, and the clock's end calls onTimeArrive, which the owner
 * must set before then.
 */
#pragma once

#include <functional>
#include <string>

#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/KeyedClock.h"
#include "client/subsys/trade/tradeFight/TradeFightData.h"
#include "engine/display/Image.h"

namespace client::trade::tradeFight {

// Stands in the open bar's place while challenges are closed.
class TopCloseBar final : public engine::Image {
public:
    static constexpr std::string_view countDownName = "com.subsys.trade.tradeFight.TopCloseBar";

    TopCloseBar()
        : Image(kWar["trade_fight/top_bg1"]), m_clock(make<KeyedClock>(std::string(countDownName))) {
        setTouchable(false);
        m_clock->onTimeOver = whileAlive([this] { onTimeArrive(); });
    }

    // With no time left the clock is cancelled, so that a count begun for an earlier record does
    // not go on.
    void updateData(const TradeFightData& record) {
        if (record.tradeOpenLeaveTime > 0)
            m_clock->start(record.tradeOpenLeaveTime);
        else
            m_clock->cancel();
    }

    std::function<void()> onTimeArrive;

private:
    Ref<KeyedClock> m_clock;
};

} // namespace client::trade::tradeFight
