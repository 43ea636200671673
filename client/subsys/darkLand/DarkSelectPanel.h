#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/components/ImageButton.h"
#include "client/subsys/chart/DropRow.h"
#include "client/subsys/darkLand/DarkStarBar.h"

namespace client::darkLand {

// The pop-up of a dark battle: what it costs and holds. It decides nothing, and calls the screen back.
class DarkSelectPanel final : public engine::Container {
public:
    static constexpr int kManySweeps = 10;

    DarkSelectPanel();

    void updateData(const std::string& id);

    std::function<void(const std::string& id, int count)> onWipe;
    std::function<void(const std::string& id)> onChallenge;
    std::function<void()> onClose;

private:
    void buildCosts();
    void buildButtons();

    std::string m_id;
    Ref<engine::TextField> m_title;
    Ref<DarkStarBar> m_stars;
    Ref<engine::TextField> m_description;
    Ref<chart::DropRow> m_drops;
    Ref<engine::TextField> m_energy;
    Ref<engine::TextField> m_tickets;
    Ref<engine::TextField> m_vipTickets;
    Ref<engine::TextField> m_wipeHint;
    std::vector<Ref<ImageButton>> m_wipeButtons;
};

} // namespace client::darkLand
