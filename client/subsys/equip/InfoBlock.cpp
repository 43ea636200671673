/*
 * Builds the fields of a card's summary once and fills them from the card at each updateData().
 * Until the first call the texts are empty and the two pictures have no texture, so the owner
 * should supply a card before showing the block. The button only passes the tap on: whether the
 * card may rise is decided by the handler given to the constructor.
 */
#include "client/subsys/equip/InfoBlock.h"

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/configs/EquipConfigManager.h"
#include "client/managers/effect/ParticleSystemManager.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/equip/Atlas.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/Card.h"

namespace client::equip {

namespace {

constexpr engine::Rectangle kPlate{-20, 0, 250, 76};
constexpr engine::Point kSeriesPos{-12, 4};
constexpr engine::Point kStagePos{30, 4};
constexpr engine::Rectangle kName{74, 5, 148, 38};
constexpr engine::Rectangle kPower{-10, 44, 230, 28};
constexpr engine::Point kButtonMiddle{105, 208};
constexpr double kButtonWidth = 141;
constexpr engine::Rectangle kCostGround{35, 242, 141, 38};
constexpr engine::Point kCoinPos{55, 261};
constexpr engine::Rectangle kCost{74, 242, 96, 38};
constexpr engine::Point kShinePos{190, 20};
constexpr std::string_view kShine = "texture/particles/upgrade/star_up/light";

} // namespace

InfoBlock::InfoBlock(std::function<void()> onUpgrade) {
    addGround(*this, kPlate, Ground::Hollow);
    m_series = add<engine::Image>(kSeriesPos);
    m_stage = add<engine::Image>(kStagePos);
    m_name = addLabel(*this, kName, "", centred(26));
    m_power = addLabel(*this, kPower, "", centred(21, ink::kName));
    m_power->setName("power");
    addTextButton(*this, kButtonMiddle, Dialog::Purpose::Main, "EQUIP_UPGRATE", kButtonWidth)
        ->onClick(std::move(onUpgrade));
    addGround(*this, kCostGround, Ground::Hollow);
    addCentred(*this, kCoinPos, kCommon["coin_icon"]);
    m_cost = addLabel(*this, kCost, "", centred(22));
    m_cost->setName("cost");
}

void InfoBlock::updateData(const Ref<CardInfo>& card) {
    const EquipConfigManager& stages = EquipConfigManager::instance();
    const int series = card->statusConfig->type;
    m_series->setTexture(kEquip["card_type/" + std::to_string(series)]);
    // Stage 0 borrows the picture of stage 1, as max(1, 0) is 1. The name and the price below
    // still use the stage as it is.
    m_stage->setTexture(kEquip["card_color/" + std::to_string(std::max(1, card->equipColor))]);
    m_name->setText(card->name() + stages.getCardColorNameByCardColor(card->equipColor));
    // The text is put together here with the stage's name at its end; only the colour is taken
    // from shownName().
    m_name->setColor(card::shownName(*card).color);
    m_power->setText(LanguageHelper::T2("EQUIP_POWER", Card(card).cur_power()));
    // The price stands in the row of the present stage: a card at stage 2 shows the gamepoint of
    // row 2, which is the cost of leaving it.
    m_cost->setText(std::to_string(stages.getNianConfig(series, card->equipColor)->gamepoint));
}

void InfoBlock::playShine() {
    // No reference to the effect is kept, so autoDispose has to remove it. The picture and the
    // particle settings share one path and differ in their endings.
    ParticleSystemManager::instance().addParticle(
        *this, {.xPosition = kShinePos.x, .yPosition = kShinePos.y, .autoDispose = true},
        std::string(kShine) + ".png", std::string(kShine) + ".pex");
}

} // namespace client::equip
