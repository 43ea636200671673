#pragma once

#include <functional>
#include <string>

#include "client/components/CardHeadPortrait.h"
#include "client/utils/data/CardInfo.h"

namespace client::equip {

// One of a card's six slots ("slot0"…): the piece that it wears, or how near the player is to having it.
class EquipHead final : public engine::Container {
public:
    enum class State { Worn, CanWear, CanCompose, Missing };

    explicit EquipHead(int index);

    void updateData(std::string sourceID, Ref<CardInfo> cardInfo); // Without an id the slot is empty.
    void refresh();

    State state() const;
    bool checkIsUse() const;
    bool checkEquip() const; // The player has the slot's piece.

    void playUseEffect();
    void playUpgrateEffect();

    const int index;
    std::function<void(const std::string& sourceID, int index)> onTouch;

private:
    std::string m_sourceID;
    Ref<CardInfo> m_card;
    Ref<CardHeadPortrait> m_portrait;
    Ref<engine::Image> m_mark;
};

} // namespace client::equip
