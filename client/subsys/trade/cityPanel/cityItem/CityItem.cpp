#include "client/subsys/trade/cityPanel/cityItem/CityItem.h"

#include <optional>

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/WarParts.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Point kLabelPos{32, 92};
constexpr engine::Point kStarPos{14, 94};
constexpr engine::Point kIncomePos{136, 91};
constexpr engine::Rectangle kOwner{10, 123, 160, 26};
constexpr engine::Point kCallMiddle{48, 22};
constexpr engine::ColorMatrix kRedAsGrey{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0};

} // namespace

CityItem::CityItem() {
    m_label = add<engine::Image>(kLabelPos);
    add<engine::Image>(kStarPos, kWar["city/star"]);
    m_income = add<engine::Image>(kIncomePos);
    m_owner = addLabel(*this, kOwner, "", centred(21, ink::kName));
    m_call = add<engine::Container>(kCallMiddle);
    m_call->setName("call");
    onClick(whileAlive([this] { onShowInfo(m_city); }));
}

void CityItem::updateData(const CityData& city) {
    m_city = city;
    setName("city" + city.id);
    setPosition(city.position);
    setPicture(engine::ButtonState::Up, kWar["city/logo/" + city.id]);
    m_label->setTexture(kWar["city/logo/z_" + city.id]);
    m_income->setTexture(kWar["city/icon/" + city.rewardId]);
    m_owner->setText(city.tradeName);
    setColorMatrix(city.isOpen ? std::nullopt : std::optional(kRedAsGrey));
}

void CityItem::playEffect(bool isOn) {
    showLoop(*m_call, "texture/animations/city/apply", isOn);
}

} // namespace client::trade::cityPanel
