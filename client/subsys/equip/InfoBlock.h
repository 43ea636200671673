#pragma once

#include <functional>

#include "client/utils/data/CardInfo.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace client::equip {

// Below the card: its name, stage and power, and the button for the next stage with its price.
class InfoBlock final : public engine::Container {
public:
    explicit InfoBlock(std::function<void()> onUpgrade);

    void updateData(const Ref<CardInfo>& card);
    void playShine(); // At the end of the name.

private:
    Ref<engine::Image> m_series;
    Ref<engine::Image> m_stage;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_power;
    Ref<engine::TextField> m_cost;
};

} // namespace client::equip
