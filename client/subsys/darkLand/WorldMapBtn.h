#pragma once

#include <string>

#include "client/components/GameButton.h"
#include "client/components/TextureTextField.h"
#include "client/subsys/darkLand/DarkStarBar.h"

namespace client::darkLand {

// A battle on its page of the dark land, with its number and stars once it is won.
class WorldMapBtn final : public engine::Container {
public:
    explicit WorldMapBtn(Ref<engine::Texture> upState, std::string text = {},
                         Ref<engine::Texture> downState = {});

    GameButton& main() const { return *m_main; }
    void update(Ref<engine::Texture> upState, std::string text = {});
    void SetStar(int count, DarkStarBar::Sockets sockets);
    void setText(const std::string& number);

    std::string p_index; // The battle's id.

private:
    Ref<GameButton> m_main;
    Ref<DarkStarBar> m_stars;
    Ref<TextureTextField> m_number;
};

} // namespace client::darkLand
