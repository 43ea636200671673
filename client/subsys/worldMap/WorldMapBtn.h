#pragma once

#include <string>

#include "client/subsys/chart/PlaceButton.h"

namespace client::worldMap {

// A copy on its chapter's page, with its number, its unfinished run and the mark of a sweep.
class WorldMapBtn final : public chart::PlaceButton {
public:
    explicit WorldMapBtn(Ref<engine::Texture> upState, std::string text = {},
                         Ref<engine::Texture> downState = {});

    void setProgress(double percent); // Negative: there is no run.
    void isOnWipe(bool isSwept);
    void shake();

private:
    void buildRun();

    Ref<engine::Container> m_run;
    Ref<engine::ThreeSlice> m_bar;
    Ref<TextureTextField> m_percent;
    Ref<engine::Image> m_sweepMark;
};

} // namespace client::worldMap
