#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "engine/assets/Atlas.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/display/SlicedImage.h"
#include "engine/text/TextStyle.h"

namespace client {

// A text drawn with pictures of an atlas: "7" is the picture prefix + "7", "<Lv>" the picture prefix + "Lv",
// "<br>" a new line. Characters without a picture are left out.
class TextureTextField : public engine::Container {
public:
    static constexpr engine::Direction HORIZONTAL = engine::Direction::Horizontal;
    static constexpr engine::Direction VERTICAL = engine::Direction::Vertical;

    explicit TextureTextField(Ref<engine::Atlas> textureAtlas, std::string prefix = {}, std::string text = {},
                              double gap = 0);
    ~TextureTextField() override;

    const std::string& text() const { return m_text; }
    void setText(std::string_view text); // The text that is already shown changes nothing.

    // All these fields, and the size, take effect with the next change of the text.
    std::string prefix;
    double gap = 0; // Between two glyphs; negative ones overlap.
    double spaceSize = 10;
    double offsetX = 0; // Both offsets need an explicit size along the writing.
    double offsetY = 0;
    engine::HAlign hAlign = engine::HAlign::Center;
    engine::VAlign vAlign = engine::VAlign::Middle;
    double lineHeight = 30;
    engine::Direction direction = HORIZONTAL;

    // The box in which the text is aligned; never scales it. Without one: the size of the text.
    double width() const override;
    double height() const override;
    void setWidth(double width) override { m_width = width; }
    void setHeight(double height) override { m_height = height; }
    double textWidth() const { return Container::width(); }

private:
    struct Pen;

    void layOut();
    void put(std::string_view glyph, Pen& pen);
    double crossShift(const engine::Texture& glyph) const;
    void align();

    Ref<engine::Atlas> m_textureAtlas;
    std::string m_text;
    std::optional<double> m_width;
    std::optional<double> m_height;
};

} // namespace client
