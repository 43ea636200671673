#pragma once

#include "client/subsys/trade/cityPanel/main/ScrollCity.h"
#include "client/subsys/trade/controls/NotePanel.h"
#include "client/subsys/trade/panels/PanelBase.h"

namespace client::trade::cityPanel {

// The war for the cities: the guild's notice over the map.
class CityPanel final : public PanelBase {
public:
    CityPanel();

    void show(const Value& data) override;
    void hide() override { m_map->closePopUps(); }
    void updateData(const Value& data) override;

private:
    Ref<NotePanel> m_note;
    Ref<ScrollCity> m_map;
};

} // namespace client::trade::cityPanel
