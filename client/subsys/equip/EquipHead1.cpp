#include "client/subsys/equip/EquipHead1.h"

#include <numbers>

#include "client/components/Labels.h"
#include "client/subsys/equip/Atlas.h"
#include "engine/app/App.h"

namespace client::equip {

namespace {

constexpr engine::Point kMiddle{56, 57};
constexpr engine::Rectangle kCount{-10, 102, 133, 32};
constexpr double kShineTurn = std::numbers::pi / 6;
constexpr double kShineSeconds = 1;

} // namespace

EquipHead1::EquipHead1(std::string_view sourceID)
    : m_portrait(add<CardHeadPortrait>(kMiddle)), m_frame(addCentred(*this, kMiddle, kEquip["frame"])) {
    m_portrait->setHead(sourceID, {.soulIcon = false});
    setFrame(false);
}

void EquipHead1::setCount(int have, int need) {
    addLabel(*this, kCount, std::to_string(have) + "/" + std::to_string(need),
             centred(27, have < need ? ink::kBad : ink::kGood));
}

void EquipHead1::playEffect() {
    engine::Image& shine = *addCentred(*this, kMiddle, kEquip["shine"]);
    engine::App::instance().gameClock().tween(shine,
                                              {.seconds = kShineSeconds,
                                               .ease = engine::ease::linear,
                                               .onComplete = shine.whileAlive([&shine] { shine.dispose(); })},
                                              {{engine::Property::Rotation, kShineTurn}});
}

} // namespace client::equip
