/*
 * Declares the skill page, which keeps the last good reply in m_data and draws its tiles from it.
 * updateData() must have succeeded once before data() holds a value.
 */
#pragma once

#include <optional>

#include "client/configs/datas/TradeLevelConfigInfo.h"
#include "client/subsys/trade/technology/TechnologyData.h"
#include "engine/display/Container.h"

namespace client {
class GameButton;
}

namespace client::trade {

class DonatePanel;
class TechnologyItem;

// The guild's skills, which the leader raises and resets, and the ways to slots, donations and the bank.
class TechnologyMainPanel final : public engine::Container {
public:
    TechnologyMainPanel();
    // Defined in the .cpp, where DonatePanel and TechnologyItem are complete types.
    ~TechnologyMainPanel() override;

    void updateData(); // From the server.
    const std::optional<TechnologyData>& data() const { return m_data; }

    std::function<void(const TechnologyData& data)> onNeedUpdateTopInfo;

private:
    void buildBank();
    void onDispose() override;
    void redraw();
    int highestLevelOf(const TechnologyData::Skill& skill) const;
    [[nodiscard]] bool isGranted(const Value& reply);

    void askToRaise(std::size_t skill);
    void raiseSkill(std::size_t skill);
    void askToReset();
    void reset(const TradeLevelConfigInfo& level);
    void openSlots();
    void openDonation();
    void onDonated(int diamonds);

    std::optional<TechnologyData> m_data;
    // The tile at an index shows the skill at the same index of m_data; there are eight at most.
    std::vector<Ref<TechnologyItem>> m_tiles;
    Ref<GameButton> m_reset;
    // Null until the donation button is first tapped.
    Ref<DonatePanel> m_donation;
};

} // namespace client::trade
