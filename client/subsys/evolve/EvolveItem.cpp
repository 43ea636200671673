/*
 * Shows one evolution material as a head with its name, and reports a tap with the material's id.
 */
#include "client/subsys/evolve/EvolveItem.h"

#include "client/components/Labels.h"
#include "client/components/OnTap.h"
#include "client/managers/GoodsHelper.h"
#include "client/utils/Hooks.h"

namespace client::evolve {

namespace {

constexpr engine::Rectangle kName{-56, 58, 112, 26};

} // namespace

EvolveItem::EvolveItem(std::string sourceId) {
    m_head = add<CardHeadPortrait>({});
    m_head->setHead(sourceId);
    addLabel(*this, kName, GoodsHelper::getGoodsName(GoodsTypeEnum::SUIT, sourceId), centred(20, ink::kName));
    // The constructor's parameter hides the method of the same name, hence `this->`.
    onTap(*this, [this] { tell(onItemTouch, this->sourceId()); });
}

void EvolveItem::setCount(int need, int owned) {
    m_need = need;
    m_owned = owned;
    // With 5 needed and 3 owned the text is "5l3", and the cover shows because 3 is less than 5.
    m_head->setCount(std::to_string(need) + "l" + std::to_string(owned));
    m_head->setCoverVisible(owned < need);
}

} // namespace client::evolve
