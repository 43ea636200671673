/*
 * Declares a poster that is built without a boss and then filled, as often as needed, through a
 * single call.
 */
#pragma once

#include <string>

#include "client/Basics.h"
#include "client/components/CardView.h"
#include "client/components/FillBar.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace client::bossFight {

// The boss on its poster, with its name and health.
class BossControl final : public engine::Container {
public:
    BossControl();

    // `health` is a share from 0 to 1, not points; at 0 or below the boss is marked as killed.
    void updateData(const std::string& name, const std::string& sourceId, double health);

private:
    Ref<engine::TextField> m_name;
    Ref<CardView> m_card;
    Ref<FillBar> m_bar;
    Ref<engine::TextField> m_health;
    Ref<engine::Image> m_killed;
};

} // namespace client::bossFight
