#pragma once

#include <vector>

#include "client/components/CardView.h"
#include "client/components/GameButton.h"
#include "client/components/OptimizeScrollContainer.h"
#include "client/subsys/playerPanel/PlayerPanelData.h"
#include "engine/text/TextField.h"

namespace client::playerPanel {

// A team, one card a page. Only the card in view and its neighbours are loaded.
class TeamPager final : public engine::Container {
public:
    explicit TeamPager(double width);

    void setTeam(std::vector<CardData> team); // From its first card.

private:
    void skipToPage(int page);
    void makeCurrent(int page);
    void fillView(int page);
    void showCaption();

    std::vector<CardData> m_team;
    int m_page = -1;
    Ref<OptimizeScrollContainer> m_pages; // Its items are the views of the first cards, in their order.
    Ref<GameButton> m_left;
    Ref<GameButton> m_right;
    Ref<engine::TextField> m_caption;
};

} // namespace client::playerPanel
