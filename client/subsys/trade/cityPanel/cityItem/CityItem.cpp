/*
 * Draws one city as a button on the map. The constructor lays out empty parts once; updateData
 * then fills them from a CityData and may run again, so one tile can serve later replies. A tap
 * passes the copy stored last to onShowInfo, which the owner has to set first.
 */
#include "client/subsys/trade/cityPanel/cityItem/CityItem.h"

#include <optional>

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/WarParts.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Point kLabelPos{32, 92};
constexpr engine::Rectangle kName{38, 94, 104, 30};
constexpr engine::Point kStarPos{14, 94};
constexpr engine::Point kIncomePos{136, 91};
constexpr engine::Rectangle kOwner{10, 123, 160, 26};
constexpr engine::Point kCallMiddle{48, 22};
// Read as rows of five: red, green and blue each take the incoming red and alpha stays, so (200,
// 90, 40) turns into (200, 200, 200).
constexpr engine::ColorMatrix kRedAsGrey{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0};

} // namespace

Ref<engine::Texture> pictureOfCity(const std::string& id) {
    const std::string own = "city/logo/" + id;
    return kWar[kWar.has(own) ? own : "city/logo/other"];
}

CityItem::CityItem() {
    m_label = add<engine::Image>(kLabelPos);
    m_name = addLabel(*this, kName, "", centred(19));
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
    setPicture(engine::ButtonState::Up, pictureOfCity(city.id));
    const std::string label = "city/logo/z_" + city.id;
    // A lettered label has the name in its picture, so the text is emptied to keep the name from
    // showing twice.
    const bool isLettered = kWar.has(label);
    m_label->setTexture(kWar[isLettered ? label : "city/logo/z_other"]);
    m_name->setText(isLettered ? "" : city.cityName);
    m_income->setTexture(kWar["city/icon/" + city.rewardId]);
    m_owner->setText(city.tradeName);
    // Set for open cities too, because the tile may have been grey for an earlier reply.
    setColorMatrix(city.isOpen ? std::nullopt : std::optional(kRedAsGrey));
}

void CityItem::playEffect(bool isOn) {
    showLoop(*m_call, "texture/animations/city/apply", isOn);
}

} // namespace client::trade::cityPanel
