#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/EventDispatcher.h"
#include "engine/base/Geometry.h"
#include "engine/base/Tween.h"
#include "engine/display/ColorMatrix.h"
#include "engine/display/Forward.h"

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
    void setScale(double scaleX, double scaleY);  // Negative mirrors.
    double rotation() const { return m_rotation; }
    void setRotation(double radians);
    double alpha() const { return m_alpha; }
    void setAlpha(double alpha);
    bool isVisible() const { return m_isVisible; }
    virtual void setVisible(bool isVisible);
    bool isTouchable() const { return m_isTouchable; }
    virtual void setTouchable(bool isTouchable);
    const std::string& name() const { return m_name; }
    void setName(std::string name) { m_name = std::move(name); }

    // The size of the bounds in the parent. Setting it scales; an empty object stays as it is.
    virtual double width() const;
    virtual double height() const;
    virtual void setWidth(double width);
    virtual void setHeight(double height);

    Container* parent() const { return m_parent; }
    Stage* stage() const;  // Null while it is not shown anywhere.
    bool isBelow(const DisplayObject& ancestor) const;  // True for itself, too.
    void removeFromParent();

    // Hidden children count. `space` null: its own coordinates.
    Rectangle bounds(const DisplayObject* space = nullptr) const;
    Point toStage(Point local) const;
    Point fromStage(Point stagePosition) const;

    // Applied to every picture below; empty takes it away.
    void setColorMatrix(std::optional<ColorMatrix> matrix);
    // In own coordinates: nothing outside is drawn or touched.
    void setClip(std::optional<Rectangle> clip);
    const std::optional<Rectangle>& clip() const;

    // What a touch at this place of our own coordinates reaches, or null.
    virtual DisplayObject* hit(Point local);
    // Bounds of what it draws itself, in own coordinates.
    virtual Rectangle ownBounds() const = 0;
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
    void onListening(std::string_view type, bool isListening) override;
    void takeApart() override;
    // Call when what `ownBounds` or `draw` gives has changed.
    void changed();

private:
    friend class Container;
    friend class Painter;
    friend class Stage;

    Container* m_parent = nullptr;
    Point m_position;
    Point m_pivot;
    Point m_scale{1, 1};
    double m_rotation = 0;
    double m_alpha = 1;
    bool m_isVisible = true;
    bool m_isTouchable = true;
    std::string m_name;
    struct Extras;  // What few objects have: colour matrix, clip.
    std::unique_ptr<Extras> m_extras;
};

}  // namespace engine
