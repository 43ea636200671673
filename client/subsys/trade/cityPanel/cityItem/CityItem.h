#pragma once

#include <functional>

#include "client/components/GameButton.h"
#include "client/subsys/trade/cityPanel/cityItem/CityData.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

// Cities without a picture of their own share one.
Ref<engine::Texture> pictureOfCity(const std::string& id);

// A city on the map.
class CityItem final : public GameButton {
public:
    CityItem();

    void updateData(const CityData& city);
    void playEffect(bool isOn); // The call to sign up.

    std::function<void(const CityData& city)> onShowInfo;

private:
    CityData m_city;
    Ref<engine::Image> m_label;
    Ref<engine::TextField> m_name; // For a city whose label shows no name.
    Ref<engine::Image> m_income;
    Ref<engine::TextField> m_owner;
    Ref<engine::Container> m_call;
};

} // namespace client::trade::cityPanel
