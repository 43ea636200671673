#pragma once

#include <functional>

#include "client/utils/data/CardInfo.h"
#include "engine/display/Container.h"

namespace client::equip {

// What can be done with the thing that the pop-up shows.
class ButtonBar final : public engine::Container {
public:
    enum class Label { Wear, Compose, Back };

    // `curNums`: 1 for the slot's own piece, more for its ingredients.
    void updateData(std::string_view sourceID, int curNums, const CardInfo& cardInfo);

    std::function<void(Label label)> onClick;
};

} // namespace client::equip
