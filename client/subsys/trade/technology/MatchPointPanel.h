#pragma once

#include <array>

#include "client/subsys/trade/technology/TechnologyData.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::trade {

class MatchPointHelpItem;
class SelectPointPanel;

// The player's slots, through which the guild's skills reach the cards. Only its button saves a change.
class MatchPointPanel final : public engine::Container {
public:
    static constexpr int kSlots = 5;

    MatchPointPanel();
    ~MatchPointPanel() override;

    void show(const TechnologyData& data);

    std::function<void()> onOutdated; // The server knows other skills than we do.

private:
    void onDispose() override;
    void redraw();
    void tapSlot(int slot);
    void choose(int slot, const TechnologyData::Skill& skill);
    void saveChanges();

    std::vector<TechnologyData::Skill> m_skills;
    int m_donated = 0;
    int m_openSlots = 0;
    std::array<Value, kSlots> m_chosen; // {"kill", "lv"}, or null.
    std::array<Value, kSlots> m_saved;
    std::array<Ref<MatchPointHelpItem>, kSlots> m_tiles;
    Ref<engine::TextField> m_donatedLabel;
    Ref<engine::TextField> m_effects;
    Ref<SelectPointPanel> m_picker;
};

} // namespace client::trade
