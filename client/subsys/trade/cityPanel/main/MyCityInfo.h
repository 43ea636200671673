#pragma once

#include <functional>
#include <string>

#include "client/components/GameButton.h"
#include "client/components/TextureTextField.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

// The city that the player's guild holds.
struct MyCityData {
    explicit MyCityData(const Value& city = {}); // From "mycity".
    void ininReward(const Value& goods);         // Of several things, the last is shown.

    std::string id;
    std::string cityName;
    bool isCanGet;
    Value reward;
    Value nextReward;
    std::string rewardIcon = "50000004";
    int rewardCount = 0;
};

// Shows the guild's own city, whose emblem is tapped for the day's income.
class MyCityInfo final : public engine::Container {
public:
    MyCityInfo();

    void updateData(MyCityData city);
    void setEffect(bool isOn) { m_shine->setVisible(isOn); }
    void retsetReward(const Value& goods);

    std::function<void(const MyCityData& city)> onGetReward;

private:
    MyCityData m_city;
    Ref<GameButton> m_emblem;
    Ref<engine::Image> m_shine;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_guild;
    Ref<engine::Image> m_icon;
    Ref<TextureTextField> m_amount;
};

std::string amountGlyphs(int amount); // From 10,000 on in ten thousands: "1.5w".

} // namespace client::trade::cityPanel
