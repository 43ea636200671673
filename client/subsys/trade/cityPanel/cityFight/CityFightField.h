#pragma once

#include <array>
#include <functional>

#include "client/components/TextureTextField.h"
#include "client/subsys/trade/cityPanel/cityFight/CityFightItem.h"
#include "client/subsys/trade/cityPanel/cityFight/CityFightRecord.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

// Plays the duels of two guilds, group after group. Disposing it stops everything at once.
class CityFightField final : public engine::Container {
public:
    // The first group begins at once. The upper right corner may be wanted for something else.
    CityFightField(CityFightRecord record, double cornerWidth);

    std::function<void()> onResult; // After the last loser has flown off.

private:
    void buildSide(int side, double cornerWidth);
    void showCounts();
    void announce();
    void enter();
    void charge();
    void resolve();
    void endGroup();
    const CityFightRecord::Group& group() const { return m_record.groups[m_group]; }

    CityFightRecord m_record;
    std::size_t m_group = 0;
    std::array<int, 2> m_remaining{};
    std::array<Ref<TextureTextField>, 2> m_counts;
    std::array<std::array<Ref<CityFightItem>, CityFightRecord::kLanes>, 2> m_figures; // By side and lane.
    Ref<engine::Container> m_banner;
    Ref<engine::TextField> m_round;
};

} // namespace client::trade::cityPanel
