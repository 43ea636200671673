#pragma once

#include "client/components/TextureTextField.h"

namespace client {

// A glyph text that is hidden until its glyphs fly in, one after the other.
class FlyTextField final : public TextureTextField {
public:
    explicit FlyTextField(Ref<engine::Atlas> textureAtlas, std::string prefix = {}, std::string text = {},
                          double space = 0);

    void StartFly();
};

} // namespace client
