#pragma once

#include "client/subsys/equip/CompoundPanel.h"
#include "client/subsys/equip/GettedWayPanel.h"

namespace client::equip {

// How to get a thing: by its recipe with the price, or else where it is found.
class ContentBar final : public engine::Container {
public:
    ContentBar();

    void updateData(std::string_view sourceID, std::string cardID);
    CompoundPanel& compoundPanel() const { return *m_recipe; }
    GettedWayPanel& ways() const { return *m_ways; }

private:
    Ref<CompoundPanel> m_recipe;
    Ref<GettedWayPanel> m_ways;
    Ref<engine::TextField> m_price;
};

} // namespace client::equip
