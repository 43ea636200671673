#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Animatable.h"
#include "engine/base/Ease.h"

namespace engine {

enum class Property { X, Y, Scale, ScaleX, ScaleY, Rotation, Alpha, Width, Height, Custom };

// Something whose properties move. Display objects are the usual ones.
class TweenTarget {
public:
    virtual ~TweenTarget() = default;
    virtual double property(Property which) const = 0;
    virtual void setProperty(Property which, double value) = 0;
    // Bounds the tween's life: a disposed target ends it.
    virtual Living& tweenOwner() = 0;
    virtual const TweenTarget* tweenParent() const { return nullptr; }
};

// Where one property goes: to `to`, or smoothly through all values of `through`.
struct Goal {
    Property property = Property::Custom;
    double to = 0;
    std::vector<double> through = {};
    // For `Property::Custom`, which moves any real number. The name tells two of the same target apart.
    std::string name = {};
    std::function<double()> get = {};
    std::function<void(double)> set = {};
};

struct TweenOptions {
    double seconds = 0;
    double delay = 0;
    int runs = 1;              // 0 is endless.
    bool thereAndBack = false; // Every second run goes backwards.
    bool wholePixels = false;  // Rounds values on the way; the end value stays exact.
    Ease ease = ease::easeOut;
    std::function<void()> onStart = {}; // When the delay is over, before start values are read.
    std::function<void(double progress)> onUpdate = {}; // The eased share of the way.
    std::function<void()> onRepeat = {};                // Between two runs.
    std::function<void()> onComplete = {};
};

// Moves properties of one target over time. Start values are read when the delay is over; a starting
// tween takes its properties over from a running one of the same target. Ends with its target.
class Tween final : public Animatable {
public:
    Tween(TweenTarget& target, TweenOptions options, std::vector<Goal> goals);
    ~Tween() override;

    void advance(double seconds) override;
    bool isDone() const override;

    void pause();
    void resume();
    void restart(); // From its first start values, without the delay. Add an ended one to its clock again.
    void stop();    // Without completion.
    double delay() const { return m_options.delay; }
    double duration() const { return m_options.seconds; }
    const TweenTarget* target() const; // Null once it is gone.
    // Callbacks may be replaced until the tween has ended.
    TweenOptions& options() { return m_options; }

private:
    friend class FrameClock;
    struct Track;

    // For how long it will have run in `seconds` from now; negative if it won't have begun, or runs already.
    double startsBefore(double seconds) const;
    void takeOverFrom(Tween& running) const;
    void begin();
    bool isBackwards() const;
    void show(double progress);
    void finishRun();

    TweenTarget* m_target;
    Ref<LifeCell> m_targetLife;
    TweenOptions m_options;
    std::vector<Track> m_tracks;
    double m_time = 0; // Since it was added, then since the current run began.
    int m_run = 0;
    bool m_hasBegun = false;
    bool m_isPaused = false;
    bool m_isDone = false;
};

} // namespace engine
