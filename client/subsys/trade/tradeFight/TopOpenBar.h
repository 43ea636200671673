#pragma once

#include <functional>

#include "client/components/CardHeadPortrait.h"
#include "client/components/TextureTextField.h"
#include "client/managers/Reminders.h"
#include "client/subsys/trade/controls/KeyedClock.h"
#include "client/subsys/trade/tradeFight/TradeFightData.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::trade::tradeFight {

// What challenges have brought, and the button that issues one.
class TopOpenBar final : public engine::Container {
public:
    static constexpr std::string_view countDownName = reminders::kGuildFightClock;

    explicit TopOpenBar(TradeFightData& record); // Must outlive the bar, which counts its cool-down down.
    void updateData();

    std::function<void()> onChallenge;
    std::function<void()> onTimeArrive;

private:
    TradeFightData& m_record;
    Ref<KeyedClock> m_clock;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_guildGain;
    Ref<engine::TextField> m_ownGain;
    Ref<TextureTextField> m_gold;
};

} // namespace client::trade::tradeFight
