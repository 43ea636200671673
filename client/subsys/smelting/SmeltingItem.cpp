/*
 * Shows a head in a frame, or the plus sign when the place is empty.
 */
#include "client/subsys/smelting/SmeltingItem.h"

#include "client/components/Labels.h"

namespace client::smelting {

SmeltingItem::SmeltingItem() {
    addCentred(*this, {}, kSmelting["frame"]);
    addCentred(*this, {}, kSmelting[kPlus]);
    m_head = add<CardHeadPortrait>({});
    setHead(kPlus);
}

void SmeltingItem::setHead(std::string_view id) {
    // Stored as an empty id, so that `cardID` never returns the name of the plus picture.
    m_id = id == kPlus ? "" : id;
    m_head->setVisible(!m_id.empty());
    if (!m_id.empty())
        m_head->setHead(m_id);
}

} // namespace client::smelting
