/*
 * Turns touches into a pressed state and a bubbling trigger event, and leaves the looks to a
 * ButtonFace. The setters store their value, mostly in the face, and then call refresh, which
 * derives the state anew and has the face show it. Touches take the same path by changing
 * m_isPressed. Size, hits and bounds combine the face's size with what Container reports.
 */
#include "engine/controls/Button.h"

#include "engine/controls/ButtonFace.h"
#include "engine/display/Stage.h"

namespace engine {

namespace {

constexpr double kMaxStray = 50; // Device pixels beyond the bounds.

// The edges count as near: a button from x 100 to 200 holds its press from 50 to 250.
bool isNear(const Rectangle& bounds, Point point) {
    return point.x >= bounds.x - kMaxStray && point.x <= bounds.right() + kMaxStray &&
           point.y >= bounds.y - kMaxStray && point.y <= bounds.bottom() + kMaxStray;
}

} // namespace

Button::Button(Ref<Texture> up, std::string label, Ref<Texture> down)
    : m_face(std::make_unique<ButtonFace>(*this)) {
    m_face->setPicture(ButtonState::Up, std::move(up));
    m_face->setPicture(ButtonState::Down, std::move(down));
    m_face->label = std::move(label);
    setHandCursor(true);
    Container::setTouchable(true); // In the overlay scene, objects aren't touchable by themselves.
    on(event::kTouch, [this](Event& event) {
        if (const Touch* touch = event.data<Touch>())
            onTouch(*touch);
    });
    refresh();
}

// Defined here, where ButtonFace is a complete type; the unique_ptr needs that to delete it.
Button::~Button() = default;

void Button::setPicture(ButtonState state, Ref<Texture> picture) {
    m_face->setPicture(state, std::move(picture));
    refresh();
}

Ref<Texture> Button::picture(ButtonState state) const {
    return m_face->picture(state);
}

void Button::setSkin(Skin skin) {
    m_face->setSkin(std::move(skin));
    refresh();
}

void Button::setLabel(std::string label) {
    m_face->label = std::move(label);
    refresh();
}

const std::string& Button::label() const {
    return m_face->label;
}

void Button::setLabelStyle(TextStyle style) {
    // Overrides whatever vertical alignment the caller's style has.
    style.vertical = VAlign::Middle;
    m_face->labelStyle = std::move(style);
    refresh();
}

void Button::setIcon(Ref<Texture> icon, Point offset) {
    m_face->icon = {std::move(icon), offset};
    refresh();
}

void Button::setSelectedIcon(Ref<Texture> icon, Point offset) {
    m_face->selectedIcon = {std::move(icon), offset};
    refresh();
}

void Button::setScaleWhenDown(double scale) {
    m_face->scaleWhenDown = scale;
    refresh();
}

void Button::setSelected(bool isSelected) {
    m_isSelected = isSelected;
    refresh();
}

// The order decides: disabled hides a press, and a press hides the selection. That is why refresh
// also passes m_isSelected to the face by itself.
ButtonState Button::state() const {
    if (!isTouchable())
        return ButtonState::Disabled;
    if (m_isPressed)
        return ButtonState::Down;
    return m_isSelected ? ButtonState::Selected : ButtonState::Up;
}

void Button::setTouchable(bool isTouchable) {
    Container::setTouchable(isTouchable);
    // Drops a press in progress, so the end of that touch triggers nothing, even if the button is
    // touchable again by then.
    m_isPressed = false;
    refresh();
}

void Button::resetPress() {
    if (!m_isPressed)
        return;
    m_isPressed = false;
    refresh();
}

void Button::onTouch(const Touch& touch) {
    if (touch.phase == TouchPhase::Began && isTouchable()) {
        m_isPressed = true;
        refresh();
    } else if (!m_isPressed) {
        // Ignores touches that began elsewhere or have strayed too far. Coming back does not press
        // the button again; that takes a new touch.
        return;
    } else if (touch.phase == TouchPhase::Moved) {
        // Both sides are in stage coordinates. Without a stage there is nothing to measure
        // against, and the press stays.
        if (stage() && !isNear(bounds(stage()), touch.position))
            resetPress();
    } else if (touch.phase == TouchPhase::Ended) {
        // Reset first, so that listeners find the button released. Nothing here uses the button
        // after onTriggered, as a listener may dispose of it.
        resetPress();
        if (!touch.isCancelled)
            onTriggered();
    }
}

void Button::onTriggered() {
    raiseBubbling(event::kTriggered);
}

void Button::refresh() {
    // A setter on a disposed button still stores its value, but shows nothing.
    if (isDisposed())
        return;
    m_face->show(state(), m_isSelected);
    changed();
}

double Button::width() const {
    Size size = m_face->size();
    // The face's rectangle goes through the matrix, so scale and rotation count: a face of 100 by
    // 40 is 200 wide at scale 2, and 40 wide after a quarter turn. A face without width leaves the
    // answer to Container.
    return size.width > 0 ? matrix().apply(Rectangle{0, 0, size.width, size.height}).width
                          : Container::width();
}

double Button::height() const {
    Size size = m_face->size();
    return size.height > 0 ? matrix().apply(Rectangle{0, 0, size.width, size.height}).height
                           : Container::height();
}

void Button::setWidth(double width) {
    // Takes the scale out again, because width() applies it: 200 at scale 2 makes the face 100
    // wide. The absolute value serves mirrored buttons, and a scale of 0 must not be divided by.
    m_face->setWidth(scaleX() == 0 ? width : width / std::abs(scaleX()));
    refresh();
}

void Button::setHeight(double height) {
    m_face->setHeight(scaleY() == 0 ? height : height / std::abs(scaleY()));
    refresh();
}

DisplayObject* Button::hit(Point local) {
    if (DisplayObject* child = Container::hit(local))
        return child;
    // The whole area of the face takes touches, including places where no child is hit.
    return Rectangle{0, 0, m_face->size().width, m_face->size().height}.contains(local) ? this : nullptr;
}

Rectangle Button::ownBounds() const {
    return around(Container::ownBounds(), {0, 0, m_face->size().width, m_face->size().height});
}

} // namespace engine
