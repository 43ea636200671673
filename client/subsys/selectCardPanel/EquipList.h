#pragma once

#include <string_view>

#include "client/utils/data/CardInfo.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::selectCardPanel {

// One equipment slot in a row of the picker.
class EquipItem final : public engine::Container {
public:
    enum class State { Empty, Worn, Fillable };

    EquipItem();
    void updateData(std::string_view equipId, int slot, State state);

private:
    Ref<engine::Image> m_ground;
    Ref<engine::Image> m_icon;
};

// The six slots of a card.
class EquipList final : public engine::Container {
public:
    void updateData(const CardInfo& card);
    bool isNeedBubble() const { return m_isNeedBubble; } // An empty slot could be filled now.

private:
    std::vector<Ref<EquipItem>> m_slots;
    bool m_isNeedBubble = false;
};

} // namespace client::selectCardPanel
