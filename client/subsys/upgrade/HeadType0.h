#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/components/GameButton.h"
#include "client/subsys/upgrade/RingSlot.h"
#include "client/utils/data/CardInfo.h"

namespace client::upgrade {

// One thing that is fed to a card; while empty, a button that asks for one.
class HeadType0 final : public RingSlot {
public:
    HeadType0();

    // Souls and experience cards have no record.
    void updateData(std::string sourceId, Ref<CardInfo> card = {});
    bool isEmpty() const { return m_sourceId.empty(); }
    const std::string& sourceId() const { return m_sourceId; }

    Ref<CardInfo> cardInfo;
    std::function<void(HeadType0& slot)> onSelect; // The button was triggered.

private:
    std::string m_sourceId;
    Ref<GameButton> m_select;
    Ref<CardHeadPortrait> m_head;
};

} // namespace client::upgrade
