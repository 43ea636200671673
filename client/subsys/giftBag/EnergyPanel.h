#pragma once

#include "client/subsys/giftBag/IPanel.h"
#include "engine/display/Container.h"

namespace client::giftBag {

// The free meal that gives energy at meal times.
class EnergyPanel final : public engine::Container, public IPanel {
public:
    static constexpr std::string_view kKey = "bread";

    EnergyPanel();

    void initData() override;

private:
    void serve();
    void eat();

    std::string m_mealId;
    Ref<engine::Container> m_meal; // Bowl and button.
};

} // namespace client::giftBag
