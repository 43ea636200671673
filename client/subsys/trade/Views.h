#pragma once

#include "client/managers/GameAssetManager.h"
#include "engine/display/Container.h"

namespace client::trade {

// The sub-panels of the guild screen.
enum class View {
    Hall,
    Finder,
    Applications,
    Ranking,
    Members,
    WeekRanking,
    Technology,
    Bank,
    Fight,
    Challenge,
    RewardTask,
    City,
    Waiting
};

// A container of the whole screen's size that is an `IPanel`.
Ref<engine::Container> makeView(View view);
Assets assetsOfViews();

} // namespace client::trade
