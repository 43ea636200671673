#pragma once

#include <string>

#include "client/components/GameButton.h"
#include "client/components/Pictures.h"
#include "client/components/TextureTextField.h"

namespace client::chart {

// A place on a chart's page, with its number below it.
class PlaceButton : public engine::Container {
public:
    GameButton& main() const { return *m_main; }
    void setText(const std::string& number);

    std::string p_index; // The id of its copy or battle.

protected:
    // The digits are "font1/" of `pictures`.
    PlaceButton(Pictures pictures, Ref<engine::Texture> upState, std::string text,
                Ref<engine::Texture> downState);

private:
    Pictures m_pictures;
    Ref<GameButton> m_main;
    Ref<TextureTextField> m_number;
};

} // namespace client::chart
