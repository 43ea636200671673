#pragma once

#include <functional>
#include <string>

#include "engine/display/Container.h"
#include "engine/display/Texture.h"
#include "engine/text/TextStyle.h"

namespace engine {

enum class ButtonState { Up, Down, Selected, Disabled };

// A control that is tapped. Raises "triggered" (bubbling) on release; a finger that strays more than 50
// device pixels outside cancels for good. Without a picture for "down" its content shrinks to 0.9.
class Button : public Container {
public:
    explicit Button(Ref<Texture> up = {}, std::string label = {}, Ref<Texture> down = {});
    ~Button() override;

    template <class F>
    ListenerId onClick(F callback) {
        return on(event::kTriggered, std::move(callback));
    }

    void setPicture(ButtonState state, Ref<Texture> picture);
    Ref<Texture> picture(ButtonState state) const;
    // Makes the skin of each state; replaces the pictures.
    using Skin = std::function<Ref<DisplayObject>(ButtonState)>;
    void setSkin(Skin skin);

    void setLabel(std::string label);
    const std::string& label() const;
    void setLabelStyle(TextStyle style);
    void setIcon(Ref<Texture> icon, Point offset = {});
    void setSelectedIcon(Ref<Texture> icon, Point offset = {});
    void setScaleWhenDown(double scale);

    bool isSelected() const;
    virtual void setSelected(bool isSelected);
    ButtonState state() const;
    void setTouchable(bool isTouchable) override;
    // Gives up a press that has begun; scrolling does this to the controls inside.
    void resetPress();

    void setWidth(double width) override;
    void setHeight(double height) override;

protected:
    virtual void onTriggered();

private:
    struct Data;
    std::unique_ptr<Data> m_data;
};

}  // namespace engine
