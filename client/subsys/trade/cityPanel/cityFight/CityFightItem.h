#pragma once

#include <functional>

#include "client/components/CardView.h"
#include "client/components/QelProgress.h"
#include "client/components/TextureTextField.h"
#include "client/subsys/trade/cityPanel/cityFight/CityFightRecord.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

// One duellist on the field. It belongs to one side, and moves along its own lane.
class CityFightItem final : public engine::Container {
public:
    using Done = std::function<void()>;

    CityFightItem(int side, double laneX);

    void updateData(const CityFightRecord::Member& member, double health);
    void setHp(double health) { m_health->setValue(health); }

    void come();
    void charge(Done onImpact);
    void back();
    void fly(Done onGone); // Afterwards, it is hidden until `come`.
    void damage(int value, engine::Container& layer);

private:
    int m_side;
    Ref<CardView> m_card;
    Ref<engine::TextField> m_name;
    Ref<QelProgress> m_health;
    Ref<TextureTextField> m_wins;
};

} // namespace client::trade::cityPanel
