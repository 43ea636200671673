#pragma once

#include <string>

#include "client/components/GameButton.h"
#include "client/components/TextureTextField.h"

namespace client::worldMap {

// A copy on its chapter's page, with its number, its unfinished run and the mark of a sweep.
class WorldMapBtn final : public engine::Container {
public:
    explicit WorldMapBtn(Ref<engine::Texture> upState, std::string text = {},
                         Ref<engine::Texture> downState = {});

    GameButton& main() const { return *m_main; }
    void setProgress(double percent); // Negative: there is no run.
    void isOnWipe(bool isSwept);
    void setText(const std::string& number);
    void shake();

    std::string p_index; // The copy's id.

private:
    void buildRun();

    Ref<GameButton> m_main;
    Ref<engine::Container> m_run;
    Ref<engine::ThreeSlice> m_bar;
    Ref<TextureTextField> m_percent;
    Ref<engine::Image> m_sweepMark;
    Ref<TextureTextField> m_number;
};

} // namespace client::worldMap
