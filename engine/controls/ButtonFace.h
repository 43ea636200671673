/*
 * Keeps the settings of a button's look together with the display objects made from them. The
 * owner stores settings through the setters and public fields and then calls show(), which brings
 * the objects into line; size() tells the result of the last show().
 */
#pragma once

#include <array>
#include <optional>

#include "engine/controls/Button.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace engine {

// What a button looks like: the skin of its state, with an icon and a label centred on it.
class ButtonFace {
public:
    explicit ButtonFace(Button& owner);

    void show(ButtonState state, bool isSelected);
    // Taken before the shrinking for Down, which therefore doesn't change it.
    Size size() const { return m_size; }
    void setWidth(double width) { m_wanted.width = width; } // Negative: the skin's own.
    void setHeight(double height) { m_wanted.height = height; }

    void setPicture(ButtonState state, Ref<Texture> picture) {
        m_pictures[index(state)] = std::move(picture);
    }
    Ref<Texture> picture(ButtonState state) const { return m_pictures[index(state)]; }
    void setSkin(Button::Skin makeSkin);

    struct Icon {
        Ref<Texture> texture = {};
        Point offset = {};
    };
    Icon icon;
    Icon selectedIcon;
    std::string label;
    TextStyle labelStyle{.vertical = VAlign::Middle};
    double scaleWhenDown = 0.9;

private:
    // The arrays below have one place for each state, in the order of the enum; a further state
    // needs larger arrays.
    static std::size_t index(ButtonState state) { return static_cast<std::size_t>(state); }
    Ref<DisplayObject> skin(ButtonState state);
    void showSkin(Ref<DisplayObject> skin);
    void showIcon(const Icon& shown);
    void showLabel();

    Ref<Container> m_content; // Shrinks as a whole.
    std::array<Ref<Texture>, 4> m_pictures;
    Ref<Image> m_image;
    Button::Skin m_makeSkin;
    // Filled state by state on first showing, and emptied by setSkin().
    std::array<std::optional<Ref<DisplayObject>>, 4> m_skins;
    Ref<DisplayObject> m_skin;
    Ref<Image> m_iconImage;
    Ref<TextField> m_text;
    Size m_size;
    Size m_wanted{-1, -1};
};

} // namespace engine
