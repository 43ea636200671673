#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "client/Basics.h"
#include "engine/base/Animatable.h"
#include "engine/base/Tween.h"

namespace client {

// Moves an object of the game scene from key point to key point; its first values are set at once.
class PointsMover final : public engine::Animatable {
public:
    struct KeyPoint {
        std::vector<std::pair<engine::Property, double>> values; // The same properties in every point.
        double duration = 0;                                     // To get here, in seconds.
        engine::Ease ease = engine::ease::linear;
        std::function<void()> onComplete = {};
    };
    struct Options {
        int repeat = 0;       // Further runs of the whole path.
        bool reverse = false; // Every second run goes back.
        std::function<void(int point)> onPointComplete = {};
        std::function<void()> onComplete = {};
    };
    static Ref<PointsMover> play(engine::TweenTarget& target, std::vector<KeyPoint> points, Options options);
    static Ref<PointsMover> play(engine::TweenTarget& target, std::vector<KeyPoint> points) {
        return play(target, std::move(points), {});
    }
    PointsMover(engine::TweenTarget& target, std::vector<KeyPoint> points, Options options);

    void start(); // From the first point.
    void stop() { pause(); }
    void pause();
    void resume();
    bool isPlaying() const;
    void advance(double seconds) override;

private:
    const std::vector<KeyPoint>& way() const;
    void begin();
    void show(double progress);
    void reachPoint();
    void endRun();

    engine::TweenTarget* m_target;
    Ref<engine::LifeCell> m_targetLife;
    std::vector<KeyPoint> m_points;
    std::vector<KeyPoint> m_wayBack;
    Options m_options;
    std::size_t m_index = 0; // The point that the object has left.
    double m_time = 0;
    int m_repeats = 0;
};

} // namespace client
