#pragma once

#include <functional>

#include "client/subsys/skyArena/SkyArenaData.h"
#include "engine/display/Container.h"

namespace client::skyArena {

struct ListItemData {
    OpponentData player;
    bool isOwn = false;
    bool canChallenge = true;
};

// A row of the challenge list. Its button and its card are named "challenge" and "player".
class ListItem final : public engine::Container {
public:
    static constexpr double kPitch = 108;
    static constexpr double yOf(int row) { return 45 + kPitch * row; }

    explicit ListItem(ListItemData data);

    const ListItemData& data() const { return m_data; }
    void setScaleAroundMiddle(double scale);

    std::function<void()> onChallenge;
    std::function<void()> onShowPlayerDetail;

private:
    void addCaptain();

    ListItemData m_data;
};

} // namespace client::skyArena
