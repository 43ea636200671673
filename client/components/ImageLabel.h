#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/display/Texture.h"

namespace client {

// A picture with a caption picture on it: the title bar of most screens.
class ImageLabel final : public engine::Container {
public:
    enum class Caption { Centered, TopLeft };
    ImageLabel(Ref<engine::Texture> bgTexture, Ref<engine::Texture> textTexture,
               Caption caption = Caption::Centered);

    const Ref<engine::Texture>& textTexture() const { return m_text->texture(); }
    void setTextTexture(Ref<engine::Texture> texture); // Stays where it is.
    bool textVisible() const { return m_text->isVisible(); }
    void setTextVisible(bool isVisible) { m_text->setVisible(isVisible); }
    void setTextOffset(double x, double y) { m_text->setPosition({x, y}); }

private:
    Ref<engine::Image> m_text;
};

} // namespace client
