#pragma once

#include <functional>
#include <vector>

#include "client/subsys/upgrade/RingSlot.h"

namespace client::upgrade {

// The lights of a tab's effects. After a success, the clock calls back, not the lights, so a light that is
// late or missing delays nothing.
class AnimLayer : public engine::Container {
public:
    using Done = std::function<void()>;
    using Slots = std::vector<Ref<RingSlot>>;

    // `behind` is the tab's lowest layer, `target` where its card stands.
    AnimLayer(Ref<engine::Container> behind, engine::Point target);

protected:
    static constexpr double kPeakSeconds = 0.5;

    struct Light {
        std::string_view name;
        double delay = 0;
        double scale = 1;
        double rotation = 0;
    };
    void lightSlot(const RingSlot& slot, double delay = 0);
    void lightBehindCard(const Light& light);
    void lightOverCard(const Light& light);
    void atPeak(Done done);

private:
    void play(engine::Container& place, engine::Point at, const Light& light);

    Ref<engine::Container> m_behind;
    engine::Point m_target;
};

class LevelupAnimLayer final : public AnimLayer {
public:
    using AnimLayer::AnimLayer;
    void playSuccessAnim(const Slots& items, Done onComplete);
};

class StarupAnimLayer final : public AnimLayer {
public:
    using AnimLayer::AnimLayer;
    // `items` are the soul slot, then the five suit slots along the ring.
    void playSuccessAnim(const Slots& items, Done onComplete);
    void playFailedAnim(const Slots& items, Done onComplete);
};

class TrainAnimLayer final : public AnimLayer {
public:
    using AnimLayer::AnimLayer;
    void playSuccessAnim(const RingSlot& item, Done onComplete);
};

} // namespace client::upgrade
