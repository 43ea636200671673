#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/display/Texture.h"
#include "engine/text/TextField.h"

namespace client {

// A text with colour tags on an optional picture.
class GameTextField final : public engine::Container {
public:
    GameTextField(double width, double height, std::string text, engine::TextStyle style = {.size = 12});

    const std::string& htmlText() const { return m_text->text(); }
    void setHtmlText(std::string text);
    void setBg(Ref<engine::Texture> texture); // The text takes the picture's size.
    engine::TextField& textField() const { return *m_text; }

private:
    Ref<engine::Image> m_background;
    Ref<engine::TextField> m_text;
};

} // namespace client
