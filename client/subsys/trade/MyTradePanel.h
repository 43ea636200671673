#pragma once

#include <string>

#include "client/subsys/trade/Views.h"
#include "client/subsys/trade/panels/PanelBase.h"

namespace client::trade {

class NotePanel;
class TopInfoBar;
class TradeButton;

// The hall of the player's own guild, from which all its other views are reached. Shown or not, it leaves for
// the home screen when the player has lost the guild.
class MyTradePanel final : public PanelBase {
public:
    MyTradePanel();
    ~MyTradePanel() override;

    void updateData(const Value& data) override;

private:
    void buildDoors();
    void follow(std::string_view notice, void (MyTradePanel::*apply)(const Value&));
    void followGuild();
    void showApplicants(const Value& notice);
    void showCityNews(const Value& notice);
    void showSummary(const Value& summary);
    void enter(View view);

    Ref<NotePanel> m_note;
    Ref<TopInfoBar> m_bar;
    Ref<TradeButton> m_applications;
    Ref<TradeButton> m_city;
    std::string m_guild; // Empty until the client has heard of it.
    bool m_isAsking = false;
};

} // namespace client::trade
