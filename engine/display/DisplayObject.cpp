/*
 * Places an object in its parent by position, pivot, scale and turn, and works out sizes,
 * coordinates and touches by walking up the parents. Setters of place, alpha and visibility return
 * early when the value is the same; otherwise they stamp the objects concerned with s_now, which
 * tells cached results that they are out of date. A new place marks the parent, since the object's
 * own coordinates stay as they were; new content marks the object itself. Both then go on up to
 * the root.
 */
#include "engine/display/DisplayObject.h"

#include <cmath>

#include "engine/display/Container.h"
#include "engine/display/Extras.h"
#include "engine/display/Stage.h"

namespace engine {

namespace {
int s_liveCount = 0;
// Returned by reference when there are no extras, so these can't be temporaries.
const std::string kNoName;
const std::optional<Rectangle> kNoClip;
} // namespace

// Starts above the 0 of a new object, which changed() would otherwise take for already stamped.
std::uint64_t DisplayObject::s_now = 1;

DisplayObject::DisplayObject() {
    ++s_liveCount;
}

DisplayObject::~DisplayObject() {
    --s_liveCount;
}

int DisplayObject::liveCount() {
    return s_liveCount;
}

void DisplayObject::setPosition(Point position) {
    if (m_position == position)
        return;
    m_position = position;
    placeChanged();
}

void DisplayObject::setPivot(Point pivot) {
    if (m_pivot == pivot)
        return;
    m_pivot = pivot;
    placeChanged();
}

void DisplayObject::setPivotToCenter() {
    const Rectangle own = ownBounds();
    // The pivot is the point that lands on the position, so bounds of 100 x 50 at 0, 0 now hang by
    // 50, 25 and the picture shifts.
    setPivot({own.x + own.width / 2, own.y + own.height / 2});
}

void DisplayObject::setScale(double scaleX, double scaleY) {
    if (m_scale == Point{scaleX, scaleY})
        return;
    m_scale = {scaleX, scaleY};
    placeChanged();
}

void DisplayObject::setRotation(double radians) {
    if (m_rotation == radians)
        return;
    m_rotation = radians;
    // matrix() reads only the sine and cosine kept here, so they must follow the angle.
    m_turn = Turn::by(radians);
    placeChanged();
}

void DisplayObject::setAlpha(double alpha) {
    // NaN fails the comparison as well and becomes 0.
    alpha = alpha > 0 ? std::min(alpha, 1.0) : 0;
    if (m_alpha == alpha)
        return;
    m_alpha = alpha;
    placeChanged();
}

void DisplayObject::setVisible(bool isVisible) {
    if (m_isVisible == isVisible)
        return;
    m_isVisible = isVisible;
    placeChanged();
}

void DisplayObject::setTouchable(bool isTouchable) {
    m_isTouchable = isTouchable;
    m_isMadeTouchable = isTouchable;
}

const std::string& DisplayObject::name() const {
    return m_extras ? m_extras->name : kNoName;
}

void DisplayObject::setName(std::string name) {
    extras().name = std::move(name);
}

double DisplayObject::width() const {
    // The box around the turned object: 100 x 50 after a quarter turn is 50 wide.
    return matrix().apply(clippedBounds()).width;
}

double DisplayObject::height() const {
    return matrix().apply(clippedBounds()).height;
}

void DisplayObject::setWidth(double width) {
    // Measured at scale 1, so that an object that was shrunk to nothing comes back.
    const double whole = Matrix{m_turn.cosine, 0, -m_scale.y * m_turn.sine, 1}.apply(clippedBounds()).width;
    // A positive width keeps the mirroring, a negative one brings it: an unturned object 100 wide
    // at scale 1, now at scale -2 and set to 50, gets -0.5. With nothing to measure there is no
    // scale to find.
    if (whole > 0)
        setScaleX(std::copysign(width / whole, width < 0 ? -1 : m_scale.x));
}

void DisplayObject::setHeight(double height) {
    const double whole = Matrix{1, m_scale.x * m_turn.sine, 0, m_turn.cosine}.apply(clippedBounds()).height;
    if (whole > 0)
        setScaleY(std::copysign(height / whole, height < 0 ? -1 : m_scale.y));
}

Stage* DisplayObject::stage() const {
    const DisplayObject& top = root();
    // The cast rests on the flag, so nothing but a Stage may set it.
    return top.m_isStage ? static_cast<Stage*>(const_cast<DisplayObject*>(&top)) : nullptr;
}

const DisplayObject& DisplayObject::root() const {
    const DisplayObject* top = this;
    while (top->m_parent)
        top = top->m_parent;
    return *top;
}

bool DisplayObject::isBelow(const DisplayObject& ancestor) const {
    for (const DisplayObject* next = this; next; next = next->m_parent) {
        if (next == &ancestor)
            return true;
    }
    return false;
}

void DisplayObject::removeFromParent() {
    if (m_parent)
        m_parent->removeChild(*this);
}

Rectangle DisplayObject::clippedBounds() const {
    return m_extras && m_extras->clip ? common(ownBounds(), *m_extras->clip) : ownBounds();
}

Rectangle DisplayObject::bounds(const DisplayObject* space) const {
    return space && space != this ? matrixTo(*space).apply(clippedBounds()) : clippedBounds();
}

Matrix DisplayObject::matrixTo(const DisplayObject& space) const {
    // Up to the space itself, when it is an ancestor; else by way of the root.
    Matrix up;
    for (const DisplayObject* next = this; next; next = next->m_parent) {
        if (next == &space)
            return up;
        // The parent's matrix goes on the left because it works last.
        up = next->matrix() * up;
    }
    Matrix down;
    for (const DisplayObject* next = &space; next; next = next->m_parent)
        down = next->matrix() * down;
    // Both chains must end at the same root. At x 30 and 10 under it, the way between them is 30 -
    // 10 = 20. A space squeezed to nothing has no way back, and every point goes to 0, 0.
    return down.isInvertible() ? down.inverse() * up : Matrix{0, 0, 0, 0, 0, 0};
}

Point DisplayObject::toStage(Point local) const {
    // Without a stage, these are the coordinates of the topmost ancestor.
    return matrixTo(root()).apply(local);
}

Point DisplayObject::fromStage(Point stagePosition) const {
    const Matrix up = matrixTo(root());
    return up.isInvertible() ? up.inverse().apply(stagePosition) : Point{};
}

DisplayObject::Extras& DisplayObject::extras() {
    if (!m_extras)
        m_extras = std::make_unique<Extras>();
    return *m_extras;
}

void DisplayObject::setColorMatrix(std::optional<ColorMatrix> matrix) {
    if (!matrix && !m_extras)
        return;
    extras().colors = matrix;
    changed();
}

void DisplayObject::setClip(std::optional<Rectangle> clip) {
    if (this->clip() == clip)
        return;
    extras().clip = clip;
    changed();
}

const std::optional<Rectangle>& DisplayObject::clip() const {
    return m_extras ? m_extras->clip : kNoClip;
}

DisplayObject* DisplayObject::hit(Point local) {
    return ownBounds().contains(local) ? this : nullptr;
}

DisplayObject* DisplayObject::hitFromParent(Point inParent) {
    // Checked here for the whole branch, as Container::hit comes through here for each child.
    // Alpha is not asked, so a fully transparent object can still be hit.
    if (!m_isVisible || !m_isTouchable)
        return nullptr;
    const Matrix toParent = matrix();
    if (!toParent.isInvertible())
        return nullptr;
    const Point local = toParent.inverse().apply(inParent);
    if (clip() && !clip()->contains(local))
        return nullptr;
    return hit(local);
}

double DisplayObject::property(Property which) const {
    switch (which) {
        case Property::X:
            return x();
        case Property::Y:
            return y();
        case Property::Scale:
        // One number for two scales: reading gives the x scale, writing sets both.
        case Property::ScaleX:
            return scaleX();
        case Property::ScaleY:
            return scaleY();
        case Property::Rotation:
            return rotation();
        case Property::Alpha:
            return alpha();
        case Property::Width:
            return width();
        case Property::Height:
            return height();
        case Property::Custom:
            break;
    }
    return 0;
}

void DisplayObject::setProperty(Property which, double value) {
    switch (which) {
        case Property::X:
            return setX(value);
        case Property::Y:
            return setY(value);
        case Property::Scale:
            return setScale(value);
        case Property::ScaleX:
            return setScaleX(value);
        case Property::ScaleY:
            return setScaleY(value);
        case Property::Rotation:
            return setRotation(value);
        case Property::Alpha:
            return setAlpha(value);
        case Property::Width:
            return setWidth(value);
        case Property::Height:
            return setHeight(value);
        case Property::Custom:
            break;
    }
}

const TweenTarget* DisplayObject::tweenParent() const {
    return m_parent;
}

EventDispatcher* DisplayObject::bubbleParent() const {
    return m_parent;
}

void DisplayObject::onListening(std::string_view type, bool isListening) {
    if (type != event::kFrame || m_hearsFrames == isListening)
        return;
    m_hearsFrames = isListening;
    // Off the stage only the flag is kept, and when listening ends only the flag is cleared.
    if (Stage* stage = this->stage(); stage && isListening)
        stage->hearFrames(*this);
}

void DisplayObject::takeApart() {
    removeFromParent();
    EventDispatcher::takeApart();
}

void DisplayObject::changed() {
    // An object that has this stamp has passed it to its parents already, so the walk ends there
    // and many changes in a row stay cheap.
    for (DisplayObject* next = this; next && next->m_changedAt != s_now; next = next->m_parent)
        next->m_changedAt = s_now;
}

void DisplayObject::placeChanged() {
    DisplayObject* parent = m_parent;
    (parent ? parent : this)->changed();
}

} // namespace engine
