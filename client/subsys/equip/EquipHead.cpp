#include "client/subsys/equip/EquipHead.h"

#include "client/components/OnTap.h"
#include "client/components/PlayOnce.h"
#include "client/subsys/equip/Atlas.h"
#include "client/subsys/equip/Pieces.h"
#include "client/subsys/equip/Workshop.h"
#include "client/utils/Hooks.h"
#include "engine/display/Quad.h"

namespace client::equip {

namespace {

constexpr engine::Point kMiddle{56, 56};
constexpr engine::Rectangle kTouchArea{6, 6, 100, 100};
constexpr std::string_view kMarks[] = {"label2", "label2", "label1", "label3"}; // By state.

} // namespace

EquipHead::EquipHead(int index) : index(index) {
    setName("slot" + std::to_string(index));
    add<engine::Quad>({kTouchArea.x, kTouchArea.y}, kTouchArea.width, kTouchArea.height, engine::kBlack)
        ->setAlpha(0);
    m_portrait = add<CardHeadPortrait>(kMiddle);
    m_mark = add<engine::Image>(kMiddle);
    onTap(*this, [this] {
        if (!m_sourceID.empty())
            tell(onTouch, m_sourceID, this->index);
    });
}

void EquipHead::updateData(std::string sourceID, Ref<CardInfo> cardInfo) {
    m_sourceID = std::move(sourceID);
    m_card = std::move(cardInfo);
    if (!m_sourceID.empty())
        m_portrait->setHead(m_sourceID, {.soulIcon = false});
    refresh();
}

void EquipHead::refresh() {
    const State now = state();
    m_portrait->setVisible(!m_sourceID.empty() && now == State::Worn);
    m_mark->setVisible(!m_sourceID.empty() && now != State::Worn);
    m_mark->setTexture(kEquip[kMarks[static_cast<int>(now)]]);
    m_mark->setPivotToCenter();
}

EquipHead::State EquipHead::state() const {
    if (checkIsUse())
        return State::Worn;
    if (checkEquip())
        return State::CanWear;
    return canCompose(m_sourceID) ? State::CanCompose : State::Missing;
}

bool EquipHead::checkIsUse() const {
    return m_card && isWorn(*m_card, m_sourceID);
}

bool EquipHead::checkEquip() const {
    return heldOf(m_sourceID) > 0;
}

void EquipHead::playUseEffect() {
    playOnce(*this, {.folder = "texture/animations/equip/use", .at = kMiddle});
}

void EquipHead::playUpgrateEffect() {
    playOnce(*this, {.folder = "texture/animations/equip/upgrate1", .at = kMiddle});
}

} // namespace client::equip
