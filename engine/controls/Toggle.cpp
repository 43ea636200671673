/*
 * Adds a lasting on and off state to a button and raises a change when it flips.
 */
#include "engine/controls/Toggle.h"

namespace engine {

Toggle::Toggle(Ref<Texture> off, Ref<Texture> on) : Button(std::move(off)) {
    setPicture(ButtonState::Selected, std::move(on));
}

void Toggle::setSelected(bool isSelected) {
    if (isSelected == this->isSelected())
        return;
    setSelectedSilently(isSelected);
    raise(event::kChange);
}

void Toggle::setSelectedSilently(bool isSelected) {
    Button::setSelected(isSelected);
}

void Toggle::onTriggered() {
    Button::onTriggered();
    // A handler run by the tap may have disposed the button, which then mustn't change.
    if (!isDisposed() && !(m_staysOn && isSelected()))
        setSelected(!isSelected());
}

} // namespace engine
