#pragma once

#include <functional>
#include <string>

#include "engine/controls/Pressable.h"
#include "engine/display/Container.h"
#include "engine/display/Texture.h"
#include "engine/text/TextStyle.h"

namespace engine {

class ButtonFace;

enum class ButtonState { Up, Down, Selected, Disabled };

// A control that is tapped. Raises "triggered" (bubbling) on release; a finger that strays more than 50
// device pixels outside cancels for good. Without a picture for "down" its content shrinks to 0.9.
// Children that are added to it lie above its own content and don't shrink.
class Button : public Container, public Pressable {
public:
    explicit Button(Ref<Texture> up = {}, std::string label = {}, Ref<Texture> down = {});
    ~Button() override;

    template <class F>
    ListenerId onClick(F callback) {
        return on(event::kTriggered, std::move(callback));
    }

    // A state without a picture looks like "up", or like "selected" if it is.
    void setPicture(ButtonState state, Ref<Texture> picture);
    Ref<Texture> picture(ButtonState state) const;
    // Makes the skin of each state when that is first shown; replaces the pictures. Null stands for a state
    // without a look of its own, as above.
    using Skin = std::function<Ref<DisplayObject>(ButtonState)>;
    void setSkin(Skin skin);

    void setLabel(std::string label);
    const std::string& label() const;
    void setLabelStyle(TextStyle style); // Labels are centred, whatever the style says.
    // Centred, then moved by the offset.
    void setIcon(Ref<Texture> icon, Point offset = {});
    void setSelectedIcon(Ref<Texture> icon, Point offset = {});
    void setScaleWhenDown(double scale);

    bool isSelected() const { return m_isSelected; }
    virtual void setSelected(bool isSelected);
    ButtonState state() const;
    void setTouchable(bool isTouchable) override;
    void resetPress() override;

    // Its own size, whether it is pressed or not; setting it stretches the skin, not the label.
    double width() const override;
    double height() const override;
    void setWidth(double width) override;
    void setHeight(double height) override;
    DisplayObject* hit(Point local) override;
    Rectangle ownBounds() const override;

protected:
    virtual void onTriggered();

private:
    void onTouch(const Touch& touch);
    void refresh();

    std::unique_ptr<ButtonFace> m_face;
    bool m_isPressed = false;
    bool m_isSelected = false;
};

} // namespace engine
