#pragma once

#include <string>

#include "client/subsys/chart/PlaceButton.h"
#include "client/subsys/darkLand/DarkStarBar.h"

namespace client::darkLand {

// A battle on its page of the dark land, with its number and stars once it is won.
class WorldMapBtn final : public chart::PlaceButton {
public:
    explicit WorldMapBtn(Ref<engine::Texture> upState, std::string text = {},
                         Ref<engine::Texture> downState = {});

    void update(Ref<engine::Texture> upState, std::string text = {});
    void SetStar(int count, DarkStarBar::Sockets sockets);

private:
    Ref<DarkStarBar> m_stars;
};

} // namespace client::darkLand
