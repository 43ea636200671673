#pragma once

#include "client/components/GameButton.h"
#include "engine/display/Image.h"

namespace client {

// A button with a caption picture in its middle, which stays as it is when the button is pressed.
class ImageButton : public GameButton {
public:
    explicit ImageButton(Ref<engine::Texture> upTexture, Ref<engine::Texture> downTexture = {},
                         Ref<engine::Texture> textTexture = {});
    ~ImageButton() override;

    void setTextTexture(Ref<engine::Texture> texture);
    // Shown while it can't be touched; without one it looks as always.
    void setDisabledTexture(Ref<engine::Texture> texture);

private:
    Ref<engine::Image> m_text;
};

} // namespace client
