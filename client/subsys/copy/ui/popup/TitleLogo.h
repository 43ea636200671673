#pragma once

#include "client/components/TextureLabel.h"

namespace client::copy {

// A player's title with its stars, centred on its place from side to side.
class TitleLogo final : public TextureLabel {
public:
    TitleLogo();

    void setTitleImg(Ref<engine::Texture> picture) { setBgTexture(std::move(picture)); }
    void setStar(int starNum);
};

} // namespace client::copy
