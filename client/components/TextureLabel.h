#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "client/components/TextureTextField.h"

namespace client {

// A glyph text on a background picture, with an icon; both are optional. It is laid out with the next frame
// after a change.
class TextureLabel : public engine::Container {
public:
    explicit TextureLabel(Ref<engine::Atlas> textureAtlas, std::string prefix = {}, std::string text = {},
                          double space = 0);
    ~TextureLabel() override;

    const std::string& text() const { return m_text->text(); }
    void setText(std::string_view text);
    // A number that tweens can count through; the text keeps its place meanwhile.
    int value() const;
    void setValue(int value);

    void setBgTexture(Ref<engine::Texture> texture); // The label takes the picture's size.
    void setIconTexture(Ref<engine::Texture> texture);

    void setTextOffsetX(double x);
    void setTextOffsetY(double y);
    void setIconOffsetX(double x);
    void setIconOffsetY(double y);
    void setHorizontalAlign(engine::HAlign align); // At first to the left.

    // The box; never scales. Without one: the background's or the text's size.
    double width() const override;
    double height() const override;
    void setWidth(double width) override;
    void setHeight(double height) override;

    TextureTextField& textObject() const { return *m_text; }

private:
    void layOutLater();
    void layOut();

    Ref<engine::Image> m_background;
    Ref<engine::Image> m_icon;
    Ref<TextureTextField> m_text;
    std::optional<double> m_width;
    std::optional<double> m_height;
    engine::Point m_textOffset;
    engine::Point m_iconOffset;
    engine::HAlign m_horizontalAlign = engine::HAlign::Left;
    bool m_isWaiting = false;
};

} // namespace client
