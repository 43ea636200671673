#pragma once

#include <vector>

#include "client/subsys/equip/EquipHead1.h"

namespace client::equip {

// The way from a slot's piece down through its ingredients, as a row of heads.
class TopBar final : public engine::Container {
public:
    void updateData(std::string_view sourceID); // Begins a new row with this piece.
    void setNextEquip(std::string_view sourceID);
    std::string setPreEquip(); // Goes one step back, if it can; returns the id of the head that is last then.
    int curNums() const { return static_cast<int>(m_heads.size()); }

private:
    void markLast();

    std::vector<Ref<EquipHead1>> m_heads;
};

} // namespace client::equip
