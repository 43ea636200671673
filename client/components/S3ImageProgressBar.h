#pragma once

#include <functional>
#include <vector>

#include "client/Basics.h"
#include "engine/base/FrameClock.h"
#include "engine/display/Container.h"
#include "engine/display/SlicedImage.h"

namespace client {

// A bar over a row of limits, such as the experience of each level: a rise fills it once for every limit that
// it crosses.
class S3ImageProgressBar final : public engine::Container {
public:
    using Done = std::function<void()>;

    explicit S3ImageProgressBar(Ref<engine::ThreeSlice> image, double rangeMove = 100);

    // In any order. The value becomes the lowest one.
    void setVaueLimits(std::vector<double> limits);
    const std::vector<double>& vaueLimits() const { return m_valuelimits; }

    double value() const { return m_value; }
    void setValue(double value); // At once.
    // Walks there; a new walk ends the one before, without its `onComplete`.
    void UpdateValueTo(double value, Done onComplete = {});

    std::function<void(double value, double change)> onProgressUpdate;
    // The bar has become full at a limit. True stops the walk there: `UpdateValueTo` goes on with it.
    std::function<bool()> onProgressFull;
    std::function<bool()> onProgressEmpty; // The same for a fall.

    double rangeMove() const { return m_rangeMove; }
    // A second fill for a value of the shown segment.
    void ShowGlowValue(double value, Ref<engine::ThreeSlice> image);

private:
    // From one limit to the next; from the last one on, the bar is full.
    struct Segment {
        double from = -1;
        double to = -1;
        bool holds(double value) const { return value >= from && value < to; }
    };

    std::size_t segmentIndex(double value) const;
    Segment segment(std::size_t index, double value) const;
    double fillOf(double value) const;
    void climb(double value, Done onComplete);
    void fall(double value, Done onComplete);
    void moveWithin(std::size_t segmentIndex, double value, Done onComplete);

    Ref<engine::ThreeSlice> m_slider;
    Ref<engine::ThreeSlice> m_glowSlider;
    Ref<engine::Animatable> m_move;
    std::vector<double> m_valuelimits;
    Segment m_segment;
    double m_value = 0;
    double m_rangeMove;
};

} // namespace client
