#pragma once

#include <array>

#include "client/components/GameButton.h"
#include "client/subsys/trade/tradeFight/ListItemData.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace client::trade::tradeFight {

// Tells one challenge, from the side of the player's guild.
class ListItem final : public engine::Container {
public:
    ListItem();

    void updateData(Ref<ListItemData> record);
    const ListItemData& getData() const { return *m_record; }

    ListItemData::Report onAccept;
    ListItemData::Report onRecord;

private:
    void updateDisplay();
    void showTime();

    Ref<ListItemData> m_record;
    Ref<engine::Image> m_stamp;
    Ref<engine::TextField> m_age;
    std::array<Ref<engine::TextField>, 2> m_lines;
    Ref<engine::TextField> m_time;
    Ref<engine::TextField> m_guildGain;
    Ref<engine::TextField> m_ownGain;
    Ref<GameButton> m_accept;
    Ref<GameButton> m_replay;
};

std::string_view ageKey(int seconds); // The language key for how long ago something was.

} // namespace client::trade::tradeFight
