#pragma once

#include "client/components/Dialog.h"
#include "client/subsys/trade/technology/SelectPointItem.h"

namespace client::trade {

// Where a skill is chosen for a slot.
class SelectPointPanel final : public Dialog {
public:
    SelectPointPanel();

    void updateData(const std::vector<TechnologyData::Skill>& skills); // Afterwards, no skill is selected.

    std::function<void(const TechnologyData::Skill& skill)> onSelected; // The dialog has closed.

private:
    void addTile();
    void confirm();

    std::vector<Ref<SelectPointItem>> m_tiles;
};

} // namespace client::trade
