/*
 * Shows either a select button or a card's head, depending on whether a source id is set.
 */
#include "client/subsys/upgrade/HeadType0.h"

#include "client/subsys/upgrade/Controls.h"
#include "client/utils/Hooks.h"

namespace client::upgrade {

namespace {

constexpr engine::Point kSelectPos{30, 30};

} // namespace

HeadType0::HeadType0() {
    m_select = add<GameButton>(kSelectPos, kUpgrade["select_btn"]);
    m_select->onClick(whileAlive([this] { tell(onSelect, *this); }));
    m_head = add<CardHeadPortrait>(kHeadPos);
    m_head->setVisible(false);
}

void HeadType0::updateData(std::string sourceId, Ref<CardInfo> card) {
    // Must be set first, as isEmpty() reads it below. An empty id brings the button back, and the
    // head keeps its last picture while hidden.
    m_sourceId = std::move(sourceId);
    cardInfo = std::move(card);
    m_select->setVisible(isEmpty());
    m_head->setVisible(!isEmpty());
    if (!isEmpty())
        m_head->setHead(m_sourceId, {.cardEquipColor = true});
}

} // namespace client::upgrade
