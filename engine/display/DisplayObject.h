#pragma once

#include <cmath>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "engine/base/EventDispatcher.h"
#include "engine/base/Tween.h"
#include "engine/display/ColorMatrix.h"
#include "engine/display/Forward.h"
#include "engine/display/Matrix.h"
#include "engine/display/Turn.h"

namespace engine {

// Anything that has a place in the picture. Alpha and visibility work down the tree.
class DisplayObject : public EventDispatcher, public TweenTarget {
public:
    double x() const { return m_position.x; }
    double y() const { return m_position.y; }
    Point position() const { return m_position; }
    void setX(double x) { setPosition({x, m_position.y}); }
    void setY(double y) { setPosition({m_position.x, y}); }
    void setPosition(Point position);
    Point pivot() const { return m_pivot; }
    void setPivot(Point pivot);
    void setPivotToCenter();
    double scaleX() const { return m_scale.x; }
    double scaleY() const { return m_scale.y; }
    void setScaleX(double scale) { setScale(scale, m_scale.y); }
    void setScaleY(double scale) { setScale(m_scale.x, scale); }
    void setScale(double scale) { setScale(scale, scale); }
    void setScale(double scaleX, double scaleY); // Negative mirrors.
    double rotation() const { return m_rotation; }
    void setRotation(double radians);
    double alpha() const { return m_alpha; }
    void setAlpha(double alpha); // 0 to 1; what is beyond is cut.
    bool isVisible() const { return m_isVisible; }
    virtual void setVisible(bool isVisible);
    bool isTouchable() const { return m_isTouchable; }
    // In the overlay scene pictures let touches through until they are made touchable.
    virtual void setTouchable(bool isTouchable);
    const std::string& name() const;
    void setName(std::string name);
    // A mouse pointer over it becomes a hand.
    void setHandCursor(bool isHand) { m_hasHandCursor = isHand; }
    bool hasHandCursor() const { return m_hasHandCursor; }

    // The size of the bounds in the parent. Setting it scales; an empty object stays as it is.
    virtual double width() const;
    virtual double height() const;
    virtual void setWidth(double width);
    virtual void setHeight(double height);

    Container* parent() const { return m_parent; }
    Stage* stage() const;                              // Null while it is not shown anywhere.
    bool isBelow(const DisplayObject& ancestor) const; // True for itself, too.
    void removeFromParent();

    // Hidden children count; what a clip cuts off does not. `space` null: its own coordinates.
    Rectangle bounds(const DisplayObject* space = nullptr) const;
    Point toStage(Point local) const;
    Point fromStage(Point stagePosition) const;
    // From its own coordinates to the parent's.
    Matrix matrix() const {
        const double a = m_scale.x * m_turn.cosine;
        const double b = m_scale.x * m_turn.sine;
        const double c = -m_scale.y * m_turn.sine;
        const double d = m_scale.y * m_turn.cosine;
        return {a,
                b,
                c,
                d,
                m_position.x - m_pivot.x * a - m_pivot.y * c,
                m_position.y - m_pivot.x * b - m_pivot.y * d};
    }
    Matrix matrixTo(const DisplayObject& space) const;

    // Applied to every picture below; empty takes it away.
    void setColorMatrix(std::optional<ColorMatrix> matrix);
    // In own coordinates: nothing outside is drawn or touched.
    void setClip(std::optional<Rectangle> clip);
    const std::optional<Rectangle>& clip() const;

    // What a touch at this place of our own coordinates reaches, or null. The caller has checked visibility,
    // touchability and clip already.
    virtual DisplayObject* hit(Point local);
    // Bounds of what it draws, in own coordinates. Only what reaches into the window is drawn, so these must
    // not be smaller than the picture by more than a few pixels.
    virtual Rectangle ownBounds() const = 0;
    // Called when something has changed, not in every frame.
    virtual void draw(Painter& painter) = 0;

    double property(Property which) const override;
    void setProperty(Property which, double value) override;
    Living& tweenOwner() override { return *this; }
    const TweenTarget* tweenParent() const override;

    static int liveCount();

protected:
    DisplayObject();
    ~DisplayObject() override;

    EventDispatcher* bubbleParent() const override;
    void onListening(std::string_view type, bool isListening) override; // Overriding it? Call this one, too.
    void takeApart() override;
    // Call when what `ownBounds` or `draw` gives has changed; until then the old picture stays.
    void changed();
    // For objects that are resized, not scaled: the own length that is this long in the parent.
    static double ownLength(double inParent, double scale) {
        return scale == 0 ? inParent : std::abs(inParent / scale);
    }

private:
    friend class Container;
    friend class Painter;
    friend class Stage;
    struct Extras;

    void placeChanged();
    Extras& extras();
    Rectangle clippedBounds() const;
    const DisplayObject& root() const;
    // What a touch at this place of the parent's coordinates reaches in this object.
    DisplayObject* hitFromParent(Point inParent);

    // Counts up whenever something is worked out from the tree. A result is right as long as the object's
    // last change is older. Changes of anything below the object count as its own.
    static std::uint64_t s_now;

    // The fields that drawing needs stand side by side, which is quicker.
    Container* m_parent = nullptr;
    Stage* m_frameStage = nullptr; // The stage that has it on its list for the frame event.
    std::uint64_t m_changedAt = 0;
    double m_rotation = 0;
    Turn m_turn;
    Point m_position;
    Point m_pivot;
    Point m_scale{1, 1};
    double m_alpha = 1;
    std::unique_ptr<Extras> m_extras; // What few objects have: name, clip, colour matrix.
    bool m_isVisible = true;
    bool m_isTouchable = true;
    bool m_isMadeTouchable = false;
    bool m_hasHandCursor = false;
    bool m_hearsFrames = false;
    bool m_isLeaving = false;
    bool m_isContainer = false;
    bool m_isStage = false;
};

} // namespace engine
