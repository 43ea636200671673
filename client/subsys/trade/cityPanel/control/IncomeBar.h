#pragma once

#include <array>

#include "client/components/CardHeadPortrait.h"
#include "client/subsys/trade/cityPanel/cityItem/CityData.h"
#include "engine/display/Container.h"

namespace client::trade::cityPanel {

// What a city pays each office a day; 520 by 186.
class IncomeBar final : public engine::Container {
public:
    IncomeBar();
    void updateData(const CityData& city);

private:
    std::array<Ref<CardHeadPortrait>, 4> m_heads;
};

} // namespace client::trade::cityPanel
